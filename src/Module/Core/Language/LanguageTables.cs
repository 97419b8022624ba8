/*
 * Turns a binary stream into a dictionary, of texts by number or of styles by name. Both formats
 * begin with a 32-bit count, followed by that many records without separators, so one misread
 * field shifts all that follow. A stream that ends early throws, and no partial dictionary is
 * returned. Disposing the reader also closes the stream that the caller passed in.
 */
using System.Text;

namespace Kelto.Module;

/// <summary>Reads the compiled text and style tables. A file is read whole before anything is replaced.</summary>
public static class LanguageTables
{
    public static Dictionary<int, TextData> ReadTexts(Stream file)
    {
        using var reader = new BinaryReader(file, Encoding.UTF8);
        var texts = new Dictionary<int, TextData>();
        // A count of zero or less gives an empty dictionary.
        for (int left = reader.ReadInt32(); left > 0; left--)
        {
            // Arguments are evaluated from left to right, so their order here is the order in the
            // file: number, style name, content.
            var text = new TextData(reader.ReadInt32(), reader.ReadString(), reader.ReadString());
            // Add throws on a repeated number instead of letting the later text win.
            texts.Add(text.ID, text);
        }

        return texts;
    }

    public static Dictionary<string, StyleData> ReadStyles(Stream file)
    {
        using var reader = new BinaryReader(file, Encoding.UTF8);
        var styles = new Dictionary<string, StyleData>();
        for (int left = reader.ReadInt32(); left > 0; left--)
        {
            StyleData style = ReadStyle(reader);
            styles.Add(style.StyleName, style);
        }

        return styles;
    }

    /// <summary>
    /// The initialisers run in the order written, and that order is the file's layout. Moving a
    /// line, even between fields of one type, would read wrong values.
    /// </summary>
    private static StyleData ReadStyle(BinaryReader reader) => new(reader.ReadString())
    {
        OnlyStyle = reader.ReadBoolean(),
        uiType = Named<UiType>(reader.ReadString()),
        Font = reader.ReadString(),
        FontStyle = Named<CustomFontStyle>(reader.ReadString()),
        Size = reader.ReadInt32(),
        RichText = reader.ReadBoolean(),
        ImgUrl = reader.ReadString(),
        HaveTheme = reader.ReadBoolean(),
        r = reader.ReadByte(),
        g = reader.ReadByte(),
        b = reader.ReadByte(),
        a = reader.ReadByte(),
        normalIndex = reader.ReadInt32(),
        selectIndex = reader.ReadInt32(),
        disableIndex = reader.ReadInt32(),
    };

    /// <summary>
    /// IsDefined accepts only the exact name of a member. Parse alone would also take a number such
    /// as "7" or a list such as "B, I".
    /// </summary>
    private static T Named<T>(string name)
        where T : struct, Enum => Enum.IsDefined(typeof(T), name)
            ? Enum.Parse<T>(name)
            : throw new InvalidDataException($"'{name}' is no {typeof(T).Name}.");
}
