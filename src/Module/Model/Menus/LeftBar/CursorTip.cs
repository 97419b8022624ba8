using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Explains the cursor the first time it is used on a device.</summary>
[StandIn]
internal static class CursorTip
{
    private const string Seen = "CsHelp";
    private const int Explanation = 112;

    /// <summary>Goes on at once, or when the explanation is closed.</summary>
    public static void Show(Action goOn)
    {
        Settings settings = World.Current.Settings;
        if (settings.GetInt(Seen) == 1)
        {
            goOn();
            return;
        }

        settings.Set(Seen, 1);
        UserTipTextPanelController.Instance.ShowPanel(MultiLanguageSystem.Instance.GetTxtContent(Explanation), goOn);
    }
}
