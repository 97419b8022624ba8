/*
 * Opens a menu of acupoints on a message, and shows the chosen ones on the model once the user
 * confirms. UiInstance builds the menu, ReceiveMessage opens it and tells two other panels to make
 * way, and GotoBack undoes both. OnClickSure and ResetMunt also end in that closed state. The
 * choice is kept here and not in the panel, so it outlasts closing.
 */
namespace Kelto.Module;

/// <summary>Shows several acupoints together, chosen in a menu over the meridians.</summary>
public sealed class AcuMultiMenuFunction(BaseModelView view, FunctionID fid, bool defaultEventActive)
    : BaseModelFunction(view, fid, defaultEventActive)
{
    /// <summary>
    /// Appended to a point's name it gives the key of the same point on the other side.
    /// </summary>
    private const string RightSide = "_R";

    /// <summary>Their panels lie over all pages and make way for the menu.</summary>
    private static readonly FunctionID[] panels = [FunctionID.AcuBottomMenu, FunctionID.AcuRightMenu];

    private readonly bool _defaultEventActive = defaultEventActive;
    private UIGcomponentAgent? _uiAgent;
    private bool isOpen;

    internal PointChoice Choice { get; } = new();

    /// <summary>The menu has come up.</summary>
    public Action? Opened { get; set; }

    private ACUModelView acuModelView => (ACUModelView)ModelView;

    public override void UiInstance(bool isHorizontal)
    {
        _uiAgent = UiManager.CreateGcomponentAgent(
            this, "firstPage", isHorizontal ? "SelectAcuMenu_H" : "SelectAcuMenu_V", _defaultEventActive, UIDisplayArea.Center, 50, AnchorPoint.Null);
        _uiAgent.TargetPanel.DataB = this;
        // The back key is taken only while isOpen is true; the number in the name keeps several
        // instances apart.
        GetScene().TakeBackKeyWhile($"AcuMultiMenu{IndexNo}", () => isOpen, GotoBack);
    }

    /// <summary>The points that the user is choosing stay until the menu closes.</summary>
    public override Action? PrepareNewForm() => static () => { };

    public override void UiDisplay(bool visible)
    {
        // Remembered even when there is no agent yet, since the back key goes by this field.
        isOpen = visible;
        _uiAgent?.SetShown(visible);
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        if (cmd == SceneMessageCMD.OpenAcuMultiMenu)
        {
            UiDisplay(true);
            TellPanels(SceneMessageCMD.SetCameraOcclusion);
            Opened?.Invoke();
        }
    }

    /// <summary>Shows the points on both sides, and the first one from near.</summary>
    public void OnClickSure(IReadOnlyList<AcuQuestionsList> chosen)
    {
        // Hiding and resetting come before showing, so that only the points chosen now are left.
        // With an empty choice the model is just cleared and the menu closes.
        acuModelView.HideAllAcuQiu();
        SendMessageInModelView(FunctionID.All, SceneMessageCMD.Reset, null);
        for (int i = 0; i < chosen.Count; i++)
        {
            string point = chosen[i].ToQuestion(null).correct!;
            Show(point);
            Show(point + RightSide);
            if (i == 0)
            {
                LookAt(point);
            }
        }

        GotoBack();
    }

    public void ResetMunt()
    {
        GotoBack();
        SendMessageInModelView(FunctionID.All, SceneMessageCMD.Reset, null);
    }

    public void GotoBack()
    {
        UiDisplay(false);
        TellPanels(SceneMessageCMD.RestoreCameraOcclusion);
    }

    /// <summary>
    /// A name that the dictionary doesn't have is passed over, so a point without a right side
    /// shows only its left one.
    /// </summary>
    private void Show(string point) =>
        acuModelView.LineManager.ACUPointDic.GetValueOrDefault(point)?.SetStatus(ACUStatus.Show, ACULineManager.NoLine, AcuLineOutlineState.None);

    /// <summary>Views of points are kept for the left side.</summary>
    private void LookAt(string point)
    {
        if (KeltoAcuSubmodelDefined.GetSubModelByQiu(point) is { } row)
        {
            // The flag is false for the sides 0 and -1 and true for others, such as 1. Without a
            // row for the point the camera stays where it is.
            ModelView.ChangeCamera(row.acu_camera, KeltoAcuSettingDefined.GetJlSide(GetScene().SceneType) is not (0 or -1));
        }
    }

    /// <summary>
    /// Opening and closing must go through the same list, or a panel that made way wouldn't be
    /// restored.
    /// </summary>
    private void TellPanels(SceneMessageCMD message) => Array.ForEach(panels, panel => SendMessageInModelView(panel, message, null));
}
