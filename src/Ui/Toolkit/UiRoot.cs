using Kelto.Engine;

namespace Kelto.Ui.Toolkit;

/// <summary>The component that holds all pages and follows the window's size.</summary>
public sealed class UiRoot : UiComponent
{
    private readonly World world = World.Current;
    private float designWidth = 1080;
    private float designHeight = 1920;

    public UiRoot()
    {
        world.Screen.Resized += Fit;
        Fit();
    }

    public static UiRoot Current => World.Current.Single<UiRoot>();

    /// <summary>Pixels of the window for one unit of a page.</summary>
    public float ContentScale { get; private set; } = 1;

    public void SetDesignSize(float width, float height)
    {
        designWidth = width;
        designHeight = height;
        Fit();
    }

    private void Fit()
    {
        ContentScale = Math.Min(world.Screen.Width / designWidth, world.Screen.Height / designHeight);
        SetSize(world.Screen.Width / ContentScale, world.Screen.Height / ContentScale);
    }
}
