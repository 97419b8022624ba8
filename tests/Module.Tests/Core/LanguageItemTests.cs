/*
 * Follows a text on the canvas through changes of language and of theme state. The first test
 * attaches a LanguageItem and switches languages through MultiLanguageSystem; the second drives a
 * ThemeInitSprite through its disabled, selected and normal states. Both add a ThemeController to
 * the scene first, because the expected colours are read from it.
 */
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module.Tests;

public sealed class LanguageItemTests : IDisposable
{
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Fact]
    public void WordsAndLookFollowTheLanguageButOwnWordsStay()
    {
        new SceneObject("themes").Add<ThemeController>();
        CanvasText text = Numbered(14);
        Assert.Equal("确定", text.Text);
        Assert.Equal(38, text.FontSize);
        Assert.Equal(ThemeController.instance!.runTimeThemeConfig.slots[4], text.Colour);
        MultiLanguageSystem.Instance.SetLanguage("en");
        Assert.Equal("OK", text.Text);
        // From here the text no longer holds the wording of id 14, and the next change of language
        // must leave it alone.
        text.Text = "Delete";
        MultiLanguageSystem.Instance.SetLanguage("cn");
        Assert.Equal("Delete", text.Text);
        text.Object.DestroyNow();
        // A language change after the text is destroyed must not reach it in a way that logs an
        // error.
        MultiLanguageSystem.Instance.SetLanguage("en");
        Assert.Empty(world.Log.Errors);
    }

    [Fact]
    public void ThemedElementsFollowTheirStateAndTheTheme()
    {
        ThemeController themes = new SceneObject("themes").Add<ThemeController>();
        CanvasText text = new SceneObject("text").Add<CanvasText>();
        ThemeInitSprite element = text.Object.Add<ThemeInitSprite>();
        (element.colorType, element.colorIndex, element.selectColorIndex, element.disableColorIndex) = (ColorType.colorFive, 3, 7, 14);
        element.SetDisableStateOnBtn(true);
        Assert.Equal(themes.SetThemeSprite(14), text.Colour);
        // Selecting also ends the disabled state, so the colour goes from index 14 to index 7.
        element.SetSelectStateOnBtn(true);
        Assert.False(element.IsDisable);
        Assert.Equal(themes.SetThemeSprite(7), text.Colour);
        // Setting the property alone does not repaint: the text keeps the selected colour.
        element.IsDisable = true;
        Assert.Equal(themes.SetThemeSprite(7), text.Colour);
        element.SetDisableStateOnBtn(false);
        // With both states cleared, the colour comes from colorType again.
        element.ResetSelectState();
        Assert.Equal(themes.SetThemeSprite(ColorType.colorFive), text.Colour);
        element.colorIndex = 12;
        // A new colorIndex is followed by RefreshColor, after which index 12 decides the colour.
        element.RefreshColor();
        Assert.Equal(themes.SetThemeSprite(12), text.Colour);
    }

    private static CanvasText Numbered(int id)
    {
        CanvasText text = new SceneObject("text").Add<CanvasText>();
        // The ID is set before the item is added, so it is already there when the item joins the
        // object.
        text.Object.Add(new LanguageItem { ID = id });
        return text;
    }
}
