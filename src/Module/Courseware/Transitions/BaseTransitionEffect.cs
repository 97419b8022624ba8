/*
 * Plays one change of pages on a camera's post-process agent. Create chooses the subclass by the
 * name in the record, Init hands over camera, picture and callback, and Execute moves the
 * material's progress until the tween ends in Skip. Subclasses supply only the material. Init has
 * to come before Execute, which otherwise finds no agent and merely completes.
 */
using Kelto.Engine;

namespace Kelto.Module.Courseware;

/// <summary>Lets the picture of the page before go, so that the new page comes out below it.</summary>
public abstract class BaseTransitionEffect
{
    private readonly List<Action> _onComplete = [];
    private PptCameraPostProcessAgent? _agent;
    private Material? _material;
    private Tween? fading;
    private float _duration;

    /// <summary>An effect that doesn't exist is a fade.</summary>
    public static BaseTransitionEffect Create(XmlTransition record) => (BaseTransitionEffect)Activator.CreateInstance(
        AnimationDefineAttribute.Find<BaseTransitionEffect>(
            EnumElementType.Image, record.effect, ConstTranslationAnimationType.FADE,
            static effect => kelto_log.LogWarning($"暂未实现{effect}效果，替换为已有效果Fade")))!;

    public void Init(Camera camera, Texture mask, XmlTransition record, Action onComplete)
    {
        _agent = camera.Object.GetOrAdd<PptCameraPostProcessAgent>();
        _material = CreateMaterial();
        _material.SetTexture(ConstPostProcessMaterialProperty.Property_Mask, mask);
        // The record's duration is divided by 1000 for the tween: 2000 becomes 2.
        _duration = record.duration / 1000;
        _onComplete.Add(onComplete);
    }

    public void Execute()
    {
        // With the camera gone there is nothing to blend, but the callbacks still run, so whoever
        // waits for the new page isn't left waiting.
        if (_agent.Alive() is not { } agent || _material is not { } material)
        {
            Complete();
            return;
        }

        agent.EnterPostProcess(material, null);
        fading = Tween.Start(agent, _duration, share =>
        {
            material.SetFloat(ConstPostProcessMaterialProperty.Property_Process, share);
            World.Current.Frame.MustDraw = true;
        }).Ease(Easing.Linear).Then(Skip);
    }

    /// <summary>The new page stands at once.</summary>
    public void Skip()
    {
        // The agent is released before the callbacks run; the other way round, an effect that a
        // callback starts on the same camera would be ended here.
        Release();
        Complete();
    }

    /// <summary>Ends it for nobody.</summary>
    public void Release()
    {
        // The callbacks aren't run here, which is the difference from Skip.
        fading?.Kill();
        _agent.Alive()?.ExitPostProcess();
    }

    /// <summary>
    /// Init calls this and then sets the picture and later the progress on the result, so the
    /// shader needs both properties.
    /// </summary>
    protected abstract Material CreateMaterial();

    private void Complete()
    {
        // The list is copied and emptied first, so a second call finds nothing and no callback
        // runs twice.
        Action[] completed = [.. _onComplete];
        _onComplete.Clear();
        Guard.Each(completed, static action => action());
    }
}

/// <summary>
/// Create finds the class by this name and makes it through Activator, so it needs a constructor
/// without parameters. This name is also the fallback.
/// </summary>
[AnimationDefine(ConstTranslationAnimationType.FADE)]
public sealed class FadeTransitionEffect : BaseTransitionEffect
{
    protected override Material CreateMaterial() => new("Transition/Fade");
}

[AnimationDefine(ConstTranslationAnimationType.WIPE)]
public sealed class WipeTransitionEffect : BaseTransitionEffect
{
    protected override Material CreateMaterial() => new("Transition/Wipe");
}

[AnimationDefine(ConstTranslationAnimationType.DISSOLVE)]
public sealed class DissolveTransitionEffect : BaseTransitionEffect
{
    protected override Material CreateMaterial() => new("Transition/Dissolve");
}
