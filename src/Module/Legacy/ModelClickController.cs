using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Taps on the parts of the older views, and the switch that holds all taps on models back.</summary>
public sealed class ModelClickController : Component
{
    private sealed class Listeners
    {
        public Action<SceneObject?>? SingleClick { get; set; }
    }

    /// <summary>Every tap, with the picked object or none.</summary>
    public static event Action<SceneObject?>? OnSingleClickEvent
    {
        add => Kept.SingleClick += value;
        remove => Kept.SingleClick -= value;
    }

    public static ModelClickController? instance => ScenePlaced.Find<ModelClickController>();

    private static Listeners Kept => World.Current.Single<Listeners>();

    /// <summary>Pauses and resumes every tap handler, also those of the newer views.</summary>
    public void SetClickActive(bool isActive)
    {
        kelto_log.kelto_write_log($"旧框架里模型是否可以点击-----{isActive}");
        if (isActive)
        {
            EventController.Instance.oneClickEventQueue.Play();
        }
        else
        {
            EventController.Instance.oneClickEventQueue.Pause();
        }
    }

    public void modelSelect(Vector3 point)
    {
        kelto_log.kelto_write_log("single click event and time.time==");
        Kept.SingleClick?.Invoke(findClickModel(point));
    }

    public void doubleClickCallback(Vector3 point) => kelto_log.kelto_write_log("double click event");

    /// <summary>The part under a finger; menus and markers in the scene count as nothing.</summary>
    public SceneObject? findClickModel(Vector3 point)
    {
        SceneObject? picked = Camera.Main is { } camera
            ? FingerPick.Under(camera, point, ModelMoves.LayersSeenBy(camera))
            : null;
        return picked?.Tag is "RightMenu" or "kaya" or "kayachild" ? null : picked;
    }
}
