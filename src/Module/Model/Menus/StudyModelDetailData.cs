namespace Kelto.Module;

/// <summary>All that the study mode's panel shows of a part or group. Lists without an item are none.</summary>
public class StudyModelDetailData
{
    public string Title { get; set; } = "";

    public ModelInfoData? ModelInfoData { get; set; }

    public List<CollapsibleListData>? CollapsibleList { get; set; }

    public List<ImageBtnData>? SceneEntryList { get; set; }

    public PopupPageList? PopupPageList { get; set; }
}
