using Kelto.Engine;

namespace Kelto.Module.Courseware;

/// <summary>
/// Blends from one page to the next. A camera above the pages shows a picture of the old one, while the new page is
/// built below, until an effect has taken the picture away.
/// </summary>
/// <param name="front">Sees nothing itself and lies above the pages and their models.</param>
internal sealed class PPTTransitionProxy(Camera front)
{
    private Texture? _mask;
    private BaseTransitionEffect? _effect;
    private Action? _noAnimationExecute;

    private PptCameraPostProcessAgent Agent => front.Object.GetOrAdd<PptCameraPostProcessAgent>();

    /// <summary>Black as long as nothing was taken.</summary>
    private Texture Mask => _mask ??= new Texture(1, 1, [0, 0, 0, byte.MaxValue]);

    /// <summary>Takes the old page as its cameras show it.</summary>
    public void CacheScreen(IReadOnlyList<Camera> cameras)
    {
        Release();
        _mask = RenderTexture.OfScreen(cameras);
    }

    /// <summary>Keeps the old page on the screen.</summary>
    public void FreezeScreen() => Agent.EnterPostProcess(null, Mask);

    /// <param name="record">None changes the page without an effect.</param>
    /// <param name="onComplete">Called when the new page stands.</param>
    public void ConfigEffect(XmlTransition? record, Action onComplete)
    {
        _effect = null;
        if (record is null or { effect: ConstTranslationAnimationType.NONE })
        {
            _noAnimationExecute = onComplete;
            return;
        }

        _effect = BaseTransitionEffect.Create(record);
        _effect.Init(front, Mask, record, onComplete);
    }

    public void Execute()
    {
        if (_effect is not null)
        {
            _effect.Execute();
            return;
        }

        Agent.ExitPostProcess();
        Action? completed = _noAnimationExecute;
        _noAnimationExecute = null;
        completed?.Invoke();
    }

    public void Release()
    {
        _effect?.Release();
        (_effect, _noAnimationExecute) = (null, null);
        if (front.Alive() is not null)
        {
            Agent.ExitPostProcess();
        }

        _mask?.Dispose();
        _mask = null;
    }
}
