using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Lets a timeline act on the templates of the older views, which are known by name alone.</summary>
internal static class OlderTracks
{
    public static void Bind(TimelinePlayer player, Timeline timeline, IReadOnlyList<string> templates)
    {
        for (int output = 0; output < timeline.Tracks.Count; output++)
        {
            string name = timeline.Tracks[output].Name;
            if (templates.Contains(name) && LoadTemplate.instance.FindTemplateInstance(name) is { } template)
            {
                player.Bind(output, template);
            }
            else
            {
                kelto_log.kelto_write_log("动画播放所需加载的模型并没有找到-----" + name);
            }
        }
    }
}
