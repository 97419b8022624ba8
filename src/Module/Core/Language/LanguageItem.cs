/*
 * Looks up a text by its number, then the style that the text names, and applies both to the
 * canvas element on the same object. UpdateData is the centre: it runs on creation, on a new ID
 * and on each call from MultiLanguageSystem. From there the path splits by element and style into
 * words, text look or picture, and colours come last. The field words remembers what was last
 * supplied, which is how text set by other code is recognised.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>
/// Gives a panel's text or picture the words and the look of a numbered text, and changes both with the language.
/// Words that code has put in their place since then stay.
/// </summary>
[InTemplates]
public sealed class LanguageItem : Component, INumberedText
{
    /// <summary>Below this number a theme colour is a named slot.</summary>
    private const int FirstListedColour = 12;

    private int id;
    private string? words;
    private Routine? download;

    public int ID
    {
        get => id;
        set
        {
            id = value;
            // Forgetting the last words makes Follow accept the new text whatever is shown now.
            words = null;
            // The number may be set before the component has its object; Created then does the
            // first update.
            if (Object is not null)
            {
                UpdateData();
            }
        }
    }

    private CanvasText? Text => Object.Get<CanvasText>();

    private CanvasImage? Image => Object.Get<CanvasImage>();

    protected override void Created()
    {
        MultiLanguageSystem.Instance.AddUpdateListener(UpdateData);
        if (id != 0)
        {
            UpdateData();
        }
    }

    protected override void Destroyed()
    {
        // Undoes the registration made in Created; otherwise the system would go on calling a
        // destroyed component.
        MultiLanguageSystem.Instance.RemoveUpdateListener(UpdateData);
        Stop(download);
    }

    private void UpdateData()
    {
        TextData text = MultiLanguageSystem.Instance.GetTextData(id);
        if (text == default)
        {
            Log.Error("未获取到正确数据id为：" + id);
            return;
        }

        StyleData style = MultiLanguageSystem.Instance.GetStyleData(text.StyleName);
        if (Object.Get<CanvasPart>() is { } part)
        {
            part.Text = Follow(part.Text, text); // a component has its own look
        }
        else if (style == default)
        {
            SetWords(text);
        }
        else if (style.uiType == UiType.Txt ? ShowText(text, style) : ShowPicture(style))
        {
            // Reached only when ShowText or ShowPicture found its element, which ShowColour relies
            // on.
            ShowColour(style);
        }
    }

    private void SetWords(TextData text)
    {
        if (Text is { } shown)
        {
            shown.Text = Follow(shown.Text, text);
        }
        else
        {
            Log.Error("未获取到正确风格数据，风格名称为：" + text.StyleName);
        }
    }

    /// <summary>
    /// If "Start" was supplied last and "Start" is still shown, the new content replaces it; if
    /// "Level 3" is shown, it stays. The field takes the new content in both cases, so later calls
    /// compare with the latest words.
    /// </summary>
    private string Follow(string shown, TextData text)
    {
        bool isOurs = words is null || shown == words;
        words = text.Content;
        return isOurs ? text.Content : shown;
    }

    private bool ShowText(TextData text, StyleData style)
    {
        if (Text is not { } shown)
        {
            return false;
        }

        shown.Text = style.OnlyStyle ? shown.Text : Follow(shown.Text, text);
        shown.Family = style.Font;
        shown.IsBold = style.FontStyle is CustomFontStyle.B or CustomFontStyle.ALL;
        shown.IsItalic = style.FontStyle is CustomFontStyle.I or CustomFontStyle.ALL;
        shown.FontSize = style.Size;
        shown.HasMarks = style.RichText;
        return true;
    }

    private bool ShowPicture(StyleData style)
    {
        if (Image is not { } shown)
        {
            return false;
        }

        if (!style.OnlyStyle)
        {
            // An earlier download still running could otherwise finish later and put the old
            // picture over the new one.
            Stop(download);
            // The refresh flag makes DownloadImage skip reading its cache, so the picture is
            // requested anew at each update.
            download = Run(Kelto_DirFiles.DownloadImage(style.ImgUrl, texture => Take(shown, texture), isRefreshLoacl: true));
        }

        return true;
    }

    /// <summary>A picture of one pixel stands for a failed download.</summary>
    private static void Take(CanvasImage shown, Texture texture)
    {
        if (texture.Width > 1)
        {
            shown.Texture = texture;
        }
    }

    private void ShowColour(StyleData style)
    {
        if (!style.HaveTheme)
        {
            // The text is preferred when the object has both elements.
            CanvasGraphic shown = (CanvasGraphic?)Text ?? Image!;
            shown.Colour = Colour.FromBytes(style.r, style.g, style.b, style.a);
            return;
        }

        ThemeInitSprite theme = Object.GetOrAdd<ThemeInitSprite>();
        theme.colorIndex = style.normalIndex;
        // Index 3 becomes (ColorType)3; from 12 on colorType keeps its value and colorIndex alone
        // carries the choice.
        theme.colorType = style.normalIndex < FirstListedColour ? (ColorType)style.normalIndex : theme.colorType;
        theme.selectColorIndex = style.selectIndex;
        theme.disableColorIndex = style.disableIndex;
        theme.RefreshColor();
    }
}
