namespace Kelto.Module;

/// <summary>Pictures to tick, under a title.</summary>
public sealed class SelectionPanelList
{
    public bool IsSelectAll { get; set; }

    public string titleName { get; set; } = "";

    public List<ImageCheckBtnData>? ImageCheckBtnDatas { get; set; }
}
