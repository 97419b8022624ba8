/*
 * Builds one template for each "rig" row, by putting prefixed copies of the row's parts into it
 * and then having a Rig work on the root. The copies must come first, because the rig finds them
 * there by their node names.
 */
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>Parts that bend at the joints of joints.tsv.</summary>
public sealed class BendingCopies : BodyContent
{
    public override string[] Tables => ["templates", "joints"];

    public override string[] OtherSources => ["tools/Content/Body/Kinds/Motions"];

    public override IEnumerable<BodyTemplate> Make(BodyKit body)
    {
        foreach (TemplateRow row in body.Templates.Where(row => row.Kind == "rig"))
        {
            var template = new BodyTemplate(row.Name);
            string[] parts = [.. body.PartsOf(row)];
            foreach (string part in parts)
            {
                template.AddCopy(body.Part(part, row.Prefix), body.Parts[part]);
            }

            // Leads from a node's name back to its part, so "A_X" with the prefix "A_" gives "X".
            // A part listed twice would throw here.
            Dictionary<string, string> plain = parts.ToDictionary(part => row.Prefix + part);
            // The rig's own name is the row's name without the prefix. Nodes whose part is no bone
            // give null.
            new Rig(body, row.Name[row.Prefix.Length..]).AddTo(
                template.Root, node => body.Parts.Systems[plain[node.Name]] == "bone" ? plain[node.Name] : null);
            yield return template;
        }
    }
}
