using System.Collections;
using Kelto.Engine;

namespace Kelto.Module.Courseware;

/// <summary>Reveals the window of a model.</summary>
public abstract class ModelViewElementAnimation : BaseElementAnimation
{
    private readonly SceneObject window;
    private readonly Camera _target;
    private PptCameraPostProcessAgent? _processAgent;

    protected ModelViewElementAnimation(XmlAnimation record, SceneObject window)
        : base(record)
    {
        this.window = window;
        _target = window.GetBelow<Camera>(alsoOff: true)!;
        window.IsOn = false;
    }

    protected abstract Material InitMaterial();

    protected override IEnumerator ExecuteRoutine()
    {
        window.IsOn = true;
        while (_target.LayerMask == 0)
        {
            yield return null; // the model is still being loaded
        }

        Material look = InitMaterial();
        _processAgent = _target.Object.GetOrAdd<PptCameraPostProcessAgent>();
        _processAgent.EnterPostProcess(look, null);
        for (double start = World.Current.Clock.GameTime, share = 0; share < 1;)
        {
            share = Math.Min(1, (World.Current.Clock.GameTime - start) / Math.Max(Duration, 0.001));
            look.SetFloat(ConstPostProcessMaterialProperty.Property_Process, (float)share);
            World.Current.Frame.MustDraw = true;
            yield return null;
        }

        _processAgent.ExitPostProcess();
        Complete();
    }

    protected override void OnSkip()
    {
        window.IsOn = true;
        _processAgent.Alive()?.ExitPostProcess();
    }

    protected override void OnHide() => window.IsOn = false;
}

[AnimationDefine(EnumElementType.ModelView, ConstElementAnimationType.FLY)]
public sealed class FlyModelViewElementAnimation(XmlAnimation record, SceneObject window) : ModelViewElementAnimation(record, window)
{
    protected override Material InitMaterial() => new("PPTAnimation/Fly");
}

[AnimationDefine(EnumElementType.ModelView, ConstElementAnimationType.WIPE)]
public sealed class WipeModelViewElementAnimation(XmlAnimation record, SceneObject window) : ModelViewElementAnimation(record, window)
{
    protected override Material InitMaterial() => new("PPTAnimation/Wipe");
}

[AnimationDefine(EnumElementType.ModelView, ConstElementAnimationType.BOX)]
public sealed class BoxModelViewElementAnimation(XmlAnimation record, SceneObject window) : ModelViewElementAnimation(record, window)
{
    protected override Material InitMaterial() => new("PPTAnimation/Box");
}

[AnimationDefine(EnumElementType.ModelView, ConstElementAnimationType.CHECKERBOARD)]
public sealed class CheckerBoardModelViewElementAnimation(XmlAnimation record, SceneObject window) : ModelViewElementAnimation(record, window)
{
    protected override Material InitMaterial() => new("PPTAnimation/Checkerboard");
}
