using System.Numerics;
using Kelto.Engine;
using Kelto.Ui.Canvas;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>
/// The information on a topic's panel: names with read-aloud, a row of items that open texts, and the way back. In portrait
/// the names rest on what is open below them.
/// </summary>
internal sealed class TopicInfoBlock
{
    private const string Items = "BottomMenu/Scroll View/Viewport/listView/";
    private readonly SceneObject panel;
    private readonly CanvasText chinese;
    private readonly CanvasText english;
    private readonly CanvasRect? names;
    private readonly List<SceneObject> contents = [];

    /// <param name="panel">The panel's object.</param>
    /// <param name="backInLandscape">Where the way back stands in a wide window.</param>
    public TopicInfoBlock(SceneObject panel, string backInLandscape)
    {
        this.panel = panel;
        SceneObject speaker = panel.Find("BottomMenu/PanelA/FaYin")!;
        chinese = panel.Find("BottomMenu/PanelA/AcuName")!.Get<CanvasText>()!;
        english = speaker.Find("AcuNo")!.Get<CanvasText>()!;
        FaYin = speaker.GetOrAdd<CanvasButton>();
        Block = panel.Find(panel.IsWide() ? "BottomMenu" : "BottomMenu/PanelA")!;
        names = panel.IsWide() ? null : Block.Get<CanvasRect>();
        Back = panel.Find(panel.IsWide() ? backInLandscape : Items + "Back")!.Get<CanvasButton>()!;
        Description = Item("Description", "TextContent");
        Description.contentTxt = panel.Find("TextContent/Text")!.Get<CanvasText>();
    }

    public CanvasButton FaYin { get; }

    public CanvasButton Back { get; }

    /// <summary>Shown while there is something to tell about.</summary>
    public SceneObject Block { get; }

    public BottomItem Description { get; }

    /// <summary>An item of the row, with what it opens.</summary>
    public BottomItem Item(string name, string? content)
    {
        SceneObject tile = panel.Find(Items + name)!;
        BottomItem item = tile.GetOrAdd<BottomItem>();
        item.routeBtn = tile.Get<CanvasButton>();
        item.iconText = tile.GetOrAdd<ThemeInitSprite>();
        item.content = content is null ? null : panel.Find(content);
        if (item.content is { } area)
        {
            area.IsOn = false;
            contents.Add(area);
        }

        item.AddOpenAndCloseListener(Place, Place);
        return item;
    }

    public void Write(string chineseName, string englishName, string text)
    {
        (chinese.Text, english.Text) = UiPackage.IsOwnLanguage || englishName.Length == 0
            ? (chineseName, englishName)
            : (EnglishName.AsTitle(englishName), "");
        Description.SetTxtTypeContent(text);
    }

    /// <summary>Shows a part's names and text; none empties all.</summary>
    public void Show(SubmodelDefinition? part)
    {
        Write(part?.sm_ch_name ?? "", part?.sm_en_name ?? "", part?.sm_description ?? "");
        Block.IsOn = part is not null;
        Description.Object.IsOn = part is not null;
        if (panel.IsWide() && part is not null)
        {
            Description.OpenContent();
        }
        else
        {
            Description.CloseContent();
        }

        Place();
    }

    /// <summary>A text that was open stays so; a wide window opens it anyway.</summary>
    public void OpenAsIn(TopicInfoBlock other)
    {
        if (other.Description.IsSelected && !Description.IsSelected)
        {
            Description.OpenContent();
        }
    }

    public void Speak() => ReadAloud.Start($"{chinese.Text.Replace('_', ',')}。{english.Text}");

    /// <summary>The names stand above the open text; the row goes while none of its items is shown.</summary>
    public void Place()
    {
        if (names is not null)
        {
            panel.Find("BottomMenu/Scroll View")!.IsOn = panel.Find(Items.TrimEnd('/'))!.Children.Any(item => item.IsOn);
            float open = contents.Where(area => area.IsOn).Sum(area => area.Get<CanvasRect>()!.Size.Y);
            names.AnchoredPosition = new Vector2(names.AnchoredPosition.X, (panel.Find("BottomMenu/Scroll View")?.Get<CanvasRect>()?.Size.Y ?? 0) + open);
        }
    }
}
