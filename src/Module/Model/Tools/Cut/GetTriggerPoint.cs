/*
 * Collects the objects whose contact begins, each once, and broadcasts them as one list. The first
 * object of a round starts a one-time timer; when it fires, ContinueTimer switches the collider
 * off, sends the list and empties it for the next round.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Gathers what the cutting slab touches for a moment, then hands it over at once.</summary>
public sealed class GetTriggerPoint : Component
{
    private const string Gathering = "testCollider";
    private const string PaintedArea = "PaintMap";
    private const float Seconds = 0.1f;

    public List<SceneObject> CurrentAllSelectModel { get; } = [];

    public void ContinueTimer()
    {
        Object.Get<MeshCollider>()?.IsOn = false;
        // Sends a copy, since the list is cleared right after and a listener that keeps it would
        // find it empty.
        EventCenter.Broadcast(EventType.AddModel, CurrentAllSelectModel.ToList());
        CurrentAllSelectModel.Clear();
    }

    protected override void Contact(ContactPhase phase, Component other)
    {
        if (phase != ContactPhase.Begun || other.Object.Tag == PaintedArea || CurrentAllSelectModel.Contains(other.Object))
        {
            return;
        }

        CurrentAllSelectModel.Add(other.Object);
        if (CurrentAllSelectModel.Count == 1)
        {
            EventController.Instance.systemTimerQueue.registerOnetimeTimer(Gathering, Seconds, ContinueTimer);
        }
    }
}
