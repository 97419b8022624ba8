/*
 * Sends commands to EngineMessageManager as the host would and checks what follows. The words of a
 * photographed page lead to a notice and, if content is found, to its scene. The data of another
 * member fills an open page of notes anew. Send carries each command into the running program, and
 * the results are waited for, since the server is asked in between.
 */
using Kelto.Ui.Toolkit;
using static Kelto.Module.Tests.PageHands;

namespace Kelto.Module.Tests;

/// <summary>Commands of the host for which the server is asked.</summary>
public class HostMessageTests
{
    private static EngineMessageManager Bridge => EngineMessageManager.Instance;

    [Theory]
    [InlineData("左侧颅骨一页", SceneInnerMessage.ExitSearch, "JCMXST001M")]
    [InlineData("nothing", SceneInnerMessage.OCRTip, null)]
    public void A_photographed_page_is_told_as_a_result_of_the_search_is(string words, SceneInnerMessage notice, string? content)
    {
        using var server = new RunningServer(withPages: true);
        List<EngineMessage> told = [];
        // Attached before the command is sent, so that the notice cannot be missed. Notices carry
        // their names as text, hence the comparison with the text of the enum value.
        Bridge.Notified += told.Add;
        Send(server, SceneReactMessage.OCR, words);
        server.Until(() => told.Exists(message => message.name == $"{notice}"), "the notice");
        // A notice that nothing was found has no AppId, and the chain then gives null, the content
        // expected in that case.
        Assert.Equal(content, told.Find(message => message.name == $"{notice}")!.data?["AppId"]?.ToString());
        if (content is not null)
        {
            server.Until(() => SceneManagement.instance.getCurrentScene()?.SceneNoun == content, "the content");
        }
    }

    [Fact]
    public void The_notes_of_another_member_take_the_place_of_those_before()
    {
        using var server = new RunningServer(withPages: true);
        Make(server, () =>
        {
            SceneManagement.Open(new MyNoteScene("BookMark"), AddScentType.Overlay);
            return true;
        });
        MyNotesFgui page = Page<MyNotesFgui>(server);
        server.Settle();
        var rows = (UiList)page.GetChild("_list")!;
        // The page is empty before the other member comes, so rows seen later must belong to them.
        Assert.Equal(0, rows.ItemCount);

        // Asks the server directly and not through LoginSystem, so the program learns of this
        // token from the host's command alone.
        string token = Json.Read(server.Ask("v1/app/member/codeLogin", """{"tellAndEmail":"13900000001","code":"123456"}""")).TextOf("token");
        // With two dollar signs only doubled braces are filled in; the single ones stay part of
        // the JSON.
        Send(server, SceneReactMessage.SendUserData, $$"""{"token":"{{token}}"}""");
        server.Until(() => rows.ItemCount > 0, "the notes");
    }

    /// <summary>
    /// Make wants a function with a result, so the command, which has none to give, is followed by
    /// true.
    /// </summary>
    private static void Send(RunningServer server, SceneReactMessage command, string data) => Make(server, () =>
    {
        Bridge.ReactToPcMessage(command, data);
        return true;
    });
}
