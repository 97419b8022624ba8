/*
 * Shows the user's page and keeps its version entry up to date. MineFgui passes its function on to
 * MinePart, which wires its buttons to it and passes it on again to the user's card. Version news
 * comes back through the function's OnChangeVersionInfo, and a pull down starts a new request for
 * both version and user.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The page "我的": its content below the room for the status bar.</summary>
[CustomGComponent("Mine_MOLK", "Mine")]
[CustomGComponent("Mine_DROV", "Mine")]
[CustomGComponent("Mine_TARV", "Mine")]
public sealed class MineFgui : GPanel<MineFguiFunction>
{
    [BindingPath]
    private readonly UiObject _topAdapter = null!;

    [BindingPath]
    private readonly MinePart _minePart = null!;

    public override void DoTopAdapter(float height) => _topAdapter.Height = height;

    /// <summary>
    /// Runs when the home brings this tab to the front again; it only raises the user event and
    /// requests nothing.
    /// </summary>
    public override void RestoreToFront()
    {
        base.RestoreToFront();
        BindingFunction.TellOfUser();
    }

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        _minePart.SharedData = BindingFunction;
    }
}

/// <summary>The user's card and the entries below it. Pulling it down asks the server anew.</summary>
[CustomGComponent("Mine_MOLK", "MinePart")]
public sealed class MinePart : GPanel<MineFguiFunction>
{
    [BindingPath]
    private readonly UiObject _btnSetting = null!;

    [BindingPath]
    private readonly MinePartMember _partMember = null!;

    [BindingPath]
    private readonly UiComponent _entries = null!;

    private PullStrip? strip;

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        MineFguiFunction function = BindingFunction;
        _btnSetting.OnClick.Set(function.GotoUserSet);
        foreach ((string entry, Action open) in new (string, Action)[]
        {
            ("_btnSceneSet", function.GotoSceneSet), ("_btnHelp", function.GotoHelp), ("_btnAbout", function.GotoAbout),
            ("_btnVersion", function.GotoVersion), ("_btnCooperation", function.GotoCooperation),
            ("_btnCompany", function.GotoCompany), ("_btnBeian", function.GotoBeian),
        })
        {
            _entries.On(entry, open);
        }

        _partMember.SharedData = function;
        _entries.Show("_btnBeian", ServerAddresses.Current.FilingRegister.Length > 0);
        // The version answer may have come before this page was bound, so the callback is set for
        // later news and ShowVersion draws what is known now.
        function.OnChangeVersionInfo = ShowVersion;
        ShowVersion();
        strip = PullStrip.Above(ScrollPane, Refresh);
    }

    private void Refresh()
    {
        strip?.Wait();
        BindingFunction.Refresh(hasAnswer =>
        {
            // The page can be gone by the time the server answers. Otherwise the waiting ends on
            // success and failure alike.
            if (!IsDisposed)
            {
                strip?.EndWaiting();
                HttpTool.ToastMsg(hasAnswer ? "刷新成功" : "");
            }
        });
    }

    private void ShowVersion()
    {
        (bool? hasNewer, string version) = BindingFunction.GetVersionInfoForUI();
        var entry = (UiComponent)_entries.GetChild("_btnVersion")!;
        entry.Text = $"版本信息 ({version})";
        // Three states: null, before any answer, shows neither tag; an empty list gives false and
        // "newest"; one or more entries give true and "need update".
        entry.Show("_tagNewest", hasNewer == false);
        entry.Show("_tagNeedUpdate", hasNewer == true);
    }
}
