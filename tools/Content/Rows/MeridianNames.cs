namespace Kelto.Content;

/// <summary>Reads the meridians that meet at a point, such as "交会穴（手、足少阳经，足阳明经）".</summary>
public static class MeridianNames
{
    private const string Meeting = "交会穴（";

    private static readonly (string Short, string[] Full)[] summaries =
    [
        ("手三阳", ["手阳明", "手太阳", "手少阳"]), ("足三阳", ["足阳明", "足太阳", "足少阳"]), ("足三阴", ["足太阴", "足少阴", "足厥阴"]),
    ];

    /// <param name="special">What the table of points says about a point.</param>
    /// <param name="meridian">Its whole name.</param>
    public static bool Crosses(string special, string meridian)
    {
        int start = special.IndexOf(Meeting, StringComparison.Ordinal);
        if (start < 0)
        {
            return false;
        }

        string list = special[(start + Meeting.Length)..].Split('）')[0];
        string name = meridian.Length > 2 ? meridian[..3] : meridian;
        return list.Split('，').SelectMany(Names).Contains(name);
    }

    /// <summary>"手、足少阳经" names two of one kind.</summary>
    private static IEnumerable<string> Names(string part)
    {
        string[] pieces = part.Replace("经", "").Split('、');
        for (int i = 0; i < pieces.Length; i++)
        {
            string piece = pieces[i].Length == 1 && i + 1 < pieces.Length ? pieces[i] + pieces[i + 1][1..] : pieces[i];
            foreach (string name in summaries.FirstOrDefault(summary => summary.Short == piece).Full ?? [piece])
            {
                yield return name;
            }
        }
    }
}
