/*
 * Builds the object tree of the loading panel in code and returns its LoadingBg node. Build makes
 * the canvas and calls BuildForm twice, for a lying form "H" and an upright form "V"; each gets
 * its own LoadPanelItem, whose properties AddFigure and AddWords fill with the graphics they
 * create. ProductLoadingManager.InitUi calls Build only when nothing is found under Path, then
 * looks up "H" and "V" by name and switches between them.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>
/// Builds the loading panel: a veil over the page and on it a card, upright or lying. Places are measured
/// from the card's upper left corner.
/// </summary>
internal static class LoadingPanelLayout
{
    /// <summary>
    /// Build must give its nested objects just these names, or InitUi won't find a panel that
    /// exists already.
    /// </summary>
    public const string Path = "Logo/Horizontal/Canvas-Logo-horzontal/LoadingBg";

    /// <summary>
    /// SetLogoByAppType picks logos by index 0 to 3, so there must be four entries.
    /// </summary>
    private const int Editions = 4;

    private static readonly Vector2 figureSize = new(254, 520);

    /// <summary>Makes what <see cref="Path"/> names.</summary>
    public static SceneObject Build()
    {
        SceneObject holder = new SceneObject("Logo");
        var surfaceHolder = new SceneObject("Canvas-Logo-horzontal", new SceneObject("Horizontal", holder));
        CanvasSurface surface = surfaceHolder.Add<CanvasSurface>();
        surface.Order = short.MaxValue;
        surfaceHolder.Add<CanvasFit>();
        // Touches start off; ShowWayOut turns them on after a failure, when the buttons have to be
        // reachable.
        surfaceHolder.Add<CanvasTouches>().IsOn = false;
        var root = new SceneObject("LoadingBg", surfaceHolder);
        root.Add<CanvasRect>().Fill();
        BuildForm(root, "H", new Vector2(2048, 1536), new Vector2(1120, 800));
        BuildForm(root, "V", new Vector2(1080, 1920), new Vector2(800, 1120));
        return root;
    }

    private static void BuildForm(SceneObject root, string name, Vector2 page, Vector2 cardSize)
    {
        var form = new SceneObject(name, root);
        form.Add<CanvasRect>().Fill();
        LoadPanelItem item = form.Add<LoadPanelItem>();
        item.PageSize = page;
        CanvasBox veil = Add<CanvasBox>(form, "Veil");
        veil.Rect.Fill();
        Tone(veil, "ground/72");
        CanvasBox ground = Add<CanvasBox>(form, "Card");
        SceneObject card = ground.Object;
        ground.Rect.SetSize(cardSize);
        _ = Palette.Current.TryFindShadow("drop", out Shadow shadow);
        ground.Look = new BoxLook
        {
            Shape = BoxShape.RoundedRectangle, Corners = new Corners(48), Fill = Colour.White, Shadow = shadow,
        };
        Tone(ground, "panel");
        // The form follows from the card's shape: 800 by 1120 is upright, 1120 by 800 is lying.
        bool isUpright = cardSize.Y > cardSize.X;
        // Upright, the figure is centred across the card (273 + 254 + 273 = 800) with the words
        // below it. Lying, it is centred in height (140 + 520 + 140 = 800) and ends at 358, so the
        // words start to its right at 400.
        AddFigure(card, item, isUpright ? new Vector2(273, 152) : new Vector2(104, 140));
        AddWords(card, item, isUpright ? 0 : 400, isUpright ? cardSize.X : 680, isUpright);
    }

    /// <summary>The same figure twice: gray, and over it in the main colour up to the progress.</summary>
    private static void AddFigure(SceneObject card, LoadPanelItem item, Vector2 place)
    {
        Picture? figure = Read("Pictures", "loading-figure.svg");
        CanvasImage rest = Add<CanvasImage>(card, "Figure");
        rest.Picture = figure;
        Put(rest, place, figureSize);
        Tone(rest, "edge");
        // Made after the gray figure with the same place and size, so the two coincide;
        // SetProgress changes only this one's FillAmount.
        item.percentFillImg = Add<CanvasImage>(card, "Fill");
        item.percentFillImg.Picture = figure;
        Put(item.percentFillImg, place, figureSize);
        Tone(item.percentFillImg, "main");
    }

    private static void AddWords(SceneObject card, LoadPanelItem item, float left, float width, bool isUpright)
    {
        // All words are centred on this line: 400 in the upright card, 400 + 340 = 740 in the
        // lying one.
        float middle = left + (width / 2);
        float top = isUpright ? 56 : 168;
        item.logo = Add<CanvasImage>(card, "Logo");
        item.logoSprites = Enumerable.Repeat(Read("Icons", "mark-kelto.svg"), Editions).ToArray();
        item.logo.Picture = item.logoSprites[0];
        Put(item.logo, new Vector2(middle - 92, top), new Vector2(64));
        CanvasText name = AddText(card, "Name", "text", 44, isBold: true);
        name.Text = "Kelto";
        name.Align = Alignment.Start;
        Put(name, new Vector2(middle - 16, top), new Vector2(140, 64));

        top = isUpright ? 696 : 264;
        // HidePercent switches off the parent of percentTxt, so the number needs a parent of its
        // own; directly on the card, it would take the whole card with it. The row fills the card,
        // which keeps places measured from the same corner.
        var row = new SceneObject("Percent", card);
        row.Add<CanvasRect>().Fill();
        item.percentTxt = AddText(row, "Value", "text", 64, isBold: true);
        Put(item.percentTxt, new Vector2(left, top), new Vector2(width, 88));
        item.loadTipTxt = AddText(card, "Tip", "text-soft", 38, isBold: false);
        // Best fit may shrink a long tip, but this keeps it from growing beyond the size of 38.
        item.loadTipTxt.LargestSize = item.loadTipTxt.FontSize;
        item.loadTipTxt.IsBestFit = true;
        item.loadTipTxt.VerticalAlign = Alignment.Start; // what went wrong takes two lines in some languages
        Put(item.loadTipTxt, new Vector2(left + 24, top + 88), new Vector2(width - 48, 88));
        CanvasBox line = Add<CanvasBox>(card, "Line");
        Tone(line, "edge");
        Put(line, new Vector2(left + 56, top + 184), new Vector2(width - 112, 2));
        item.loadingTitleTxt = AddText(card, "Title", "text", 44, isBold: true);
        item.loadingTitleTxt.Text = "每块肌肉都有来处和去处";
        Put(item.loadingTitleTxt, new Vector2(left, top + 218), new Vector2(width, 64));
        item.loadingSubTitleTxt = AddText(card, "Subtitle", "text-soft", 38, isBold: false);
        item.loadingSubTitleTxt.Text = "点选肌肉，查看它的起止点";
        Put(item.loadingSubTitleTxt, new Vector2(left, top + 282), new Vector2(width, 56));
        // Both buttons are 240 wide and leave a gap of 24 around the middle: one ends at middle -
        // 12, the other starts at middle + 12. They overlap the titles' area, which works because
        // ShowWayOut shows either the titles or the buttons.
        item.WaysOut =
        [
            AddButton(card, "Leave", new Vector2(middle - 252, top + 234), MultiLanguageSystem.Instance.GetTxtContent(5), false, ProductLoadingManager.LeaveFailedLoad),
            AddButton(card, "Retry", new Vector2(middle + 12, top + 234), "重试", true, ProductLoadingManager.RetryFailedLoad),
        ];
        item.WaysOut[0].TakesBackKey = true;
    }

    /// <summary>A way out when a load has failed; it stands where the titles are else.</summary>
    private static CanvasButton AddButton(SceneObject card, string name, Vector2 place, string caption, bool isMain, Action click)
    {
        CanvasBox ground = Add<CanvasBox>(card, name);
        // Corners of 44 are half the height of 88, which makes the ends fully round.
        ground.Look = new BoxLook { Shape = BoxShape.RoundedRectangle, Corners = new Corners(44), Fill = Colour.White };
        Tone(ground, isMain ? "on" : "edge");
        Put(ground, place, new Vector2(240, 88));
        CanvasText text = AddText(ground.Object, "Text", isMain ? "on-text" : "text", 38, isBold: true);
        text.Rect.Fill();
        text.Text = caption;
        // Hidden until ShowWayOut reports a failure through WaysOut.
        ground.Object.IsOn = false;
        CanvasButton button = ground.Object.Add<CanvasButton>();
        button.OnClick.Add(click);
        return button;
    }

    private static CanvasText AddText(
        SceneObject above, string name, string colour, int size, bool isBold)
    {
        CanvasText text = Add<CanvasText>(above, name);
        text.Package = "Panels";
        text.FontSize = size;
        text.IsBold = isBold;
        // Centred both ways by default; callers that need another alignment set it afterwards.
        text.Align = text.VerticalAlign = Alignment.Middle;
        Tone(text, colour);
        return text;
    }

    /// <summary>A colour of the design that follows the ground under the model.</summary>
    private static void Tone(CanvasGraphic graphic, string name) => graphic.Object.Add(new CanvasTone { Name = name });

    private static T Add<T>(SceneObject above, string name)
        where T : CanvasGraphic, new() => new SceneObject(name, above).Add<T>();

    /// <summary>
    /// Anchors and pivot sit in the parent's upper left corner, where y points up, so the downward
    /// distance is negated: place (104, 140) becomes the position (104, -140).
    /// </summary>
    private static void Put(CanvasGraphic graphic, Vector2 place, Vector2 size)
    {
        CanvasRect rect = graphic.Rect;
        rect.AnchorMin = rect.AnchorMax = rect.Pivot = new Vector2(0, 1);
        rect.SetSize(size);
        rect.AnchoredPosition = new Vector2(place.X, -place.Y);
    }

    /// <summary>
    /// System.IO.Path is written in full because the constant Path hides the type's name in this
    /// class.
    /// </summary>
    private static Picture? Read(string folder, string file) =>
        PictureShelf.Current.Read(World.Current.Folders.InPackage(System.IO.Path.Combine("ui", folder, file)));
}
