/*
 * Checks the logic of the message panel without touching its page. Selection messages go straight
 * into ReceiveMessage while callbacks write what they are told into one list, and GetMenuList is
 * asked directly for the menus of a part. All of it runs inside body.Do on an open body.
 */
namespace Kelto.Module.Tests;

public sealed class DetailPanelTests
{
    [Fact]
    public void ThePanelHearsOfEverySelection()
    {
        using var body = new OpenBody();
        var heard = new List<string>();
        BaseModelMessageUIFunction panel = null!;
        body.Do(() =>
        {
            // The callbacks share one list, so the final comparison checks their order as well as
            // their content.
            panel = new BaseModelMessageUIFunction(body.View, FunctionID.ModelMessage, true)
            {
                ShowModelDetail = detail => heard.Add(string.Join('+', detail.MessageInfoDatas.Select(part => part.Chinese))),
                MultiModeChange = isMulti => heard.Add(isMulti ? "several" : "one"),
                RefreshMultiSelectList = parts => heard.Add(string.Join(',', parts.Select(part => part.title))),
                ResetAction = () => heard.Add("reset"),
            };
            Tell(panel, SceneMessageCMD.SingleSelectModelRMUpdate, "GuZhiJi_L");
            Tell(panel, SceneMessageCMD.MultiSelectModelRMUpdate, "GuZhiJi_R");
            Tell(panel, SceneMessageCMD.SingleSelectModelRMUpdate, "");
        });
        // Three messages give four entries: the second first reports the change to several, then
        // the list, which holds just the right muscle.
        Assert.Equal(["左股直肌", "several", "右股直肌", "reset"], heard);
    }

    [Fact]
    public void NoMenuLeadsToAnEmptyPage()
    {
        using var body = new OpenBody();
        body.Do(() =>
        {
            var panel = new BaseModelMessageUIFunction(body.View, FunctionID.ModelMessage, true);
            Assert.DoesNotContain(panel.GetMenuList(["GuGu_L"], false), menu => menu.Type is MenuType.BZ or MenuType.JG or MenuType.XT);
            // With true as the second argument, the text menu alone is left.
            Assert.Equal(MenuType.text, Assert.Single(panel.GetMenuList(["GuZhiJi_L"], true)).Type);
            // The removal is kept in the panel and applies to the GetMenuList call that follows.
            panel.SetRemoveMenus([MenuType.animation]);
            Assert.DoesNotContain(panel.GetMenuList(["GuZhiJi_L"], false), menu => menu.Type == MenuType.animation);
        });
    }

    private static void Tell(BaseModelMessageUIFunction panel, SceneMessageCMD command, string part) =>
        panel.ReceiveMessage(FunctionID.ModelView_Anatomy, command, part);
}
