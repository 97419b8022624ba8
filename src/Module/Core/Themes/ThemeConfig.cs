using System.Text.Json;
using Kelto.Engine;

namespace Kelto.Module;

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
    colorZero, colorOne, colorTwo, colorThree, colorFour, colorFive,
    colorSix, colorSeven, colorEight, colorNine, colorTen, colorEleven,
}

/// <summary>The colours over one ground, in one orientation: twelve named slots and a numbered list.</summary>
public sealed class ThemeConfig
{
    public ThemeType themeType { get; init; }

    public required Colour[] slots { get; init; }

    public required Colour[] colorList { get; init; }

    /// <summary>Reads a built theme; its file holds the colours as texts.</summary>
    public static ThemeConfig Read(ThemeType type, string path)
    {
        using JsonDocument file = JsonDocument.Parse(File.ReadAllText(path));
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
