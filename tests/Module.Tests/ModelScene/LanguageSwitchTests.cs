/*
 * Checks that the words on an open scene follow the language that MultiLanguageSystem is set to.
 * Both tests open the body through OpenBody, change the language inside Do, so that frames run
 * before anything is read, and judge by the texts of the toolkit objects below the page root.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module.Tests;

public sealed class LanguageSwitchTests
{
    [Fact]
    public void AnOpenSceneFollowsTheLanguageAndComesBack()
    {
        using var body = new OpenBody();
        body.Pick("XiongDaJi_L_02");
        // Taken before the first switch as the yardstick: after the return to "ch" the same texts
        // must come in the same order.
        string[] chinese = Texts(body);
        body.Do(() => MultiLanguageSystem.Instance.SetLanguage("en"));
        string[] english = Texts(body);
        Assert.Contains("Muscle", english);
        Assert.Contains("Search", english);
        Assert.Equal(2, english.Count(text => text == "Left pectoralis major, sternocostal part")); // in the path and on the sheet
        body.Do(() => MultiLanguageSystem.Instance.SetLanguage("ch"));
        Assert.Equal(chinese, Texts(body));
    }

    /// <summary>A button that changes its look writes its words anew.</summary>
    [Fact]
    public void NoPressedToolTurnsChineseAgain()
    {
        using var body = new OpenBody();
        body.Do(() => MultiLanguageSystem.Instance.SetLanguage("en"));
        foreach (string tool in (string[])["Split", "Cursor", "tool"])
        {
            UiButton button = Below(body.Scene.UiManager.UIPageRoot!).OfType<UiButton>().First(part => part.Name == tool);
            string? before = button.ShownText;
            // The range holds the common Chinese characters, so a button left untranslated fails
            // here, before its look changes.
            Assert.DoesNotMatch("[\u4e00-\u9fff]", before);
            body.Do(() => button.IsSelected = true);
            Assert.Equal(before, button.ShownText);
            body.Do(() => button.IsSelected = false);
            Assert.Equal(before, button.ShownText);
        }
    }

    private static string[] Texts(OpenBody body) =>
        [.. Below(body.Scene.UiManager.UIPageRoot!).OfType<UiText>().Where(text => text.IsShown).Select(text => text.ShownText)];

    /// <summary>
    /// Depth first, a child before its own descendants; the starting component itself isn't
    /// returned.
    /// </summary>
    private static IEnumerable<UiObject> Below(UiComponent at) =>
        at.Children.SelectMany(child => child is UiComponent inner ? Below(inner).Prepend(child) : [child]);
}
