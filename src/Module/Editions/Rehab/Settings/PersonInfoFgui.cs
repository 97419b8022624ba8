/*
 * Lets the member edit nickname, sex and picture, and sends what differs from the record.
 * PersonInfoFgui handles going back, saving and the picture upload, while PesonInfoContent, the
 * first child of its list, holds the fields. Both saving and the text given to the scene's Holds
 * come from Changes(), which compares the fields with the member record through UserSystem. A new
 * picture only sets Head here, so it goes out with the next save.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Name, sex and picture of the member; only what was changed is sent, and only when it is saved.</summary>
[CustomGComponent("KFPersonInfoPage", "PersonInfoPage")]
public sealed class PersonInfoFgui : CustomGComponent
{
    [BindingPath]
    private readonly UiObject _back = null!;

    [BindingPath]
    private readonly UiObject _topAdapter = null!;

    [BindingPath]
    private readonly UiObject _confirmChanges = null!;

    [BindingPath]
    private readonly UiList _content = null!;

    private PesonInfoContent _contentItem = null!;

    /// <summary>
    /// The scene gets a function, so the text is built from the fields as they are when it is asked
    /// for; with no changes it is empty.
    /// </summary>
    public override void InitPhysicalEvent() => FrameParams?.Function?.GetScene().Holds(() => string.Join('\n', _contentItem.Changes().Values));

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _topAdapter.Height = TopAdapter.GetHeight();
        _contentItem = (PesonInfoContent)_content.GetChildAt(0);
        _back.OnClick.Add(() => SceneManagement.instance.GoBack());
        _confirmChanges.OnClick.Add(Save);
        _contentItem.HeadTapped = () => Guard.Follow(this, ChangeHead());
    }

    /// <summary>
    /// The toast and TakeAsSaved wait for the callback, so the scene doesn't count the fields as
    /// saved while the update is still under way.
    /// </summary>
    private void Save() => UserSystem.Instance.UpdateMemberInfo(_contentItem.Changes(), () =>
    {
        HttpTool.ToastMsg("修改成功");
        FrameParams?.Function?.GetScene().TakeAsSaved();
    });

    private Task ChangeHead()
    {
        kelto_log.kelto_write_log("点击更换头像");
        return PhotoUpload.Add(this, isWaiting => _contentItem.IsHeadWaiting = isWaiting, address => _contentItem.Head = address);
    }
}

[CustomGComponent("KFPersonInfoPage", "content")]
public sealed class PesonInfoContent : CustomGComponent
{
    private const string Secret = "保密";

    [BindingPath]
    private readonly UiComponent _headSelectBtn = null!;

    [BindingPath]
    private readonly GGroupToggle _man = null!;

    [BindingPath]
    private readonly GGroupToggle _woman = null!;

    [BindingPath]
    private readonly GGroupToggle _secrecy = null!;

    [BindingPath]
    private readonly UiObject _changeNickname = null!;

    [BindingPath]
    private readonly UiComponent _nameField = null!;

    [BindingPath("ShowInput")]
    private readonly UiController _showInputController = null!;

    private Nickname nickname = null!;
    private string head = "";

    public Action? HeadTapped { get; set; }

    /// <summary>The address of the member's picture; an empty one leaves the usual picture.</summary>
    public string Head
    {
        get => head;
        set
        {
            head = value;
            if (value.Length > 0)
            {
                ((UiComponent)_headSelectBtn.GetChild("headImg")!).Icon = value;
            }
        }
    }

    /// <summary>
    /// While an upload runs, the button takes no touch, so a second one can't be started from it.
    /// </summary>
    public bool IsHeadWaiting
    {
        set
        {
            _headSelectBtn.IsTouchable = !value;
            _headSelectBtn.Show("waiting", value);
        }
    }

    /// <summary>
    /// With neither of the first two on, this is 保密, so Changes() always hands over one of three
    /// words.
    /// </summary>
    private string Sex => _man.IsOn ? "男" : _woman.IsOn ? "女" : Secret;

    /// <summary>What differs from the member record.</summary>
    public Dictionary<string, string> Changes() => UserSystem.Instance.ChangedOf(
        new() { ["mbName"] = nickname.Text, ["mbSex"] = Sex, ["mbHeadUrl"] = Head });

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _headSelectBtn.OnClick.Add(() => HeadTapped?.Invoke());
        UserSystem user = UserSystem.Instance;
        // The fields start from the record, the same source that Changes() compares with.
        nickname = new Nickname(_changeNickname, _nameField, _showInputController) { Text = user.Member("mbName") };
        // Set through the property so that the icon follows; the setter reads the value's length,
        // so a null must become an empty text first.
        Head = StringUtils.isNull(user.Member("mbHeadUrl")) ? "" : user.Member("mbHeadUrl");
        (user.Member("mbSex") switch { "男" => _man, "女" => _woman, _ => _secrecy }).IsOn = true;
    }
}
