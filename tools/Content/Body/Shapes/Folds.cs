using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>Waves on a surface: brain folds of a width, or level ridges of a length.</summary>
public readonly record struct Folds(float Depth, float Width, float Length)
{
    public float At(Vector3 point, float distance) =>
        Depth == 0 || distance is <= -6 or >= 4 ? 0 : Length > 0 ? Ridge(point) : Fold(point / Width);

    private float Ridge(Vector3 point) => Depth * MathF.Cos((point.Y + (0.25f * point.Z)) * MathF.Tau / Length);

    private float Fold(Vector3 q)
    {
        float a = MathF.Sin(q.X + (1.6f * MathF.Sin((q.Y * 0.8f) + 0.5f)) + (0.9f * MathF.Sin(q.Z * 0.7f)));
        float b = MathF.Sin((q.Y * 1.05f) + (1.5f * MathF.Sin((q.Z * 0.75f) + 1.1f)));
        float c = MathF.Sin(q.Z + (1.7f * MathF.Sin((q.X * 0.7f) + 2.2f)));
        return 0.9f * Depth * (1 - MathF.Min(1, 0.8f * MathF.Abs(a + b + c)));
    }
}
