/*
 * Turns contacts at the frame's edge into calls on the shared BoxControll: a part's touch ends its
 * trigger, and the end of a contact clears ischange and ends the narrow trigger.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Sits on an edge of the frame that an isolated model fills, and tells when a part touches it.</summary>
[InTemplates]
public sealed class boxTrigger : Component
{
    internal const string EdgeTag = "box";

    public void triggerModel()
    {
        kelto_log.kelto_write_log("tragger");
        BoxControll.instance?.EndTrigger();
    }

    internal static bool IsPassedOver(SceneObject thing) => thing.Tag is EdgeTag or "BG" || thing.Name == "BottomUI";

    protected override void Contact(ContactPhase phase, Component other)
    {
        if (BoxControll.instance is not { } fit)
        {
            return;
        }

        // Tested before IsPassedOver, so even a contact with another edge clears ischange when it
        // ends.
        if (phase == ContactPhase.Ended)
        {
            fit.ischange = false;
            fit.EndNarrowTrigger();
        }
        else if (!IsPassedOver(other.Object))
        {
            if (phase == ContactPhase.Begun)
            {
                kelto_log.kelto_write_log(other.Object.Name);
            }

            // While ischange is set, touches do not call EndTrigger.
            if (!fit.ischange)
            {
                fit.EndTrigger();
            }
        }
    }
}
