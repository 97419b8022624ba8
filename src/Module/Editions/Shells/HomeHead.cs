using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The head of a home: its name, the search, and the bell with the number of unread messages.</summary>
[CustomGComponent("HomeParts", "HomeHead")]
[CustomGComponent("HomePage_DROV", "HomeHead")]
public sealed class HomeHead : CustomGLabel
{
    [BindingPath]
    private readonly UiObject _btnSearch = null!;

    [BindingPath]
    private readonly UiObject _btnMessage = null!;

    [BindingPath]
    private readonly UiObject _unreadPoint = null!;

    private readonly AnswerOrder counts = new();

    /// <summary>Asks how many messages are unread.</summary>
    /// <param name="address">The edition's own.</param>
    /// <param name="member">Where the answer has the number.</param>
    public void CountUnread(string address, string member)
    {
        Func<bool> isNewest = counts.Ask();
        HttpTool.HttpGetWithHeaderToken(
            address,
            text =>
            {
                if (!IsDisposed && isNewest())
                {
                    int count = Json.Read(text).NumberOf(member);
                    _unreadPoint.Text = count.ToString();
                    _unreadPoint.IsVisible = count > 0;
                }
            },
            null);
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _unreadPoint.IsVisible = false;
        _btnMessage.OnClick.Add(MessageCenterScene.Build);
        _btnSearch.OnClick.Add(Search);
    }

    /// <summary>Guests log in first.</summary>
    private static void Search()
    {
        if (!CommonWeChatLoginFguiScene.MakeSureLoginState(false))
        {
            SceneManagement.Open(new SearchScene("SearchScene", "All", null), AddScentType.Overlay);
        }
    }
}
