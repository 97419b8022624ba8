using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Placed on a template's root: fills its list of parts from what hangs below when it starts.</summary>
[InTemplates]
public sealed class SHOUJI : Component
{
    protected override void Started()
    {
        TemplateData data = Object.Get<TemplateData>()
            ?? throw new InvalidOperationException($"{Object.Name} has no list of parts to fill.");
        data.models = [.. Object.AllBelow<Model>()];
        data.name = [.. data.models.Select(part => part!.Object.Name)];
    }
}
