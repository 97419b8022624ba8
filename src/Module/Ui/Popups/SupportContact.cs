namespace Kelto.Module;

/// <summary>How users reach the support; the number stands in the build's configuration.</summary>
public static class SupportContact
{
    private const string Usual = "400-000-0000";

    public static string Number =>
        Kelto.Engine.World.Current.Settings.GetText("SupportNumber", Usual);
}
