using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>A row of the muscle table: fibres from origin to insertion, and how thick the flesh is along them.</summary>
public sealed class Muscle
{
    /// <summary>Millimetres between the end of a muscle and the beginning of its tendon.</summary>
    private const float Meeting = 8;

    /// <param name="row">Of muscles.tsv.</param>
    /// <param name="ends">The bones on which it holds; tendons and ligaments have no such row.</param>
    /// <param name="part">The part's name, the right one of a pair.</param>
    /// <param name="layer">Its stage unless the row tells one.</param>
    public Muscle(Table.Row row, Table.Row? ends, string part, int layer)
    {
        Key = row["key"];
        Part = part;
        Stage = row.Number("stage") is var stage and not 0 ? stage : layer;
        Belly = PointLines.Number(row["belly"]);
        Origin = PointLines.Number(row["end0"]);
        Insertion = PointLines.Number(row["end1"]);
        FleshFrom = PointLines.Number(row["tendon0"]);
        FleshTo = PointLines.Number(row["tendon1"]);
        Push = PointLines.Number(row["push"]);
        Side = PointLines.Number(row["side"]);
        string[] share = row["part"].Split('-');
        (ShareFrom, ShareTo) = (PointLines.Number(share[0]), PointLines.Number(share[1]));
        Fibres = PointLines.Read(row["fibres"], otherwise: 1);
        Length = Fibres.Max(PointLines.Length);
        BeginsOnBone = ends?["origin"] != "";
        EndsOnBone = ends?["insertion"] != "";
        Cling = row["cling"].Length > 0 ? PointLines.Number(row["cling"]) : 0;
    }

    public string Key { get; }

    /// <summary>The part's name, the right one of a pair.</summary>
    public string Part { get; }

    /// <summary>5 is the deepest; -1 lies on top of all and leaves no mark on the skin.</summary>
    public int Stage { get; }

    /// <summary>Half thicknesses in millimetres.</summary>
    public float Belly { get; }

    public float Origin { get; }

    public float Insertion { get; }

    /// <summary>Shares of the length where flesh begins and ends; outside it is tendon.</summary>
    public float FleshFrom { get; }

    public float FleshTo { get; }

    /// <summary>How strictly it keeps off what lies deeper.</summary>
    public float Push { get; }

    /// <summary>How far the outer fibres move outward, in half thicknesses.</summary>
    public float Side { get; }

    /// <summary>The share of the sheet's width that belongs to this piece.</summary>
    public float ShareFrom { get; }

    public float ShareTo { get; }

    /// <summary>Fibres that run nearer than this to what lies deeper settle on it.</summary>
    public float Cling { get; }

    public bool BeginsOnBone { get; private set; }

    public bool EndsOnBone { get; private set; }

    public Vector4[][] Fibres { get; }

    /// <summary>Of the longest fibre.</summary>
    public float Length { get; }

    /// <summary>The name that the pieces of one sheet share.</summary>
    public string SheetKey => Key[..^3];

    /// <summary>The first of several pieces of one sheet.</summary>
    public bool IsFirstPiece => ShareFrom == 0 && ShareTo < 1;

    /// <summary>One line makes a round muscle.</summary>
    public bool IsRound => Fibres.Length == 1;

    /// <summary>Half thickness at a share of the length.</summary>
    public float Thickness(float share)
    {
        float end = Origin + ((Insertion - Origin) * share);
        float flesh = Math.Clamp((share - FleshFrom) / MathF.Max(1e-3f, FleshTo - FleshFrom), 0, 1);
        return end + ((Belly - end) * MathF.Pow(4 * flesh * (1 - flesh), 0.55f));
    }

    /// <summary>Where a muscle passes into a tendon, both stay off the bone beneath.</summary>
    public void GoOnIn(Muscle other)
    {
        if (Fibres.Any(fibre => other.Fibres.Any(next => Vector3.Distance(fibre[^1].Place(), next[0].Place()) < Meeting)))
        {
            (EndsOnBone, other.BeginsOnBone) = (false, false);
        }
    }

    /// <summary>True for the pieces of one sheet, which ignore each other.</summary>
    public bool IsSiblingOf(Muscle other) => ShareTo - ShareFrom < 1 && SheetKey == other.SheetKey;
}
