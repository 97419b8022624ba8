/*
 * Draws one stage of the list and keeps the record that the page later plays from. Show must come
 * first: it sets Record and isOpen, on which the track, the picture and Choose depend. After that
 * the page calls only Choose, to mark or release the item.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A stage in the list.</summary>
[CustomGComponent("JPChallengePage", "LevelItem")]
public sealed class LevelItem : CustomGButton
{
    /// <summary>
    /// Added up to give the page of _state: 0 open, 1 open and chosen, 2 locked, 3 locked and
    /// chosen.
    /// </summary>
    private const int Chosen = 1;
    private const int Locked = 2;

    [BindingPath]
    private readonly UiObject _id = null!;

    [BindingPath]
    private readonly UiObject _classifyName = null!;

    [BindingPath]
    private readonly UiObject _tollgate = null!;

    [BindingPath]
    private readonly UiObject _progress = null!;

    [BindingPath]
    private readonly UiObject _mbScore = null!;

    [BindingPath]
    private readonly UiObject _scoreBg = null!;

    [BindingPath]
    private readonly UiObject _icon = null!;

    [BindingPath]
    private readonly UiController _state = null!;

    /// <summary>
    /// Open means passed, or the first still to be passed. With stages 0 and 1 passed, current is
    /// 2: stages 0 to 2 are open and 3 is locked.
    /// </summary>
    private bool isOpen;

    public JsonNode? Record { get; private set; }

    /// <summary>A stage that was played to its end has a score.</summary>
    public bool IsCompleted => _mbScore.IsVisible;

    public bool IsPassed => IsPassedIn(Record);

    /// <summary>
    /// Static, so that the page can look for the first unpassed stage in the records before any
    /// item is drawn.
    /// </summary>
    public static bool IsPassedIn(JsonNode? record) => record.TextOf("isPass") == "Y";

    /// <param name="current">Where the first stage is that is still to be passed; below 0 when all are.</param>
    public void Show(JsonNode record, int index, int current, bool isLast)
    {
        Record = record;
        isOpen = IsPassed || index == current;
        ShowTrack(index == 0, isLast);
        this.SetControllerIndex("place", index == current ? 1 : 0);
        _icon.Icon = record.TextOf(isOpen ? "lightImg" : "darkImg");
        _id.Text = record.TextOf("id");
        _classifyName.Text = record.TextOf("classifyName");
        _tollgate.Text = record.TextOf("tollgate");
        string correct = record.TextOf("questionCorrect");
        // A stage without a count of correct answers shows 0, as in 0/10.
        _progress.Text = $"{(StringUtils.isNull(correct) ? "0" : correct)}/{record.TextOf("totalQuestionNums")}";
        _mbScore.Text = record.TextOf("mbScore");
        // This visibility is also what IsCompleted reads, so it has to follow the score on each
        // Show.
        _mbScore.IsVisible = _scoreBg.IsVisible = !StringUtils.isNull(_mbScore.Text);
        Choose(false);
    }

    /// <summary>The track between the pictures is coloured as far as stages are passed.</summary>
    private void ShowTrack(bool isFirst, bool isLast)
    {
        const int Done = 1;
        const int NoTrack = 2;
        // The upper half goes by isOpen and the lower by IsPassed, so the colour runs from the
        // last passed stage into the current one and ends there.
        this.SetControllerIndex("above", isFirst ? NoTrack : isOpen ? Done : 0);
        this.SetControllerIndex("below", isLast ? NoTrack : IsPassed ? Done : 0);
    }

    public void Choose(bool isChosen) => _state.SelectedIndex = (isOpen ? 0 : Locked) + (isChosen ? Chosen : 0);
}
