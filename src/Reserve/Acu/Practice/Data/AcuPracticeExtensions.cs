namespace Kelto.Module;

/// <summary>Takes a member's own paper back.</summary>
public static class AcuPracticeExtensions
{
    /// <param name="practice">The way to the server.</param>
    /// <param name="answer">Its id says which paper; its content is what stays of the answers.</param>
    /// <param name="onSuccess">Gets the server's answer.</param>
    public static void ClearMyAnswer(this AcuPracticeDefined practice, MySubmitAnswer answer, Action<string>? onSuccess) =>
        practice.SubmitMyAnswer(answer, onSuccess);
}
