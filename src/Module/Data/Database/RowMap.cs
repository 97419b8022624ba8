using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Fills rows of a class from an answer, column by column name.</summary>
internal static class RowMap<TRow>
    where TRow : new()
{
    private delegate void Fill(RowMember<TRow> member, TRow row, RowReader reader, int place);

    /// <summary>
    /// Every row of an answer. Columns that the class lacks are passed over, members without a column stay as made.
    /// </summary>
    public static List<TRow> ReadAll(RowReader reader) =>
        Read(reader, static (member, row, reader, place) => member.Read(row, reader, place));

    /// <summary>As <see cref="ReadAll"/>, but a value of the wrong kind ends the reading.</summary>
    public static List<TRow> ReadAllStrictly(RowReader reader)
    {
        if (reader.Failure is null)
        {
            foreach (RowMember<TRow> lone in RowMember<TRow>.All.Reverse().Where(member => reader.Find(member.Column) < 0))
            {
                Log.Error($"result not found Fields: {lone.Name}error info:no such column in the answer");
            }
        }

        return Read(reader, static (member, row, reader, place) => member.ReadStrictly(row, reader, place));
    }

    /// <summary>As <see cref="ReadAll"/>, but a value that doesn't fit only leaves its member alone.</summary>
    public static List<TRow> ReadAllLeniently(RowReader reader) =>
        Read(reader, static (member, row, reader, place) =>
        {
            try
            {
                member.Read(row, reader, place);
            }
            catch (Exception failure) when (failure is FormatException or OverflowException or InvalidCastException)
            {
                // The row is worth having without it.
            }
        });

    private static List<TRow> Read(RowReader reader, Fill fill)
    {
        (RowMember<TRow> Member, int Place)[] pairs =
        [
            .. RowMember<TRow>.All.Select(member => (member, reader.Find(member.Column))).Where(pair => pair.Item2 >= 0),
        ];
        var rows = new List<TRow>();
        while (reader.Read())
        {
            var row = new TRow();
            foreach ((RowMember<TRow> member, int place) in pairs)
            {
                fill(member, row, reader, place);
            }

            rows.Add(row);
        }

        return rows;
    }
}
