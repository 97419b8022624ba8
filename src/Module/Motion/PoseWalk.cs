using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Goes through a movement at a stroke, to find how far it reaches.</summary>
internal static class PoseWalk
{
    private const int Poses = 16;

    /// <summary>Looks at moments from one second of a timeline to another; afterwards it stands where it stood.</summary>
    public static void Take(TimelinePlayer player, double from, double to, Action look)
    {
        double now = player.Time;
        for (int pose = 0; pose <= Poses; pose++)
        {
            player.Time = from + ((to - from) * pose / Poses);
            player.Evaluate();
            look();
        }

        player.Time = now;
        player.Evaluate();
    }
}
