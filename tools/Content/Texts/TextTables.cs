/*
 * Turns two tab-separated tables into binary files under LanguageConfig. Build writes one text
 * file per language from texts.tsv and two style files from styles.tsv. All of them go through
 * Write, which puts the row count first and then lets WriteText or WriteStyle add the fields of
 * each row. The fields carry no names, so their order and types are the format, and a reader must
 * take them in the same sequence.
 */
using System.Text;

namespace Kelto.Content;

/// <summary>Compiles the numbered texts and the text styles into the files that the program reads.</summary>
public static class TextTables
{
    private static readonly (string File, string Column)[] languages =
    [
        ("Language_CN", "chinese"), ("Language_EN", "english"), ("Language_CHT", "traditional"), ("Language_JPN", "japanese"),
    ];

    public static void Build(string root, string target)
    {
        string folder = Path.Combine(target, "LanguageConfig");
        Directory.CreateDirectory(folder);
        Table texts = Table.Read(Path.Combine(root, "content/texts/texts.tsv"));
        foreach ((string file, string column) in languages)
        {
            Write(Path.Combine(folder, file), texts.Rows, (writer, row) => WriteText(writer, row, column));
        }

        Table styles = Table.Read(Path.Combine(root, "content/texts/styles.tsv"));
        // The two style files differ only in the column from which the font comes.
        Write(Path.Combine(folder, "STYLE_CN_CONFIG"), styles.Rows, (writer, row) => WriteStyle(writer, row, "font"));
        Write(Path.Combine(folder, "STYLE_EN_CONFIG"), styles.Rows, (writer, row) => WriteStyle(writer, row, "latin font"));
    }

    private static void Write(string path, Table.Row[] rows, Action<BinaryWriter, Table.Row> writeRow)
    {
        using var writer = new BinaryWriter(File.Create(path), Encoding.UTF8);
        writer.Write(rows.Length);
        foreach (Table.Row row in rows)
        {
            writeRow(writer, row);
        }
    }

    /// <summary>A language without a wording of its own takes the Chinese one.</summary>
    private static void WriteText(BinaryWriter writer, Table.Row row, string column)
    {
        writer.Write(row.Number("id"));
        writer.Write(row["style"]);
        // The fallback is chosen first, so a backslash and n typed in either wording become a real
        // line break.
        writer.Write((row[column].Length > 0 ? row[column] : row["chinese"]).Replace("\\n", "\n"));
    }

    private static void WriteStyle(BinaryWriter writer, Table.Row row, string font)
    {
        writer.Write(row["style"]);
        writer.Write(row["only style"] == "yes");
        writer.Write(row["kind"]);
        writer.Write(row[font]);
        writer.Write(row["weight"]);
        writer.Write(row.Number("size"));
        writer.Write(row["marks"] == "yes");
        writer.Write(row["picture"]);
        writer.Write(row["colour"] == "theme");
        // Missing digits are filled with F, so a colour without alpha is opaque: "#7CCBF7" becomes
        // 7CCBF7FF and is written as 7C, CB, F7, FF. A theme colour writes four zero bytes after
        // its flag, which keeps the row's layout the same.
        uint colour = row["colour"] == "theme" ? 0 : Convert.ToUInt32(row["colour"].TrimStart('#').PadRight(8, 'F'), 16);
        writer.Write([(byte)(colour >> 24), (byte)(colour >> 16), (byte)(colour >> 8), (byte)colour]);
        writer.Write(row.Number("normal"));
        writer.Write(row.Number("chosen"));
        writer.Write(row.Number("off"));
    }
}
