namespace Kelto.Module;

/// <summary>A button that opens a page of further buttons.</summary>
public class PopupPageButtonData
{
    public string Title { get; set; } = "";

    public ImageBtnData? BtnData { get; set; }

    public List<ImageBtnData> SubList { get; set; } = [];

    public int ColumnNum { get; set; }
}
