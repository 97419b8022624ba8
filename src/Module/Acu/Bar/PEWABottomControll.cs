/*
 * Adds text sizing, read-aloud and the needling-animation menu to the shared bottom bar. BindTools
 * wires the size button and applies the stored size; a click steps to the next size, stores its
 * label and applies it through SetFontScale. The read-aloud button goes through SetVoiceState,
 * which keeps the flag, the button and the speech in step, while ReadingEnded resets only the flag
 * and the button. Changes that concern the scene leave as scene messages.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The bar of the acupuncture scenes. Its panel owns it and turns the scene's messages into calls.</summary>
public sealed class PEWABottomControll : BottomBar
{
    private const string SavedSize = "infoFontSize";

    /// <summary>
    /// The position is also the index of the "showSize" controller, and the label is what the
    /// settings store, so a renamed label no longer matches a saved choice.
    /// </summary>
    private static readonly (string Label, int Size, int LineHeight)[] fontSizes = [("小", 38, 64), ("中", 44, 72), ("大", 50, 80)];

    private UiController? FontScale;
    private int currentIndex;

    public bool isFayinDwon { get; private set; }

    /// <summary>The needling-animation menu, and what it starts.</summary>
    public PEWAMenuItem? JinZhenAnimMenu { get; private set; }

    public Action<bool>? JinZhenAnimBtnEvent { get; set; }

    /// <summary>Shows the text in the size that the user has chosen.</summary>
    public void SetFontScale()
    {
        int saved = Array.FindIndex(fontSizes, size => size.Label == World.Settings.GetText(SavedSize));
        // An unknown or missing label gives -1 and keeps the present index, which starts at 0:
        // size 38, line height 64.
        currentIndex = saved >= 0 ? saved : currentIndex;
        TextContent.SetFontSize(fontSizes[currentIndex].Size, fontSizes[currentIndex].LineHeight);
        FontScale?.SelectedIndex = currentIndex;
    }

    public void SetVoiceState(bool on, string text)
    {
        // Read before the flag changes, so that switching off a silent bar does not stop the
        // reader.
        bool wasOn = isFayinDwon;
        isFayinDwon = on;
        FaYin?.IsSelected = on;
        if (on)
        {
            ReadAloud.Start(text);
        }
        else if (wasOn)
        {
            ReadAloud.Stop();
        }
    }

    /// <summary>The voice has come to the end by itself.</summary>
    public void ReadingEnded()
    {
        isFayinDwon = false;
        FaYin?.IsSelected = false;
    }

    protected override void BindTools()
    {
        base.BindTools();
        if (Object.Shown<UiComponent>("Sheet/PanelA/FontScale") is { } button)
        {
            FontScale = button.GetController("showSize");
            button.OnClick.Set(NextFontSize);
        }

        // Runs without the button too: the text still gets its size, and only the controller is
        // skipped.
        SetFontScale();
    }

    protected override void ReadOut(string text) => SetVoiceState(!isFayinDwon, text);

    protected override string Speakable(string line)
    {
        // A dash between two points is spoken as a word: "A-B" becomes "A到B", or "AToB" in
        // English.
        string to = MultiLanguageSystem.Instance.CurrentLanguage == Language.Language_EN ? "To" : "到";
        return line.Replace("——", to).Replace("-", to);
    }

    protected override string Twinless(string name) => name.EndsWith("_R", StringComparison.Ordinal) ? name[..^2] : name;

    protected override string NameOfMark(string mark) =>
        Noun?.sceneType == "ACU_DONG" ? DongNameOfMark(mark) : base.NameOfMark(mark);

    protected override void ShowOwnContent(PEWAMenuItem item, InfoEntry entry)
    {
        if (entry.type == MenuType.viewList)
        {
            viewListContent?.initData(item.data!, item);
        }
        else if (entry.type == MenuType.jinZhenAnim)
        {
            // Set before the event, so that a handler can already read the menu.
            JinZhenAnimMenu = item;
            JinZhenAnimBtnEvent?.Invoke(true);
        }
    }

    protected override void ShowHomeBackWindow() => SceneManagement.instance.getCurrentScene()?.SendMessageInScene(
        FunctionID.AcuBottomMenu, FunctionID.ExitFunction, SceneMessageCMD.ExitCurrentState, null, false);

    protected override void showConfirmIfOwnPage() => ShowHomeBackWindow();

    private void NextFontSize()
    {
        OpenIntroduction();
        currentIndex = (currentIndex + 1) % fontSizes.Length;
        // Must come before SetFontScale, which reads the setting back and would otherwise return
        // to the old size.
        World.Settings.Set(SavedSize, fontSizes[currentIndex].Label);
        SetFontScale();
        SceneManagement.instance.getCurrentScene()?.SendMessageInScene(
            FunctionID.AcuBottomMenu, FunctionID.ModelMessage, SceneMessageCMD.ChangeInfoFontSize, fontSizes[currentIndex].Size, false);
    }
}
