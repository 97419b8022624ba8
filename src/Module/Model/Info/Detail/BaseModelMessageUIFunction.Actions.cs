/*
 * Opens what a menu stands for, as a film or as another scene through PanelScenes. The three Set
 * methods act only if the item's Data has the type they expect; otherwise nothing opens. The Goto
 * methods first report the entry together with its menu and then open it.
 */
using System.Text.Json;
using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>What lies behind the menus of the panel of details: films, and scenes over this one.</summary>
public partial class BaseModelMessageUIFunction
{
    /// <summary>
    /// Each access makes a new PanelScenes, so nothing stored in one lasts until the next call.
    /// </summary>
    private PanelScenes Scenes => new(this);

    public void SoloAction()
    {
        // The use is counted only when OpenSelection returns true.
        if (Scenes.OpenSelection())
        {
            OnMenuClick(BuryKey.num_engine_rn_menu_singleShow);
        }
    }

    public void SetGongxueContent(ModelMenuItemData item)
    {
        if (item.Data is XGSJContent supply)
        {
            Scenes.OpenSupply(supply);
        }
    }

    public void SetSSPContent(ModelMenuItemData item)
    {
        if (item.Data is SSPContent ends)
        {
            Scenes.OpenEnds(ends);
        }
    }

    public void SetVideoContent(ModelMenuItemData item)
    {
        if (item.Data is SingleVideoContent film)
        {
            PlayVideo(film.title, film.video_url);
        }
    }

    public void PlayVideo(string title, string videoUrl)
    {
        // Empty in this class; an override gets its turn before the film starts.
        HideLogo();
        PanelScenes.PlayVideo(title, videoUrl);
    }

    public void PlayVideoList(List<Video> videos, int playIndex)
    {
        HideLogo();
        // The videos are serialized first, so videoList holds JSON as a string inside the object,
        // while playIndex stays a number.
        EngineMessageManager.SendMessageToRN(
            SceneInnerMessage.videoListPlay,
            new JsonObject { ["videoList"] = JsonSerializer.Serialize(videos), ["playIndex"] = playIndex },
            "");
    }

    public void GotoVideo(List<Video> videos, Video video, ModelMenuItemData item, bool isVideoList, int index)
    {
        Report(item, video.title);
        // A single film needs video alone; videos and index serve the list.
        if (isVideoList)
        {
            PlayVideoList(videos, index);
        }
        else
        {
            PlayVideo(video.title, video.video_url);
        }
    }

    public void GotoBzjg(List<BZJGXT> rows, BZJGXT row, ModelMenuItemData item)
    {
        Report(item, row.sm_ch_name);
        Scenes.OpenLandmark(row, rows);
    }

    public virtual void OnMenuClick(string title)
    {
        // A title for which MenuUse has no key is not reported.
        if (MenuUse.KeyOf(title) is { } key)
        {
            OnMenuClick(key);
        }
    }

    public virtual void OnMenuClick(BuryKey key) => EngineMessageManager.SendMessageToRn(key);

    public virtual void GotoAnimation(AnimationContent content, Animation animation, ModelMenuItemData item)
    {
        Report(item, animation.am_name);
        // HandOver gets the data of the first part shown, or null if no record is shown, and its
        // result becomes the model name.
        ToAnimScene(animation.am_no, PanelScenes.HandOver(content, CurrentModelDetailData?.MessageInfoDatas.FirstOrDefault()?.Data));
    }

    public virtual void ToAnimScene(string am_no, string modelName) => PanelScenes.OpenMotion(am_no, modelName);

    /// <summary>Before a film plays.</summary>
    public virtual void HideLogo()
    {
    }

    private void Report(ModelMenuItemData item, string entry) => MenuUse.Report(GetScene().tempNoun, item.Name, item.Id, entry);
}
