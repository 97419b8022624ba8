using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Ui.Canvas;

/// <summary>A field to type in on a panel.</summary>
public sealed class CanvasInput : CanvasControl
{
    [NotCopied]
    private bool isWired;

    /// <summary>What the user types raises it, text set by code doesn't.</summary>
    [field: NotCopied]
    public Listeners<string> OnChanged { get; } = new();

    [field: NotCopied]
    public Listeners<string> OnSubmit { get; } = new();

    /// <summary>The user has finished: by Enter, or by leaving the field.</summary>
    [field: NotCopied]
    public Listeners<string> OnEnded { get; } = new();

    public string Text
    {
        get => Field?.Text ?? "";
        set
        {
            if (Field is { } shown)
            {
                shown.Text = value;
            }
        }
    }

    /// <summary>The field of the component that the object shows.</summary>
    public UiInput? Field => Object.Get<CanvasPart>()?.Shown switch
    {
        UiInput input => input,
        UiComponent component => component.GetChild("input") as UiInput,
        _ => null,
    };

    protected override void SwitchedOn()
    {
        base.SwitchedOn();
        if (!isWired && Field is { } field)
        {
            isWired = true;
            field.OnChanged.Add(() => OnChanged.Call(Text));
            field.OnSubmit.Add(Submit);
            field.OnFocusOut.Add(() => OnEnded.Call(Text));
        }
    }

    private void Submit()
    {
        OnSubmit.Call(Text);
        OnEnded.Call(Text);
        if (OnSubmit.IsEmpty)
        {
            EnterKey.GoOn(this);
        }
    }

    protected override void FocusChanged(bool hasFocus)
    {
        if (Field is not { } field)
        {
            return;
        }

        if (hasFocus)
        {
            field.RequestFocus();
        }
        else if (field.IsFocused)
        {
            UiRoot.Current.Focused = null;
        }
    }
}
