namespace Kelto.Engine;

/// <summary>Opens web pages in the user's own browser.</summary>
public static class SystemBrowser
{
    /// <summary>Anything but a web address is refused, since the system might run it.</summary>
    public static void Open(string address)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) || uri.Scheme is not ("http" or "https"))
        {
            Log.Error("Only web addresses open in the browser.");
            return;
        }

        World world = World.Current;
        _ = Task.Run(async () =>
        {
            string real = await world.Single<WebDoor>().RealAddress(address).ConfigureAwait(false);
            world.Posts.Add(() => world.Single<SystemServices>().Open(real));
        });
    }
}
