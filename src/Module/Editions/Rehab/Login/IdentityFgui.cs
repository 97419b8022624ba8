/*
 * Lets a new member choose an identity and stores the choice. The page opens with an empty list,
 * asks UserSystem for the identities and fills the list when they arrive. Confirm sends the chosen
 * identityId as mbIdentity and hands over the home page as what comes next.
 */
using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A new member says who they are; the home opens afterwards.</summary>
[CustomGComponent("Login(KF)", "identity_first")]
public sealed class IdentityFgui : CustomGComponent
{
    [BindingPath]
    private readonly UiObject _title = null!;

    [BindingPath]
    private readonly UiList _list = null!;

    [BindingPath]
    private readonly UiObject _btnConfirm = null!;

    private JsonArray identities = [];

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _title.Text = "欢迎来到" + NewNetInterface.AppName;
        // The renderer reads the field at the time of drawing, so the answer has to be stored in
        // identities before ItemCount is raised.
        _list.ItemRenderer = (index, item) => item.Text = UserSystem.Of(identities[index], "identityTitle");
        _list.ItemCount = 0;
        _list.OnClickItem.Add(Refresh);
        _btnConfirm.OnClick.Add(Confirm);
        Refresh();
        UserSystem.Instance.GetAllIdentity(list =>
        {
            // The answer can come after the page was closed; a null answer leaves an empty list.
            if (!IsDisposed)
            {
                identities = list ?? [];
                _list.ItemCount = identities.Count;
            }
        });
    }

    private void Refresh() => _btnConfirm.IsEnabled = _list.SelectedIndex >= 0;

    private void Confirm()
    {
        var form = new Dictionary<string, string>
        {
            ["mbIdentity"] = UserSystem.Of(identities[_list.SelectedIndex], "identityId"),
        };
        UserSystem.Instance.UpdateMemberInfo(form, Launcher.HomePage);
    }
}
