using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Screen, pages and model space.</summary>
public static partial class PublicTools
{
    private static readonly HashSet<string> movingSceneTypes =
    [
        "MUSCLE_ANIMATION", "GUANJIE_ANIMATION", "JGCS_ANIMATION", "CirculatorySystem", "DZFX", "GUPEN_ANIMATION",
    ];

    private sealed class Motion
    {
        public bool IsFrameLimit { get; set; } = true;

        public bool IsHighFrame { get; set; }
    }

    /// <summary>While it is off the program counts as moving and never saves power.</summary>
    public static bool _IsFrameLimit
    {
        get => World.Current.Single<Motion>().IsFrameLimit;
        set => World.Current.Single<Motion>().IsFrameLimit = value;
    }

    public static bool isHighFrame => World.Current.Single<Motion>().IsHighFrame;

    /// <summary>1, or 1.2 on screens narrower than 9 to 16.</summary>
    public static float GetFguiResScale()
    {
        float aspect = (float)World.Current.Screen.Width / World.Current.Screen.Height;
        return aspect > 0.57f || MathF.Abs(aspect - 0.5625f) <= 0.02f ? 1 : 1.2f;
    }

    /// <summary>Whether one object of a page stands above another; the root counts as above none.</summary>
    public static bool IsSceneObjectFather(UiObject father, UiObject son)
    {
        for (UiComponent? above = son.Parent; above is not null and not UiRoot; above = above.Parent)
        {
            if (above == father)
            {
                return true;
            }
        }

        return false;
    }

    public static void ChangeLayerRecursively(SceneObject thing, int layer) => thing.SetLayerOfTree(layer);

    public static void ShowOneObject(SceneObject first, SceneObject second, bool showFirst)
    {
        first.IsOn = showFirst;
        second.IsOn = !showFirst;
    }

    public static void ShowOneObject(IEnumerable<SceneObject> first, IEnumerable<SceneObject> second, bool showFirst)
    {
        Switch(first, showFirst);
        Switch(second, !showFirst);
    }

    public static void DestroyChildObject(Place transform) => DestroyFrom(transform, 0);

    public static void DestroyChildObjectButOne(Place transform) => DestroyFrom(transform, 1);

    /// <summary>A position turned by angles in degrees: about z, then x, then y.</summary>
    public static Vector3 GetWorldPosition(Vector3 position, Vector3 eulerDegrees) =>
        Vector3.Transform(position, Angles.FromEuler(eulerDegrees));

    /// <summary>Whether something moves by itself, so that the frame rate must stay up.</summary>
    public static bool IsPlayAnimation() =>
        !_IsFrameLimit || movingSceneTypes.Contains(SceneManagement.instance.CurrentSubScene?.SceneType ?? "");

    public static void SetFrameLimitSwitch(bool on) => _IsFrameLimit = on;

    public static void SetFrame(bool high)
    {
    }

    public static void ShowTapTip()
    {
    }

    public static void ShowKeyboard()
    {
    }

    public static void SendLoadPressToRn(SceneInnerMessage name, float percent) =>
        EngineMessageManager.SendMessageToRn(name, percent.ToString("0.00"));

    private static void Switch(IEnumerable<SceneObject> things, bool isOn)
    {
        foreach (SceneObject thing in things)
        {
            thing.IsOn = isOn;
        }
    }

    private static void DestroyFrom(Place transform, int first)
    {
        foreach (SceneObject child in transform.Object.Children.Skip(first).ToArray())
        {
            child.Destroy();
        }
    }
}
