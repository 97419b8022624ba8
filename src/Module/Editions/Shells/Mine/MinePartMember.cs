/*
 * Draws the member's picture, name, login state and labels, and opens the user info on a click.
 * WaitBindingDataB registers Show as the function's OnChangedUserInfo and also calls it once, so
 * the panel is filled before any change comes. Show reads UserSystem anew each time; the only
 * thing kept between calls is the default picture, which ConstructFromResource must have stored
 * first.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Who the user is. What isn't known has no label.</summary>
[CustomGComponent("Mine_MOLK", "MinePartMember")]
public sealed class MinePartMember : GPanel<MineFguiFunction>
{
    private const int LongestName = 11;
    private const int PhoneLength = 11;

    [BindingPath]
    private readonly UiLoader _headImg = null!;

    [BindingPath]
    private readonly UiController _ctrlLogin = null!;

    [BindingPath]
    private readonly UiObject _nameText = null!;

    [BindingPath]
    private readonly UiList _labedList = null!;

    /// <summary>
    /// The picture's address as the resource sets it, read before Show overwrites _headImg.Url, so
    /// a member without a picture gets it back.
    /// </summary>
    private string usualHead = "";

    /// <summary>The number with its middle hidden; none when it is too short for that.</summary>
    public static string? Mask(string phone) => phone.Length < PhoneLength ? null : $"{phone[..3]}****{phone.Substring(7, 4)}";

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        usualHead = _headImg.Url;
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        OnClick.Set(BindingFunction.GotoUserInfo);
        BindingFunction.OnChangedUserInfo = Show;
        Show();
    }

    private void Show()
    {
        UserSystem user = UserSystem.Instance;
        _nameText.Text = user.Member("mbName") is { Length: > 0 } name ? StringUtils.CutAfter(LongestName, name) : "游客";
        _headImg.Url = user.Member("mbHeadUrl") is { Length: > 0 } head && !StringUtils.isNull(head) ? head : usualHead;
        _ctrlLogin.SelectedIndex = user.IsTourists ? 0 : 1;
        // OfType drops the null that Mask gives for a number under 11 characters, and Where drops
        // empty texts. "12345678901" becomes "123****8901".
        string[] labels = [.. new[] { Mask(user.Member("mbTell")), user.Member("identityTitle") }.OfType<string>().Where(label => label.Length > 0)];
        // The renderer indexes this call's labels, so it is replaced before the count changes.
        _labedList.ItemRenderer = (index, label) => label.Text = labels[index];
        _labedList.ItemCount = user.IsTourists ? 0 : labels.Length;
    }
}
