using System.Globalization;
using Kelto.Engine;
using Kelto.Ui;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// Colours by marks. An object's data is a list of "key:value" joined by "#": "T1:5" takes colour 5 of the theme,
/// "T2:1-4" takes one by state, "GP" marks a group that is coloured by its state, "LC:7,8" gives texts by page.
/// </summary>
public static partial class GComponentUtil
{
    public static string[] GetCustomKeyValuePair(object? customData) =>
        customData?.ToString() is { Length: > 0 } text ? text.Split('#') : [];

    /// <summary>Paints one object; an index that the theme lacks is an error.</summary>
    public static void SetChangeColor(UiObject obj, int ColorIndex)
    {
        if (ThemeController.instance is not { } themes)
        {
            return;
        }

        Colour colour = themes.SetThemeSprite(ColorIndex);
        switch (obj)
        {
            case UiText text:
                text.Colour = colour with { A = text.Colour.A };
                break;
            case UiLoader loader:
                loader.Colour = colour with { A = loader.Colour.A };
                break;
            case UiGraph graph:
                Paint(graph, colour);
                break;
            case UiImage image:
                image.Colour = colour with { A = image.Colour.A };
                break;
        }
    }

    /// <summary>Paints a component and all in it for a state.</summary>
    public static void ChangeT2Color(UiComponent component, int index)
    {
        PaintForState(component, index);
        foreach (UiObject child in component.Children.ToArray())
        {
            if (child is UiComponent inner)
            {
                ChangeT2Color(inner, index);
            }
            else
            {
                PaintForState(child, index);
            }
        }
    }

    public static void SetButtonColor(UiComponent component, ButtonSate state) => ChangeT2Color(component, (int)state);

    public static void SetStatus(UiComponent component, int index) => ChangeT2Color(component, index);

    public static void ChangeColor(UiComponent component, int index) => ChangeT2Color(component, index);

    /// <summary>Gives a text its words for each page of a controller. Every page needs an id.</summary>
    public static void SetTextControllerLanguage(UiText text, UiController controller)
    {
        foreach ((string key, string value) in Marks(text.Data))
        {
            if (key != "LC")
            {
                continue;
            }

            int selected = controller.SelectedIndex;
            string[] ids = value.Split(',');
            for (int page = 0; page < controller.PageCount; page++)
            {
                controller.SelectedIndex = page;
                text.Text = MultiLanguageSystem.Instance.GetTxtContent(int.Parse(ids[page], CultureInfo.InvariantCulture));
            }

            controller.SelectedIndex = selected;
        }
    }

    /// <summary>The well-formed pairs of an object's data.</summary>
    internal static IEnumerable<(string Key, string Value)> Marks(object? customData)
    {
        foreach (string pair in GetCustomKeyValuePair(customData))
        {
            string[] parts = pair.Split(':');
            if (parts.Length == 2)
            {
                yield return (parts[0], parts[1]);
            }
        }
    }

    /// <summary>Paints by a number written in a mark; what the theme lacks leaves the object as it is.</summary>
    internal static void TrySetColor(UiObject obj, string index)
    {
        try
        {
            SetChangeColor(obj, int.TryParse(index, CultureInfo.InvariantCulture, out int number) ? number : 0);
        }
        catch (Exception failure) when (failure is ArgumentOutOfRangeException or IndexOutOfRangeException)
        {
            // the mark stays without effect in this theme
        }
    }

    private static void PaintForState(UiObject obj, int state)
    {
        foreach ((string key, string value) in Marks(obj.Data))
        {
            string[] colours = value.Split('-');
            if (key == "T2" && state >= 0 && state < colours.Length)
            {
                TrySetColor(obj, colours[state]);
            }
        }
    }

    /// <summary>A filled shape takes the colour as its fill, an empty one as its line.</summary>
    private static void Paint(UiGraph graph, Colour colour)
    {
        BoxLook look = graph.Look;
        if (look.Fill.A > 0)
        {
            graph.Look = look with { Fill = colour };
        }
        else if (look.Shape != BoxShape.None)
        {
            graph.Look = look with { Line = colour };
        }
    }
}
