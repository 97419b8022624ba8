/*
 * Defines the kinds of objects that a layout is built from: plain ones on UiObject, and composed
 * ones on UiComponent, which have children of their own. They add only state and named events;
 * setting one of the properties declared here stores the value and by itself neither raises an
 * event nor redraws.
 */
using Kelto.Engine;

namespace Kelto.Ui.Toolkit;

/// <summary>Text, plain or with marks.</summary>
public class UiText : UiObject
{
    public Colour Colour { get; set; } = Colour.Black;

    public int FontSize { get; set; } = 44;
}

public class UiRichText : UiText
{
    public UiEvent OnLinkClick => Event("link");
}

public class UiInput : UiText
{
    public string Prompt { get; set; } = "";

    public bool IsPassword { get; set; }

    public UiEvent OnChanged => Event("changed");

    public UiEvent OnSubmit => Event("submit");
}

/// <summary>Shows the picture at an address.</summary>
public class UiLoader : UiObject
{
    public string Url { get; set; } = "";

    public Colour Colour { get; set; } = Colour.White;

    public Texture? Texture { get; set; }
}

public class UiImage : UiObject
{
    public Colour Colour { get; set; } = Colour.White;

    public float FillAmount { get; set; } = 1;
}

/// <summary>A drawn rectangle, rounded rectangle or ellipse.</summary>
public class UiGraph : UiObject
{
    public Colour Colour { get; set; } = Colour.White;
}

/// <summary>
/// No component, so it has no child list: its members are children of the component around it, and
/// UiFlow therefore adds the group's position when it places them.
/// </summary>
public class UiGroup : UiObject;

public class UiLabel : UiComponent;

public class UiButton : UiComponent
{
    public bool IsSelected { get; set; }

    public UiEvent OnChanged => Event("changed");
}

public class UiSlider : UiComponent
{
    /// <summary>
    /// Stored as given, without being held to Max.
    /// </summary>
    public double Value { get; set; }

    public double Max { get; set; } = 100;

    public UiEvent OnChanged => Event("changed");

    public UiEvent OnGripTouchEnd => Event("gripTouchEnd");
}

public class UiProgressBar : UiComponent
{
    public double Value { get; set; }

    public double Max { get; set; } = 100;
}

public class UiComboBox : UiComponent
{
    public string[] Items { get; set; } = [];

    /// <summary>
    /// -1 stands for no item; replacing Items leaves the index untouched.
    /// </summary>
    public int SelectedIndex { get; set; } = -1;

    public UiEvent OnChanged => Event("changed");
}
