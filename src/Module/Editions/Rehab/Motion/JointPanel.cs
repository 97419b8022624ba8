/*
 * Fills the parts around the list of motions on a page that the caller owns: the heading with its
 * audio button, the description and its font size. The constructor does all of this at once, so
 * Register has to run before the page is made and the page has to be complete before the panel is.
 * Afterwards the caller only changes the font size or stops the reading.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>What a wide window tells about the joint around the list of its motions: its name, read aloud, and a text below.</summary>
internal sealed class JointPanel
{
    private const float Gap = 24;

    private readonly UiComponent page;
    private readonly string spoken;

    public JointPanel(UiComponent page, string name, string nounNo)
    {
        this.page = page;
        string text = KfAnimDefined.Instance.GetKfDescByNounNo(nounNo)?.description ?? "";
        // Name and description are joined by "##" for the audio; without a description the second
        // part is empty.
        spoken = $"{name}##{text}";
        Head.GetChild("chinese")!.Text = UiPackage.Say(ModelMessageFunction.PackageName, name);
        Head.AddAudioEvent(Read);
        Text.Text = text;
        if (page.GetChild("fontChoose") is FontChooseBtnCom sizes)
        {
            SetFontSize(sizes.defaultSize);
        }

        PlaceText();
    }

    private MessageInfo Head => (MessageInfo)page.GetChild("MessageInfo1")!;

    private UiComponent TextArea => (UiComponent)page.GetChild("ScrowText")!;

    private UiText Text => (UiText)TextArea.GetChild("n0")!;

    /// <summary>Before the page is made.</summary>
    public static void Register()
    {
        // Head is cast to MessageInfo and the font button is matched by its type, so both
        // resources have to be bound to these classes first.
        UiPackage.SetClass("ui://jelx89x3ptn24w", () => new FontChooseBtnCom());
        UiPackage.SetClass("ui://jelx89x3q5056u", () => new MessageInfo());
    }

    public void SetFontSize(int size)
    {
        Text.FontSize = size;
        (page.GetChild("fontChoose") as FontChooseBtnCom)?.ChangeDefaultTitle();
    }

    public void StopReading() => Head.ForceStopPlayAudio();

    private void Read()
    {
        // Read changes no state of its own; it follows the flag that the heading holds.
        if (Head.IsSpeaking)
        {
            Head.StartPlayAudio(spoken);
        }
        else
        {
            Head.StopPlayAudio();
        }
    }

    /// <summary>The text has the room that the motions leave.</summary>
    private void PlaceText()
    {
        var motions = (UiList)page.GetChild("RightList")!;
        // The list takes its final height first, as the text is placed below it.
        motions.ResizeToFit();
        UiObject ground = page.GetChild("bg")!;
        TextArea.Y = motions.Y + motions.Height + Gap;
        // With a ground from 0 to 1000 and motions that end at 400, the text starts at 424 and is
        // 552 high, which leaves a gap of 24 at both ends.
        TextArea.SetSize(TextArea.Width, ground.Y + ground.Height - Gap - TextArea.Y);
    }
}
