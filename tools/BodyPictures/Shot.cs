using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using Kelto.Engine;

namespace Kelto.BodyPictures;

/// <summary>One picture: what to show, from where, and the file to write.</summary>
/// <param name="File">Without folder and ending.</param>
/// <param name="Shown">A pattern on "template:part".</param>
/// <param name="Turn">Degrees: 0 from the front, 90 from the body's left, 180 from behind.</param>
public sealed record Shot(string File, string Shown, float Turn = 0)
{
    public static Shot[] Standard { get; } =
    [
        .. from look in ((string Name, string Shown)[])
            [
                ("skeleton", "^(GG|rendai):"), ("muscles", "^(GG|JR|rendai):"), ("organs", "^(NeiZang|MaiGuan|ShenJing):"),
                ("skin", "^integumentary_3:"),
            ]
            from side in ((string Name, float Turn)[])[("front", 0), ("left", 90), ("back", 180), ("right", 270)]
            select new Shot($"{look.Name}-{side.Name}", look.Shown, side.Turn),
    ];

    /// <summary>A pattern of parts that stay hidden.</summary>
    public string Hidden { get; init; } = "^$";

    /// <summary>The woman's parts instead of the man's; the patterns leave out what comes before their names.</summary>
    public bool IsWoman { get; init; }

    /// <summary>Degrees from above.</summary>
    public float Tilt { get; init; }

    /// <summary>The point in the middle, in metres from the ground between the feet.</summary>
    public Vector3 Middle { get; init; } = new(0, 0.86f, 0);

    /// <summary>Metres from the lower to the upper edge.</summary>
    public float Height { get; init; } = 1.8f;

    /// <summary>Templates of topics, such as "PEWA_ZhengJiu", that show in this picture too.</summary>
    public string[] With { get; init; } = [];

    /// <summary>A pattern on "parent:name": what it fits is switched on in those templates.</summary>
    public string Lit { get; init; } = ".";

    /// <summary>The look of the parts, of a topic's alone if there is one: a field of Model that holds a material.</summary>
    public string Look { get; init; } = "normalMat";

    /// <summary>A template with a movement; parts of rigs ("Am_...") take part in it.</summary>
    public string Motion { get; init; } = "";

    /// <summary>The moment of the movement.</summary>
    public float Second { get; init; }

    public Colour Ground { get; init; } = Colour.Parse("#F6F8FA");

    /// <summary>Reads "name=value" pairs; a shot needs "out" and "show".</summary>
    public static Shot Parse(string[] pairs)
    {
        Dictionary<string, string> values = pairs.Select(pair => pair.Split('=', 2)).ToDictionary(pair => pair[0], pair => pair[1]);
        string Text(string name, string otherwise) => values.GetValueOrDefault(name, otherwise);
        float Number(string name, float otherwise) =>
            values.TryGetValue(name, out string? text) ? float.Parse(text, CultureInfo.InvariantCulture) : otherwise;
        float[] at = [.. Text("at", "0,0.86,0").Split(',').Select(part => float.Parse(part, CultureInfo.InvariantCulture))];
        return new Shot(Text("out", "body"), Text("show", "."), Number("turn", 0))
        {
            Hidden = Text("hide", "^$"),
            IsWoman = values.ContainsKey("woman"),
            Tilt = Number("tilt", 0),
            Middle = new Vector3(at[0], at[1], at[2]),
            Height = Number("height", 1.8f),
            With = Text("with", "").Split(',', StringSplitOptions.RemoveEmptyEntries),
            Lit = Text("lit", "."),
            Look = Text("look", "normalMat"),
            Motion = Text("motion", ""),
            Second = Number("second", 0),
            Ground = Colour.Parse(Text("ground", "#F6F8FA")),
        };
    }

    public bool Shows(string part)
    {
        string name = part.Replace("NvXing_GuPen_", "", StringComparison.Ordinal).Replace("NvXing_", "", StringComparison.Ordinal);
        return part.StartsWith("NvXing_", StringComparison.Ordinal) == IsWoman && Regex.IsMatch(name, Shown) && !Regex.IsMatch(name, Hidden);
    }
}
