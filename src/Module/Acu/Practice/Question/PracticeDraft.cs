using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The checked answers of a practice that is being worked, written down on this device at each one, as the program may be killed.
/// They go when the page is left or its answers have arrived.
/// </summary>
/// <param name="name">Of the paper.</param>
internal sealed class PracticeDraft(string name)
{
    private readonly string owner = UserSystem.Instance.Owner;

    /// <summary>A guest's paper goes on with the member that they become.</summary>
    private bool IsOwn => owner.Length == 0 || owner == UserSystem.Instance.Owner;

    private string Place
    {
        get
        {
            PublicData.instance.RefreshHomeWorkPath();
            return $"{PublicData.instance.HomeWorkPath}{Uri.EscapeDataString("practice-" + name)}.json";
        }
    }

    /// <summary>Papers put together from chosen points have no record yet, so there is one for each kind of question.</summary>
    public static PracticeDraft OfOwn(QuestionType type) => new($"{type}-own");

    public static PracticeDraft Of(QuestionType type, PaperKind kind, string recordId, PaperList? paper) => kind is { Type: PracticeType.MY_Practice, IsUpdate: false }
        ? OfOwn(type)
        : new($"{type}-{(kind.Type == PracticeType.MY_Practice ? recordId : $"chapter{paper?.chapter_id}")}{(kind.IsWrongOnly ? "-wrong" : "")}");

    /// <summary>The paper's questions with their answers. Empty unless the program has ended in the midst of the work.</summary>
    public async Task<Dictionary<int, UserSelectInfo?>> Read()
    {
        string place = Place;
        JsonNode? left = await FileQueue.Current.Next(() => KeptFile.TryRead(place, static text => JsonNode.Parse(text), out JsonNode? read) ? read : null);
        return (left as JsonArray ?? []).DistinctBy(static entry => entry.NumberOf("id"))
            .ToDictionary(static entry => entry.NumberOf("id"), AcuPracticeDefined.ReadAnswer);
    }

    public void Keep(PaperList paper)
    {
        if (IsOwn)
        {
            (string place, string answers) = (Place, ExamJson.Write(PracticeEntries.Straight(paper.questionLists ?? [], 0)));
            Guard.Follow(this, FileQueue.Current.Next(() => KeptFile.Write(place, answers)));
        }
    }

    public void Drop()
    {
        if (IsOwn)
        {
            string place = Place;
            Guard.Follow(this, FileQueue.Current.Next(() => KeptFile.Delete(place)));
        }
    }
}
