using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Switches for parts of the circulation and the arrows; a tapped part tells its name.</summary>
public sealed class CirculatorySystemUiPanel : PartInfoPanel, ITurningPanel
{
    private const string Arrows = "button-JT";

    protected override string MissingRow => "YM_未配置";

    /// <summary>The circulations that can be switched.</summary>
    public static (PanelSwitch Tile, int Choice)[] SwitchesOn(SceneObject panel) =>
    [
        (Tile(panel, "button-tixunhuan"), CirculatorySystemEnum.XYXH1),
        (Tile(panel, "button-feixunhuan"), CirculatorySystemEnum.XYXH2),
        (Tile(panel, "button-xinzangnei"), CirculatorySystemEnum.XYXH3),
    ];

    public override void BaseAwake()
    {
        base.BaseAwake();
        foreach ((PanelSwitch tile, int choice) in SwitchesOn(Object))
        {
            Bind(tile, isOn => Tell(SceneMessageCMD.SwitchCirculatiryModelState, $"{choice},{isOn}"));
        }

        Bind(Tile(Object, Arrows), isOn => Tell(SceneMessageCMD.SwitchCirculatiryJtState, $"{isOn}"));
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

    public void GoOnFrom(BasePanel before, BaseModelView view)
    {
        modelView = view;
        TellAsIn((PartInfoPanel)before);
        foreach ((PanelSwitch tile, PanelSwitch same) in TilesOn(Object).Zip(TilesOn(before.Object)))
        {
            tile.LookLike(same);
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

    protected override SubmodelDefinition? Describe(string name) => CirculatorySystemV2Defined.GetInstance().Describe(name);

    protected override void OnBackClick() => modelView?.SendMessageInScene(FunctionID.ExitFunction, SceneMessageCMD.ExitCurrentState, null);

    private static IEnumerable<PanelSwitch> TilesOn(SceneObject panel) => [.. SwitchesOn(panel).Select(static one => one.Tile), Tile(panel, Arrows)];

    private static PanelSwitch Tile(SceneObject panel, string name) => new(panel.Find("RightMenu/" + name)!);

    private static void Bind(PanelSwitch tile, Action<bool> tell)
    {
        tile.HasSelectedLook = true;
        tile.Button.OnClick.Set(() => tell(tile.HasSelectedLook = !tile.HasSelectedLook));
    }

    private void Tell(SceneMessageCMD cmd, string value) =>
        modelView?.SendMessageInModelView(FunctionID.CirculatorySystem, modelView.Id, cmd, value);
}
