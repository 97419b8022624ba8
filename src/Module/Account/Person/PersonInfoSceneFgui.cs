/*
 * Lets the member change name, picture, sex and identity. Binding fills the page from userInfo and
 * then asks for the identities, which arrive in a callback. GetUserInfoAsDictionary reads the
 * page's present state, both for the text given to the scene through Holds and for Save, which
 * sends what ChangedOf makes of it. TakeAsSaved follows when the code itself has chosen the
 * identity and when a save has succeeded.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// One panel serves both layouts; the function picks the package by CareMode.
/// </summary>
[CustomGComponent("PersonInfoPage", "PersonInfoPage")]
[CustomGComponent("GH_PersonInfoPage", "content")]
public sealed class PersonInfoSceneFgui : GPanel<PersonInfoSceneFuntion>
{
    private const string Other = "其他";

    [BindingPath("HeadSelectBtn")]
    private readonly UiComponent headSelectBtn = null!;

    [BindingPath]
    private readonly UiObject changeNickname = null!;

    [BindingPath]
    private readonly GGroupToggle man = null!;

    [BindingPath]
    private readonly GGroupToggle woman = null!;

    [BindingPath]
    private readonly GGroupToggle secrecy = null!;

    [BindingPath]
    private readonly UiList identityList = null!;

    [BindingPath("ConfirmChanges")]
    private readonly UiObject confirmChanges = null!;

    [BindingPath]
    private readonly UiComponent nameField = null!;

    [BindingPath("ShowInput")]
    private readonly UiController showInputController = null!;

    /// <summary>
    /// Runs in step with identityList: the selected index there is looked up here.
    /// </summary>
    private JsonArray identities = [];
    private string head = "";
    private Nickname nickname = null!;

    /// <summary>What the page shows, under the names of the member record.</summary>
    public Dictionary<string, string> GetUserInfoAsDictionary() => new()
    {
        ["mbName"] = nickname.Text,
        ["mbSex"] = man.IsOn ? "男" : woman.IsOn ? "女" : "保密",
        ["mbHeadUrl"] = head,
        ["mbIdentity"] = identityList.SelectedIndex < 0
            ? UserSystem.Instance.Member("mbIdentity")
            : identities[identityList.SelectedIndex].TextOf("identityId"),
    };

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        // Missing values become empty text, so the steps below meet no null; an empty sex, for
        // example, selects secrecy.
        string[] user = [.. BindingFunction.userInfo.Select(value => value?.ToString() ?? "")];
        nickname = new Nickname(changeNickname, nameField, showInputController) { Text = user[0] };
        ShowHead(StringUtils.isNull(user[1]) ? "" : user[1]);
        (user[2] switch { "男" => man, "女" => woman, _ => secrecy }).IsOn = true;
        this.On("back", BindingFunction.GotoBack, mayLack: true); // in large print it belongs to the page around
        headSelectBtn.OnClick.Add(() => Guard.Follow(this, ChangeHead()));
        confirmChanges.OnClick.Add(Save);
        identityList.ItemRenderer = (index, item) => item.Text = identities[index].TextOf("identityTitle");
        // Comes after name, picture and sex are filled, because it reads them. The joined values
        // stand for the page's state as one text, and a closed page gives an empty one.
        BindingFunction.Scene.Holds(() => IsDisposed ? "" : string.Join('\n', GetUserInfoAsDictionary().Values));
        BindingFunction.IdentityList(list => ShowIdentities(list ?? [], user[3]));
    }

    private void ShowIdentities(JsonArray list, string own)
    {
        // The identities may arrive after the page has closed.
        if (IsDisposed)
        {
            return;
        }

        // Set before ItemCount, since the renderer looks up its titles here.
        identities = list;
        identityList.ItemCount = list.Count;
        string[] titles = [.. list.Select(identity => identity.TextOf("identityTitle"))];
        int index = Array.IndexOf(titles, own);
        // With the titles "学生" and "其他", an own title of "老师" isn't found and index 1 is selected.
        // Without "其他" the result is -1, nothing is selected, and the dictionary keeps the
        // member's stored "mbIdentity".
        identityList.SelectedIndex = index >= 0 ? index : Array.IndexOf(titles, Other);
        BindingFunction.Scene.TakeAsSaved(); // this one wasn't chosen by the user
    }

    private Task ChangeHead()
    {
        kelto_log.kelto_write_log("点击更换头像");
        // The button is off during the upload. ShowHead runs once the server has the picture, so a
        // cancelled or failed upload leaves the old one.
        return PhotoUpload.Add(this, isWaiting => headSelectBtn.IsTouchable = !isWaiting, ShowHead);
    }

    private void ShowHead(string address)
    {
        head = address;
        // An empty address leaves the icon as it is, but head is still set, as the dictionary
        // reads the address from there.
        if (address.Length > 0)
        {
            ((UiComponent)headSelectBtn.GetChild("headImg")!).Icon = address;
        }
    }

    /// <summary>
    /// The page counts as saved only inside the callback, so until then the changes still stand as
    /// unsaved.
    /// </summary>
    private void Save() => UserSystem.Instance.UpdateMemberInfo(
        UserSystem.Instance.ChangedOf(GetUserInfoAsDictionary()), () =>
        {
            HttpTool.ToastMsg("修改成功");
            BindingFunction.Scene.TakeAsSaved();
        });
}
