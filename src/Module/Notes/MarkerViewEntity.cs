namespace Kelto.Module;

/// <summary>One label of a saved model view.</summary>
public sealed class MarkerViewEntity
{
}
