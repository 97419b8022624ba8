namespace Kelto.Module;

/// <summary>Tokens of the host. They are never written to a log.</summary>
internal sealed partial class HostCommands
{
    private void AddUsers()
    {
        table[SceneReactMessage.SendUserData] = data =>
        {
            string token = ValuesIn(data).TextOf("token");
            if (token.Length > 0 && token != PublicData.instance.UserToken)
            {
                PublicData.instance.UserToken = token;
                World.Settings.Set("token", token);
            }

            BookMarkManager.instance.InitBookmarks();
        };
        table[SceneReactMessage.GetToken] = TakeToken;
    }

    /// <summary>A token alone, or with the server set, the host's version and perhaps the member.</summary>
    private void TakeToken(string data)
    {
        kelto_log.kelto_write_log("===get user token===");
        string[] fields = data.Split('#');
        if (fields.Length is not (1 or 3 or 4))
        {
            return;
        }

        World.Settings.Set("token", fields[0]);
        if (fields.Length >= 3)
        {
            Api.RefreshServerHost(fields[1]);
            NetInterface.RnAppVersion = fields[2];
            NewNetInterface.RnAppVersion = fields[2];
        }

        if (fields.Length == 4)
        {
            World.Settings.Set("mbId", fields[3]);
        }
    }
}
