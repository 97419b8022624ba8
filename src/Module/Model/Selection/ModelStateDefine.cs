namespace Kelto.Module;

/// <summary>How a part looked when its view's states were saved.</summary>
public sealed class ModelStateDefine(bool isVisible, bool isHightlight, bool isTransparent)
{
    public bool IsVisible { get; } = isVisible;

    public bool IsHightlight { get; } = isHightlight;

    public bool IsTransparent { get; } = isTransparent;

    public bool IsEmpty() => !IsVisible && !IsHightlight && !IsTransparent;
}
