using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Leads from a point on the model to its label.</summary>
public sealed class MarkPoint : Component
{
    public MarkLabelItem? markLabelItem { get; set; }
}
