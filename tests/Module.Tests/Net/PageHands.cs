using System.Numerics;
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

/// <summary>Uses the pages of a started program as a person does.</summary>
internal static class PageHands
{
    public static T Page<T>(RunningServer server)
        where T : UiComponent
    {
        T? page = null;
        server.Until(
            () => SceneManagement.instance.getCurrentScene() is { } scene && scene.isRuning()
                && (page = scene.UiManager.UIPageRoot?.Children.OfType<T>().FirstOrDefault()) is { DataB: not null },
            typeof(T).Name);
        server.World.Frame.RunMany(30);
        return page!;
    }

    /// <summary>A part of a page, however deep.</summary>
    public static T Below<T>(UiComponent page)
        where T : UiObject => Parts(page).OfType<T>().First();

    public static T Make<T>(RunningServer server, Func<T> make)
    {
        T made = default!;
        server.World.Posts.Add(() => made = make());
        server.World.Frame.RunMany(2);
        return made;
    }

    public static void Leave(RunningServer server)
    {
        server.World.Frame.RunMany(30);
        Make(server, () =>
        {
            SceneManagement.instance.RemoveScene();
            return true;
        });
        server.World.Frame.RunMany(30);
    }

    public static void Tap(RunningServer server, UiComponent page, params string[] path) =>
        Tap(server, path.Aggregate((UiObject)page, (at, name) => ((UiComponent)at).GetChild(name)!));

    public static void Tap(RunningServer server, UiObject target) => Tap(server, target, target.Size / 2);

    public static void Tap(RunningServer server, UiObject target, Vector2 place)
    {
        Vector2 at = target.ToRoot(place) * UiRoot.Current.ContentScale;
        foreach (InputKind kind in (InputKind[])[InputKind.TouchBegan, InputKind.TouchEnded])
        {
            server.World.Input.Add(new InputEvent(kind) { Number = 1, Point = at with { Y = server.World.Screen.Height - at.Y } });
            server.World.Frame.Run(1f / 60);
        }

        server.World.Frame.RunMany(2);
    }

    /// <summary>How often the server was asked for something.</summary>
    public static int Requests(RunningServer server, string path) =>
        JsonNode.Parse(server.Ask("trial/log"))!["requests"]!.AsArray().Count(line => line!.ToString().Contains(path));

    private static IEnumerable<UiObject> Parts(UiComponent page) =>
        page.Children.SelectMany(part => part is UiComponent inner ? [part, .. Parts(inner)] : new[] { part });
}
