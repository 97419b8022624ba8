/*
 * Keeps a text field, its preview text and two optional buttons from outside in step.
 * ConstructFromResource subscribes OnInputChange to the field and the text setter calls it as
 * well, so typed and assigned text both update the preview and the clear button. A page hands in
 * its buttons through BindClearBtn and BindEyeAsPassword, and Dispose takes the handlers off them
 * again.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A field with a text that shows while it is empty. Its page may add a clear button and an eye.</summary>
[CustomGComponent("CommonLogin", "ComponentInputField")]
public sealed class ComponentInputField : CustomGComponent
{
    [BindingPath("input")]
    private readonly UiInput _input = null!;

    [BindingPath("preview")]
    private readonly UiText _preview = null!;

    private UiObject? _extendClearBtn;
    private UiButton? _eye;

    public string text
    {
        get => _input.Text ?? "";
        set
        {
            _input.Text = value;
            OnInputChange();
        }
    }

    public string previewText
    {
        get => _preview.Text ?? "";
        set => _preview.Text = value;
    }

    public int MaxLength
    {
        get => _input.MaxLength;
        set => _input.MaxLength = value;
    }

    public void BindClearBtn(UiObject extendClearBtn)
    {
        // The former button loses its handler first, so it can't clear this field any more, and
        // binding the same button twice doesn't clear twice.
        _extendClearBtn?.OnClick.Remove(ClearInput);
        _extendClearBtn = extendClearBtn;
        extendClearBtn.OnClick.Add(ClearInput);
        extendClearBtn.IsVisible = text.Length > 0;
    }

    /// <summary>Makes this a password; a selected eye shows it. Buttons that can't stay selected are refused.</summary>
    public void BindEyeAsPassword(UiButton eye)
    {
        if (eye.Mode != UiButtonMode.Check)
        {
            return;
        }

        _eye?.OnChanged.Remove(displayAsPassword);
        _eye = eye;
        // Deselected before the handler is added, so that the eye starts in line with the hidden
        // text set next.
        eye.IsSelected = false;
        _input.IsPassword = true;
        eye.OnChanged.Add(displayAsPassword);
    }

    public void ClearInput()
    {
        text = "";
        _input.RequestFocus();
    }

    public void OnInputChange()
    {
        _preview.IsVisible = text.Length == 0;
        _extendClearBtn?.IsVisible = text.Length > 0;
    }

    /// <summary>
    /// Without an eye the pattern doesn't match either, so the text is hidden.
    /// </summary>
    public void displayAsPassword() => _input.IsPassword = _eye is not { IsSelected: true };

    public override void Dispose()
    {
        _extendClearBtn?.OnClick.Remove(ClearInput);
        _eye?.OnChanged.Remove(displayAsPassword);
        base.Dispose();
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _input.OnChanged.Add(OnInputChange);
    }
}
