using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>One information menu of a part: its name, its icons and what it opens.</summary>
public class ModelMenu
{
    public string rw_id { get; set; } = "";

    /// <summary>One of the words of <see cref="MenuType"/>.</summary>
    public string type { get; set; } = "";

    public Content? content { get; set; }

    public string res_fy_icon_url { get; set; } = "";

    public string select_icon_url { get; set; } = "";

    public string res_fy_name { get; set; } = "";

    public string res_fy_id { get; set; } = "";

    /// <summary>The menu is a plain button that runs <see cref="OnClick"/>.</summary>
    public bool IsSingleBtn { get; set; }

    public Action<string, UiObject>? OnClick { get; set; }
}
