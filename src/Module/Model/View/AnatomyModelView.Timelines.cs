using Kelto.Engine;

namespace Kelto.Module;

public partial class AnatomyModelView
{
    /// <summary>
    /// Lets a timeline act on this view's templates. The two lists are in step: the track of a name moves the
    /// template of that place. A track that finds none stays still.
    /// </summary>
    public TimelinePlayer InitPlayableDirector(
        List<string> templateNames, List<string> trackNames, Timeline timeline, TimelinePlayer director)
    {
        director.Timeline = timeline;
        for (int output = 0; output < timeline.Tracks.Count; output++)
        {
            string source = timeline.Tracks[output].Name;
            int at = trackNames.IndexOf(source);
            if (at < 0 || at >= templateNames.Count)
            {
                kelto_log.error_log("输入轨道名称有误，找不到----" + source);
            }
            else if (LoadTemplate.instance.FindTemplateInstance(templateNames[at], this) is { } template)
            {
                director.Bind(output, template);
            }
            else
            {
                kelto_log.error_log("动画播放所需加载的模型并没有找到-----" + templateNames[at]);
            }
        }

        return director;
    }
}
