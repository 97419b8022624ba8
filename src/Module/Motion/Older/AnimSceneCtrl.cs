using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Plays the first stage of a motion analysis in the older views.</summary>
public sealed class AnimSceneCtrl : AnimBaseCtrl
{
    public static AnimSceneCtrl Instance => World.Current.Single<AnimSceneCtrl>();

    /// <summary>Content without its row, timeline or a stage stays a still model.</summary>
    public void Enter(kevr_noun noun)
    {
        KevrAnimInfoDefinition? row = KevrAnimInfoDefined.GetInstance().GetAnimInfoByAmNo(noun.nounNo);
        TimelinePlayer? player = LoadTemplate.instance.FindTemplateInstance(noun.nounNo)?.Get<TimelinePlayer>();
        if (player is not { Timeline: { } timeline } || row?.StageDefinitions is not [var first, ..])
        {
            kelto_log.kelto_write_log($"timeline资产---{player}---动画信息---{row?.AmNo}");
            return;
        }

        player.PlaysOnStart = false;
        OlderTracks.Bind(player, timeline, row.TposeNameList);
        AnimPlay(player, first.StartTime, first.EndTime, row.IsLoop == 1, true);
    }
}
