/*
 * Holds the views that a study page is built of. Each InitData writes its data into named children
 * and hands clicks to the callbacks it was given, so what a click opens is decided by the page.
 * Reading and folding are written back into the data objects, which lets a page rebuilt from the
 * same data look as before. Film groups, scene entries and sheet buttons all go through
 * StudyButton.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The head of a study page: names, text, read-aloud, and the button that shows the structure alone.</summary>
[CustomGComponent("LeftDetailMenu", "ModelInfoView")]
[CustomGComponent("LeftDetailMenu", "ModelInfoViewH")]
public sealed class ModelInfoView : UiComponent
{
    private const string Introduction = "简介：";

    private ModelInfoData data = new();

    public Action<ModelInfoData>? OnSoloOnSoloClick { get; set; }

    private UiButton Audio => (UiButton)GetChild("audioBtn")!;

    public void InitData(ModelInfoData shown)
    {
        data = shown;
        GetChild("chinese")!.Text = shown.Chinese;
        GetChild("english")!.Text = shown.English;
        GetChild("content")!.Text = $"[color=#0094E5][b]{Introduction}[/b][/color]{shown.Info.Trim()}";
        GetChild("solo")!.OnClick.Set(() => OnSoloOnSoloClick?.Invoke(data));
        // Takes the state from the data, so a rebuilt page still shows that reading is on; nothing
        // is started here.
        Audio.IsSelected = shown.IsPlayVoice;
        Audio.OnClick.Set(PlayAudio);
    }

    /// <summary>Reading has ended by itself.</summary>
    public void StopFayin() => Audio.IsSelected = data.IsPlayVoice = false;

    /// <summary>
    /// Does nothing unless this view's button is on, so that Stop isn't called for a reading that
    /// this view hasn't marked as its own.
    /// </summary>
    public void ForceStopPlayAudio()
    {
        if (Audio.IsSelected)
        {
            ReadAloud.Stop();
            StopFayin();
        }
    }

    private void PlayAudio()
    {
        // The handler takes the button's selected state as it finds it and doesn't toggle it.
        data.IsPlayVoice = Audio.IsSelected;
        if (Audio.IsSelected)
        {
            // Chinese name, English name and text are joined by #, as in 股骨#Femur#简介：..., with the
            // text trimmed as on the page.
            ReadAloud.Start($"{data.Chinese}#{data.English}#{Introduction}{data.Info.Trim()}");
        }
        else
        {
            ReadAloud.Stop();
        }
    }
}

/// <summary>The groups of films below each other.</summary>
[CustomGComponent("LeftDetailMenu", "CollapsibleListView")]
[CustomGComponent("LeftDetailMenu", "CollapsibleListViewH")]
public sealed class CollapsibleListView : UiComponent
{
    public void InitData(List<CollapsibleListData> groups, Action<ImageBtnData> clicked) => ((UiList)GetChild("list")!).Fill(groups, (item, group) => ((CollapsibleListItemView)item).InitData(group, clicked));
}

/// <summary>One group of films. Folded it shows its first row.</summary>
[CustomGComponent("LeftDetailMenu", "CollapsibleListItemView")]
[CustomGComponent("LeftDetailMenu", "CollapsibleListItemViewH")]
public sealed class CollapsibleListItemView : UiComponent
{
    private UiList Films => (UiList)GetChild("list")!;

    public void InitData(CollapsibleListData group, Action<ImageBtnData> clicked)
    {
        GetChild("TitleView")!.Text = group.Title;
        Films.Fill(group.List, (button, film) => StudyButton.Show(button, film, clicked));
        UiObject updown = GetChild("updown")!;
        // The arrow is needed only if there is more than one row. With 3 columns, 7 films show it
        // and fold to the first 3, while 3 films hide it and all stay visible.
        updown.IsVisible = group.List.Count > Films.ColumnCount;
        updown.OnClick.Set(() =>
        {
            // Stored in the group, not in the view, so that it outlives this view.
            group.IsExpanded = !group.IsExpanded;
            Fold(group.IsExpanded);
        });
        // Applied after filling, since it sets the visibility of the buttons that Fill has made.
        Fold(group.IsExpanded);
    }

    private void Fold(bool isExpanded)
    {
        GetController("updownCtrl")!.SelectedPage = isExpanded ? "expand" : "up";
        for (int i = 0; i < Films.ChildCount; i++)
        {
            Films.GetChildAt(i).IsVisible = isExpanded || i < Films.ColumnCount;
        }
    }
}

/// <summary>What opens a scene of its own: ends, vessels, nerves.</summary>
[CustomGComponent("LeftDetailMenu", "SceneEntryListView")]
[CustomGComponent("LeftDetailMenu", "SceneEntryListViewH")]
public sealed class SceneEntryListView : UiComponent
{
    public void InitData(List<ImageBtnData> entries, Action<ImageBtnData> clicked) => ((UiList)GetChild("list")!).Fill(entries, (button, entry) => StudyButton.Show(button, entry, clicked));
}

/// <summary>The buttons that open a sheet with more.</summary>
[CustomGComponent("LeftDetailMenu", "PopupPageListView")]
[CustomGComponent("LeftDetailMenu", "PopupPageListViewH")]
public sealed class PopupPageListView : UiComponent
{
    /// <summary>
    /// Pages without button data are left out, which is why BtnData can be used below without a
    /// check. A click passes on the whole page, not its button.
    /// </summary>
    public void InitData(PopupPageList pages, Action<PopupPageButtonData> clicked)
    {
        GetChild("titleCom")!.Text = pages.Title;
        ((UiList)GetChild("list")!).Fill(pages.List.Where(page => page.BtnData is not null), (button, page) =>
            StudyButton.Show(button, page.BtnData!, _ => clicked(page)));
    }
}

/// <summary>A picture with a name below it.</summary>
internal static class StudyButton
{
    public static void Show(UiObject button, ImageBtnData entry, Action<ImageBtnData> clicked)
    {
        button.Text = entry.Name;
        button.Icon = PackagedIcon.Of(entry.IconUrl);
        button.OnClick.Set(() => clicked(entry));
    }
}
