/*
 * Passes each completed click on its object to one callback, which is kept in the current world's
 * Listener and not in the component, so a plain assignment replaces the handler that was there.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Hands a clicked object to whoever listens.</summary>
[InTemplates]
public sealed class ModelClickEvent : Component
{
    private sealed class Listener
    {
        public Action<SceneObject>? OnPointerEvent { get; set; }
    }

    public static Action<SceneObject>? OnPointerEvent
    {
        get => World.Current.Single<Listener>().OnPointerEvent;
        set => World.Current.Single<Listener>().OnPointerEvent = value;
    }

    protected override void Pointer(PointerStep step)
    {
        if (step == PointerStep.Clicked)
        {
            kelto_log.kelto_write_log(Object);
            OnPointerEvent?.Invoke(Object);
        }
    }
}
