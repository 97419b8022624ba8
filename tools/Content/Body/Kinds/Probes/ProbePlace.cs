using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>How an ultrasound probe stands on the left leg, in millimetres.</summary>
/// <param name="Skin">The middle of its face on the skin.</param>
/// <param name="Flesh">The same on the muscles, where it stands while the skin is away.</param>
/// <param name="Up">Away from the body.</param>
/// <param name="Along">The long side of its face.</param>
public sealed record ProbePlace(Vector3 Skin, Vector3 Flesh, Vector3 Up, Vector3 Along)
{
    private const float Farthest = 60;

    /// <summary>The thigh under the probe may be uneven, its skin isn't.</summary>
    public static ProbePlace Of(Table.Row row, BodyPlaces skin, SurfaceSearch flesh)
    {
        Vector3 near = PointLines.Read(row["place"])[0][0].Place() * new Vector3(-1, 1, 1);
        SurfacePoint on = skin.At(near);
        SurfacePoint muscle = flesh.Nearest(on.Place, Farthest)
            ?? throw new InvalidDataException($"probes.tsv: '{row["key"]}' lies far from all muscles");
        Vector3 limb = Surface.Direction(Vector3.UnitY - (on.Normal * on.Normal.Y));
        float turn = Angles.Radians(PointLines.Number(row["turn"]));
        return new ProbePlace(on.Place, muscle.Place, on.Normal, (Vector3.Cross(on.Normal, limb) * MathF.Cos(turn)) + (limb * MathF.Sin(turn)));
    }

    /// <summary>For a probe whose face is the origin, its long side x and its cable above.</summary>
    public PlaceValues Standing => new(Flesh / 1000, Angles.Looking(Vector3.Cross(Along, Up), Up), Vector3.One);
}
