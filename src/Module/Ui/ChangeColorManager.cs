using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The look of a button; the number is its place in a list of colours.</summary>
public enum ButtonSate
{
    Normal,
    Select,
    Disable,
}

/// <summary>
/// Gives components the colours of the theme by the marks in their data, and remembers the state of each button
/// that is coloured by state, so that a change of theme brings it back.
/// </summary>
public sealed class ChangeColorManager
{
    private readonly Dictionary<UiObject, ButtonSate> StatusGobjectList = [];

    /// <summary>A component and all in it.</summary>
    public void ChangeColor(UiComponent? component)
    {
        if (component is null)
        {
            return;
        }

        ChangeColor((UiObject)component);
        ChangeChildernColor(component.Children);
        if (component is UiList { ScrollPane.HorizontalBar: UiComponent bar })
        {
            ChangeChildernColor(bar.Children);
        }
    }

    public void ChangeChildernColor(IEnumerable<UiObject> children)
    {
        foreach (UiObject child in children.ToArray())
        {
            if (child is UiComponent inner)
            {
                ChangeColor(inner);
            }
            else
            {
                ChangeColor(child);
            }
        }
    }

    /// <summary>One object alone; a group of buttons takes the colours of its state.</summary>
    public void ChangeColor(UiObject obj)
    {
        foreach ((string key, string value) in GComponentUtil.Marks(obj.Data))
        {
            if (key == "T1")
            {
                GComponentUtil.TrySetColor(obj, value);
            }
            else if (key == "GP" && obj is UiComponent group)
            {
                GComponentUtil.SetButtonColor(group, GetStatus(group));
            }
        }
    }

    public void SetButtonColor(UiComponent component, ButtonSate state)
    {
        GComponentUtil.SetButtonColor(component, state);
        StatusGobjectList[component] = state;
    }

    public ButtonSate GetStatus(UiComponent component) => StatusGobjectList.GetValueOrDefault(component);
}
