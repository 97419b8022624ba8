namespace Kelto.Engine;

/// <summary>A key press or typed text, with the keys that were held with it: quick users let them go in the same frame.</summary>
public readonly record struct TypedKey(Key Key, string Text, bool IsShift = false, bool IsControl = false);
