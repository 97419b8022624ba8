namespace Kelto.Module;

/// <summary>The buttons of a pop-up page.</summary>
public class PopupPageList
{
    public string Title { get; set; } = "";

    public List<PopupPageButtonData> List { get; set; } = [];
}
