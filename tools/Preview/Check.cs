/*
 * Walks the package folders under "ui" in order of name and tries to build each .ui file in them.
 * All counts the failures and turns them into 0 or 1, while TryBuild does one component and prints
 * its mistake.
 */
using Kelto.Engine;
using Kelto.Ui;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Preview;

/// <summary>Builds every component once, so that no mistake waits for the page that is opened last.</summary>
internal static class Check
{
    public static int All(string content, IReadOnlyCollection<string> wanted)
    {
        int mistakes = 0;
        int count = 0;
        foreach (string folder in Directory.EnumerateDirectories(Path.Combine(content, "ui")).Order())
        {
            string package = Path.GetFileName(folder);
            // An empty list of wanted packages means all of them.
            if (wanted.Count > 0 && !wanted.Contains(package))
            {
                continue;
            }

            foreach (string file in Directory.EnumerateFiles(folder, "*.ui").Order())
            {
                count++;
                mistakes += TryBuild(content, package, Path.GetFileNameWithoutExtension(file)) ? 0 : 1;
            }
        }

        Console.WriteLine($"{count} components, {mistakes} with mistakes");
        return mistakes == 0 ? 0 : 1;
    }

    private static bool TryBuild(string content, string package, string item)
    {
        // Each component gets a world of its own, which is disposed before the next one is built.
        using var world = new World(new WorldOptions { PackageFolder = content });
        try
        {
            if (package == PanelFiles.Package)
            {
                new PanelFiles().Check(item);
            }

            // A null result counts as a mistake too, though nothing is printed for it. Only a
            // LayoutMistake is caught; any other exception ends the whole run.
            return UiPackage.Create(package, item) is not null;
        }
        catch (LayoutMistake mistake)
        {
            Console.WriteLine(mistake.Message);
            return false;
        }
    }
}
