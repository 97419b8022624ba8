using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>The skin under which a muscle lies: whoever goes straight in meets it.</summary>
public sealed class AboveMuscle : Shape
{
    private const float Deepest = 35;

    /// <summary>How far an area goes beyond the muscle.</summary>
    private const float Edge = 2;
    private readonly SurfaceSearch muscle;
    private readonly SurfaceSearch skin;

    public AboveMuscle(Surface muscle, SurfaceSearch skin)
    {
        this.skin = skin;
        this.muscle = new SurfaceSearch([muscle]);
        Centre = muscle.Centre();
        Reach = (muscle.Size().Length() / 2) + Deepest;
    }

    public override float At(Vector3 point)
    {
        if (muscle.Nearest(point, Deepest) is not { } below || skin.Nearest(point, Deepest) is not { } above)
        {
            return Deepest;
        }

        Vector3 way = below.Place - point;
        return (way - (above.Normal * Vector3.Dot(way, above.Normal))).Length() - Edge;
    }
}
