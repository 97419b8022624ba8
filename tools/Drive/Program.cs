/*
 * Turns a script and its arguments into one run of the app and an exit code: 2 for a missing
 * script, otherwise the walk's verdict. Outside the virtual screen the process starts itself again
 * on it and passes on that run's code. The Walk must exist before app.Run, because its routines
 * follow the script during the run.
 */
using Kelto.Desktop;
using Kelto.Drive;
using Kelto.Gallery;

// Runs the real program under a virtual screen and follows a script; README.md tells how.
if (args.Length == 0 || !File.Exists(args[0]))
{
    Console.Error.WriteLine("Kelto.Drive SCRIPT [--screen WIDTHxHEIGHT] [--out FOLDER] [arguments of Kelto]");
    return 2;
}

string[] script = File.ReadAllLines(args[0]);
IEnumerable<string> asked = script.Where(line => line.StartsWith("#! ")).SelectMany(line => line[3..].Split(' '));
// Take uses the first match, so the command line wins over the script's own options.
List<string> rest = [.. args.Skip(1), .. asked];
string screen = Take("--screen", "1080x1920");
string gallery = Take("--gallery", "");
string output = Path.GetFullPath(Take("--out", "."));
if (!VirtualScreen.IsInside)
{
    return VirtualScreen.RunAgain(screen, args);
}

// Declared before the app and so disposed after it: the folder goes once the app has let go of it.
using var data = new TemporaryFolder();
AppOptions options = (AppOptions.Parse(rest) ?? throw new ArgumentException(AppOptions.Usage)) with { IsOnTrial = true };
if (!rest.Contains("--data"))
{
    options = options with { DataFolder = data.Path };
}

Directory.CreateDirectory(output);
using var app = new App(options);
app.World.Folders.Pictures = output;
var walk = new Walk(app, script, output);
if (gallery.Length > 0)
{
    app.Run(() => GalleryScene.Open(gallery));
}
else
{
    app.Run();
}

return walk.Judge();

string Take(string name, string fallback)
{
    int at = rest.IndexOf(name);
    if (at < 0 || at + 1 >= rest.Count)
    {
        return fallback;
    }

    string value = rest[at + 1];
    rest.RemoveRange(at, 2);
    return value;
}
