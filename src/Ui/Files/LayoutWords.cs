/*
 * Holds the table that tells LayoutLine which words are properties and how to take the values
 * behind each. LayoutLine looks a word up with TryFind and picks its way of reading by the
 * ValueShape it gets; All serves its suggestions for unknown words. A new entry is enough for a
 * property to be read and stored, but it also takes that word away from the palette, since
 * properties are looked up before colours.
 */
namespace Kelto.Ui;

/// <summary>How many values follow a property's name.</summary>
internal enum ValueShape
{
    /// <summary>
    /// The name alone says everything; it is stored with an empty array.
    /// </summary>
    None,
    /// <summary>
    /// Exactly one token, quoted or not; a line that ends before it is a mistake.
    /// </summary>
    Word,
    /// <summary>
    /// Read in the same way as Word, so quotation marks are only needed where the text has blanks
    /// or would otherwise be cut.
    /// </summary>
    Text,

    /// <summary>As many numbers as stand there, or one word such as "fit".</summary>
    Numbers,

    /// <summary>A number or nothing.</summary>
    MayNumber,

    /// <summary>A width and a colour.</summary>
    NumberAndWord,
    /// <summary>
    /// Read just like NumberAndWord: two tokens of any kind, and a mistake if one is missing.
    /// </summary>
    TwoWords,
    /// <summary>
    /// Quoted texts up to the first token that isn't quoted; there may be none.
    /// </summary>
    Texts,
}

/// <summary>The properties of the layout format.</summary>
public static class LayoutWords
{
    /// <summary>
    /// Names match by exact case. A name entered twice raises no error: with this form of
    /// initializer the later shape replaces the earlier one.
    /// </summary>
    private static readonly Dictionary<string, ValueShape> shapes = new()
    {
        // size and place
        ["size"] = ValueShape.Numbers, ["width"] = ValueShape.Numbers, ["height"] = ValueShape.Numbers,
        ["fill"] = ValueShape.MayNumber, ["at"] = ValueShape.Numbers, ["left"] = ValueShape.Numbers,
        ["right"] = ValueShape.Numbers, ["top"] = ValueShape.Numbers, ["bottom"] = ValueShape.Numbers,
        ["centre"] = ValueShape.None, ["middle"] = ValueShape.None, ["self"] = ValueShape.Word,
        ["tie"] = ValueShape.TwoWords, ["order"] = ValueShape.Numbers, ["across"] = ValueShape.None, ["pivot"] = ValueShape.Numbers,
        ["scale"] = ValueShape.Numbers, ["rotate"] = ValueShape.Numbers, ["enters"] = ValueShape.Numbers,

        // rows and columns
        ["row"] = ValueShape.None, ["column"] = ValueShape.None, ["wrap"] = ValueShape.None,
        ["grid"] = ValueShape.Numbers, ["gap"] = ValueShape.Numbers, ["padding"] = ValueShape.Numbers,
        ["align"] = ValueShape.Word, ["spread"] = ValueShape.Word,

        // look
        ["ground"] = ValueShape.Word, ["corner"] = ValueShape.Numbers, ["border"] = ValueShape.NumberAndWord,
        ["shadow"] = ValueShape.Word, ["colour"] = ValueShape.Word, ["soft"] = ValueShape.Word,
        ["alpha"] = ValueShape.Numbers, ["hidden"] = ValueShape.None, ["shown"] = ValueShape.None,
        ["optional"] = ValueShape.None, ["turning"] = ValueShape.None,
        ["clip"] = ValueShape.None, ["care"] = ValueShape.None, ["scroll"] = ValueShape.Word, ["paged"] = ValueShape.None,

        // texts
        ["text"] = ValueShape.Text, ["example"] = ValueShape.Text, ["words"] = ValueShape.Numbers, ["bold"] = ValueShape.None, ["regular"] = ValueShape.None,
        ["lines"] = ValueShape.Numbers, ["leading"] = ValueShape.Numbers, ["marks"] = ValueShape.None,
        ["shrink"] = ValueShape.None, ["vertical"] = ValueShape.Word, ["prompt"] = ValueShape.Text,
        ["password"] = ValueShape.None, ["length"] = ValueShape.Numbers, ["allow"] = ValueShape.Text,
        ["multiline"] = ValueShape.None, ["passing"] = ValueShape.None, ["plain"] = ValueShape.None,

        // pictures
        ["icon"] = ValueShape.Word, ["fit"] = ValueShape.Word, ["amount"] = ValueShape.Numbers,
        ["fills"] = ValueShape.Word,

        // behaviour
        ["grayed"] = ValueShape.None, ["untouchable"] = ValueShape.None, ["opaque"] = ValueShape.None,
        ["draggable"] = ValueShape.None, ["back-key"] = ValueShape.None, ["enter-key"] = ValueShape.None,
        ["mode"] = ValueShape.Word, ["selected"] = ValueShape.None,
        ["selected-text"] = ValueShape.Text, ["selected-icon"] = ValueShape.Word, ["selects"] = ValueShape.Word,
        ["value"] = ValueShape.Numbers, ["max"] = ValueShape.Numbers, ["min"] = ValueShape.Numbers,
        ["data"] = ValueShape.Text, ["show"] = ValueShape.Word, ["page"] = ValueShape.Word,

        // lists
        ["item"] = ValueShape.Word, ["pages"] = ValueShape.None, ["select"] = ValueShape.Word,
        ["sample"] = ValueShape.Numbers, ["samples"] = ValueShape.Texts,
    };

    /// <summary>
    /// LayoutLine proposes the first name that shares a mistyped word's beginning, so where several
    /// do, as "column" and "colour" for "colr", the order of enumeration decides.
    /// </summary>
    public static IEnumerable<string> All => shapes.Keys;

    /// <summary>
    /// An unknown word also leaves shape at None, the enum's default, so callers have to go by the
    /// returned bool.
    /// </summary>
    internal static bool TryFind(string word, out ValueShape shape) => shapes.TryGetValue(word, out shape);
}
