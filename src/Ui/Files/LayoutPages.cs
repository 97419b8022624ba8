/*
 * Reads the two kinds of layout line that have a grammar of their own. LayoutPages cuts off the
 * condition before the first colon with a blank behind it and has LayoutLine read the rest into
 * the given element. LayoutSteps uses LayoutLine only to split words, then finds its parts around
 * the motion word. Both report mistakes through the element passed in.
 */
namespace Kelto.Ui;

/// <summary>Reads "on mode=phone,password: properties" and, for the states of a button, "on down: properties".</summary>
internal static class LayoutPages
{
    public static LayoutPage Read(string words, LayoutElement part)
    {
        int colon = words.IndexOf(": ", StringComparison.Ordinal);
        if (colon < 0)
        {
            throw part.Mistake("write 'on controller=page: properties'");
        }

        (string controller, string[] pages) = Split(words[..colon]);
        new LayoutLine(part, LayoutLine.Split(words[(colon + 2)..], part)).Read();
        return new LayoutPage(controller, pages, part);
    }

    /// <summary>Splits "controller=page,page"; without a controller the button's states are meant.</summary>
    public static (string Controller, string[] Pages) Split(string words)
    {
        int equals = words.IndexOf('=');
        string controller = equals < 0 ? "button" : words[..equals].Trim();
        // Without '=' the index is -1, so the slice starts at 0: "down" gives "button" with the
        // page "down".
        return (controller, [.. words[(equals + 1)..].Split(',').Select(page => page.Trim())]);
    }
}

/// <summary>Reads "target alpha 0 1 for 0.2 after 0.1".</summary>
internal static class LayoutSteps
{
    private const float UsualSeconds = 0.2f;

    public static LayoutStep Read(string words, LayoutElement where)
    {
        List<LayoutToken> tokens = LayoutLine.Split(words, where);
        // The first motion word divides the step: the target stands before it, the numbers behind
        // it.
        int motion = tokens.FindIndex(token => token.Text is "alpha" or "move" or "size" or "scale" or "turn");
        if (motion < 0)
        {
            throw where.Mistake("a step needs one of alpha, move, size, scale, turn");
        }

        // Stops at the first word that is no number, so in "alpha 0 1 for 0.2" only 0 and 1 count.
        float[] values = [.. tokens.Skip(motion + 1).TakeWhile(token => token.IsNumber).Select(token => float.Parse(token.Text))];
        int wanted = tokens[motion].Text is "alpha" or "turn" ? 2 : 4;
        if (values.Length != wanted)
        {
            throw where.Mistake($"{tokens[motion].Text} needs {wanted} numbers: from and to");
        }

        float After(string word, float usual)
        {
            int at = tokens.FindIndex(token => token.Text == word);
            // A missing word, or one without a number behind it, gives the usual value and no
            // mistake.
            return at > 0 && at + 1 < tokens.Count && tokens[at + 1].IsNumber ? float.Parse(tokens[at + 1].Text) : usual;
        }

        // A target may have several words; it is empty when the step starts with the motion.
        string target = string.Join(' ', tokens.Take(motion).Select(token => token.Text));
        return new LayoutStep(target, tokens[motion].Text, values, After("for", UsualSeconds), After("after", 0), where.Line);
    }
}
