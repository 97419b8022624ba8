using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A field of the login forms, with a button that clears it and perhaps one that shows a secret.</summary>
public abstract class GInput : CustomGLabel
{
    private UiInput _input = null!;

    /// <summary>What was typed.</summary>
    public string text
    {
        get => _input.Text ?? "";
        set => _input.Text = value;
    }

    public UiEvent onChanged => _input.OnChanged;

    /// <summary>The enter key.</summary>
    public UiEvent onSubmit => _input.OnSubmit;

    public void Focus() => _input.RequestFocus();

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _input = (UiInput)GetChild("input")!;
        GetChild("clear")?.OnClick.Add(_input.Clear);

        // The crossed eye stands for a hidden text; the button turns itself over at each tap.
        GetChild("eye")?.OnClick.Add(() => _input.IsPassword = !_input.IsPassword);
    }
}

[CustomGComponent("Login(KF)", "style_input")]
public sealed class GInputCode : GInput;

[CustomGComponent("Login(KF)", "style_input(acc)")]
public sealed class GInputAcc : GInput;

[CustomGComponent("Login(KF)", "style_input(pwd)")]
public sealed class GInputPwd : GInput;
