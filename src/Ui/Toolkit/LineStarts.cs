namespace Kelto.Ui.Toolkit;

/// <summary>
/// Where the lines of a long list begin. Lines that were never shown count as long as the first one; nothing is
/// stored until one differs.
/// </summary>
internal sealed class LineStarts
{
    private readonly Dictionary<int, float> others = [];
    private float usual;
    private float gap;
    private bool isLooping;
    private float[]? starts;

    public int Count { get; private set; }

    public float Total => Count == 0 ? 0 : StartOf(Count) - gap;

    private float Pitch => usual + gap;

    /// <summary>What was measured stays: lines that come or go further down mustn't move those in view.</summary>
    public void Reset(int count, float length, float distance, bool loops)
    {
        foreach (int line in others.Keys.Where(line => loops || line >= count).ToArray())
        {
            others.Remove(line);
        }

        usual = others.Count == 0 ? length : usual;
        (Count, gap, isLooping, starts) = (count, distance, loops, null);
    }

    /// <summary>All lines are to be measured anew.</summary>
    public void Forget() => others.Clear();

    public float LengthOf(int line) => others.GetValueOrDefault(line, usual);

    public void SetLength(int line, float length)
    {
        if (!isLooping && LengthOf(line) != length)
        {
            others[line] = length;
            starts = null;
        }
    }

    public float StartOf(int line)
    {
        if (others.Count == 0)
        {
            return line * Pitch;
        }

        return Starts()[Math.Clamp(line, 0, Count)];
    }

    /// <summary>The line that covers a place; the gap below a line belongs to it.</summary>
    public int LineAt(float place)
    {
        if (Pitch <= 0 || Count == 0)
        {
            return 0;
        }

        if (others.Count == 0)
        {
            int line = (int)MathF.Floor(place / Pitch);
            return isLooping ? line : Math.Clamp(line, 0, Count - 1);
        }

        int found = Array.BinarySearch(Starts(), place);
        return Math.Clamp(found >= 0 ? found : ~found - 1, 0, Count - 1);
    }

    private float[] Starts()
    {
        if (starts is null)
        {
            starts = new float[Count + 1];
            for (int i = 0; i < Count; i++)
            {
                starts[i + 1] = starts[i] + LengthOf(i) + gap;
            }
        }

        return starts;
    }
}
