namespace Kelto.Module;

/// <summary>Marks what holds the place of something that is still to be built. A search for it shows all that is to come.</summary>
[AttributeUsage(AttributeTargets.Class | AttributeTargets.Method)]
public sealed class StandInAttribute : Attribute;
