/*
 * Builds a component in a new World, adapts it to the options and writes what it looks like after
 * two frames as a PNG. Draw makes the settings before creating the component, and Fill changes its
 * pages, texts and sample rows before it is measured and attached to the root. Save then paints
 * the result and repeats the errors the world has logged.
 */
using Kelto.Engine;
using Kelto.Ui;
using Kelto.Ui.Toolkit;
using SkiaSharp;

namespace Kelto.Preview;

/// <summary>One component on its ground, as a picture.</summary>
internal static class Sheet
{
    private const int Margin = 48;
    private const int PageWidth = 1080;

    public static void Draw(string content, string component, Options options, string file)
    {
        using var world = new World(new WorldOptions { PackageFolder = content });
        Palette.Current.Ground = options.Ground;
        // Branch and SaysExamples are static and outlast this call, so they are set again for each
        // picture.
        UiPackage.Branch = options.Language;
        UiPackage.SaysExamples = true;
        UiComponent shown = UiPackage.Create($"ui://{component}") as UiComponent
            ?? throw new ArgumentException($"There is no component '{component}'.");
        Fill(shown, options);

        // Without a given size, a width of 984 still counts as a part (984 + 96 = 1080), while 985
        // is a page without margin. Height plays no role.
        bool isPart = options.Size is null && shown.Width + (2 * Margin) <= PageWidth;
        int margin = isPart ? Margin : 0;
        (int width, int height) = options.Size ?? ((int)shown.Width + (2 * margin), (int)shown.Height + (2 * margin));
        // Scale changes the screen but not the design size: 1080x1920 at 0.5 gives a 540x960
        // screen with the layout still measured in 1080x1920.
        world.Screen.Resize((int)(width * options.Scale), (int)(height * options.Scale));
        UiRoot root = UiRoot.Current;
        root.SetDesignSize(width, height);
        if (options.Size is not null)
        {
            shown.SetSize(width, height);
        }

        shown.SetPosition(margin, margin);
        root.AddChild(shown);
        world.Frame.RunMany(2);
        Save(world, options, file);
    }

    private static void Fill(UiComponent shown, Options options)
    {
        foreach ((string path, string page) in options.Pages)
        {
            // "a/b/tab" looks for controller "tab" in the child "a/b". Without a slash the index
            // is -1, so the whole path is the controller's name.
            int slash = path.LastIndexOf('/');
            UiComponent? owner = slash < 0 ? shown : shown.GetChildByPath(path[..slash]) as UiComponent;
            UiController controller = owner?.GetController(path[(slash + 1)..])
                ?? throw new ArgumentException($"There is no controller '{path}'.");
            // A page's name goes before its number: "2" is an index only if no page is called "2".
            controller.SelectedIndex = int.TryParse(page, out int index) && !controller.HasPage(page)
                ? index
                : controller.Pages.ToList().FindIndex(known => known.Name == page);
        }

        foreach ((string path, string words) in options.Texts)
        {
            UiObject part = shown.GetChildByPath(path) ?? throw new ArgumentException($"There is no part '{path}'.");
            part.Text = words;
        }

        ShowSamples(shown);
    }

    private static void ShowSamples(UiComponent above)
    {
        // A list that already has children keeps them.
        if (above is UiList { SampleCount: > 0, ChildCount: 0 } list)
        {
            list.ItemRenderer = (index, row) =>
            {
                if (list.SampleTexts.Count > 0)
                {
                    // Texts repeat when rows outnumber them: with three texts, row 4 shows text 1.
                    row.Text = list.SampleTexts[index % list.SampleTexts.Count];
                }
            };
            list.ItemCount = list.SampleCount;
        }

        // The copy lets children change during the descent without breaking the loop.
        foreach (UiComponent inner in above.Children.OfType<UiComponent>().ToArray())
        {
            ShowSamples(inner);
        }
    }

    private static void Save(World world, Options options, string file)
    {
        Palette.Current.TryFind(options.Ground.Length == 0 ? "page" : "ground", out Colour ground);
        using SKBitmap picture = PageSheets.Current.PaintBitmap(ground.ToSkia());
        // The full path comes first because a bare "a.png" has an empty folder name, which
        // CreateDirectory rejects.
        Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(file))!);
        using FileStream target = File.Create(file);
        picture.Encode(target, SKEncodedImageFormat.Png, 100);
        // Logged errors are printed after the picture is written and leave the exit code alone.
        foreach (string error in world.Log.Errors)
        {
            Console.Error.WriteLine(error);
        }
    }
}
