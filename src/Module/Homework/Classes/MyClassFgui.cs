using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.ClassModule;

[CustomGComponent(ClassPageFunction.Package, "MyClass")]
public sealed class MyClassFgui : ClassPage<MyClassFunction>
{
    private const int Loading = 2; // neither classes nor the word that there are none

    [BindingPath]
    private readonly UiButton _scanCode = null!;

    [BindingPath]
    private readonly UiButton _createClass = null!;

    [BindingPath]
    private readonly UiButton _workLib = null!;

    [BindingPath]
    private readonly UiButton _create = null!;

    [BindingPath]
    private readonly UiButton _add = null!;

    [BindingPath]
    private readonly UiController _page = null!;

    [BindingPath]
    private readonly UiController _createSucess = null!;

    [BindingPath]
    private readonly UiController _identity = null!;

    [BindingPath]
    private readonly CreateSuccessFgui CreateSuccess = null!;

    [BindingPath]
    private readonly ClassListViewFgui ClassListView = null!;

    private ServerContent content = null!;

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        MyClassFunction function = BindingFunction;
        ClassListView.SharedData = function;
        ClassListView.ChangeIdentity = view => _identity.SelectedIndex = view;
        _scanCode.OnClick.Set(Scan);
        _add.OnClick.Set(Scan);
        _createClass.OnClick.Set(Create);
        _create.OnClick.Set(Create);
        _workLib.OnClick.Set(function.GotoWorkLib);
        content = ClassContent.Of(this, static (done, failed) => MyClassDefined.Instance.GetClassList(done, failed), ShowClasses);
        function.ShowCreateSucess = ShowCreated;
        function.RefreshData = content.Load;
        function.Scene.TakeBackKeyWhile(nameof(_createSucess), () => _createSucess.SelectedIndex == 1, GoBack);
        _page.SelectedIndex = Loading;
        content.Load();
    }

    protected override void GoBack()
    {
        if (_createSucess.SelectedIndex == 1)
        {
            _createSucess.SelectedIndex = 0;
            return;
        }

        base.GoBack();
    }

    private void Scan() => Guard.Follow(this, BindingFunction.ScanCode());

    private void Create() => Guard.Follow(this, BindingFunction.CreateClass());

    private void ShowCreated(JsonObject info)
    {
        CreateSuccess.ShowInfo(info);
        _createSucess.SelectedIndex = 1;
    }

    private void ShowClasses()
    {
        MyClassDefined service = MyClassDefined.Instance;
        _page.SelectedIndex = service.CreateClasses.Count + service.JoinClasses.Count > 0 ? 1 : 0;
        _identity.SelectedIndex = service.identity;
        ClassListView.Init(service.CreateClasses, service.JoinClasses);
    }
}
