namespace Kelto.Module;

using Opener = Action<EngineMessageManager, string, AddScentType>;

/// <summary>The screens that have a fixed number instead of a content row, as <see cref="ScreenForAttribute"/> tells them.</summary>
internal static class FixedScreens
{
    private static readonly SceneTable<ScreenForAttribute> screens = new(typeof(string));

    public static IEnumerable<string> Ids => screens.Names.Where(name => !IsPrefix(name));

    /// <summary>How a screen opens; none for content.</summary>
    public static Opener? Find(string appId)
    {
        string? name = screens.Names.Contains(appId)
            ? appId
            : screens.Names.FirstOrDefault(name => IsPrefix(name) && appId.StartsWith(name[..^1], StringComparison.Ordinal));
        return name is null ? null : (bridge, number, type) => Open(bridge, screens.Make(name, number), type);
    }

    private static bool IsPrefix(string name) => name.EndsWith('*');

    private static void Open(EngineMessageManager bridge, BaseKeltoScene? scene, AddScentType type)
    {
        if (scene is not null)
        {
            bridge.OpenScene(scene, type);
        }
    }
}
