/*
 * Makes input fields from their layouts and checks how the clear button and the eye follow the
 * text and the password mode. The custom component classes are registered in the constructor,
 * before Make adds a package and casts what it creates to the wanted class. Clicks are fired
 * straight on the buttons, so no touch or frame is needed.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

/// <summary>The fields of forms with their clear buttons and eyes.</summary>
public sealed class InputFieldTests : IDisposable
{
    private readonly World world = new();

    public InputFieldTests() => CustomGComponentAttribute.AutoRegisterCustomGComponent();

    public void Dispose() => world.Dispose();

    [Fact]
    public void AFormsFieldShowsItsClearButtonWhileItHoldsText()
    {
        GInput field = Make<GInput>("Login(KF)", "style_input(pwd)");
        int changes = 0;
        field.onChanged.Add(() => changes++);
        Assert.False(field.ClearBtn!.IsVisible);
        field.text = "secret";
        Assert.True(field.ClearBtn.IsVisible);
        field.ClearBtn.OnClick.Fire();
        // The count is 1 after both the assignment and the click, so only one of the two raises
        // onChanged.
        Assert.Equal(("", false, 1), (field.text, field.ClearBtn.IsVisible, changes));
    }

    [Fact]
    public void AFormsEyeIsSelectedWhileTheTextIsHidden()
    {
        GInput field = Make<GInput>("Login(KF)", "style_input(pwd)");
        var eye = (UiButton)field.EyeBtn!;
        UiInput input = field!;
        Assert.Equal((true, true), (input.IsPassword, eye.IsSelected));
        eye.OnClick.Fire();
        Assert.Equal((false, false), (input.IsPassword, eye.IsSelected));
    }

    [Fact]
    public void ALoginFieldListensToItsLastClearButtonAlone()
    {
        ComponentInputField field = Make<ComponentInputField>("CommonLogin", "ComponentInputField");
        (UiButton first, UiButton second) = (new UiButton(), new UiButton());
        field.BindClearBtn(first);
        field.text = "a";
        // Binding a second button replaces the first: a click on the first then leaves "a" in
        // place, and only the second empties the field.
        field.BindClearBtn(second);
        Assert.True(second.IsVisible);
        first.OnClick.Fire();
        Assert.Equal("a", field.text);
        second.OnClick.Fire();
        Assert.Equal(("", false), (field.text, second.IsVisible));
    }

    [Fact]
    public void OnlyASwitchCanBeTheEyeOfALoginField()
    {
        ComponentInputField field = Make<ComponentInputField>("CommonLogin", "ComponentInputField");
        var input = (UiInput)field.GetChild("input")!;
        // A button that isn't in Check mode is no switch, so binding it leaves the text readable.
        field.BindEyeAsPassword(new UiButton());
        Assert.False(input.IsPassword);
        var eye = new UiButton { Mode = UiButtonMode.Check, IsSelected = true };
        field.BindEyeAsPassword(eye);
        // The eye goes in selected and comes out unselected while the text is hidden, the reverse
        // of the form's eye above, which is selected while it hides.
        Assert.Equal((true, false), (input.IsPassword, eye.IsSelected));
    }

    private static T Make<T>(string package, string component)
        where T : UiObject
    {
        UiPackage.Add(package);
        return (T)UiPackage.Create(package, component)!;
    }
}
