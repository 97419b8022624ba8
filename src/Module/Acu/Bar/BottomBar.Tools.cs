using System.Numerics;
using System.Text.RegularExpressions;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The tools beside the name: reading aloud, and hiding or fading what is selected.</summary>
public abstract partial class BottomBar
{
    private const int NoTool = -1;
    private const int Hide = 0;
    private const int Fade = 1;

    /// <summary>The marked tool.</summary>
    private int hideAndAlphaIndex = NoTool;
    private bool ButtonBrushState;

    public UiButton? FaYin { get; private set; }

    public UiButton? HideSeleteBtn { get; private set; }

    public UiButton? AlphaSeleteBtn { get; private set; }

    protected bool HideSeleteBtnState { get; private set; }

    protected bool AlphaSeleteBtnState { get; private set; }

    /// <summary>Marks a tool; the marked one is let go.</summary>
    public void selectUI(int index)
    {
        hideAndAlphaIndex = index == hideAndAlphaIndex ? NoTool : index;
        HideSeleteBtn?.IsSelected = hideAndAlphaIndex == Hide;
        AlphaSeleteBtn?.IsSelected = hideAndAlphaIndex == Fade;
    }

    /// <summary>Hides what the bar shows while something is drawn, and brings it back.</summary>
    public void hideShowUI(bool show)
    {
        ButtonBrushState = !show;
        if (PouMianContent.active)
        {
            PouMianContent.ScrollView.IsOn = show;
        }
        else
        {
            Object.Find("Sheet")!.Place.LocalScale = show ? Vector3.One : Vector3.Zero;
        }
    }

    protected virtual void BindTools()
    {
        FaYin = Object.Shown<UiButton>(Sheet + "PanelA/FaYin");
        HideSeleteBtn = Object.Shown<UiButton>(Sheet + "PanelB/HideSelete");
        AlphaSeleteBtn = Object.Shown<UiButton>(Sheet + "PanelB/AlphaSelete");
        FaYin?.OnClick.Set(() => ReadOut(TextToRead()));
        HideSeleteBtn?.OnClick.Set(() =>
        {
            HideSeleteBtnState = true;
            UIFunction.instance?.hide();
            selectUI(Hide);
        });
        AlphaSeleteBtn?.OnClick.Set(() =>
        {
            AlphaSeleteBtnState = true;
            UIFunction.instance?.fade();
            selectUI(Fade);
        });
    }

    protected abstract void ReadOut(string text);

    /// <summary>How a dash in a name is spoken; none leaves it.</summary>
    protected virtual string Speakable(string line) => line;

    /// <summary>Switches the tools in force back.</summary>
    protected void handleHideSelectBtnState()
    {
        if (HideSeleteBtnState)
        {
            HideSeleteBtnState = false;
            UIFunction.instance?.hide();
        }

        if (AlphaSeleteBtnState)
        {
            AlphaSeleteBtnState = false;
            UIFunction.instance?.fade();
        }
    }

    /// <summary>The Chinese name and its digits; in English the line of code.</summary>
    private string TextToRead()
    {
        string name = Speakable(AcuNameText);
        string code = Speakable(AcuNoText);
        if (MultiLanguageSystem.Instance.CurrentLanguage == Language.Language_EN)
        {
            return string.IsNullOrWhiteSpace(code) ? name : code;
        }

        string source = !string.IsNullOrWhiteSpace(name) && !ChineseWords().IsMatch(code) ? name : code;
        return string.Concat(ReadableWords().Matches(source).Select(match => match.Value));
    }

    [GeneratedRegex("[一-龥]")]
    private static partial Regex ChineseWords();

    [GeneratedRegex("[一-龥]*[0-9]*")]
    private static partial Regex ReadableWords();
}
