/*
 * Turns a theme's JSON file into colour arrays that keep the file's order. ThemeController reads
 * one per theme when it is created, then picks from slots by ColorType and from colorList by
 * number.
 */
using System.Text.Json;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The names are data: ThemeController matches chosen themes against them and builds file names
/// from them, such as WhiteV.json.
/// </summary>
public enum ThemeType
{
    Null = 0,
    BlackH = 1,
    GreyH = 2,
    WhiteH = 3,
    BlackV = 4,
    GreyV = 5,
    WhiteV = 6,
}

/// <summary>The named colour slots.</summary>
public enum ColorType
{
    /// <summary>
    /// The order must match the file's "slots", since the value is cast to an index: colorTwo takes
    /// the third entry.
    /// </summary>
    colorZero, colorOne, colorTwo, colorThree, colorFour, colorFive,
    colorSix, colorSeven, colorEight, colorNine, colorTen, colorEleven,
}

/// <summary>The colours over one ground, in one orientation: twelve named slots and a numbered list.</summary>
public sealed class ThemeConfig
{
    /// <summary>
    /// Sizes only the fallback list, where indexes 0 to 199 work; a list that was read has the
    /// file's length.
    /// </summary>
    private const int MostColours = 200;

    public ThemeType themeType { get; init; }

    public required Colour[] slots { get; init; }

    public required Colour[] colorList { get; init; }

    /// <summary>Reads a built theme; its file holds the colours as texts. A damaged one gives plain colours.</summary>
    public static ThemeConfig Read(ThemeType type, string path)
    {
        try
        {
            return ReadFile(type, path);
        }
        catch (Exception failure) when (failure is JsonException or IOException or KeyNotFoundException or InvalidOperationException or FormatException)
        {
            Log.Error($"The theme in {path} is damaged: {failure.Message}");
            // Black over the white grounds and white over the others keeps elements visible.
            Colour plain = type is ThemeType.WhiteH or ThemeType.WhiteV ? Colour.Black : Colour.White;
            return new ThemeConfig
            {
                themeType = type,
                slots = [.. Enumerable.Repeat(plain, Enum.GetValues<ColorType>().Length)],
                colorList = [.. Enumerable.Repeat(plain, MostColours)],
            };
        }
    }

    private static ThemeConfig ReadFile(ThemeType type, string path)
    {
        using JsonDocument file = JsonDocument.Parse(File.ReadAllText(path));
        // Both arrays are filled before the document is disposed, after which its elements can't
        // be read.
        return new ThemeConfig
        {
            themeType = type,
            slots = Colours(file.RootElement.GetProperty("slots")),
            colorList = Colours(file.RootElement.GetProperty("colours")),
        };
    }

    private static Colour[] Colours(JsonElement list) =>
        [.. list.EnumerateArray().Select(colour => Colour.Parse(colour.GetString()!))];
}
