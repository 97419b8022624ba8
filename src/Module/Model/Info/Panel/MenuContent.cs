using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>What lies behind the menus of an information panel: texts, lists, and scenes of their own.</summary>
internal sealed class MenuContent(BaseModelFunction panel, UIGcomponentAgent agent, bool isHorizontal)
{
    private readonly PanelScenes scenes = new(panel);

    public required Action<TextContent> ShowText { get; init; }

    /// <summary>Plays a film by title and address.</summary>
    public required Action<string, string> PlayVideo { get; init; }

    /// <summary>Opens a motion by its number, for a muscle.</summary>
    public required Action<string, string> OpenMotion { get; init; }

    /// <summary>Brings one of the panel's areas to the front.</summary>
    public required Action<ShowPanelCtrlType> ShowArea { get; init; }

    /// <summary>The record of the part that the panel tells about.</summary>
    public required Func<JsonObject?> Shown { get; init; }

    /// <summary>The list of the menu opened last.</summary>
    public UiList List { get; private set; } = (UiList)agent.TargetPanel.GetChild(ContentArea.Landmarks.List)!;

    /// <summary>Closes what is open.</summary>
    public void Clear()
    {
        ContentArea.Clear(List);
        ShowArea(ShowPanelCtrlType.hide);
    }

    /// <summary>The way to the scene that a menu stands for; none when its content shows in the panel.</summary>
    public Action? SceneOf(ModelMenu menu, string? part) => menu.content switch
    {
        SSPContent ends => () => scenes.OpenEnds(ends),
        XGSJContent supply => () => scenes.OpenSupply(supply),
        OralPouMianContent when part is not null => () => PanelScenes.OpenTooth(part),
        _ => null,
    };

    public void Open(ModelMenu menu)
    {
        switch (menu.content)
        {
            case TextContent text when string.IsNullOrWhiteSpace(text.text):
                ShowArea(ShowPanelCtrlType.hide);
                break;
            case TextContent text:
                ShowText(text);
                ShowArea(ShowPanelCtrlType.show1);
                break;
            case VideoListContent films:
                OpenList(ContentArea.Films, menu, films.vodeoList ?? [], film => (film.title, film.icon_url),
                    film => PlayVideo(film.title, film.video_url));
                break;
            case BZJGXTContent places:
                List<BZJGXT> rows = [.. (places.BZJGXTList ?? []).DistinctBy(row => row.sm_ch_name)];
                OpenList(ContentArea.Landmarks, menu, rows, row => (row.sm_ch_name, row.img_url),
                    row => scenes.OpenLandmark(row, rows));
                break;
            case AnimationContent motions:
                OpenList(ContentArea.Motions, menu, motions.animationList ?? [], motion => (motion.am_name, motion.am_icon_url),
                    motion => OpenMotion(motion.am_no, PanelScenes.HandOver(motions, Shown())));
                break;
        }
    }

    /// <summary>Tells that a menu was touched, or an entry of its list.</summary>
    public void Report(ModelMenu menu, string? entry = null) =>
        MenuUse.Report(panel.GetScene().tempNoun, menu.res_fy_name, menu.res_fy_id, entry);

    private void OpenList<T>(
        ContentArea area, ModelMenu menu, List<T> entries, Func<T, (string Name, string Icon)> look, Action<T> open)
    {
        ShowArea(area.Page);
        List = area.Fill(agent.TargetPanel, isHorizontal, entries, look, entry =>
        {
            Report(menu, look(entry).Name);
            open(entry);
        });
        agent.ChangeColor();
    }
}
