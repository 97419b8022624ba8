using Kelto.Engine;
using Kelto.Ui;

namespace Kelto.Module.Courseware;

/// <summary>
/// Blends from one page to the next: a picture of the old page lies above the new one until its effect has taken it away.
/// </summary>
internal sealed class PPTTransitionProxy(Camera pages)
{
    private const string Shaders = "Transition/";
    private const string Process = "_TransitionProgress";

    private static readonly string[] effects = ["Fade", "Wipe", "Dissolve"];

    private Camera? front;
    private Texture? mask;

    /// <summary>Keeps what is shown now on the screen.</summary>
    public void FreezeScreen()
    {
        Release();
        mask = CameraPicture.Take(pages, pages.World.Screen.Width, pages.World.Screen.Height);
        front = new SceneObject("PageBlend", pages.Object).Add<Camera>();
        (front.LayerMask, front.Ground, front.Order) = (0, null, pages.Order + 1);
        Show("Fade", 0);
    }

    /// <summary>Lets the frozen picture go. An effect that doesn't exist is a fade.</summary>
    public void Execute(XmlTransition record)
    {
        string effect = record.effect;
        if (!effects.Contains(effect))
        {
            kelto_log.LogWarning($"暂未实现{effect}效果，替换为已有效果Fade");
            effect = "Fade";
        }

        Material through = Show(effect, 0);
        Tween.Start(front, record.duration / 1000, share => through.SetFloat(Process, share)).Ease(Easing.Linear).Then(Release);
    }

    public void Release()
    {
        front.Alive()?.Object.DestroyNow();
        front = null;
        mask?.Dispose();
        mask = null;
    }

    private Material Show(string effect, float share)
    {
        var through = new Material(Shaders + effect);
        through.SetTexture("_MaskTex", mask);
        through.SetFloat(Process, share);
        front!.Through = through;
        return through;
    }
}
