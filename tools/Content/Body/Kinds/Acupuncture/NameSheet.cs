using System.Numerics;
using Kelto.Engine;
using SkiaSharp;

namespace Kelto.Content.Modelling;

/// <summary>One picture with the names of many plates for each language and look, so that hundreds of plates share four materials.</summary>
/// <param name="name">Of the materials.</param>
/// <param name="style">How plates look.</param>
/// <param name="names">Chinese and English; each plate's number is its place here.</param>
public sealed class NameSheet(string name, PlateStyle style, IReadOnlyList<(string Chinese, string English)> names)
{
    private const int Width = 192;
    private const int Height = 48;
    private const int Columns = 21;

    /// <summary>Stays free in the picture and isn't shown: from afar the next plate would come through there.</summary>
    private const int Border = 16;

    /// <summary>A plate is so many times as wide as high.</summary>
    private const float Form = (float)(Width - Border) / Height;

    /// <summary>Between the point and its plate, in heights of a plate.</summary>
    private const float Gap = 0.3f;
    private const float Inset = 9;
    private const float SmallShare = 0.54f;
    private const string Font = "Noto Sans CJK SC";

    /// <summary>The first cell is one flat colour, for lines and balls that change their look together with their plate.</summary>
    private int Rows => ((names.Count + Columns) / Columns) + 1;

    /// <summary>How far plates stand before their points, in the same measure.</summary>
    public float Lift { get; init; } = 0.3f;

    /// <summary>In the flat cell.</summary>
    public Vector2 Flat => Corner(0) + (CellSize / 2);

    private Vector2 CellSize => new(1f / Columns, 1f / Rows);

    /// <summary>The component that switches between the looks.</summary>
    public TemplateComponent Switch() => new("ModelBtoHigh")
    {
        Fields =
        {
            ["normalMat"] = Normal, ["highMat"] = chosen.Value, ["normalEnMat"] = english.Value, ["highEnMat"] = chosenEnglish.Value,
        },
    };

    public Material Normal => plain.Value;

    private readonly Lazy<Material> plain = new(() => Look(name, style, names, isChosen: false, isEnglish: false));
    private readonly Lazy<Material> chosen = new(() => Look(name, style, names, isChosen: true, isEnglish: false));
    private readonly Lazy<Material> english = new(() => Look(name, style, names, isChosen: false, isEnglish: true));
    private readonly Lazy<Material> chosenEnglish = new(() => Look(name, style, names, isChosen: true, isEnglish: true));

    /// <summary>A plate beside its origin, one unit high, that faces against z. Only the words answer touches.</summary>
    /// <param name="plate">Its name.</param>
    /// <param name="number">The place of its words.</param>
    public TemplateNode Plate(string plate, int number)
    {
        Vector2 low = Corner(number + 1);
        Vector2 high = low + (CellSize * new Vector2((float)(Width - Border) / Width, 1));
        var node = new TemplateNode
        {
            Name = plate,
            Materials = [Normal],
            Mesh = new Mesh
            {
                Name = plate,
                Positions = [new(Gap, -0.5f, -Lift), new(Gap, 0.5f, -Lift), new(Gap + Form, 0.5f, -Lift), new(Gap + Form, -0.5f, -Lift)],
                Normals = [.. Enumerable.Repeat(-Vector3.UnitZ, 4)],
                Uvs = [low, new(low.X, high.Y), high, new(high.X, low.Y)],
                Triangles = [0, 1, 2, 0, 2, 3],
            },
        };
        float words = Math.Min(Form, ((names[number].Chinese.Length * FontSize(SmallShare)) + (2 * Inset)) / Height);
        node.Components.Add(new TemplateComponent("BoxCollider")
        {
            Fields = { ["Centre"] = new Vector3(Gap + (words / 2), 0, -Lift), ["Size"] = new Vector3(words, SmallShare, 0.02f) },
        });
        return node;
    }

    private static float FontSize(float share) => Height * share * 0.72f;

    private Vector2 Corner(int cell) => new((float)(cell % Columns) / Columns, 1 - ((float)((cell / Columns) + 1) / Rows));

    private static Material Look(string name, PlateStyle style, IReadOnlyList<(string Chinese, string English)> names, bool isChosen, bool isEnglish)
    {
        int rows = ((names.Count + Columns) / Columns) + 1;
        using var picture = new SKBitmap(new SKImageInfo(Columns * Width, rows * Height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        using var canvas = new SKCanvas(picture);
        using SKTypeface face = SKTypeface.FromFamilyName(Font, isChosen ? SKFontStyle.Bold : SKFontStyle.Normal);
        using var ground = new SKPaint { Color = SKColor.Parse(isChosen ? style.ChosenGround : style.Ground), IsAntialias = true };
        using var ink = new SKPaint { Color = SKColor.Parse(isChosen ? style.ChosenWords : style.Words), IsAntialias = true };
        canvas.Clear(SKColors.Transparent);
        using (var flat = new SKPaint { Color = ground.Color.WithAlpha(255) })
        {
            canvas.DrawRect(Border, Border, Width - (2 * Border), Height - (2 * Border), flat); // else it comes through at the plates beside it
        }

        for (int i = 0; i < names.Count; i++)
        {
            string words = isEnglish ? names[i].English : names[i].Chinese;
            (int column, int row) = ((i + 1) % Columns, (i + 1) / Columns);
            Write(canvas, new SKPoint(column * Width, row * Height), words, isChosen ? 0.94f : SmallShare, face, ground, ink);
        }

        canvas.Flush();
        var texture = new Texture(picture.Width, picture.Height, picture.GetPixelSpan().ToArray())
        {
            Name = $"{name}{(isChosen ? "_H" : "")}{(isEnglish ? "_en" : "")}",
        };
        return new Material("Kelto/Line") { Name = texture.Name, MainTexture = texture, RenderType = "Transparent" };
    }

    private static void Write(SKCanvas canvas, SKPoint corner, string words, float share, SKTypeface face, SKPaint ground, SKPaint ink)
    {
        using var font = new SKFont(face, FontSize(share)) { Subpixel = true };
        float room = Width - Border - (2 * Inset);
        float wide = font.MeasureText(words);
        if (wide > room)
        {
            font.Size *= room / wide;
            wide = room;
        }

        float high = Height * share;
        SKRect box = SKRect.Create(corner.X + 1, corner.Y + ((Height - high) / 2), wide + (2 * Inset), high);
        canvas.DrawRoundRect(box, high * 0.22f, high * 0.22f, ground);
        canvas.DrawText(words, box.Left + Inset, box.MidY + (font.Size * 0.36f), SKTextAlign.Left, font, ink);
    }
}

/// <summary>The colours of plates and of their words, plain and chosen.</summary>
public sealed record PlateStyle(string Ground, string Words, string ChosenGround, string ChosenWords)
{
    public static PlateStyle Point { get; } = new("#C8F1F6FA", "#FF333333", "#FFF1F6FA", "#FF333333");

    public static PlateStyle Mark { get; } = new("#E022303A", "#FFFFFFFF", "#FFFF8412", "#FFFFFFFF");
}
