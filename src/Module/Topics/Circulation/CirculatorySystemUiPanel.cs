using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>Switches for parts of the circulation and the arrows; a tapped part tells its name.</summary>
public sealed class CirculatorySystemUiPanel : BasePanel
{
    private TopicInfoBlock info = null!;
    private SubmodelDefinition? _def;

    /// <summary>In the order of the buttons; the last one is that of the arrows.</summary>
    private (PanelSwitch Tile, int Choice)[] switches = [];

    public override void BaseAwake()
    {
        base.BaseAwake();
        info = new TopicInfoBlock(Object, "button-back");
        switches =
        [
            (Tile("button-tixunhuan"), CirculatorySystemEnum.XYXH1), (Tile("button-feixunhuan"), CirculatorySystemEnum.XYXH2),
            (Tile("button-xinzangnei"), CirculatorySystemEnum.XYXH3), (Tile("button-JT"), 0),
        ];
        foreach ((PanelSwitch tile, int choice) in switches)
        {
            tile.HasSelectedLook = true;
            tile.Button.OnClick.Set(() => Switch(tile, choice));
        }

        info.FaYin.OnClick.Set(info.Speak);
        info.Back.OnClick.Set(OnBackClick);
        Object.Find("NavBack")?.Get<CanvasButton>()?.OnClick.Set(OnBackClick);
        info.Show(null);
    }

    public override void Init(object? data, bool isResume)
    {
        base.Init(data, isResume);
        if (data is object?[] and [BaseModelView view, SceneMessageCMD cmd, var para])
        {
            modelView = view;
            ReceiveMessage(cmd, para);
        }
    }

    public override void ReceiveMessage(SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.CancelSelect:
                OnModelClicked(null);
                break;
            case SceneMessageCMD.SimpleSelectModelRMUpdate or SceneMessageCMD.SingleSelectModelRMUpdate:
                OnModelClicked(para is null ? null : SelectedParts.NamesOf(para).LastOrDefault());
                break;
        }
    }

    public override void RefreshUI()
    {
        base.RefreshUI();
        info.Show(_def);
    }

    private PanelSwitch Tile(string name) => new(Object.Find("RightMenu/" + name)!);

    private void Switch(PanelSwitch tile, int choice)
    {
        bool isOn = tile.HasSelectedLook = !tile.HasSelectedLook;
        SceneMessageCMD cmd = choice == 0 ? SceneMessageCMD.SwitchCirculatiryJtState : SceneMessageCMD.SwitchCirculatiryModelState;
        modelView?.SendMessageInModelView(FunctionID.CirculatorySystem, modelView.Id, cmd, choice == 0 ? $"{isOn}" : $"{choice},{isOn}");
    }

    private void OnModelClicked(string? name)
    {
        _def = string.IsNullOrEmpty(name) ? null : CirculatorySystemV2Defined.GetInstance().Describe(name);
        if (!string.IsNullOrEmpty(name) && _def is null)
        {
            kelto_log.LogWarning("YM_未配置" + name);
        }

        RefreshUI();
    }

    private void OnBackClick() => modelView?.SendMessageInScene(FunctionID.ExitFunction, SceneMessageCMD.ExitCurrentState, null);
}
