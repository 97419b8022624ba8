namespace Kelto.Module;

/// <summary>
/// Finds room for the words of neighbouring plates: each goes up or down a little until it covers no other words and no ball.
/// Words that would have to go far, or nearer to another ball than to their own, aren't drawn until the camera is near enough.
/// </summary>
internal static class PlateRoom
{
    /// <summary>In heights of a plate.</summary>
    private const float Furthest = 0.75f;

    /// <summary>What may lie in the way is at most so far above or below.</summary>
    private const float Reach = 2.5f;

    /// <summary>Words may touch by so much.</summary>
    private const float Touch = 0.2f;

    /// <summary>Between words of which one lies deeper, by metres, the picture is shaded: those keep so far apart.</summary>
    private const float Shaded = 0.2f;
    private const float Deeper = 0.012f;

    /// <summary>A ball so near before the words seems to be theirs.</summary>
    private const float Beside = 0.5f;

    /// <summary>Metres: what lies deeper is on another side of the body.</summary>
    private const float SameSide = 0.1f;

    /// <summary>Words that were drawn before come first, so that a turning body keeps its names.</summary>
    /// <param name="shown">From above to below.</param>
    public static void Share(List<NamePlate> shown)
    {
        foreach (bool wasDrawn in (bool[])[true, false])
        {
            for (int i = 0; i < shown.Count; i++)
            {
                if (!shown[i].IsChosen && shown[i].HadRoom == wasDrawn)
                {
                    Place(shown, i);
                }
            }
        }
    }

    private static void Place(List<NamePlate> shown, int index)
    {
        float down = WayOut(shown, index, 1);
        float up = down == 0 ? 0 : WayOut(shown, index, -1);
        float best = MathF.Abs(up) < down ? up : down;
        shown[index].HasRoom = MathF.Abs(best) <= Furthest;
        shown[index].Drop = shown[index].HasRoom ? best : 0;
    }

    /// <returns>How far the words have to go in a direction; endless where there is no room.</returns>
    private static float WayOut(List<NamePlate> shown, int index, int direction)
    {
        NamePlate plate = shown[index];
        plate.Drop = 0;
        while (MathF.Abs(plate.Drop) <= Furthest)
        {
            if (InTheWay(shown, index) is not { } met)
            {
                return SeemsAnothers(shown, index) ? float.PositiveInfinity : plate.Drop;
            }

            float clear = met.Middle - (direction * (met.Half + (plate.Half * 1.04f)));
            plate.Drop = (plate.Point.Y - clear) / plate.Unit;
        }

        return float.PositiveInfinity;
    }

    /// <summary>Words that have their place already, or a ball.</summary>
    private static (float Middle, float Half)? InTheWay(List<NamePlate> shown, int index)
    {
        NamePlate plate = shown[index];
        foreach (NamePlate other in Near(shown, index))
        {
            if (other.Ball > 0 && other.Point.X > plate.Left && other.Point.X < plate.Right && Meets(other.Point.Y, other.Ball))
            {
                return (other.Point.Y, other.Ball);
            }

            float gap = plate.Unit * (MathF.Abs(other.Distance - plate.Distance) > Deeper ? Shaded : 0);
            float touch = gap > 0 ? -gap : Touch * plate.Unit;
            if (other.HasRoom && other.Right - plate.Left > touch && plate.Right - other.Left > touch && Meets(other.Middle, other.Half + gap))
            {
                return (other.Middle, other.Half + gap);
            }
        }

        return null;

        bool Meets(float middle, float half) => MathF.Abs(middle - plate.Middle) < half + plate.Half;
    }

    private static bool SeemsAnothers(List<NamePlate> shown, int index)
    {
        NamePlate plate = shown[index];
        float own = MathF.Abs(plate.Point.Y - plate.Middle);
        return own > 0 && Near(shown, index).Any(near => plate.Left - near.Point.X is var gap && gap > 0 && gap < Beside * plate.Unit
            && MathF.Abs(near.Point.Y - plate.Middle) < own);
    }

    private static IEnumerable<NamePlate> Near(List<NamePlate> shown, int index)
    {
        NamePlate plate = shown[index];
        float reach = Reach * plate.Unit;
        foreach (int step in (int[])[-1, 1])
        {
            for (int i = index + step; i >= 0 && i < shown.Count && MathF.Abs(shown[i].Point.Y - plate.Point.Y) < reach; i += step)
            {
                if (MathF.Abs(shown[i].Distance - plate.Distance) < SameSide)
                {
                    yield return shown[i];
                }
            }
        }
    }
}
