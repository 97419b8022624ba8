namespace Kelto.Module;

/// <summary>The home of the running edition, where every login and logout ends.</summary>
internal static class EditionHome
{
    public static void Open()
    {
        if (NetInterface.business == EditionIds.Hevo)
        {
            Launcher.HomePage();
        }
        else
        {
            CommonHomeFguiScene.Goto();
        }
    }
}
