using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Gives an element of a panel its colour from the theme, by its state: normal, selected or switched off.</summary>
public sealed class ThemeInitSprite : Component
{
    private const int FirstListed = 12;

    private bool isSelect;
    private bool isDisable;
    private CanvasButton? button;
    private CanvasText? text;
    private CanvasGraphic? image;

    /// <summary>The named colour for the normal state, while <see cref="colorIndex"/> is below 12.</summary>
    public ColorType colorType { get; set; }

    public int colorIndex { get; set; }

    public int selectColorIndex { get; set; }

    public int disableColorIndex { get; set; }

    /// <summary>When set, the marks on the model under this object take the normal colour too.</summary>
    public Material? objMat { get; set; }

    /// <summary>Which colour of those materials.</summary>
    public string objMatProperty { get; set; } = "";

    public ThemeConfig? currentConfig { get; private set; }

    public bool IsSelect
    {
        get => isSelect;
        set
        {
            isSelect = value;
            (Object.Get<CanvasPart>()?.Shown as UiButton)?.IsSelected = value; // it has looks of its own
            RefreshColor();
        }
    }

    public bool IsDisable
    {
        get => isDisable;
        set
        {
            isDisable = value;
            RefreshColor();
        }
    }

    public CanvasButton? Button => button ??= Object.Get<CanvasButton>();

    public CanvasText? Text => text ??= Object.Get<CanvasText>();

    /// <summary>What is painted unless the object is only a text.</summary>
    public CanvasGraphic? Image => image ??= Object.Components.OfType<CanvasGraphic>().FirstOrDefault(part => part is not CanvasText);

    public void RefreshColor()
    {
        if (!IsOn || ThemeController.instance is not { } themes)
        {
            return;
        }

        if (isSelect)
        {
            Paint(themes.SetThemeSprite(selectColorIndex));
        }
        else if (isDisable)
        {
            Paint(themes.SetThemeSprite(disableColorIndex));
        }
        else
        {
            Paint(colorIndex < FirstListed ? themes.SetThemeSprite(colorType) : themes.SetThemeSprite(colorIndex));
            PaintMarks(themes);
        }

        currentConfig = themes.runTimeThemeConfig;
    }

    /// <summary>Selecting also brings back an element that was off.</summary>
    public void SetSelectStateOnBtn(bool isSelect)
    {
        isDisable &= !isSelect;
        IsSelect = isSelect;
    }

    /// <summary>Switching off also takes the selection away.</summary>
    public void SetDisableStateOnBtn(bool isDisable)
    {
        isSelect &= !isDisable;
        IsDisable = isDisable;
    }

    public void ResetSelectState() => SetSelectStateOnBtn(false);

    public void SetColorByType(ColorType type)
    {
        if (ThemeController.instance is { } themes)
        {
            Paint(themes.SetThemeSprite(type));
        }
    }

    public void SetColorByType(int index)
    {
        if (ThemeController.instance is { } themes)
        {
            Paint(themes.SetThemeSprite(index));
        }
    }

    /// <summary>The button's only listener: it may switch the state itself and gets the new one.</summary>
    public void AddListener(Action<bool>? callback, bool isAutoStageChange) => Listen(() =>
    {
        if (isAutoStageChange)
        {
            SetSelectStateOnBtn(!isSelect);
        }

        callback?.Invoke(isSelect);
    });

    public void AddListener(Action<bool>? callback, Func<bool> mayChange) => Listen(() =>
    {
        if (mayChange())
        {
            SetSelectStateOnBtn(!isSelect);
            callback?.Invoke(isSelect);
        }
    });

    public void AddListener(Action? callback) => Listen(() =>
    {
        SetSelectStateOnBtn(true);
        callback?.Invoke();
    });

    protected override void Started() => RefreshColor();

    protected override void SwitchedOn()
    {
        RefreshColor();
        ThemeController.instance?.currentUis.Add(this);
    }

    protected override void SwitchedOff() => ThemeController.instance?.currentUis.Remove(this);

    private void Listen(Action action)
    {
        Button?.OnClick.Clear();
        Button?.OnClick.Add(action);
    }

    private void PaintMarks(ThemeController themes)
    {
        if (objMat is not null && Object.Get<ModelBtoHigh>() is { } mark)
        {
            Colour colour = themes.SetThemeSprite(colorIndex);
            mark.normalMat?.SetColour(objMatProperty, colour);
            mark.normalEnMat?.SetColour(objMatProperty, colour);
        }
    }

    private void Paint(Colour colour)
    {
        if ((Image ?? Text) is { } face)
        {
            face.Colour = colour;
        }
    }
}
