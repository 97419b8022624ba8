namespace Kelto.Engine;

/// <summary>Opens web pages in the user's own browser.</summary>
public static class SystemBrowser
{
    /// <summary>Anything but a web address is refused, since the system might run it.</summary>
    /// <param name="missing">What happens instead where no browser opens.</param>
    public static void Open(string address, Action? missing = null)
    {
        if (!Uri.TryCreate(address, UriKind.Absolute, out Uri? uri) || uri.Scheme is not ("http" or "https"))
        {
            Log.Error("Only web addresses open in the browser.");
            return;
        }

        World world = World.Current;
        Guard.Follow(nameof(SystemBrowser), Task.Run(async () =>
        {
            string? real = await OpenAddress(world, address).ConfigureAwait(false);
            world.Posts.Add(() =>
            {
                if (real is null || !world.Single<SystemServices>().Open(real))
                {
                    missing?.Invoke();
                }
            });
        }));
    }

    private static async Task<string?> OpenAddress(World world, string address)
    {
        try
        {
            return await world.Single<WebDoor>().OpenAddress(address).ConfigureAwait(false);
        }
        catch (InvalidOperationException)
        {
            return null; // its server never came up
        }
    }
}
