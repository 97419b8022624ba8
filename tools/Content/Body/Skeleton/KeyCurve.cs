namespace Kelto.Content.Modelling;

/// <summary>A value that flows through its keys without swinging beyond them; where it turns or rests it comes to a stop gently.</summary>
public sealed class KeyCurve
{
    private readonly (float Time, float Value)[] keys;
    private readonly float[] slopes;
    private readonly float cycle;
    private readonly bool isEven;

    /// <param name="keys">By time.</param>
    /// <param name="cycle">The length after which everything comes again; 0 for a movement that begins and ends.</param>
    /// <param name="isEven">Runs straight from key to key.</param>
    public KeyCurve((float Time, float Value)[] keys, float cycle, bool isEven = false)
    {
        (this.cycle, this.isEven) = (cycle, isEven);
        this.keys = cycle > 0
            ? [.. keys.TakeLast(2).Select(key => (key.Time - cycle, key.Value)), .. keys, .. keys.Take(2).Select(key => (key.Time + cycle, key.Value))]
            : keys;
        slopes = [.. Enumerable.Range(0, this.keys.Length).Select(Slope)];
    }

    public float At(float time)
    {
        time = cycle > 0 ? time - (cycle * MathF.Floor(time / cycle)) : time;
        int next = Array.FindIndex(keys, key => key.Time > time);
        if (next <= 0)
        {
            return next == 0 ? keys[0].Value : keys[^1].Value;
        }

        ((float from, float low), (float to, float high)) = (keys[next - 1], keys[next]);
        float length = to - from;
        float share = (time - from) / length;
        if (isEven)
        {
            return float.Lerp(low, high, share);
        }

        float rest = 1 - share;
        return (low * (1 + (2 * share)) * rest * rest) + (high * (3 - (2 * share)) * share * share)
            + (length * share * rest * ((slopes[next - 1] * rest) - (slopes[next] * share)));
    }

    /// <summary>None at turning points; else the harmonic mean of both sides.</summary>
    private float Slope(int i)
    {
        if (i == 0 || i == keys.Length - 1)
        {
            return 0;
        }

        float before = (keys[i].Value - keys[i - 1].Value) / (keys[i].Time - keys[i - 1].Time);
        float after = (keys[i + 1].Value - keys[i].Value) / (keys[i + 1].Time - keys[i].Time);
        return before * after <= 0 ? 0 : 2 * before * after / (before + after);
    }
}
