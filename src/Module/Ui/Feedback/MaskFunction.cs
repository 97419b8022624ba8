namespace Kelto.Module;

/// <summary>Covers the model while a demonstration plays.</summary>
public sealed class MaskFunction : BaseModelFunction
{
    private UIPanelProxy? currentUIPanelProxy;

    /// <param name="acuLeftType">Scenes pass the place of their list, which makes no difference here.</param>
    /// <param name="isPPTMode">Nor does the courseware player.</param>
    public MaskFunction(
        BaseModelView mv, FunctionID fid, AcuQiuMenuListType acuLeftType, bool defaultEventActive, bool isPPTMode)
        : base(mv, fid, defaultEventActive)
    {
    }

    public override void UiInstance(bool isHorizontal) =>
        currentUIPanelProxy = UiManager.CreateUComponentAgent<MaskPanel>(this, null, false, UIDisplayArea.Right);

    public override bool KeepsForm => true;

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        if (cmd is SceneMessageCMD.AcuInAnim or SceneMessageCMD.AcuOutAnim)
        {
            UiDisplay(cmd == SceneMessageCMD.AcuInAnim);
        }
    }

    public override void UiDisplay(bool visible) => currentUIPanelProxy?.Display(visible);
}
