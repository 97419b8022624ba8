/*
 * Computes a tap and a looping piece of music as samples, without any recorded sound. Tick and
 * Music each give a function of time in seconds, and Make samples it into left and right pairs.
 */
using Kelto.Engine;

namespace Kelto.Content;

/// <summary>Sounds of a training that are not words.</summary>
public static class Tones
{
    private const int ChordSeconds = 8;
    /// <summary>
    /// Waves are clamped to -1 to 1 before this factor, so no sample passes half of the full range.
    /// </summary>
    private const float Loud = 0.5f * short.MaxValue;

    /// <summary>Slow chords, one below the other, that end where they began.</summary>
    private static readonly float[][] chords =
    [
        [130.8f, 196f, 261.6f, 329.6f], [110f, 164.8f, 220f, 329.6f], [87.3f, 174.6f, 261.6f, 349.2f], [98f, 196f, 293.7f, 392f],
    ];

    private static readonly float[] melody = [523.3f, 659.3f, 784f, 659.3f, 587.3f, 523.3f, 440f, 523.3f];

    /// <summary>A wooden tap.</summary>
    public static short[] Tick() => Make(0.15f, time => 0.6f * MathF.Sin(MathF.Tau * 1_050 * time) * MathF.Exp(-40 * time));

    /// <summary>Quiet music that can be repeated without a break.</summary>
    public static short[] Music() => Make(chords.Length * ChordSeconds, time =>
    {
        int chord = (int)(time / ChordSeconds) % chords.Length;
        float inside = time % ChordSeconds;
        // Zero at both ends of a chord, so neither the change of chord nor the jump from second 32
        // back to 0 clicks.
        float swell = MathF.Sin(MathF.PI * inside / ChordSeconds);
        float sum = chords[chord].Sum(tone => MathF.Sin(MathF.Tau * tone * time) + (0.3f * MathF.Sin(MathF.Tau * 2.003f * tone * time)));
        float beat = inside % 2;
        // A new note every two seconds, four to a chord: in chord 1 at second 5 the index is 4 + 2
        // = 6, which is 440. The eight notes thus run twice in the 32 seconds.
        float note = melody[((chord * 4) + (int)(inside / 2)) % melody.Length];
        // The note rises within 5 milliseconds and fades over its last 50, which avoids clicks
        // where the pitch changes.
        float pluck = MathF.Sin(MathF.Tau * note * beat) * MathF.Exp(-2.5f * beat) * MathF.Min(1, beat * 200) * MathF.Min(1, (2 - beat) * 20);
        return (0.11f * swell * sum) + (0.16f * pluck);
    });

    private static short[] Make(float seconds, Func<float, float> wave)
    {
        short[] samples = new short[(int)(seconds * SoundClip.Rate) * 2];
        for (int i = 0; i < samples.Length / 2; i++)
        {
            samples[i * 2] = samples[(i * 2) + 1] = (short)(Loud * Math.Clamp(wave(i / (float)SoundClip.Rate), -1, 1));
        }

        return samples;
    }
}
