namespace Kelto.Module;

/// <summary>Base of the marks by which the frame finds scenes and steps of features that it doesn't know.</summary>
public abstract class FoundAttribute : Attribute;
