/*
 * Renders one canvas panel to a PNG without a window. It sets up a world with screen size, ground
 * and language, loads the panel by running frames by hand, puts in the texts asked for, lets the
 * panel settle and paints the sheets. The settings come before the panel is made, so that it is
 * built with them.
 */
using Kelto.Engine;
using Kelto.Ui;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;
using SkiaSharp;

namespace Kelto.Preview;

/// <summary>A canvas panel over its ground, as a picture.</summary>
internal static class PanelSheet
{
    public static void Draw(string content, string panel, Options options, string file)
    {
        using var world = new World(new WorldOptions { PackageFolder = content });
        (int width, int height) = options.Size ?? (panel.EndsWith('H') ? (2048, 1536) : (1080, 1920));
        world.Screen.Resize((int)(width * options.Scale), (int)(height * options.Scale));
        Palette.Current.Ground = options.Ground;
        UiPackage.Branch = options.Language;
        UiPackage.SaysExamples = true;
        // The value is dropped; reading it makes sure that the root is there before the panel.
        _ = UiRoot.Current;
        AssetLoad load = null!;
        // The loop below needs the load at once, so this relies on Call running the action before
        // it returns.
        world.Posts.Call(() => load = Catalogue.Current.Create(panel));
        while (!load.IsDone)
        {
            // Loading goes on within frames, so without this the loop would never end.
            world.Frame.Run(0.01f);
            Thread.Sleep(1);
        }

        SceneObject made = load.Instance ?? throw new ArgumentException(load.Error);
        foreach ((string path, string words) in options.Texts)
        {
            SceneObject part = made.Find(path) ?? throw new ArgumentException($"There is no part '{path}'.");
            (part.Get<CanvasText>() ?? part.GetBelow<CanvasText>(alsoOff: true))?.Text = words;
            // The words go to a CanvasPart on the same object as well, if it has one.
            part.Get<CanvasPart>()?.Text = words;
        }

        made.IsOn = true;
        world.Frame.RunMany(20); // whatever comes in has arrived
        Palette.Current.TryFind("ground", out Colour ground);
        using SKBitmap picture = PageSheets.Current.PaintBitmap(ground.ToSkia());
        // The full path comes first because a bare file name has no folder part, and creating a
        // folder with an empty name throws.
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using FileStream target = File.Create(file);
        picture.Encode(target, SKEncodedImageFormat.Png, 100);
    }
}
