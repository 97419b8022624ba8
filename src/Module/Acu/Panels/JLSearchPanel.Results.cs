/*
 * Turns typed text into a list of meridians with their points, and shows a chosen one on the
 * model. FindTyped fills the list, and a click on a row runs ShowMeridian or ShowPoint and then
 * hides the panel; Confirm uses the same two methods. With a model view they set the line and send
 * messages, and without one they ask PEWACtrl.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>What a typed text finds, and showing what was chosen on the model.</summary>
public partial class JLSearchPanel
{
    private void Show(bool isTyped)
    {
        _filterContent.IsOn = _btns.IsOn = !isTyped;
        _associatedContent.IsOn = isTyped;
    }

    private void FindTyped(string text)
    {
        // The search is limited to the scene's own content, or to the current noun when there is
        // no view or the scene names none.
        string content = acuModelView?.Scene.SceneNoun ?? PublicData.instance.kevrNoun?.nounNo ?? "";
        kelto_log.kelto_write_log($"正在输入{text}当前产品编号{content}");
        UiList list = _associatedContent.Shown<UiList>("jlArea")!;
        list.Empty();
        Show(isTyped: text.Length > 0);
        // Empty text brings back the filter and its buttons, with the old results already cleared
        // and no search made.
        if (text.Length == 0)
        {
            return;
        }

        List<AcuDaoImpl.AcuGroup> found = _acuDao.searchAcu(text, content);
        _associatedContent.Find("NoSelect")!.IsOn = found.Count == 0;
        _associatedContent.Find("jlArea")!.IsOn = found.Count > 0;
        foreach (AcuDaoImpl.AcuGroup group in found)
        {
            AddRow(list, group.nounName, isMeridian: true, () => ShowMeridian(group.nounNo));
            foreach (AcuDaoImpl.Acu point in Once(group.acuList, point => point.acu_name))
            {
                // Each occurrence of the typed text is coloured: typing B turns ABC into
                // A[color=#018AD4]B[/color]C. The marked name is for display; ShowPoint gets the
                // plain one.
                string marked = point.acu_name.Replace(text, $"[color=#018AD4]{text}[/color]");
                AddRow(list, marked, isMeridian: false, () => ShowPoint(group.nounNo, point.qiu, point.acu_name));
            }
        }

        list.ScrollPane?.ScrollTop();
    }

    private void AddRow(UiList list, string text, bool isMeridian, Action show)
    {
        var row = (UiComponent)list.AddItemFromPool()!;
        row.SetControllerIndex("kind", isMeridian ? 1 : 0);
        row.GetChild(isMeridian ? "title" : "text")!.Text = text;
        row.OnClick.Set(() =>
        {
            show();
            Hide();
        });
    }

    /// <summary>A meridian chosen alone is lit, and the bar tells about it.</summary>
    private void ShowMeridian(string number)
    {
        kelto_log.kelto_write_log("选择了一条经络 = " + number);
        JLSearchControler.Instance.HideAcuParentPanel();
        if (acuModelView is { } view)
        {
            // Selelct lights the meridian itself, while ShowPoint uses Show, as there the point is
            // what was chosen.
            SetLine(view, number, ACUStatus.Selelct);
            view.SendMessageInModelView(FunctionID.AcuSearchMenu, FunctionID.AcuBottomMenu, SceneMessageCMD.AcuLineSelect, number, false);
        }
        else
        {
            PEWACtrl.instance?.SearchJL(number);
        }
    }

    private void ShowPoint(string number, string sphere, string name)
    {
        string code = $"{number},{sphere}";
        kelto_log.kelto_write_log($"穴位 = {name}经络 = {number}发送编号 = {code}");
        TalkBackVoice.Instance.OnVoiceSendHandle("acuPoint", null, name, true);
        if (acuModelView is not { } view)
        {
            PEWACtrl.instance?.SearchACU(code);
            return;
        }

        SetLine(view, number, ACUStatus.Show);
        view.SendMessageInModelView(FunctionID.AcuSearchMenu, FunctionID.All_Exclude_Myself, SceneMessageCMD.AcuQiuSelect, sphere, false);
    }

    private static void SetLine(ACUModelView view, string number, ACUStatus status)
    {
        if (view.LineManager.currentAcuGroup.Find(row => row.JlNo == number) is { } meridian)
        {
            view.LineManager.SetLine(meridian.JlId - 1, status);
            view.SendMessageInModelView(FunctionID.AcuSearchMenu, view.Id, SceneMessageCMD.AcuLineSelect, number, false);
        }
    }
}
