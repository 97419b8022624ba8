/*
 * Runs a World on a temporary package folder and drives it for the tests. The constructor puts
 * tokens.json in place before it makes the World; Write then adds layout files, and Show makes a
 * component and adds it to the root. Touch merely queues an event, while Tap and Drag also step
 * frames so that it is handled. A test that queues input itself therefore has to call Step
 * afterwards.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Ui.Tests;

/// <summary>A program without a window: layout files written by the test, injected touches, frames by hand.</summary>
public sealed class PageStage : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("kelto-ui-").FullName;

    public PageStage(int width = 1080, int height = 1920)
    {
        Directory.CreateDirectory(Path.Combine(folder, "ui"));
        File.Copy(Path.Combine(Content(), "ui", "tokens.json"), Path.Combine(folder, "ui", "tokens.json"));
        World = new World(new WorldOptions { PackageFolder = folder, ScreenWidth = width, ScreenHeight = height });
        Root = UiRoot.Current;
        // Asks just the page root for touches. Tests with canvas panels put TouchOrder here, which
        // they must do after making the stage, or this line would overwrite it.
        Pointers.Current.FrontToBack = () => [Root.TouchSurface];
    }

    public World World { get; }

    public UiRoot Root { get; }

    /// <summary>The repository's own content.</summary>
    public static string Content()
    {
        // Climbs from the test's output folder to the nearest folder that holds Kelto.slnx, so the
        // tests have to run from inside the repository.
        DirectoryInfo? at = new(AppContext.BaseDirectory);
        while (at is not null && !File.Exists(Path.Combine(at.FullName, "Kelto.slnx")))
        {
            at = at.Parent;
        }

        return Path.Combine(at!.FullName, "content");
    }

    public PageStage Write(string item, string text)
    {
        // Test/Page becomes Test/Page.ui and Mine(KF)/mine.en becomes mine.en.ui, while package
        // and words files keep their names.
        string file = Path.Combine(folder, "ui", item.Contains("/package") || item.Contains("/words.") ? item : item + ".ui");
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        File.WriteAllText(file, text);
        return this;
    }

    /// <summary>Writes a component, makes it and puts it on the stage.</summary>
    public UiComponent Show(string text)
    {
        Write("Test/Page", text);
        // Drops what an earlier Show or Create has loaded, so that the file just written is read.
        UiPackage.Remove("Test");
        var made = (UiComponent)UiPackage.Create("Test", "Page")!;
        Root.AddChild(made);
        return made;
    }

    public void Step(int frames = 1) => World.Frame.RunMany(frames);

    public void Tap(UiObject target) => Tap(target.ToRoot(target.Size / 2));

    public void Tap(Vector2 at)
    {
        Touch(InputKind.TouchBegan, at);
        Step();
        Touch(InputKind.TouchEnded, at);
        Step();
    }

    /// <summary>Moves a finger in even steps, one a frame; it stays down unless lifted.</summary>
    public void Drag(Vector2 from, Vector2 to, int frames = 10, bool lift = true)
    {
        Touch(InputKind.TouchBegan, from);
        Step();
        for (int i = 1; i <= frames; i++)
        {
            // The cast keeps the division from rounding down to zero; the last step lands exactly
            // on the target.
            Touch(InputKind.TouchMoved, Vector2.Lerp(from, to, (float)i / frames));
            Step();
        }

        if (lift)
        {
            Step(20); // rests, so that nothing glides on
            Touch(InputKind.TouchEnded, to);
            Step();
        }
    }

    public void Touch(InputKind kind, Vector2 at)
    {
        Vector2 pixel = at * Root.ContentScale;
        // Tests count y from the top, input events from the bottom: at scale 1 and height 1920, y
        // 420 becomes 1500. The fixed number makes the events belong to one finger.
        World.Input.Add(new InputEvent(kind) { Number = 1, Point = pixel with { Y = World.Screen.Height - pixel.Y } });
    }

    public void Dispose()
    {
        World.Dispose();
        Directory.Delete(folder, recursive: true);
    }
}
