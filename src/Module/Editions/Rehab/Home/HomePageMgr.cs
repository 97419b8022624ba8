namespace Kelto.Module;

/// <summary>Opens the home of the rehabilitation edition.</summary>
public static class HomePageMgr
{
    public static void HomePage()
    {
    }
}
