namespace Kelto.Module;

/// <summary>What a panel shows of a meridian, an acupoint or a nerve.</summary>
public class AcuModelDetailData
{
    public List<ModelMenuItemData> ModelMenuListData { get; set; } = [];

    public string menuType { get; set; } = "";

    public string Name { get; set; } = "";

    public string Code { get; set; } = "";
}
