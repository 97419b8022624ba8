/*
 * Turns the command line into either a check of components or one PNG for each named component,
 * and returns the exit code. Main reads the arguments, finds the content folder by searching
 * upwards, and passes each component to PanelSheet or Sheet depending on its prefix. A mistake
 * ends the loop, so the components after it are not drawn.
 */
using Kelto.Ui;

namespace Kelto.Preview;

/// <summary>Draws components of the layout files into pictures, without a window.</summary>
public static class Program
{
    private const string Use = """
        preview Package/Component [more components]
          --size 1080x1920       the window; without it a page is 1080x1920 and a part as large as it is
          --page controller=page shows this page of a controller; "child/controller=page" for one further inside
          --text part=words      says something else in a part
          --ground white|grey|black   the ground under the 3D picture
          --language ch|en|jp
          --scale 0.5            smaller pictures
          --out file.png         else artifacts/preview/Package-Component.png
        preview --check [Package]     builds all components and lists the mistakes
        """;

    public static int Main(string[] arguments)
    {
        try
        {
            Options options = Options.Read(arguments);
            // Tested before the empty list below, since the usage text allows --check without a
            // package.
            if (options.IsCheck)
            {
                return Check.All(ContentFolder(), options.Components);
            }

            if (options.Components.Count == 0)
            {
                Console.WriteLine(Use);
                return 1;
            }

            foreach (string component in options.Components)
            {
                // "Shop/Main" becomes artifacts/preview/Shop-Main.png under the working folder;
                // replacing the slash keeps the package from becoming a folder of its own.
                string file = options.Output.Length > 0 ? options.Output
                    : Path.Combine("artifacts", "preview", component.Replace('/', '-') + ".png");
                if (component.StartsWith("Panels/", StringComparison.Ordinal))
                {
                    // PanelSheet gets the name without its prefix. Case counts, so "panels/Shop"
                    // would go to Sheet instead.
                    PanelSheet.Draw(ContentFolder(), component["Panels/".Length..], options, file);
                }
                else
                {
                    Sheet.Draw(ContentFolder(), component, options, file);
                }

                Console.WriteLine(file);
            }

            return 0;
        }
        catch (Exception mistake) when (mistake is LayoutMistake or ArgumentException or FormatException or IOException)
        {
            // A missing content folder lands here too, because DirectoryNotFoundException is an
            // IOException. Kinds outside the filter leave Main unhandled.
            Console.Error.WriteLine(mistake.Message);
            return 1;
        }
    }

    /// <summary>The nearest "content" folder above the working folder or the program.</summary>
    private static string ContentFolder()
    {
        // The working folder is followed up to the root first, so a match there wins over one
        // nearer the program.
        foreach (string start in (string[])[Directory.GetCurrentDirectory(), AppContext.BaseDirectory])
        {
            for (DirectoryInfo? at = new(start); at is not null; at = at.Parent)
            {
                string found = Path.Combine(at.FullName, "content");
                // Asking for "ui" inside passes over unrelated folders named "content".
                if (Directory.Exists(Path.Combine(found, "ui")))
                {
                    return found;
                }
            }
        }

        throw new DirectoryNotFoundException("There is no folder 'content/ui' above this one.");
    }
}
