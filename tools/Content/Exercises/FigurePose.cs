using System.Text.Json.Nodes;

namespace Kelto.Content;

/// <summary>How the training figure stands: the angles of its limbs in degrees on the page, 0 to the right, 90 down.</summary>
/// <param name="Spine">The three pieces from hip to neck.</param>
/// <param name="Arms">Near arm, then far arm: upper arm, forearm, hand.</param>
/// <param name="Legs">Near leg, then far leg: thigh, shin, foot.</param>
public sealed record FigurePose(float[] Spine, float Neck, float Head, float[][] Arms, float[][] Legs)
{
    public static FigurePose Read(JsonNode pose) => new(
        Numbers(pose["spine"]!), (float)pose["neck"]!, (float)pose["head"]!, Limbs(pose["arms"]!), Limbs(pose["legs"]!));

    /// <summary>A pose on the way to another one.</summary>
    public FigurePose Towards(FigurePose other, float part) => new(
        Between(Spine, other.Spine, part),
        float.Lerp(Neck, other.Neck, part),
        float.Lerp(Head, other.Head, part),
        Between(Arms, other.Arms, part),
        Between(Legs, other.Legs, part));

    /// <summary>The same with near and far limbs exchanged.</summary>
    public FigurePose Exchanged() => this with { Arms = [Arms[1], Arms[0]], Legs = [Legs[1], Legs[0]] };

    private static float[] Numbers(JsonNode list) => [.. list.AsArray().Select(number => (float)number!)];

    public static float[][] Limbs(JsonNode list) => [.. list.AsArray().Select(limb => Numbers(limb!))];

    private static float[] Between(float[] from, float[] to, float part) =>
        [.. from.Zip(to, (a, b) => float.Lerp(a, b, part))];

    private static float[][] Between(float[][] from, float[][] to, float part) =>
        [.. from.Zip(to, (a, b) => Between(a, b, part))];
}
