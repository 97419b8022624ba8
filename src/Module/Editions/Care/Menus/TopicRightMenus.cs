/*
 * Three topic menus that turn taps into messages for their models. The nerve menu keeps its own
 * state, with one nerve chosen at most, and tells both the model and the message panel. The other
 * two are plain switches, whose state the base class keeps.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The twelve nerves. The one that is chosen is lit and told about.</summary>
public sealed class CranialNerveRightMenuFunction(BaseModelView view, FunctionID fid, bool active)
    : RightMultiLayerMenuBaseFunction<CranialNerveDefiniton>(view, fid, active)
{
    private readonly HashSet<CranialNerveDefiniton> hidden = [];
    private CranialNerveDefiniton? chosen;

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        // Either command releases the choice, and only if there is one; the nerve goes back to
        // shown, not hidden.
        if (cmd is SceneMessageCMD.CancelSelect or SceneMessageCMD.SimpleSelectModelRMUpdate && chosen is { } last)
        {
            chosen = null;
            Show(last, MultiLayerState.Shown);
            Refresh();
        }
    }

    protected override IEnumerable<(string Name, CranialNerveDefiniton Entry)> Entries() =>
        CraniaNerveV2Defined.GetInstance().GetData().Select(nerve => (nerve.cn_name, nerve));

    /// <summary>
    /// Chosen is tested first and wins over hidden.
    /// </summary>
    protected override MultiLayerState StateOf(CranialNerveDefiniton entry) =>
        entry == chosen ? MultiLayerState.Chosen : hidden.Contains(entry) ? MultiLayerState.Hidden : MultiLayerState.Shown;

    protected override void Tap(UiButton item, CranialNerveDefiniton entry)
    {
        // The choice is cleared while the messages go out and set again at the end. With A chosen,
        // a tap on B shows A and lights B; a second tap on B hides it, and a third lights it
        // again.
        CranialNerveDefiniton? last = chosen;
        chosen = null;
        if (last is not null && last != entry)
        {
            Show(last, MultiLayerState.Shown);
        }

        bool isLetGo = last == entry;
        Show(entry, isLetGo ? MultiLayerState.Hidden : MultiLayerState.Chosen);
        // An empty id tells the panel that no nerve is chosen any more.
        SendMessageInModelView(FunctionID.ModelMessage, SceneMessageCMD.SwitchCranialNerveModelsState, isLetGo ? "" : entry.btnsId);
        chosen = isLetGo ? null : entry;
    }

    protected override void Reset()
    {
        // The state is cleared first, because the base call rebuilds the rows and marks them from
        // it. The model is reset as a whole, not nerve by nerve.
        chosen = null;
        hidden.Clear();
        UIFunction.instance?.ResetModel();
        base.Reset();
    }

    /// <summary>The view counts: 0 hidden, 1 lit, 2 shown.</summary>
    private void Show(CranialNerveDefiniton nerve, MultiLayerState state)
    {
        if (state == MultiLayerState.Hidden)
        {
            hidden.Add(nerve);
        }
        else
        {
            hidden.Remove(nerve);
        }

        // These codes are not the enum's numbers, where Shown is 1 and Chosen is 2, so a cast
        // would mix them up.
        int code = state switch { MultiLayerState.Hidden => 0, MultiLayerState.Chosen => 1, _ => 2 };
        ModelView.SendMessageInModelView(
            FunctionID.CranialNerve, ModelView.Id, SceneMessageCMD.SwitchCranialNerveModelsState, $"{nerve.btnsId},{code}");
    }
}

/// <summary>Switches for parts of the circulation and the arrows.</summary>
public sealed class CirculatoryRightMenuFunciton(BaseModelView view, FunctionID fid, bool active)
    : RightSingleLayerMenuBaseFunction<int>(view, fid, active)
{
    /// <summary>
    /// Marks the one entry that Switch sends with another command, so it must differ from the
    /// values of the parts.
    /// </summary>
    private const int Arrows = 0;

    protected override IEnumerable<(string Name, int Entry)> Entries() =>
    [
        ("箭头示意", Arrows), ("体循环", CirculatorySystemEnum.XYXH1), ("肺循环", CirculatorySystemEnum.XYXH2),
        ("心脏内", CirculatorySystemEnum.XYXH3),
    ];

    /// <summary>
    /// The arrows need only "True" or "False"; a part puts its number and a comma before it.
    /// </summary>
    protected override void Switch(int entry, bool isOn)
    {
        (SceneMessageCMD cmd, string what) = entry == Arrows
            ? (SceneMessageCMD.SwitchCirculatiryJtState, $"{isOn}")
            : (SceneMessageCMD.SwitchCirculatiryModelState, $"{entry},{isOn}");
        ModelView.SendMessageInModelView(FunctionID.CirculatorySystem, ModelView.Id, cmd, what);
    }
}

/// <summary>Switches for the muscle whose ends are shown, and their frames.</summary>
public sealed class SingleQzdRightMenu(BaseModelView view, FunctionID fid, bool active)
    : RightSingleLayerMenuBaseFunction<SceneMessageCMD>(view, fid, active)
{
    /// <summary>
    /// The entry is itself the command that Switch sends, with the bool as its parameter.
    /// </summary>
    protected override IEnumerable<(string Name, SceneMessageCMD Entry)> Entries() =>
        [("隐藏", SceneMessageCMD.SingleQzdMuscleHide), ("框线", SceneMessageCMD.SingleQzdKuangVisible)];

    /// <summary>
    /// Hiding starts off, so the muscle is visible at first, while the frames start on.
    /// </summary>
    protected override bool IsOnAtFirst(SceneMessageCMD entry) => entry != SceneMessageCMD.SingleQzdMuscleHide;

    protected override void Switch(SceneMessageCMD entry, bool isOn) => SendMessageInModelView(ModelView.Id, entry, isOn);
}
