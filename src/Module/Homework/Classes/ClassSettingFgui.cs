/*
 * Frames the settings of one class and keeps them hidden until the first fetch succeeds. Each load
 * runs through ServerContent and ends in Show, which takes the service's record into the function
 * and redraws the content; RefreshData repeats the load when the page returns to the front. When
 * the service's identity is 0, a separate request decides whether the joining notice is shown.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module.ClassModule;

[CustomGComponent(ClassPageFunction.Package, "ClassSetting")]
public sealed class ClassSettingFgui : ClassPage<ClassSettingFunction>
{
    [BindingPath]
    private readonly UiController _tip = null!;

    [BindingPath]
    private readonly UiButton _closeTip = null!;

    [BindingPath]
    private readonly ClassSettingContent _content = null!;

    private string ClassId => ChosenRows.IdOf(BindingFunction.ClassInfo);

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        ClassSettingFunction function = BindingFunction;
        _topBar.Title = function.ClassInfo.TextOf("className");
        _content.SharedData = function;
        _content.IsVisible = false;
        _closeTip.OnClick.Set(CloseTip);
        ServerContent content = ClassContent.Of(
            this, (done, failed) => MyClassDefined.Instance.GetClassInfo(ClassId, done, failed), Show);
        function.RefreshData = content.Load;
        content.Load();
        if (MyClassDefined.Instance.identity == 0)
        {
            MyClassDefined.Instance.NoticeResponse(ClassId, ShowTip);
        }
    }

    /// <summary>The notice tells those who lead the class how others join it.</summary>
    private void ShowTip(bool isShown)
    {
        _tip.SelectedIndex = isShown ? 1 : 0;
        // The content has a tip state of its own, which must follow the page's.
        _content.SetControllerIndex("tip", _tip.SelectedIndex);
    }

    private void CloseTip()
    {
        ShowTip(false);
        MyClassDefined.Instance.CloseNotice(ClassId);
    }

    private void Show()
    {
        // Replaced before Redraw, so that title, id and buttons all use the fetched record.
        BindingFunction.ClassInfo = MyClassDefined.Instance.ClassInfo;
        _topBar.Title = BindingFunction.ClassInfo.TextOf("className");
        _content.IsVisible = true;
        _content.Redraw();
    }
}
