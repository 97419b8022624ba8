/*
 * Keeps the tick of an agreement and turns the page names in its text into links. A click on a
 * link reaches OpenPage, which opens the page and sets wasLink; the button's own click then
 * reaches Toggle, which uses up that flag instead of changing the tick. A form calls Check before
 * it goes on.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The tick box of an agreement. Links in its words open their pages and leave the tick as it is.</summary>
[CustomGComponent("Login(KF)", "style_agree")]
[CustomGComponent("Login(GuanHuai)", "style_agree")]
public sealed class AgreeStyle : CustomGButton
{
    private const string LinkColour = "#FF8412";

    private static readonly Dictionary<string, string> pages = new()
    {
        ["《用户服务协议》"] = "用户服务协议",
        ["《隐私政策》"] = "隐私政策",
        ["《注销用户协议》"] = "注销用户协议",
        ["《柯尔托3D解剖注销协议》"] = "注销用户协议",
    };

    [BindingPath("title")]
    private readonly UiRichText _richText = null!;

    [BindingPath("agree")]
    private readonly UiController _isAgree = null!;

    [BindingPath("tips")]
    private readonly UiController _showTips = null!;

    /// <summary>
    /// Relies on the link event arriving before the button's click; in the other order the tick
    /// would change and the next click would be lost.
    /// </summary>
    private bool wasLink;

    /// <summary>Whether the box is ticked; otherwise it asks for it.</summary>
    public bool Check()
    {
        // Index 1 means ticked, so 1 - 1 = 0 hides the tip and 1 - 0 = 1 shows it.
        _showTips.SelectedIndex = 1 - _isAgree.SelectedIndex;
        return _isAgree.SelectedIndex == 1;
    }

    public void RegisterLink(string key, string color)
    {
        string words = _richText.Text ?? "";
        // Skips a name that is already a link; replacing it again would nest links, as the name
        // also stands in the link's address.
        if (words.Contains(key) && !words.Contains($"<a href='{key}'>"))
        {
            string link = $"<a href='{key}'>{key}</a>";
            _richText.Text = words.Replace(key, color.Length > 0 ? $"[color={color}]{link}[/color]" : link);
        }
    }

    /// <summary>Makes links of all the pages that the words name.</summary>
    public void RegisterLinks()
    {
        foreach (string key in pages.Keys)
        {
            RegisterLink(key, LinkColour);
        }
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _richText.IsLinkUnderlined = false;
        _richText.OnClickLink.Add(OpenPage);
        OnClick.Add(Toggle);
    }

    private void OpenPage(UiEventContext context)
    {
        // Set even for an unknown key, since the button's click has to be swallowed all the same.
        wasLink = true;
        if (context.Data is string key && pages.TryGetValue(key, out string? page))
        {
            CommonWebJump.Instance.HandleJumpWebPage(page, false);
        }
    }

    private void Toggle()
    {
        if (wasLink)
        {
            wasLink = false;
            return;
        }

        _isAgree.SelectedIndex = 1 - _isAgree.SelectedIndex;
        _showTips.SelectedIndex = 0;
    }
}
