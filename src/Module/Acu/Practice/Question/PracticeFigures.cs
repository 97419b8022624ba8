namespace Kelto.Module;

/// <summary>How far a paper was answered, and how well. Only judged answers count.</summary>
internal readonly record struct PracticeFigures(int All, int Done, int Right)
{
    public int Open => All - Done;

    /// <summary>0 for a paper without questions.</summary>
    public float Score => All == 0 ? 0 : Right * 100f / All;

    /// <summary>The share of right answers among those that were given.</summary>
    public float Accuracy => Done == 0 ? 0 : Right * 100f / Done;

    public static PracticeFigures Of(List<QuestionUserList> questions)
    {
        UserSelectInfo[] judged = [.. questions.Select(question => question.userSelectInfo).OfType<UserSelectInfo>().Where(answer => answer.isShowAs)];
        return new PracticeFigures(questions.Count, judged.Length, judged.Count(answer => !answer.isError));
    }
}
