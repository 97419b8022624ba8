using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Lists the parts below it in the template's <see cref="TemplateData"/> by itself, and hides them until the view shows them.</summary>
[InTemplates]
public sealed class ADDModelANDcollider : Component
{
    protected override void Started()
    {
        Model[] parts = [.. Object.AllBelow<Model>(alsoOff: true)];
        TemplateData data = Object.GetOrAdd<TemplateData>();
        (data.models, data.name) = (parts, [.. parts.Select(part => part.Object.Name)]);
        Array.ForEach(parts, static part => part.Object.IsOn = false);
    }
}
