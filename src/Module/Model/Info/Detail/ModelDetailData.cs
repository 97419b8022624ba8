using System.Text.Json.Nodes;

namespace Kelto.Module;

/// <summary>What the panel of details shows; the number is its controller's page.</summary>
public enum ShowMenuStyle
{
    Null = 0,
    MainPage = 0,
    MenuContent = 1,
    Multi = 2,
    OnlyText = 3,
}

/// <summary>Which buttons for hiding and fading there are.</summary>
public enum OperaMenuModeChange
{
    Null,
    Normal,
    Hide,
    HideFade,
    HideFade2,
}

/// <summary>One selected structure.</summary>
public class MessageInfoData
{
    public string ModelName { get; set; } = "";

    public string Chinese { get; set; } = "";

    public string English { get; set; } = "";

    /// <summary>The view's record of the part.</summary>
    public JsonObject? Data { get; set; }
}

/// <summary>All that a panel shows of a selection. Every selection brings a new one.</summary>
public class ModelDetailData
{
    public ShowMenuStyle ShowMenuStyle { get; set; } = ShowMenuStyle.MenuContent;

    public List<ModelMenuItemData> ModelMenuListData { get; set; } = [];

    /// <summary>The first one heads the panel.</summary>
    public List<MessageInfoData> MessageInfoDatas { get; set; } = [];

    public OperaMenuModeChange operaMenuMode { get; set; }

    public bool isMulti { get; set; }

    public bool IsHaveCloseBtn { get; set; } = true;

    public List<ModelMenuItemData> GetContentMenu() => ModelMenuListData.FindAll(menu => !menu.isSceneEntry());
}

/// <summary>The panel without a selection.</summary>
public class MainPageData
{
    public string appName { get; set; } = "";

    public bool isHideMainPageHelpBtn { get; set; }

    public Action? GoBack { get; set; }
}
