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
        at = at with { Y = server.World.Screen.Height - at.Y };
        Touch(server, InputKind.TouchBegan, at);
        Touch(server, InputKind.TouchEnded, at);
        server.World.Frame.RunMany(2);
    }

    public static void PullDown(RunningServer server, int way)
    {
        const int step = 25;
        Vector2 at = new(500, 1400);
        Touch(server, InputKind.TouchBegan, at);
        for (int moved = 0; moved < way; moved += step)
        {
            Touch(server, InputKind.TouchMoved, at -= new Vector2(0, step));
        }

        Touch(server, InputKind.TouchEnded, at);
    }

    /// <summary>Drags a list by its middle, down or with a way below 0 up, and waits for what follows.</summary>
    public static void Pull(RunningServer server, UiList list, float way)
    {
        const int steps = 40;
        Vector2 at = list.ToRoot(list.Size / 2) * UiRoot.Current.ContentScale;
        at = at with { Y = server.World.Screen.Height - at.Y };
        Vector2 step = new(0, -way * UiRoot.Current.ContentScale / steps);
        Touch(server, InputKind.TouchBegan, at);
        for (int i = 0; i < steps; i++)
        {
            Touch(server, InputKind.TouchMoved, at += step);
        }

        Touch(server, InputKind.TouchEnded, at);
        server.Settle();
    }

    /// <summary>How often the server was asked for something.</summary>
    public static int Requests(RunningServer server, string path) =>
        JsonNode.Parse(server.Ask("trial/log"))!["requests"]!.AsArray().Count(line => line!.ToString().Contains(path));

    private static void Touch(RunningServer server, InputKind kind, Vector2 at)
    {
        server.World.Input.Add(new InputEvent(kind) { Number = 1, Point = at });
        server.World.Frame.Run(1f / 60);
    }

    public static IEnumerable<UiObject> Parts(UiComponent page) =>
        page.Children.SelectMany(part => part is UiComponent inner ? [part, .. Parts(inner)] : new[] { part });
}
