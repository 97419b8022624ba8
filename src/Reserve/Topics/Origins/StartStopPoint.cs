using System.Globalization;
using System.Numerics;

namespace Kelto.Module;

/// <summary>The colours that mark a muscle's beginning and end on its bones.</summary>
public sealed class StartStopPoint
{
    public StartStopPoint()
    {
    }

    /// <summary>From the first colour with a channel that is no number on, all stay black.</summary>
    public StartStopPoint(kevr_rgb row)
    {
        if (TryRead(row.qr, row.qg, row.qb) is { } start)
        {
            startCol = start;
            stopCol = TryRead(row.zr, row.zg, row.zb) ?? default;
        }
    }

    public Vector3 startCol { get; set; }

    public Vector3 stopCol { get; set; }

    private static Vector3? TryRead(string r, string g, string b) =>
        TryRead(r) is { } red && TryRead(g) is { } green && TryRead(b) is { } blue
            ? new Vector3(red, green, blue)
            : null;

    private static float? TryRead(string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out float value) ? value : null;
}
