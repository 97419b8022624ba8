using System.Globalization;

namespace Kelto.Module;

/// <summary>A mark's list of cut pieces: names and position numbers in turn.</summary>
internal static class CutPieces
{
    public static IEnumerable<(string Piece, int Location)> Read(string? cutList)
    {
        string[] items = (cutList ?? "").Split(',');
        for (int i = 0; i + 1 < items.Length; i += 2)
        {
            if (PlainName.Is(items[i]))
            {
                yield return (items[i], int.TryParse(items[i + 1], CultureInfo.InvariantCulture, out int at) ? at : 0);
            }
        }
    }
}
