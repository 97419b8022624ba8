using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Holds the themes.</summary>
public sealed class ThemeController : Component
{
    /// <summary>None when the scene has no controller.</summary>
    public static ThemeController? instance => World.Current.Objects.FindComponent<ThemeController>();

    public Colour SetThemeSprite(int index) => Colour.White;
}
