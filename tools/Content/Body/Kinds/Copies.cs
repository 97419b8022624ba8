namespace Kelto.Content.Modelling;

/// <summary>
/// Parts of the body again under names with a prefix, from the rows of templates.tsv that give one. They share the surfaces
/// of the body; only what is downloaded brings its own.
/// </summary>
public sealed class Copies : BodyContent
{
    public override string[] Tables => ["templates"];

    public override IEnumerable<BodyTemplate> Make(BodyKit body)
    {
        foreach (TemplateRow row in body.Templates.Where(row => row.Kind is "copy" or "download"))
        {
            bool isDownload = row.Kind == "download";
            var template = new BodyTemplate(row.Name, isDownload);
            foreach (string part in body.PartsOf(row))
            {
                template.AddCopy(isDownload ? body.Part(part, row.Prefix) : body.Copy(part, row.Prefix), body.Parts[part]);
            }

            yield return template;
        }
    }
}
