/*
 * Fills two views with the entries behind a menu: a grid of picture cells for films, motions or
 * places, and a list of labels. For the grid, Bind must run before InitData, because the width
 * check, the taps and the final colouring go through the bound function. InitData chooses the cell
 * by the type of the menu's content. A touch in the grid goes to that function with the entry and
 * its menu, while the label list hands only a key to its callback.
 */
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The films, motions or places of a bone behind a menu, as a grid of pictures.</summary>
[CustomGComponent("LeftDetailMenu", "SubGridContentView")]
public sealed class SubGridContentView : CustomGComponent
{
    private const string FilmCell = "ui://jelx89x3p41t2m";
    private const string MotionCell = "ui://jelx89x3p41t2n";
    private const string PictureCell = "ui://jelx89x3sic617";

    private BaseModelMessageUIFunction function = null!;

    private UiList Cells => (UiList)GetChild("list")!;

    private bool IsWide => function.isHorizontal;

    public void Bind(BaseModelMessageUIFunction owner, Action close)
    {
        function = owner;
        GetChild("close")!.OnClick.Set(close);
    }

    public void InitData(ModelMenuItemData item)
    {
        GetChild("title")!.Text = item.Name;
        Cells.RemoveChildrenToPool();
        // Content of another type, or with a null list, matches no case and leaves the grid empty
        // under its new title.
        switch (item.Data)
        {
            case VideoListContent { vodeoList: { } films }:
                // A title of 12 characters is broken after the 6th at the narrow limit of 10, but
                // stays whole at the wide limit of 16.
                films.ForEach(film => Add(
                    FilmCell, ContentArea.TextChangeLine(film.title, IsWide ? 16 : 10), film.icon_url,
                    () => function.GotoVideo(films, film, item, false, 0)));
                break;
            case BZJGXTContent { BZJGXTList: { } all }:
                // Of places that share a name only the first is kept, and GotoBzjg gets this
                // shortened list too.
                List<BZJGXT> places = [.. all.DistinctBy(place => place.sm_ch_name)];
                places.ForEach(place => Add(
                    PictureCell, ContentArea.TextChangeLine(place.sm_ch_name, IsWide ? 10 : 6), place.img_url,
                    () => function.GotoBzjg(places, place, item)));
                break;
            case AnimationContent { animationList: { } motions } content:
                motions.ForEach(motion => Add(
                    MotionCell, motion.am_name, motion.am_icon_url, () => function.GotoAnimation(content, motion, item)));
                break;
        }

        Cells.ScrollPane?.ScrollTop();
        function.ChangeColor();
    }

    private void Add(string cell, string name, string picture, Action open)
    {
        UiObject row = Cells.AddItemFromPool(cell)!;
        UiObject frame = ((row as UiComponent)?.GetChild("icon") as UiComponent)?.GetChild("icon") ?? row;
        frame.Icon = PackagedIcon.Of(picture);
        row.Text = row.Name = name;
        // Set, not Add, since a pooled row may still carry an earlier entry's handler.
        row.OnClick.Set(open);
    }
}

/// <summary>Names behind a menu; a touch gives back the one's key.</summary>
[CustomGComponent("LeftDetailMenu", "SubListGroupMenuContentView")]
public sealed class SubListGroupMenuContentView : CustomGComponent
{
    public Action? Close { get; set; }

    public void InitData(ModelMenuItemData item, Action<string> onclickItem)
    {
        if (item.Data is not LabelListContent { LabelList: { } keys, LabelChList: { } names } content)
        {
            return;
        }

        GetChild("title")!.Text = content.LabelTitle;
        GetChild("close")!.OnClick.Set(() => Close?.Invoke());
        ((UiList)GetChild("list")!).Fill(keys.Zip(names), (row, label) =>
        {
            // Zip pairs keys and names by position and stops at the shorter list, so three keys
            // with two names give two rows.
            row.Text = row.Name = label.Second;
            row.OnClick.Set(() => onclickItem(label.First));
        });
    }
}
