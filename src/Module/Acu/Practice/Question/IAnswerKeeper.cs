namespace Kelto.Module;

/// <summary>Keeps the answers of the paper on the question page; it alone knows where they are sent and in which form.</summary>
internal interface IAnswerKeeper
{
    /// <summary>The user has put the paper together and it isn't kept yet: it needs a title.</summary>
    bool IsNewOwnPaper { get; }

    /// <summary>Only what was wrong is asked again. Such a paper is submitted on the way out.</summary>
    bool IsWrongOnly { get; }

    /// <summary>What was judged is written down on this device at once: nothing is lost with the page.</summary>
    bool WritesDown { get; }

    /// <summary>The answers, by question, that were checked before the program was killed.</summary>
    Task<Dictionary<int, UserSelectInfo?>> ReadLeft();

    /// <summary>Sends what was answered. Exactly one of the call-backs follows, the second after the user was told.</summary>
    /// <param name="paper">The paper on the page.</param>
    /// <param name="page">The question on display, from 0.</param>
    /// <param name="title">Of a new own paper.</param>
    /// <param name="done">Everything has arrived.</param>
    /// <param name="failed">Nothing was kept.</param>
    void Submit(PaperList paper, int page, string title, Action<string> done, Action<string> failed);

    /// <summary>An answer was checked.</summary>
    void TakeJudged(PaperList paper, QuestionUserList question);

    /// <summary>Forgets all answers.</summary>
    void Restart(PaperList paper);

    /// <summary>The page goes.</summary>
    void Leave(PaperList paper);
}
