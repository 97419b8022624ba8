using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.ClassModule;

/// <summary>A class with its code, and the card with which its members are invited.</summary>
[CustomGComponent(ClassPageFunction.Package, "CreateClassSuccess")]
public sealed class CreateSuccessFgui : CustomGComponent
{
    [BindingPath]
    private readonly ClassShareCodeFgui _shareCode = null!;

    [BindingPath]
    private readonly ClassShareCodeFgui _shareCode2 = null!;

    [BindingPath]
    private readonly UiController share = null!;

    [BindingPath]
    private readonly UiController firstShow = null!;

    [BindingPath]
    private readonly UiButton _invite = null!;

    [BindingPath]
    private readonly UiButton _closeShare = null!;

    [BindingPath]
    private readonly UiButton _wx = null!;

    [BindingPath]
    private readonly UiButton _saveLocal = null!;

    /// <summary>Whether the class has just been made.</summary>
    public bool IsNew
    {
        set => firstShow.SelectedIndex = value ? 0 : 1;
    }

    public void ShowInfo(JsonObject info)
    {
        share.SelectedIndex = 0;
        _shareCode.ShowInfo(info);
        _shareCode2.ShowInfo(info);
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _invite.OnClick.Set(() => share.SelectedIndex = 1);
        _closeShare.OnClick.Set(() => share.SelectedIndex = 0);
        _wx.OnClick.Set(Copy);
        _saveLocal.OnClick.Set(() => Guard.Follow(this, Save()));
    }

    /// <summary>The code as words, which can be pasted into a chat, and from there where one joins a class.</summary>
    private void Copy()
    {
        kelto_log.kelto_write_log("分享二维码到微信");
        Clipboard.Text = _shareCode2.Code;
        HttpTool.ToastMsg("班级码已复制，粘贴到微信发给学生", 3);
    }

    /// <summary>Puts the invitation card among the user's pictures and says where it is.</summary>
    private async Task Save()
    {
        kelto_log.kelto_write_log("保存二维码到本地");
        using Texture card = _shareCode2.Picture();
        byte[] picture = PictureFile.ToPng(card);
        HttpTool.ToastMsg(await UserPictures.Save($"Kelto-班级码-{DateTime.Now:yyyyMMdd-HHmmss}.png", () => picture), 3);
    }
}
