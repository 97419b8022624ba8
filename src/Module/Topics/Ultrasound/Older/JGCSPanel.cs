/*
 * Lists the joints that JGCSControler offers and decides where leaving the list leads. The host
 * command starts a coroutine that waits for the window's form before the panel is shown; Init then
 * ends the host's loading display and fills the list. While enabled, the panel also refills on the
 * controller's event and closes on the back key.
 */
using System.Collections;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>The joints that have older ultrasound views.</summary>
public sealed class JGCSPanel : BasePanel
{
    /// <summary>
    /// Grows and never shrinks: item i shows joint i, and RefreshUI reuses the items already made.
    /// </summary>
    private readonly List<JGCSItem> listJointItem = [];
    private SceneObject templateJointItem = null!;

    /// <summary>The host tells the window's form first.</summary>
    [HostCommand(SceneReactMessage.OpenJGCSPanel)]
    private static void Open(EngineMessageManager host) => host.Run(OpenPanelByScreenMessage(host));

    public override void BaseAwake()
    {
        base.BaseAwake();
        SceneObject joints = Object.Find("JoinBg")!;
        joints.Find("Title/CloseButton")!.Get<CanvasButton>()!.OnClick.Set(OnClose);
        templateJointItem = joints.Find("Scroll View/Viewport/Content/Default")!;
    }

    public override void BaseOnEnable()
    {
        base.BaseOnEnable();
        JGCSControler.Instance.OnRefreshUI += RefreshUI;
        SystemManager.OnGameBack += OnClose;
    }

    public override void BaseOnDisable()
    {
        base.BaseOnDisable();
        // Both handlers added in BaseOnEnable must come off here, or a disabled panel would still
        // react and a second enabling would run them twice.
        JGCSControler.Instance.OnRefreshUI -= RefreshUI;
        SystemManager.OnGameBack -= OnClose;
    }

    public override void Init(object? data, bool isResume)
    {
        base.Init(data, isResume);
        EngineMessageManager.ColseLoadingByRN();
        RefreshUI();
    }

    public override void RefreshUI()
    {
        List<JGCSDefinition> joints = JGCSControler.Instance.GetJointInfos();
        for (int i = 0; i < joints.Count; i++)
        {
            // Copies are made only past the items at hand: with 3 items and 5 joints, i = 3 and i
            // = 4 each add one, and the first three are just refilled.
            if (i == listJointItem.Count)
            {
                SceneObject made = templateJointItem.Copy(templateJointItem.Parent);
                made.IsOn = true;
                listJointItem.Add(made.GetOrAdd<JGCSItem>());
            }

            listJointItem[i]._info = joints[i];
            listJointItem[i].Init();
        }
    }

    /// <summary>Back to the chosen muscle, or home.</summary>
    public override void OnClose()
    {
        JGCSControler service = JGCSControler.Instance;
        // A chosen muscle means the panel was opened over its view, so closing only brings the
        // left panel back and keeps the choice.
        if (service.muscleDef is not null)
        {
            base.OnClose();
            UIManager.ShowModule(CommonLeftControler.Instance.CommonLeftPanel, true);
            return;
        }

        // Read once, so that the tip is left out exactly when there is an action to run
        // afterwards.
        Action? direct = service.DirectExitProductAction;
        CommonLeftControler.Instance.OnHomeClicked(
            () =>
            {
                service.muscleDef = null;
                direct?.Invoke();
            },
            isShowTip: direct is null);
    }

    private static IEnumerator OpenPanelByScreenMessage(EngineMessageManager host)
    {
        yield return Wait.Until(() => host.isReciveLandSpaceMsg);
        UIManager.ShowModule(JGCSControler.Instance.JGCSPanel);
        // Cleared after use, so that the next opening waits for a new message instead of passing
        // on this one.
        host.isReciveLandSpaceMsg = false;
        ProductLoadingManager.SetProgressPanelState(UIManager.IsHorizontal, false, 1, LOAD_STATE.NULL, false, "");
    }
}
