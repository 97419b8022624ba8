namespace Kelto.Module;

/// <summary>
/// Finds room for the words of neighbouring plates: from above to below, each goes down as far as the ones above it and the
/// balls of others ask for. So their order tells which is whose, and they glide while the body turns.
/// </summary>
internal static class PlateRoom
{
    /// <summary>In heights of a plate: words that would have to go further stay where they were.</summary>
    private const float Furthest = 1.6f;

    /// <summary>What may lie in the way is at most so far above or below.</summary>
    private const float Reach = Furthest + 1.5f;

    /// <summary>Metres: what lies deeper is on another side of the body.</summary>
    private const float SameSide = 0.1f;

    /// <param name="shown">From above to below.</param>
    public static void Share(List<NamePlate> shown)
    {
        for (int i = 0; i < shown.Count; i++)
        {
            if (!shown[i].IsChosen)
            {
                GoDown(shown, i);
            }
        }
    }

    private static void GoDown(List<NamePlate> shown, int index)
    {
        NamePlate plate = shown[index];
        while (LowestInTheWay(shown, index) is { } edge)
        {
            plate.Drop = (plate.Point.Y - edge + (plate.Half * 1.04f)) / plate.Unit;
            if (plate.Drop > Furthest)
            {
                plate.Drop = 0;
                return;
            }
        }
    }

    /// <returns>The lower edge of what the words would cover.</returns>
    private static float? LowestInTheWay(List<NamePlate> shown, int index)
    {
        NamePlate plate = shown[index];
        float? lowest = null;
        float reach = Reach * plate.Unit;
        for (int i = index - 1; i >= 0 && shown[i].Point.Y - plate.Point.Y < reach; i--)
        {
            Compare(shown[i], hasItsPlace: true);
        }

        for (int i = index + 1; i < shown.Count && plate.Point.Y - shown[i].Point.Y < reach; i++)
        {
            Compare(shown[i], shown[i].IsChosen);
        }

        return lowest;

        void Compare(NamePlate other, bool hasItsPlace)
        {
            if (MathF.Abs(other.Distance - plate.Distance) > SameSide)
            {
                return;
            }

            if (other.Ball > 0 && other.Point.X + other.Ball > plate.Left && other.Point.X - other.Ball < plate.Right)
            {
                Meet(other.Point.Y, other.Ball);
            }

            if (hasItsPlace && other.Right > plate.Left && other.Left < plate.Right)
            {
                Meet(other.Middle, other.Half);
            }
        }

        void Meet(float middle, float half)
        {
            if (MathF.Abs(middle - plate.Middle) < half + plate.Half)
            {
                lowest = MathF.Min(lowest ?? float.MaxValue, middle - half);
            }
        }
    }
}
