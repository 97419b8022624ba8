using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>
/// The checked answers of a practice that is being worked, written down at each one. They go when the page is left or its
/// answers have arrived.
/// </summary>
/// <param name="name">Of the paper.</param>
internal sealed class PracticeDraft(string name)
{
    private readonly OwnDraft draft = new("practice-" + name);

    /// <summary>Papers put together from chosen points have no record yet, so there is one for each kind of question.</summary>
    public static PracticeDraft OfOwn(QuestionType type) => new($"{type}-own");

    public static PracticeDraft Of(QuestionType type, PaperKind kind, string recordId, PaperList? paper) => kind is { Type: PracticeType.MY_Practice, IsUpdate: false }
        ? OfOwn(type)
        : new($"{type}-{(kind.Type == PracticeType.MY_Practice ? recordId : $"chapter{paper?.chapter_id}")}{(kind.IsWrongOnly ? "-wrong" : "")}");

    /// <summary>The paper's questions with their answers. Empty unless the program has ended in the midst of the work.</summary>
    public async Task<Dictionary<int, UserSelectInfo?>> Read()
    {
        JsonNode? left = await draft.Read();
        return (left as JsonArray ?? []).DistinctBy(static entry => entry.NumberOf("id"))
            .ToDictionary(static entry => entry.NumberOf("id"), AcuPracticeDefined.ReadAnswer);
    }

    public void Keep(PaperList paper) => draft.Keep(ExamJson.Write(PracticeEntries.Straight(paper.questionLists ?? [], 0)));

    public void Drop() => draft.Drop();
}
