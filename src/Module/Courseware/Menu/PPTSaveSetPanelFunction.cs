using Kelto.Ui.Toolkit;

namespace Kelto.Module.Courseware;

/// <summary>What a view that is copied to a slide takes along: how its model is to move there.</summary>
public sealed class PPTSaveSetPanelFunction(BaseKeltoScene scene)
    : PageFunction(scene, "Courseware", "SaveSet", FunctionID.PPTSaveSetPanelFunction)
{
    /// <summary>In the order of <see cref="EnumModelRotationMode"/>.</summary>
    internal static readonly string[] Effects = ["默认", "持续旋转"];

    public int animModeIndex { get; set; }
}

[CustomGComponent("Courseware", "SaveSet")]
public sealed class PPTSaveSetFgui : GPanel<PPTSaveSetPanelFunction>
{
    [BindingPath]
    private readonly UiList effects = null!;

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        ((UiComponent)GetChild("nav")!).On("back", BindingFunction.GoBack);
        effects.ItemRenderer = static (index, row) => row.Text = PPTSaveSetPanelFunction.Effects[index];
        effects.ItemCount = PPTSaveSetPanelFunction.Effects.Length;
        effects.SelectedIndex = BindingFunction.animModeIndex;
        effects.OnClickItem.Set(() => BindingFunction.animModeIndex = effects.SelectedIndex);
    }
}
