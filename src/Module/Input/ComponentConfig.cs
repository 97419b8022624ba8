namespace Kelto.Module;

/// <summary>The desktop's settings of the gestures.</summary>
public static class ComponentConfig
{
    /// <summary>Percent of the scale for each step of the wheel.</summary>
    public static float MouseZoomSpeed => MathF.Abs(TouchController.instance.MouseZoomSpeed);
}
