namespace Kelto.Module;

/// <summary>What came of a paper.</summary>
internal readonly record struct PaperResult(int Total, int Wrong)
{
    private const float Pass = 60;

    /// <summary>0 for a paper without questions.</summary>
    public float Percentage => Total == 0 ? 0 : (Total - Wrong) / (float)Total * 100;

    /// <summary>Whole points.</summary>
    public int Score => Total == 0 ? 0 : (Total - Wrong) * 100 / Total;

    public bool IsPassed => Percentage >= Pass;

    public string Tip => Percentage switch
    {
        < Pass => "哎呀,要努力哦~",
        < 90 => "不错哦~继续加油~",
        < 100 => "快满分啦,再努力一下~",
        _ => "你真棒,不要骄傲哦~",
    };

    /// <param name="paper">What isn't answered counts as wrong.</param>
    /// <param name="isRight">Whether an answer counts as right.</param>
    public static PaperResult Of(PaperList paper, Func<UserSelectInfo, bool> isRight)
    {
        List<QuestionUserList> all = paper.questionLists ?? [];
        return new PaperResult(all.Count, all.Count(question => question.userSelectInfo is not { } answer || !isRight(answer)));
    }
}
