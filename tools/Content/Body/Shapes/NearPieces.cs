namespace Kelto.Content.Modelling;

/// <summary>Leaves out the pieces of a shape that can't matter near a place.</summary>
internal static class NearPieces
{
    /// <summary>What <see cref="Pick"/> leaves out is as far away as this.</summary>
    public const float Never = float.MaxValue;

    /// <summary>The nearest come first: they tell at once how far the shape is, so most others can be passed over.</summary>
    public static T[] Pick<T>(T[] pieces, Func<T, float> distance)
    {
        var near = new T[pieces.Length];
        float[] distances = new float[pieces.Length];
        int count = 0;
        foreach (T piece in pieces)
        {
            float own = distance(piece);
            if (own < Never)
            {
                (near[count], distances[count]) = (piece, own);
                count++;
            }
        }

        Array.Sort(distances, near, 0, count);
        return near[..count];
    }
}
