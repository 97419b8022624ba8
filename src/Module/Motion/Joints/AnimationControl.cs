namespace Kelto.Module;

/// <summary>Asks for a place between two opposite motions: 0 is the left one at its end, 0.5 rest, 1 the right one.</summary>
public sealed record AnimationControl(string SliderName, float SliderValue, int LeftAnimLayer, int RightAnimLayer);
