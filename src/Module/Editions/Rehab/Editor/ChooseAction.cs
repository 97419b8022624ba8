using System.Globalization;
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The library of actions, of which any number can be taken into a plan.</summary>
[CustomGComponent("CustomPlan", "ChooseAction")]
public sealed class ChooseAction : CustomGComponent
{
    private const string All = "全部";
    private const int limit = 10;

    [BindingPath]
    private readonly NavBar navBar = null!;

    [BindingPath]
    private readonly ActionFilter filter = null!;

    [BindingPath]
    private readonly GListDataWrapper list = null!;

    [BindingPath]
    private readonly SelectableDialog dialog = null!;

    [BindingPath]
    private readonly UiComponent dialogBtn = null!;

    [BindingPath]
    private readonly UiComponent saveBtn = null!;

    [BindingPath]
    private readonly UiObject empty = null!;

    [BindingPath]
    private readonly FailedNotice _failed = null!;

    private readonly List<JsonObject> selectActions = [];
    private readonly Dictionary<string, string> filterParams = new()
    {
        ["animationType"] = All, ["bodyPart"] = All, ["joint"] = All, ["equip"] = All, ["muscleList"] = "",
        ["limit"] = limit.ToString(CultureInfo.InvariantCulture),
    };

    private ServerList rows = null!;

    /// <summary>The muscle page hands over what was chosen there.</summary>
    public override void RestoreToFront()
    {
        base.RestoreToFront();
        if (PopSceneParams()?.GetValueOrDefault("selectMuscle") is JsonNode muscle)
        {
            ChooseMuscle(muscle);
        }
    }

    public override void InitPhysicalEvent() => FrameParams?.Function?.GetScene().HoldsWhile(() => selectActions.Count > 0);

    public void SaveActions()
    {
        if (selectActions.Count == 0)
        {
            kelto_log.kelto_write_log("还未选择动作");
            return;
        }

        SceneManagement.instance.SetParams(nameof(EditPlan), new()
        {
            ["isEditNameParam"] = "false", ["actions"] = new JsonArray([.. selectActions.Select(action => action.DeepClone())]),
        });
        SceneManagement.instance.RemoveScene();
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        navBar.isLightContent = false;
        navBar.title = "选择动作";
        filter.filterData = filterParams;
        filter.OnFilterAction = _ => rows.LoadOther();
        filter.OnCancelMuscleAction = () => ChooseMuscle(null);
        list.OnItemRenderer = (_, action, row) => Show((JsonObject)action!, (UiComponent)row);
        list.OnItemClick = (_, action, _) => Toggle((JsonObject)action!);
        rows = new ServerList(list, Ask) { PageSize = limit, Nothing = isEmpty => empty.IsVisible = isEmpty, Failed = _failed };
        dialogBtn.OnClick.Set(() => dialog.IsVisible = !dialog.IsVisible && selectActions.Count > 0);
        saveBtn.OnClick.Set(SaveActions);
        dialog.setData(selectActions);
        dialog.onDelete = _ => refreshUI();
        refreshUI();
        rows.Load();
    }

    private void Ask(int page, Action<string> done, Action<string> failed)
    {
        filter.LoadTypes();
        filterParams["page"] = page.ToString(CultureInfo.InvariantCulture);
        CustomPlanMgr.GetAnimationList(filterParams, done, failed);
    }

    private void ChooseMuscle(JsonNode? muscle)
    {
        filterParams["muscleList"] = muscle.TextOf("LoadModelList");
        filter.muscle = muscle;
        rows.LoadOther();
    }

    private bool IsChosen(JsonObject action) => selectActions.Exists(chosen => chosen.TextOf("id") == action.TextOf("id"));

    private void Toggle(JsonObject action)
    {
        if (selectActions.FindLastIndex(chosen => chosen.TextOf("id") == action.TextOf("id")) is >= 0 and var known)
        {
            selectActions.RemoveAt(known);
        }
        else
        {
            selectActions.Add(action);
        }

        refreshUI();
    }

    private void refreshUI()
    {
        list.numItems = rows.Rows.Count;
        dialog.setData(selectActions);
        bool isAny = selectActions.Count > 0;
        dialogBtn.Show("countBg", isAny);
        dialogBtn.Write("countText", isAny ? $"[color=#0070B4][b]已选动作([color=#B04C00]{selectActions.Count}[/color])[/b][/color]" : "暂未选择动作");
        saveBtn.IsGrayed = !isAny;
    }

    private void Show(JsonObject action, UiComponent row)
    {
        row.GetChild("n1")!.Icon = action.TextOf("iconUrl");
        row.Write("n2", action.TextOf("animationName"));
        row.Write("n3", action.TextOf("bodyPart"));
        row.SetControllerIndex("selectVC", IsChosen(action) ? 0 : 1);
    }
}
