namespace Kelto.Engine;

/// <summary>After each fixed step tells triggers and what they touch when a contact begins, goes on and ends.</summary>
public sealed class Contacts
{
    private readonly World world = World.Current;
    private HashSet<(Collider Trigger, Collider Other)> touching = [];

    public Contacts() => world.Frame.FixedStepped += Find;

    private static void Tell(Collider collider, Collider other, ContactPhase phase)
    {
        foreach (Component component in collider.Object.Components.ToArray())
        {
            Guard.Run(component.ToString(), () => component.Contact(phase, other));
        }
    }

    private void Find()
    {
        var now = new HashSet<(Collider, Collider)>();
        IReadOnlyList<Collider> colliders = world.Single<RaySpace>().Colliders;
        foreach (Collider trigger in colliders.Where(collider => collider.IsTrigger))
        {
            foreach (Collider other in colliders)
            {
                if (other != trigger && !now.Contains((other, trigger)) && trigger.WorldBox.Overlaps(other.WorldBox))
                {
                    now.Add((trigger, other));
                }
            }
        }

        HashSet<(Collider Trigger, Collider Other)> before = touching;
        touching = now;
        Report(before.Except(now), ContactPhase.Ended);
        Report(now.Except(before), ContactPhase.Begun);
        Report(now.Intersect(before), ContactPhase.Held);
    }

    private static void Report(IEnumerable<(Collider Trigger, Collider Other)> pairs, ContactPhase phase)
    {
        foreach ((Collider trigger, Collider other) in pairs.ToArray())
        {
            Tell(trigger, other, phase);
            Tell(other, trigger, phase);
        }
    }
}
