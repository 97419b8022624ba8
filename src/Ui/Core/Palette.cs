using System.Text.Json;
using Kelto.Engine;

namespace Kelto.Ui;

/// <summary>
/// The colours of the design language by name, read from "ui/tokens.json". Names such as "panel", "tile" and
/// "word" belong to the ground under the 3D picture and change with it.
/// </summary>
public sealed class Palette
{
    private static readonly HashSet<string> lightNames =
    [
        "page", "card", "line", "gray", "ground", "panel", "tile", "edge", "level", "on-text", "notice-text", "main-soft", "main-mist",
        "accent-soft", "good-soft", "bad-soft",
    ];

    private Dictionary<string, Colour> fixedColours = [];
    private readonly Dictionary<string, Dictionary<string, Colour>> grounds = [];
    private readonly Dictionary<string, Shadow> shadows = [];
    private readonly Dictionary<Colour, Colour> onLight = [];
    private string ground = "white";

    /// <summary>Without the file any name is a plain colour: dark on light can be read.</summary>
    private readonly bool isPlain;

    public Palette()
    {
        string file = World.Current.Folders.InPackage(Path.Combine("ui", "tokens.json"));
        if (!File.Exists(file))
        {
            Log.Warning($"The colours are missing: {file}");
            isPlain = true;
            return;
        }

        try
        {
            Read(file);
        }
        catch (Exception failure) when (failure is JsonException or IOException or KeyNotFoundException or InvalidOperationException or FormatException)
        {
            Log.Error($"The colours in {file} are damaged: {failure.Message}");
            isPlain = true;
        }
    }

    public static Palette Current => World.Current.Single<Palette>();

    /// <summary>Raised when another ground was chosen; pages on the screen take its colours then.</summary>
    public event Action? GroundChanged;

    /// <summary>"white", "grey" or "black".</summary>
    public string Ground
    {
        get => ground;
        set
        {
            if (value != ground && grounds.ContainsKey(value))
            {
                ground = value;
                Version++;
                Guard.Call(GroundChanged);
            }
        }
    }

    /// <summary>Counts the changes of the ground.</summary>
    public int Version { get; private set; }

    /// <summary>Reads a name, a name with its strength in percent such as "ink/40", or "#RRGGBB[AA]".</summary>
    public bool TryFind(string text, out Colour colour) => TryFind(text, ground, out colour);

    /// <summary>The same over a ground that need not be the one of now.</summary>
    public bool TryFind(string text, string over, out Colour colour)
    {
        int strength = text.IndexOf('/');
        if (strength > 0 && float.TryParse(text[(strength + 1)..], out float percent)
            && TryFind(text[..strength], over, out colour))
        {
            colour = colour with { A = colour.A * percent / 100 };
            return true;
        }

        if (text is "white" or "black" or "none")
        {
            colour = text == "white" ? Colour.White : text == "black" ? Colour.Black : Colour.Clear;
            return true;
        }

        return fixedColours.TryGetValue(text, out colour)
            || (grounds.GetValueOrDefault(over)?.TryGetValue(text, out colour) ?? false)
            || (text.StartsWith('#') && Colour.TryParse(text, out colour))
            || (isPlain && TryPlain(text, out colour));
    }

    /// <summary>"lift-1", "lift-2", or "drop" for what floats over the 3D picture.</summary>
    public bool TryFindShadow(string name, out Shadow shadow) =>
        shadows.TryGetValue(name == "drop" ? $"drop-{ground}" : name, out shadow) || isPlain;

    /// <summary>A colour that a text brings along, in the tone of its hue that can be read on a light ground.</summary>
    public Colour OnLight(Colour colour) => onLight.GetValueOrDefault(colour, colour);

    /// <summary>True for names whose colour depends on the ground.</summary>
    public bool IsOfGround(string text) =>
        grounds.GetValueOrDefault(ground)?.ContainsKey(text.Split('/')[0]) ?? false;

    private static bool TryPlain(string name, out Colour colour)
    {
        colour = lightNames.Contains(name) ? Colour.White : Colour.Black with { A = name == "scrim" ? 0.5f : 1 };
        return name.All(letter => char.IsAsciiLetterLower(letter) || letter == '-');
    }

    private void Read(string file)
    {
        using JsonDocument tokens = JsonDocument.Parse(File.ReadAllBytes(file));
        fixedColours = ReadColours(tokens.RootElement.GetProperty("colour"));
        foreach (JsonProperty known in tokens.RootElement.GetProperty("ground").EnumerateObject())
        {
            grounds[known.Name] = ReadColours(known.Value);
        }

        foreach (JsonProperty known in tokens.RootElement.GetProperty("on-light").EnumerateObject())
        {
            onLight[Colour.Parse(known.Name)] = fixedColours[known.Value.GetString()!];
        }

        foreach (JsonProperty known in tokens.RootElement.GetProperty("shadow").EnumerateObject())
        {
            Colour colour = Colour.Parse(known.Value.GetProperty("colour").GetString()!);
            shadows[known.Name] =
                new Shadow(known.Value.GetProperty("y").GetSingle(), known.Value.GetProperty("blur").GetSingle(), colour);
        }
    }

    private static Dictionary<string, Colour> ReadColours(JsonElement part) =>
        part.EnumerateObject().ToDictionary(entry => entry.Name, entry => Colour.Parse(entry.Value.GetString()!));
}
