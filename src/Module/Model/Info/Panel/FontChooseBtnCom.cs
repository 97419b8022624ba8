/*
 * Keeps a text size as the selected page of a controller whose page names hold a label and a
 * number. Construction restores the page from the saved label; each touch moves to the next page,
 * saves its label and then sends the new size through the current scene.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Steps through three sizes of reading text; the choice holds for every information panel and stays saved.</summary>
public sealed class FontChooseBtnCom : UiComponent
{
    private const string SavedLabel = "infoFontSize";
    private const int Sizes = 3;
    private UiController? ShowSizeCtrl;

    /// <summary>The size of the chosen page, whose name is a label and a size.</summary>
    public int defaultSize => PageParts(ShowSizeCtrl?.SelectedPage).Size;

    public void ChangeDefaultTitle()
    {
        if (ShowSizeCtrl is not { } sizes)
        {
            return;
        }

        string saved = World.Current.Settings.GetText(SavedLabel);
        // Nothing saved gives page 0. A label that no page name starts with gives -1, which
        // Math.Max below also turns into 0.
        int page = saved.Length == 0
            ? 0
            : sizes.Pages.ToList().FindIndex(known => known.Name.StartsWith(saved, StringComparison.Ordinal));
        sizes.SetSelectedIndexSilently(Math.Max(0, page));
    }

    protected override void ConstructFromResource()
    {
        base.ConstructFromResource();
        ShowSizeCtrl = (GetChild("n0") as UiComponent)?.GetController("showSize");
        ChangeDefaultTitle();
        OnClick.Add(OnSelected);
    }

    /// <summary>
    /// A page named "big:52" gives "big" and 52; no page, or a name without exactly one colon,
    /// gives an empty label and 44.
    /// </summary>
    private static (string Label, int Size) PageParts(string? page) =>
        page?.Split(':') is [var label, var size] ? (label, size.ToInt32()) : ("", 44);

    private void OnSelected()
    {
        // Without a scene the touch neither changes nor saves the size.
        if (ShowSizeCtrl is not { } sizes || SceneManagement.instance.getCurrentScene() is not { } scene)
        {
            return;
        }

        // Runs 0, 1, 2 and back to 0, and must come before the saving and sending, which read the
        // selected page.
        sizes.SelectedIndex = (sizes.SelectedIndex + 1) % Sizes;
        World.Current.Settings.Set(SavedLabel, PageParts(sizes.SelectedPage).Label);
        scene.SendMessageInScene(FunctionID.All, FunctionID.All_Exclude_Myself, SceneMessageCMD.ClickFontBtn, null, false);
        scene.SendMessageInScene(
            FunctionID.All, FunctionID.All_Exclude_Myself, SceneMessageCMD.ChangeInfoFontSize, defaultSize, false);
    }
}
