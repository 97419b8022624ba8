namespace Kelto.Engine;

/// <summary>Runs callbacks whose failure must end only their own turn.</summary>
public static class Guard
{
    public static bool Run(string what, Action action)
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
