/*
 * Bends the joints of a rig by writing weights to the layers of its animator, and lets the tap
 * colliders follow the pose. Messages drive it: one slider sets a pair of layers, a list sets
 * several pairs, and auto-play starts a routine that sways one pair until a stop, a reset, an exit
 * or another auto-play ends it. Each step of that routine passes through GoTo, which writes the
 * weights, bakes the colliders and raises the event. PostLoadProcess has to run first, since it
 * looks up the animator that all of this works on.
 */
using System.Collections;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A skeleton whose joints are set by the weights of its animator's layers, or sway between two opposite motions.</summary>
public sealed class FreeAnimModelView : AnatomyModelView
{
    private const string Rig = "FBody_JZ_Rig";
    private const float Sweep = 5;
    private const float Pause = 0.2f;
    private const float ColliderDelay = 0.1f;

    /// <summary>
    /// The sway that runs now, or null. It is stopped before another one is stored, so two routines
    /// do not write the weights in turn.
    /// </summary>
    private Routine? currentRoutine;

    public FreeAnimModelView(ViewDescription view)
        : base(view) => AnimationFlag = true;

    public FreeAnimModelView(BaseKeltoScene scene, string noun, FunctionID id, Vector3 place)
        : this(new ViewDescription(scene, id, new NounContent(noun), place))
    {
    }

    /// <summary>A step of a sweep: the layer of the left motion, and the place from 0 to 1.</summary>
    public event Action<int, float>? OnAnimationValueChanged;

    /// <summary>None until the content is loaded.</summary>
    public Animator? JiZhuAnim { get; private set; }

    /// <summary>
    /// Follows the sway only: a slider message changes the weights and leaves this value as it was.
    /// </summary>
    public float currentSliderValue { get; private set; }

    public override void PostLoadProcess()
    {
        base.PostLoadProcess();
        JiZhuAnim = LoadTemplate.instance.FindTemplateInstance(Rig, this)?.Get<Animator>();
        UpdateDisplayModelsListInformation();
    }

    public override void Exit()
    {
        StopAllManagedRoutines();
        base.Exit();
    }

    public override void Reset()
    {
        base.Reset();
        StopAllManagedRoutines();
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.Reset:
                Reset();
                break;
            case SceneMessageCMD.FreeAnimSliderValue when para is AnimationControl control:
                UpdateLayerWeight(control.SliderValue, control.LeftAnimLayer, control.RightAnimLayer);
                break;
            case SceneMessageCMD.FreeAnimSliderValues when para is List<AnimationControl> controls:
                controls.ForEach(control => UpdateLayerWeight(control.SliderValue, control.LeftAnimLayer, control.RightAnimLayer));
                // One bake, put off by ColliderDelay, serves the whole list.
                Tick.AddTimeoutInvoke(BakeMeshCollider, ColliderDelay);
                break;
            case SceneMessageCMD.FreeAnimAutoPlayAnimation when para is AnimationControl control:
                // The running sway has to end first: once its handle is overwritten, it could not
                // be stopped from here any more.
                StopAllManagedRoutines();
                currentRoutine = Tick.StartRoutineInvoke(PingPongAnimation(Sweep, control.LeftAnimLayer, control.RightAnimLayer));
                break;
            case SceneMessageCMD.FreeAnimStopAnimation:
                StopAllManagedRoutines();
                BakeMeshCollider();
                break;
            case SceneMessageCMD.FreeAnimBakeMeshCollider:
                BakeMeshCollider();
                break;
        }
    }

    /// <summary>At most one of the two layers has weight.</summary>
    public void UpdateLayerWeight(float sliderValue, int leftAnimLayer, int rightAnimLayer)
    {
        // A value of 0.25 hands 0.5 to the left layer and -0.5 to the right one, 0.5 hands 0 to
        // both, and 1 hands -1 and 1.
        JiZhuAnim.Alive()?.SetWeight(leftAnimLayer, 1 - (2 * sliderValue));
        JiZhuAnim.Alive()?.SetWeight(rightAnimLayer, (2 * sliderValue) - 1);
        World.Current.Frame.MustDraw = true;
    }

    /// <summary>Taps hit the parts as they are bent now.</summary>
    public void BakeMeshCollider()
    {
        foreach (SkinnedRenderer part in JiZhuAnim.Alive()?.Object.AllBelow<SkinnedRenderer>() ?? [])
        {
            if (part.Object.Get<MeshCollider>() is { } collider)
            {
                collider.Mesh = part.TakePose();
            }
        }
    }

    /// <summary>Each joint may go as far as it can.</summary>
    internal override void ForEachPose(Action look)
    {
        if (JiZhuAnim.Alive() is { } joints)
        {
            float[] weights = [.. joints.Layers.Select(layer => layer.Weight)];
            // There is one round more than there are layers. With three layers, rounds 0 to 2 give
            // a single layer the weight 1 and the others 0, and round 3 writes back the weights
            // saved above, so the rig ends as it began.
            for (int far = 0; far <= weights.Length; far++)
            {
                for (int layer = 0; layer < weights.Length; layer++)
                {
                    joints.SetWeight(layer, far == weights.Length ? weights[layer] : layer == far ? 1 : 0);
                }

                // Evaluated at once, so that look meets the pose of the weights just written.
                joints.Evaluate();
                look();
            }
        }

        base.ForEachPose(look);
    }

    private void StopAllManagedRoutines()
    {
        Tick.StopRoutineInvoke(currentRoutine);
        currentRoutine = null;
    }

    private IEnumerator PingPongAnimation(float duration, int left, int right)
    {
        // The start flips between 0 and 1, so the passes go up, down and up again with a pause
        // after each. The loop has no end of its own; only stopping the routine ends it.
        for (float from = 0; true; from = 1 - from)
        {
            yield return AnimateSliderOverTime(duration, from, 1 - from, left, right);
            yield return Wait.Seconds(Pause);
        }
    }

    private IEnumerator AnimateSliderOverTime(float duration, float start, float end, int left, int right)
    {
        // Progress follows the clock and not the number of frames: with a duration of 5, an
        // elapsed time of 1.25 stands at 0.25 on the way up and at 0.75 on the way down.
        for (float elapsed = 0; elapsed < duration; elapsed += World.Current.Clock.FrameTime)
        {
            GoTo(float.Lerp(start, end, elapsed / duration), left, right);
            yield return null;
        }

        // The loop ends without reaching the full duration, so the exact end is set here.
        GoTo(end, left, right);
    }

    private void GoTo(float value, int left, int right)
    {
        // The event comes last, so that a listener finds the value, the weights and the colliders
        // at the new step.
        currentSliderValue = value;
        UpdateLayerWeight(value, left, right);
        BakeMeshCollider(); // a tap means what is seen, also while it sways
        OnAnimationValueChanged?.Invoke(left, value);
    }
}
