namespace Kelto.Engine;

/// <summary>Runs callbacks whose failure must end only their own turn.</summary>
public static class Guard
{
    /// <param name="what">Named in the error line; its text is made only then.</param>
    /// <param name="action">What may fail.</param>
    public static bool Run(object what, Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception failure)
        {
            Log.Error($"{what}: {failure.GetType().Name}: {failure.Message}\n{failure.StackTrace}");
            return false;
        }
    }
}
