using System.Globalization;
using System.Numerics;

namespace Kelto.Module;

/// <summary>The colour that marks a landmark on its bone.</summary>
public sealed class BoneMarkPoint
{
    public BoneMarkPoint()
    {
    }

    /// <summary>A channel that is no number is an error.</summary>
    public BoneMarkPoint(kevr_bzjg row) => startCol = new Vector3(Channel(row.r), Channel(row.g), Channel(row.b));

    public Vector3 startCol { get; set; }

    public Vector3 stopCol { get; set; }

    private static float Channel(string text) => float.Parse(text, CultureInfo.InvariantCulture);
}
