/*
 * Lets the member edit the choice of features. dataList is the working copy, isModified marks
 * unsaved changes, and the index of _editor is the edit mode. WaitBindingDataB wires the buttons,
 * then loads both lists and ends in Edit(false), which draws them. Add and Delete change dataList
 * and go through Modify, which sets the flag and redraws. Leaving and opening a feature go through
 * AskAnd, which offers to save first while the flag is set.
 */
using System.Text.Json.Nodes;
using Kelto.Module.PopWindow;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.P_MOLK;

/// <summary>The chosen features above all that there are. While editing, each has a mark that adds it or takes it away.</summary>
[CustomGComponent("UtilityPanelPage", "UtilityPanelCom")]
public sealed class UtilityPanelSceneFgui : GPanel<UtilityPanelSceneFunction>
{
    /// <summary>
    /// Add refuses once this many are chosen. Its message names the number as well, so the two have
    /// to change together.
    /// </summary>
    private const int Most = 10;

    [BindingPath]
    private readonly UiObject _topAdapter = null!;

    [BindingPath("back")]
    private readonly UiObject _back = null!;

    [BindingPath("editorbtn")]
    private readonly UiObject _editorbtn = null!;

    [BindingPath("Cancel")]
    private readonly UiObject _cancel = null!;

    [BindingPath("save")]
    private readonly UiObject _save = null!;

    [BindingPath("editor")]
    private readonly UiController _editor = null!;

    [BindingPath("center")]
    private readonly UtilityPanelCenter _utilityPanelCenter = null!;

    /// <summary>
    /// Its order is the order shown and the order in which the ids are saved.
    /// </summary>
    private readonly List<JsonObject> dataList = [];
    private bool isModified;

    private bool IsEditing => _editor.SelectedIndex == 1;

    public override void DoTopAdapter(float height) => _topAdapter.Height = height;

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        BaseKeltoScene scene = BindingFunction.GetScene();
        _back.OnClick.Set(() => scene.AskToLeave(Leave));
        scene.HoldsWhile(() => isModified); // only the way back offers to save: its "取消" leaves, which nobody means at the window's cross
        // The back key is taken only while there are unsaved changes and no question is open, so
        // pressing it again doesn't ask twice.
        scene.TakeBackKeyWhile(nameof(UtilityPanelScene), () => isModified && !scene.IsAsking, () => scene.AskToLeave(Leave));
        _editorbtn.OnClick.Set(() => Edit(true));
        _cancel.OnClick.Set(() => Edit(false));
        _save.OnClick.Set(() => Save(null));
        (_utilityPanelCenter.OnAdd, _utilityPanelCenter.OnDelete, _utilityPanelCenter.OnOpen) = (Add, Delete, Open);
        // The load comes after the callbacks are set, because filling the tiles hands them the
        // current OnAdd and OnDelete.
        new ServerContent(this, BindingFunction.Request, answer =>
        {
            dataList.Clear();
            // A chosen feature that isn't offered never enters dataList, so it neither counts
            // towards Most nor goes into the next save.
            dataList.AddRange(Offered(answer.In("chosen").ListOf("data")));
            _utilityPanelCenter.ShowGroups([.. Offered(answer.In("all").ListOf("treeList"))
                .Select(group => (group.TextOf("modelName"), Offered(group.ListOf("children"))))]);
            _utilityPanelCenter.IsVisible = _editorbtn.IsVisible = true;
            // Comes last, since it draws from dataList and sets the marks on the tiles that
            // ShowGroups has just made.
            Edit(false);
            return true;
        }).Load();
    }

    private static JsonObject[] Offered(JsonArray features) => [.. features.OfType<JsonObject>().Where(jp_used.IsOffered)];

    /// <summary>
    /// The choice and the full list come from separate answers, so the same feature is two
    /// different objects and only the id can match them.
    /// </summary>
    private static bool Same(JsonObject one, JsonObject other) => one.TextOf("id") == other.TextOf("id");

    /// <summary>What was added or taken away stays, also when the editing ends without saving.</summary>
    private void Edit(bool isEditing)
    {
        _editor.SelectedIndex = isEditing ? 1 : 0;
        Show();
    }

    /// <summary>
    /// Outside editing the test is false for every feature, so no grouped tile shows its mark.
    /// </summary>
    private void Show() => _utilityPanelCenter.Show(dataList, IsEditing, feature => IsEditing && !dataList.Exists(chosen => Same(chosen, feature)));

    private void Open(JsonObject feature)
    {
        if (!IsEditing)
        {
            // Jump is passed twice: as go it runs at once or when saving is declined, as saved it
            // runs after a successful save.
            void Jump() => MoLkHomeDefined.Instance.HomeTabJumpUtil(feature);
            AskAnd(Jump, Jump);
        }
    }

    private void Add(JsonObject feature)
    {
        if (dataList.Count >= Most)
        {
            HttpTool.ToastMsg("最多可添加10个内容,超出部分先移除再添加");
        }
        else if (!dataList.Exists(chosen => Same(chosen, feature)))
        {
            dataList.Add(feature);
            Modify();
        }
    }

    private void Delete(JsonObject feature)
    {
        if (dataList.Count == 1)
        {
            // With one feature left, the choice stays as it is, so editing here can't empty it.
            HttpTool.ToastMsg("需要至少保留一个哦~");
        }
        else if (dataList.Remove(feature))
        {
            Modify();
        }
    }

    private void Modify()
    {
        isModified = true;
        Show();
    }

    private void Save(Action? then) => BindingFunction.SaveCommonUseList(dataList, () =>
    {
        isModified = false;
        UsedDefined.MakeSureRefreshDefine();
        HttpTool.ToastMsg("保存成功");
        // The save may end after the panel is gone. The flag, the refresh of the home and the
        // message don't need the panel; the steps below do.
        if (!IsDisposed)
        {
            Edit(false);
            then?.Invoke();
        }
    });

    private void Leave() => AskAnd(
        () =>
        {
            // Cleared before leaving, since the scene is held while it is true.
            isModified = false;
            PortraitPage.Leave(BindingFunction);
        },
        null);

    /// <summary>Asks first when something would be lost.</summary>
    private void AskAnd(Action go, Action? saved)
    {
        if (!isModified)
        {
            go();
            return;
        }

        var question = new Text { text = PopWindowTest.Words("编辑的内容暂未保存，是否要保存?"), Style = PopWindowTest.Question };
        // "取消" runs go, so it goes on without saving rather than staying. "保存" runs the saved
        // action only once the server has answered.
        PopWindowScene.Show(false, "提示", question, "保存", "取消", () => Save(saved), go, isNeedHandlePhysicalKeyExit: true);
    }
}
