/*
 * Finds its parts by name when the resource is constructed and lets _setExtendState derive the
 * look of the buttons and the controller from the input. That method runs after typing, after text
 * is assigned, after the eye is clicked and when a button is exchanged. A part that the resource
 * lacks stays null and is skipped, but onChanged needs the input.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A field with a button that clears it and perhaps an eye that hides or shows a secret; a selected eye means hidden.</summary>
public abstract class GInput : CustomGLabel
{
    private UiInput? _input;
    private UiController? _isInput;
    private UiObject? _clearBtn;
    private UiObject? _eyeBtn;

    /// <summary>What was typed.</summary>
    public string text
    {
        get => _input?.Text ?? "";
        set
        {
            _input?.Text = value;
            _setExtendState();
        }
    }

    /// <summary>Raised when the user changes the text, also by clearing it.</summary>
    public UiEvent onChanged => _input!.OnChanged;

    public UiObject? ClearBtn
    {
        get => _clearBtn;
        set => Exchange(ref _clearBtn, value, Clear);
    }

    public UiObject? EyeBtn
    {
        get => _eyeBtn;
        set => Exchange(ref _eyeBtn, value, TurnEye);
    }

    public static implicit operator UiInput?(GInput field) => field._input;

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        _isInput = Controllers.FirstOrDefault();
        // Set before the two buttons, because their setters already read the input's state.
        _input = GetChild("input") as UiInput;
        ClearBtn = GetChild("clear");
        EyeBtn = GetChild("eye");
        _input?.OnChanged.Add(_setExtendState);
        _input?.IsTabStop = false;
    }

    /// <summary>
    /// Moves the click handler from the old button to the new one; the same button again changes
    /// nothing, so its handler isn't added twice.
    /// </summary>
    private void Exchange(ref UiObject? kept, UiObject? button, Action click)
    {
        if (kept != button)
        {
            kept?.OnClick.Remove(click);
            kept = button;
            kept?.OnClick.Add(click);
            _setExtendState();
        }
    }

    /// <summary>
    /// Leaves the refresh to the input's change event, which _setExtendState listens to.
    /// </summary>
    private void Clear() => _input?.Clear();

    private void TurnEye()
    {
        _input?.IsPassword = !_input.IsPassword;
        _setExtendState();
    }

    private void _setExtendState()
    {
        bool isFilled = text.Length > 0;
        _clearBtn?.IsVisible = isFilled;
        (_eyeBtn as UiButton)?.IsSelected = _input is { IsPassword: true };
        // Page 1 stands for a filled field, page 0 for an empty or missing one.
        _isInput?.SelectedIndex = isFilled ? 1 : 0;
    }
}
