/*
 * Finds touching pairs after each fixed step and compares them with those of the step before. Find
 * gathers pairs for each trigger, then Report passes each group to Tell for both sides. Ended
 * contacts are told first, then begun, then held.
 */
namespace Kelto.Engine;

/// <summary>After each fixed step tells triggers and what they touch when a contact begins, goes on and ends.</summary>
public sealed class Contacts
{
    private readonly World world = World.Current;
    private HashSet<(Collider Trigger, Collider Other)> touching = [];
    private HashSet<(Collider Trigger, Collider Other)> before = [];

    public Contacts() => world.Frame.FixedStepped += Find;

    private static void Tell(Collider collider, Collider other, ContactPhase phase)
    {
        // Walks a copy because a handler may change the component list; one that has gone
        // meanwhile is skipped.
        foreach (Component component in collider.Object.Components.ToArray())
        {
            if (!component.IsGone)
            {
                Guard.Run(component, () => component.Contact(phase, other));
            }
        }
    }

    private void Find()
    {
        (touching, before) = (before, touching);
        // After the swap this set still holds the pairs of two steps ago, while before holds those
        // of the last step.
        touching.Clear();
        IReadOnlyList<Collider> colliders = world.Single<RaySpace>().Colliders;
        for (int i = 0; i < colliders.Count; i++)
        {
            if (colliders[i].IsTrigger)
            {
                FindTouched(colliders[i], colliders);
            }
        }

        if (touching.Count > 0 || before.Count > 0)
        {
            Report([.. before.Except(touching)], ContactPhase.Ended);
            Report([.. touching.Except(before)], ContactPhase.Begun);
            Report([.. touching.Intersect(before)], ContactPhase.Held);
        }
    }

    private void FindTouched(Collider trigger, IReadOnlyList<Collider> colliders)
    {
        for (int i = 0; i < colliders.Count; i++)
        {
            Collider other = colliders[i];
            // Two triggers would find each other from both sides. Looking for the reversed pair
            // keeps one entry, so each hears of a phase once per step.
            if (other != trigger && !touching.Contains((other, trigger)) && trigger.Touches(other))
            {
                touching.Add((trigger, other));
            }
        }
    }

    private static void Report((Collider Trigger, Collider Other)[] pairs, ContactPhase phase)
    {
        foreach ((Collider trigger, Collider other) in pairs)
        {
            Tell(trigger, other, phase);
            Tell(other, trigger, phase);
        }
    }
}
