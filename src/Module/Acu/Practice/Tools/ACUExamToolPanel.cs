/*
 * Adds a transparency slider with its percentage to the shared tool panel. The slider shows only
 * while clear skin is on and the structures are not, so each of the two state setters checks the
 * other's flag. Dragging passes the alpha to Skin, which remembers it for the next time.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>The aids of the exercises' papers. How clear the skin is can be chosen.</summary>
public sealed class ACUExamToolPanel : AcuToolPanel
{
    private CanvasSlider _piFuSettingSlider = null!;
    private CanvasText _sliderText = null!;

    private SceneObject SliderGroup => _piFuSettingSlider.Object.Parent!;

    public override void BaseAwake()
    {
        base.BaseAwake();
        _piFuSettingSlider = Object.Find("Transparency/Slider")!.Get<CanvasSlider>()!;
        _sliderText = Object.Find("Transparency/percent")!.Get<CanvasText>()!;
        _piFuSettingSlider.OnChanged.Add(piFuSettingSliderChange);
        SliderGroup.IsOn = false;
    }

    public override void GoOnFrom(BasePanel before, BaseModelView view)
    {
        base.GoOnFrom(before, view);
        SliderGroup.IsOn = ((ACUExamToolPanel)before).SliderGroup.IsOn;
        _piFuSettingSlider.SetSilently(((ACUExamToolPanel)before)._piFuSettingSlider.Value);
        ShowPercent();
    }

    protected override void SetAppendModeState(bool isOn)
    {
        base.SetAppendModeState(isOn);
        SliderGroup.IsOn = isPiFuSettingActive && !isOn;
    }

    protected override void SetPiFuSettingState(bool isOn)
    {
        base.SetPiFuSettingState(isOn);
        SliderGroup.IsOn = isOn && !isAppendModelActive;
        // Set silently, because piFuSettingSliderChange would apply the remembered alpha, say 0.4,
        // and turn the skin clear again just after it was switched off.
        _piFuSettingSlider.SetSilently(Skin?.transparentVaule ?? 1);
        ShowPercent();
    }

    /// <param name="alpha">1 is whole skin.</param>
    private void piFuSettingSliderChange(float alpha)
    {
        Skin?.SetAlpha(alpha);
        ShowPercent();
    }

    /// <summary>
    /// The cast cuts decimals off: 0.456 shows as 45%.
    /// </summary>
    private void ShowPercent() => _sliderText.Text = $"透明度：{(int)(_piFuSettingSlider.Value * 100)}%";
}
