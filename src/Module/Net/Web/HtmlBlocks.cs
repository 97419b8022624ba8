/*
 * Turns HTML into a flat list of blocks, each with a kind and a text, which WebContent shows as
 * list items. Read removes the unseen parts and then goes through the tags from left to right:
 * those that KindOf knows end the current block and set the kind of the next, while the others
 * become toolkit marks through Mark or vanish. Nesting isn't kept.
 */
using System.Net;
using System.Text;
using System.Text.RegularExpressions;

namespace Kelto.Module;

/// <summary>
/// WebContent builds the address of each item's template from the member's name, so renaming one
/// needs the same change in the WebView package.
/// </summary>
public enum HtmlKind
{
    Paragraph,
    Title,
    Heading,
    Item,
}

/// <summary>A piece of a page; its text holds the toolkit's marks for bold words and links.</summary>
public readonly record struct HtmlBlock(HtmlKind Kind, string Text);

/// <summary>
/// Reads pages that consist of headings, paragraphs, lists, bold words and links, such as agreements, help and
/// notices. Scripts and styles are passed over.
/// </summary>
public static partial class HtmlBlocks
{
    private const string LinkColour = "#0070B4";

    public static List<HtmlBlock> Read(string html)
    {
        List<HtmlBlock> blocks = [];
        var text = new StringBuilder();
        HtmlKind kind = HtmlKind.Paragraph;
        void End(HtmlKind next)
        {
            // Decoded non-breaking spaces count as blanks too, so a paragraph with nothing but
            // "&nbsp;" ends up empty and is dropped.
            string words = Blanks().Replace(text.ToString(), " ").Trim();
            if (words.Length > 0)
            {
                blocks.Add(new HtmlBlock(kind, words));
            }

            text.Clear();
            kind = next;
        }

        int from = 0;
        string body = Unseen().Replace(html, "");
        foreach (Match tag in Tag().Matches(body))
        {
            text.Append(Plain(body[from..tag.Index]));
            from = tag.Index + tag.Length;
            string name = tag.Groups["name"].Value.ToLowerInvariant();
            if (KindOf(name) is { } begun)
            {
                // Text after a closing tag is a paragraph until another tag says otherwise:
                // "<h1>A</h1>B<li>C" gives the title A, the paragraph B and the item C.
                End(tag.Value[1] == '/' ? HtmlKind.Paragraph : begun);
            }
            else
            {
                // Marks are added after Plain has replaced the text's own brackets, so these stay
                // effective.
                text.Append(Mark(name, tag));
            }
        }

        text.Append(Plain(body[from..]));
        // Text after the last tag has no tag to end it, so its block is closed here.
        End(HtmlKind.Paragraph);
        return blocks;
    }

    /// <summary>Square brackets in the text itself must not act as marks.</summary>
    private static string Plain(string text) => WebUtility.HtmlDecode(text).Replace("[", "［").Replace("]", "］").Replace("<", "＜");

    private static HtmlKind? KindOf(string tag) => tag switch
    {
        "p" or "div" or "br" or "ul" or "ol" or "body" or "section" or "tr" => HtmlKind.Paragraph,
        "h1" => HtmlKind.Title,
        "h2" or "h3" or "h4" => HtmlKind.Heading,
        "li" => HtmlKind.Item,
        _ => null,
    };

    private static string Mark(string name, Match tag) => (name, tag.Value[1] == '/') switch
    {
        ("b" or "strong", false) => "[b]",
        ("b" or "strong", true) => "[/b]",
        ("a", false) => $"[color={LinkColour}]<a href='{Address().Match(tag.Value).Groups["to"].Value.Replace("'", "%27")}'>",
        ("a", true) => "</a>[/color]",
        _ => "",
    };

    /// <summary>
    /// The closing tag must repeat the opening name, and \b keeps "&lt;header&gt;" from being taken
    /// for "&lt;head&gt;". Singleline lets a match run over line breaks.
    /// </summary>
    [GeneratedRegex(@"<!--.*?-->|<(head|script|noscript|style)\b.*?</\1\s*>", RegexOptions.Singleline | RegexOptions.IgnoreCase)]
    private static partial Regex Unseen();

    /// <summary>
    /// A letter must follow "&lt;", so "a &lt; b" stays text. The second form takes in declarations
    /// such as a doctype; it has no name, and Mark turns it into nothing.
    /// </summary>
    [GeneratedRegex(@"</?(?<name>[a-zA-Z][a-zA-Z0-9]*)\b[^>]*>|<![^>]*>")]
    private static partial Regex Tag();

    [GeneratedRegex(@"href\s*=\s*[""'](?<to>[^""']*)[""']", RegexOptions.IgnoreCase)]
    private static partial Regex Address();

    [GeneratedRegex(@"\s+")]
    private static partial Regex Blanks();
}
