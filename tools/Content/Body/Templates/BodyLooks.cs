/*
 * Gives each part its set of materials and keeps them by name, so that parts with the same looks
 * share them. Of(part) takes colour, gloss and fibres from the part's system and mark and passes
 * them to the longer Of, which asks Make for the variants; New builds one whose name is not there
 * yet. The name is the only key: of two calls with one name and different values, both get the
 * material that was stored first.
 */
using System.Collections.Concurrent;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>The materials of one part: its own colour, and the looks of its states.</summary>
public sealed record PartLooks(Material Normal, Material Translucent, Material Highlight, Material Both, IReadOnlyDictionary<string, Material> Dyes);

/// <summary>Makes materials, each once however many parts use it. Many threads may ask.</summary>
public sealed class BodyLooks(string folder, PartTable parts)
{
    /// <summary>The program's main colour.</summary>
    private const string Chosen = "#0094E5";

    /// <summary>Of looks that all parts share, whichever asks first.</summary>
    private const float SharedGloss = 0.4f;

    /// <summary>Muscles that move, help, oppose, hold, grow longer and grow shorter.</summary>
    private static readonly (string Field, string Colour)[] dyes =
    [
        ("ydhighlightMat", "#FF8412"), ("xthighlightMat", "#F5B82E"), ("jkhighlightMat", "#14A898"),
        ("wdhighlightMat", "#8F6AE8"), ("ychighlightMat", "#14A898"), ("sdhighlightMat", "#FF8412"),
    ];

    private readonly Table colours = Table.Read(Path.Combine(folder, "colours.tsv"));
    private readonly ConcurrentDictionary<string, Material> made = [];

    public PartLooks Of(string part)
    {
        string system = parts.Systems[part];
        bool hasFibres = system is "muscle" or "tendon" or "ligament";
        string colour = ColourOf(parts.Mark(part));
        if (system == "muscle")
        {
            colour = Shade(colour, part);
        }

        // Gloss and fibres follow from the system, so system and colour are enough to tell
        // materials apart, as in "bone_E9DDC2".
        return Of($"{system}_{colour[1..]}", colour, GlossOf(system), hasFibres);
    }

    public PartLooks Of(string name, string colour, float gloss, bool hasFibres = false)
    {
        string kind = hasFibres ? "fibres" : "plain";
        // The names of the last two kinds leave out the part, so their values must be the same for
        // all parts. Fibres do change the "_TH" one, hence the kind in its name.
        return new PartLooks(
            Make(name, colour, 1, gloss, hasFibres),
            Make(name + "_T", colour, 0.28f, gloss, hasFibres),
            Make(name + "_H", Chosen, 1, gloss, hasFibres: false),
            Make($"{kind}_TH", Chosen, 0.4f, SharedGloss, hasFibres),
            dyes.ToDictionary(dye => dye.Field, dye => Make("dye_" + dye.Colour[1..], dye.Colour, 1, SharedGloss, hasFibres: false)));
    }

    private static float GlossOf(string system) => system switch
    {
        "organ" => 0.9f,
        "muscle" or "artery" or "vein" => 0.6f,
        "bone" or "tendon" or "ligament" => 0.4f,
        _ => 0.25f,
    };

    /// <summary>Muscles differ a little, so that neighbours are told apart; sides and pieces of one don't.</summary>
    private static string Shade(string colour, string muscle)
    {
        string name = muscle.Split("_L")[0].Split("_R")[0];
        // The sum of the letters' codes is the same on each run. Its remainder 0, 1 or 2 makes the
        // factor 0.955, 1 or 1.045: "Ab" is 65 + 98 = 163, remainder 1, and keeps its colour.
        float light = 1 + (0.045f * ((name.Sum(letter => letter) % 3) - 1));
        Colour plain = Colour.Parse(colour);
        return new Colour(plain.R * light, plain.G * light, plain.B * light).ToString();
    }

    private string ColourOf(string mark) => PartTable.FirstFor(colours, "pattern", mark)?["colour"]
        ?? throw new InvalidDataException($"colours.tsv has no colour for '{mark}'");

    /// <summary>
    /// Threads that ask at once may each run New, but GetOrAdd stores one result and hands that to
    /// all.
    /// </summary>
    private Material Make(string name, string colour, float alpha, float gloss, bool hasFibres) =>
        made.GetOrAdd(name, _ => New(name, colour, alpha, gloss, hasFibres));

    private Material New(string name, string colour, float alpha, float gloss, bool hasFibres)
    {
        var material = new Material("Standard") { Name = name, Colour = Colour.Parse(colour) with { A = alpha } };
        material.SetFloat("_Glossiness", gloss);
        if (alpha < 1)
        {
            material.SetFloat("_Mode", 3);
            material.RenderType = "Transparent";
        }

        if (hasFibres)
        {
            material.SetFloat("_Fibres", 1);
            // In the chosen colour both colours are equal, so a highlight is even; else the table
            // gives this one, with the same alpha.
            material.SetColour("_TendonColor", colour == Chosen ? material.Colour : Colour.Parse(ColourOf("tendon:")) with { A = alpha });
        }

        return material;
    }
}
