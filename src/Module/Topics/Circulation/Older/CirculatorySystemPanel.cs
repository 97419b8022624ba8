/*
 * Pairs each switch tile with a choice id and passes its state on to CirculatorySystemCtrl.
 * BaseAwake must fill the pairs before Init, which either copies the looks of the panel before or
 * switches everything on.
 */
namespace Kelto.Module;

/// <summary>Switches for the circulations of the older view. Each time its view opens, all of them are on.</summary>
public sealed class CirculatorySystemPanel : OlderPartInfoPanel
{
    private (PanelSwitch Tile, int Choice)[] switches = [];

    protected override string MissingRow => "YM_未配置";

    public override void BaseAwake()
    {
        base.BaseAwake();
        switches = CirculatorySystemUiPanel.SwitchesOn(Object);
        foreach ((PanelSwitch tile, int choice) in switches)
        {
            // The tile's look doubles as the record of on and off, so a click asks for its
            // opposite.
            tile.Button.OnClick.Set(() => Switch(tile, choice, !tile.HasSelectedLook));
        }
    }

    public override void Init(object? data, bool isResume)
    {
        if (data is CirculatorySystemPanel before)
        {
            // Pairs by position and copies looks only; the controller isn't called, so the model
            // isn't switched again.
            Array.ForEach([.. switches.Zip(before.switches)], static pair => pair.First.Tile.LookLike(pair.Second.Tile));
        }
        else
        {
            ResetRightMenuEventState();
        }

        base.Init(data, isResume);
    }

    public void ResetRightMenuEventState() => Array.ForEach(switches, part => Switch(part.Tile, part.Choice, true));

    protected override SubmodelDefinition? Describe(string name) =>
        CirculatorySystemV2Defined.Describe(CirculatorySystemDefined.GetInstance().GetDefByName(name));

    private static void Switch(PanelSwitch tile, int choice, bool isOn)
    {
        tile.HasSelectedLook = isOn;
        CirculatorySystemCtrl.Instance.OnSwitchData(choice, isOn);
    }
}
