namespace Kelto.Module;

/// <summary>How the server names what became of a question.</summary>
internal static class AnswerStatus
{
    public const string Right = "1";
    public const string Wrong = "2";

    /// <summary>Also for a choice that was never checked.</summary>
    public const string Open = "3";
}
