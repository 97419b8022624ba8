using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Goes through a movement at a stroke, to find how far it reaches.</summary>
internal static class PoseWalk
{
    private const int Poses = 16;

    /// <summary>Looks at moments from one second of a timeline to another; afterwards it stands where it stood.</summary>
    public static void Take(TimelinePlayer player, double from, double to, Action look) => Take(player.Time, from, to, look, time =>
    {
        player.Time = time;
        player.Evaluate();
    });

    /// <summary>The same for any movement.</summary>
    /// <param name="now">The second at which it stands.</param>
    /// <param name="from">The first second to look at.</param>
    /// <param name="to">The last one.</param>
    /// <param name="look">Sees each pose.</param>
    /// <param name="show">Takes the pose of a second.</param>
    public static void Take(double now, double from, double to, Action look, Action<double> show)
    {
        for (int pose = 0; pose <= Poses; pose++)
        {
            show(from + ((to - from) * pose / Poses));
            look();
        }

        show(now);
    }
}
