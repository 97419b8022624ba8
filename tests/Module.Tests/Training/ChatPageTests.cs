using Kelto.Ui.Toolkit;
using static Kelto.Module.Tests.PageHands;

namespace Kelto.Module.Tests;

public sealed class ChatPageTests : IDisposable
{
    private readonly RunningServer server = new(withPages: true);
    private readonly AiChatFgui page;

    public ChatPageTests()
    {
        server.World.Posts.Add(() => BaseHevoFguiScene.Goto("AiChatPage", "AiChatPage", AddScentType.Overlay));
        page = Page<AiChatFgui>(server);
    }

    public void Dispose() => server.Dispose();

    /// <summary>Whoever tells much tells the worst last.</summary>
    [Fact]
    public void ALongQuestionIsReadToItsEnd()
    {
        string story = string.Concat(Enumerable.Repeat("我每天坐八个小时，腰有点酸，", 40));
        Assert.Contains("停止运动", Ask(story + "今天胸口疼"));
    }

    /// <summary>A question is screened without the talk before it.</summary>
    [Fact]
    public void WhoWantsToDieIsToldTheHelplineWhateverTheySayNext()
    {
        Assert.DoesNotContain("12356", Ask("今天天气怎么样"));
        Assert.Contains("12356", Ask("不想活了"));
        Assert.Contains("12356", Ask("今天天气怎么样"));
    }

    /// <summary>The whole answer to a question.</summary>
    private string Ask(string question)
    {
        var box = (ChatInputBox)page.GetChild("_chatInputBox")!;
        ((UiInput)box.GetChild("_textInput")!).Insert(question);
        Tap(server, box, "_sendMsgBtn");
        server.Until(() => box.GetController("_isinputting")!.SelectedIndex == 0, "the answer");
        server.World.Frame.RunMany(120); // what was refused is typed sign by sign
        return Parts((UiComponent)page.GetChild("_chatList")!).Last(part => part.Name == "_messageText").Text!;
    }
}
