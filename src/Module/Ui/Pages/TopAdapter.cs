using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The room that a portrait page leaves for the status bar.</summary>
[CustomGComponent("ui://si6ae6trncxw7")]
public sealed class TopAdapter : UiComponent
{
    private sealed class Last
    {
        public float Height { get; set; }
    }

    /// <summary>The height that was worked out last; it stays through landscape.</summary>
    public static float ScaleHeight
    {
        get => World.Current.Single<Last>().Height;
        private set => World.Current.Single<Last>().Height = value;
    }

    /// <summary>0 in landscape; a little more on narrow screens.</summary>
    public static float GetHeight()
    {
        if (UIManager.IsHorizontal)
        {
            return 0;
        }

        ScaleHeight = UIManager.StatusBarHeight * PublicTools.GetFguiResScale();
        return ScaleHeight;
    }

    /// <summary>Makes a list or page shorter by the height.</summary>
    public static void FitAdapter(UiComponent target) => target.Height -= GetHeight();

    /// <summary>Keeps the target's top at the lower edge of this room.</summary>
    public void SetRelation(UiObject target)
    {
        target.TieTo(this, UiTie.TopBottom);
        SetSize(World.Current.Screen.Width, GetHeight());
        kelto_log.kelto_write_log($"{target.Name}--状态栏height----{ScaleHeight}");
    }
}
