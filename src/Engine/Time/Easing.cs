namespace Kelto.Engine;

/// <summary>How a change speeds up and slows down: from the share of time to the share of way.</summary>
public static class Easing
{
    public static float Linear(float t) => t;

    /// <summary>The usual one: quick at first, then slower.</summary>
    public static float Out(float t) => 1 - ((1 - t) * (1 - t));

    public static float OutQuint(float t) => 1 - MathF.Pow(1 - t, 5);

    /// <summary>What comes into view: cubic curve (0.2, 0.8, 0.2, 1).</summary>
    public static float Enter(float t) => Bezier(t, 0.2f, 0.8f, 0.2f, 1);

    /// <summary>What leaves the view: cubic curve (0.4, 0, 1, 1).</summary>
    public static float Leave(float t) => Bezier(t, 0.4f, 0, 1, 1);

    private static float Bezier(float time, float x1, float y1, float x2, float y2)
    {
        float low = 0;
        float high = 1;
        for (int i = 0; i < 20; i++)
        {
            float middle = (low + high) / 2;
            (low, high) = Along(middle, x1, x2) < time ? (middle, high) : (low, middle);
        }

        return Along((low + high) / 2, y1, y2);
    }

    private static float Along(float s, float a, float b) =>
        (3 * (1 - s) * (1 - s) * s * a) + (3 * (1 - s) * s * s * b) + (s * s * s);
}
