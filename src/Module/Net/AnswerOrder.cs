namespace Kelto.Module;

/// <summary>
/// For a record that is asked for again and again: an answer may be slower than that to a later question, and must not
/// bring back what was true before.
/// </summary>
internal sealed class AnswerOrder
{
    private int asked;
    private int taken;

    /// <summary>Call it with each question. What it gives tells, once the answer is there, whether that is still the newest.</summary>
    public Func<bool> Ask()
    {
        int number = ++asked;
        return () => (taken = Math.Max(taken, number)) == number;
    }
}
