using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>Asks for exercises and takes the muscle that the user has chosen beside the page.</summary>
public sealed class SarnModelMenuFunction : MovementFunction
{
    public SarnModelMenuFunction(SarnModelMenuScene scene)
        : base(scene, "Chapter4V", FunctionID.SarnModelMenuFunction)
    {
        Service.Reset();
        Service.selectMuscle = FirstMuscle?.LoadModelList ?? "";
    }

    /// <summary>An entry of a home may lead to the exercises for certain muscles. The user can take this choice back.</summary>
    public StudyTreeNode? FirstMuscle => BaseData.TextOf("muscles") is { Length: > 0 } parts
        ? new StudyTreeNode { ChName = BaseData.TextOf("muscleName"), LoadModelList = parts }
        : null;

    /// <summary>The bound page: another muscle was chosen, or none any more.</summary>
    public Action<StudyTreeNode?>? filterChooseResultAction { get; set; }

    private static SarnMenuDefined Service => SarnMenuDefined.Instance;

    protected override void RequestPage(int page, Action<string> done, Action<string> failed)
    {
        Service.page = page;
        Service.RequestListData(BaseData.TextOf("subscript"), done, failed);
    }

    public override void SetFilters(string filterParams) => Service.filterParams = filterParams;

    public void ClickFilter() => SendMessageInScene(FunctionID.MuslceChooseMenuFunction, SceneMessageCMD.Open, null);

    public void ClearMuscleFilterData() => Choose(null);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        if (cmd == SceneMessageCMD.OpenModelDetialPanel)
        {
            Choose(para as StudyTreeNode);
        }
    }

    public override void GotoModelScene(JsonObject data) =>
        MoLkHomeDefined.Instance.GotoView(PageName, data.TextOf("amNo"), "");

    protected override void RequestFilters(Action<JsonArray> result) => Service.GetFilterData(PageName, result);

    private void Choose(StudyTreeNode? muscle)
    {
        Service.selectMuscle = muscle?.LoadModelList ?? "";
        filterChooseResultAction?.Invoke(muscle);
    }
}
