namespace Kelto.Engine;

/// <summary>A picture for panels.</summary>
public sealed record Sprite(Texture Texture);
