using System.Globalization;
using System.Numerics;
using Kelto.Engine;
using Kelto.Module;

namespace Kelto.Drive;

/// <summary>Thinks up the lines of a walk; what was touched seldom comes first.</summary>
internal sealed class RandomSteps(Random random)
{
    private const string WholeBody = "JCMXST001M";

    private static readonly string[] texts =
        ["肌", "三角肌", "13812345678", "123456", "7k4m", "abc12345", "' or 1=1 --", "😀👩‍⚕️", "<b>x</b>[color=#f00]", new('长', 300), "%d {0} \\ /"];

    private static readonly Key[] keys =
        [Key.Return, Key.Tab, Key.Backspace, Key.Delete, Key.Space, Key.UpArrow, Key.DownArrow, Key.LeftArrow, Key.RightArrow, Key.Home, Key.End];

    private readonly Dictionary<string, int> visits = [];
    private readonly string[] contents = SampleRecords.NamedContents();

    /// <summary>The next line, and a remark on what it touches.</summary>
    public (string Line, string Remark) Next(string place, IReadOnlyList<Touchable> things) => random.Next(100) switch
    {
        < 58 when things.Count > 0 => Touch("tap", place, things),
        < 61 when things.Count > 0 => Touch("doubletap", place, things),
        < 72 => Plain($"tap {Somewhere()}"),
        < 77 => Plain($"drag {Somewhere()} {Somewhere()} 0.2"),
        < 78 => Plain($"pan {Somewhere()} {Somewhere()} 0.2"),
        < 80 => Plain($"pinch {Somewhere()} {Somewhere()} {Somewhere()} {Somewhere()}"),
        < 83 => Plain($"wheel {Somewhere()} {random.Next(-4, 5)}"),
        < 86 => Plain("key Escape"),
        < 88 => Plain($"key {Any(keys)}"),
        < 92 => Plain($"type {Any(texts)}"),
        < 96 => Plain($"message changeSubmodel {WholeBody}"),
        < 98 => Plain($"message changeSubmodel {Any(contents)}"),
        _ => Plain(Turn()),
    };

    public static string Tap(Vector2 point) => Written("tap", point);

    /// <summary>Often at once, sometimes after the page had time to settle.</summary>
    public string Pause() => $"wait {Any(["0", "0.1", "0.4", "1"])}";

    private static (string, string) Plain(string line) => (line, "");

    private (string, string) Touch(string command, string place, IReadOnlyList<Touchable> things)
    {
        Touchable thing = things.MinBy(each => Visits(place, each) + (random.NextDouble() * 2));
        visits[place + thing.Name] = visits.GetValueOrDefault(place + thing.Name) + 1;
        return (Written(command, thing.Point), thing.Name);
    }

    /// <summary>What leads away counts as often used, so that the walk stays for a while.</summary>
    private int Visits(string place, Touchable thing) => visits.GetValueOrDefault(place + thing.Name)
        + (thing.Name.Contains("back", StringComparison.OrdinalIgnoreCase) || thing.Name.EndsWith("返回", StringComparison.Ordinal) ? 6 : 0);

    private static string Written(string command, Vector2 point) =>
        string.Create(CultureInfo.InvariantCulture, $"{command} {point.X:0} {point.Y:0}");

    private string Somewhere() => $"{random.Next(World.Current.Screen.Width)} {random.Next(World.Current.Screen.Height)}";

    /// <summary>From upright to wide and back, as a turned device does it.</summary>
    private static string Turn() => $"resize {World.Current.Screen.Height} {World.Current.Screen.Width}";

    private T Any<T>(IReadOnlyList<T> all) => all[random.Next(all.Count)];
}
