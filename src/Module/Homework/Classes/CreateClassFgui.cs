/*
 * Collects the details of a new class and sends them to the service. Create builds the form from
 * the current inputs, and on success the function passes the created class to the scene, which
 * decides between finishing the pick and the late callback. The school is chosen in a separate
 * picker, as its code must go along with its name.
 */
using System.Text.Json.Nodes;
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.ClassModule;

[CustomGComponent(ClassPageFunction.Package, "CreateClass")]
public sealed class CreateClassFgui : GPanel<CreateClassFunction>
{
    [BindingPath]
    private readonly UiButton _close = null!;

    [BindingPath]
    private readonly UiText _school = null!;

    [BindingPath]
    private readonly UiButton _chooseSchool = null!;

    [BindingPath]
    private readonly UiInput _className = null!;

    [BindingPath]
    private readonly UiInput _course = null!;

    [BindingPath]
    private readonly UiInput _creater = null!;

    [BindingPath]
    private readonly UiInput _studentNumber = null!;

    [BindingPath]
    private readonly UiList _gender = null!;

    [BindingPath]
    private readonly UiList _identity = null!;

    [BindingPath]
    private readonly UiButton _confirmClass = null!;

    [BindingPath]
    private readonly UiController student = null!;

    /// <summary>
    /// Stays empty until a school is picked, and is set only together with the name shown.
    /// </summary>
    private string _schoolCode = "";

    protected override void WaitBindingDataB()
    {
        base.WaitBindingDataB();
        (_gender.SelectedIndex, _identity.SelectedIndex) = (0, 0);
        _identity.OnClickItem.Add(() => student.SelectedIndex = _identity.SelectedIndex == 1 ? 1 : 0);
        _close.OnClick.Set(() => BindingFunction.GoBack());
        _chooseSchool.OnClick.Set(() => Guard.Follow(this, ChooseSchool()));
        _confirmClass.OnClick.Set(Create);
    }

    private async Task ChooseSchool()
    {
        using var task = new SchoolPickerTask();
        // Picking takes as long as the user likes: null means nothing was picked, and the page may
        // have closed meanwhile.
        if (await task.Pick() is { } school && !IsDisposed)
        {
            (_school.Text, _schoolCode) = (school.TextOf("schoolName"), school.TextOf("schoolCode"));
            Show("schoolPrompt", false);
            kelto_log.kelto_write_log("选择学校成功");
        }
    }

    private void Create()
    {
        // Held for the callback, which has to report the class even if the form has been left by
        // then.
        CreateClassFunction function = BindingFunction;
        MyClassDefined.Instance.CreateClass(Form(), () => function.Made(MyClassDefined.Instance.CreatedClass));
    }

    private JsonObject Form()
    {
        var form = new JsonObject
        {
            ["schoolName"] = _school.Text,
            ["schoolCode"] = _schoolCode,
            ["className"] = _className.Text,
            ["courseName"] = _course.Text,
            ["name"] = _creater.Text,
            ["sex"] = _gender.SelectedIndex == 0 ? "1" : "0",
            ["version"] = NewNetInterface.AppVersion,
            ["identityType"] = _identity.SelectedIndex == 0 ? "1" : "2",
        };
        // Only the second identity, sent as "2", has a student number; one typed before switching
        // back to the first is left out.
        if (_identity.SelectedIndex == 1)
        {
            form["studentNumber"] = _studentNumber.Text;
        }

        return form;
    }
}
