using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>What a touch on a menu opens: a text, a list, a film or a scene of its own.</summary>
public partial class ModelMessageFunction
{
    private readonly PanelScenes scenes;

    public void OnMenuClick(string title)
    {
        if (MenuUse.KeyOf(title) is { } key)
        {
            OnMenuClick(key);
        }
    }

    protected virtual void HideLogo()
    {
    }

    protected virtual void ToAnimScene(string am_no, string modelName) => PanelScenes.OpenMotion(am_no, modelName);

    protected void PlayVideo(string title, string url)
    {
        HideLogo();
        PanelScenes.PlayVideo(title, url);
    }

    private void TapMenu(ModelMenu menu, UiButton button)
    {
        if (menu.OnClick is { } own)
        {
            own(menu.type, button);
            return;
        }

        Report(menu);
        if (button != choosedMenu)
        {
            OnMenuClick(menu.res_fy_name);
            OpenMenu(menu, button);
            return;
        }

        button.IsSelected = true;
        if (!isHorizontal)
        {
            setPanelActiveCtrlType(ShowPanelCtrlType.hide);
        }
    }

    private void OpenMenu(ModelMenu menu, UiButton button)
    {
        switch (menu.content)
        {
            case SSPContent ends:
                FoldAway(button);
                scenes.OpenEnds(ends);
                break;
            case XGSJContent supply:
                FoldAway(button);
                scenes.OpenSupply(supply);
                break;
            case OralPouMianContent when currentModelNameList is [var tooth, ..]:
                FoldAway(button);
                PanelScenes.OpenTooth(tooth);
                break;
            case SingleVideoContent film:
                button.IsSelected = false;
                PlayVideo(film.title, film.video_url);
                setPanelActiveCtrlType(ShowPanelCtrlType.hide);
                break;
            default:
                OpenContent(menu);
                ChooseMenuList(button);
                break;
        }
    }

    /// <summary>A scene opens over this one; back here the panel is as it was.</summary>
    private void FoldAway(UiButton button)
    {
        setPanelActiveCtrlType(ShowPanelCtrlType.hide);
        button.IsSelected = false;
        if (isHorizontal)
        {
            ChooseFirstMenu();
        }
    }

    private void OpenContent(ModelMenu menu)
    {
        switch (menu.content)
        {
            case TextContent text:
                SetTextContent(text);
                setPanelActiveCtrlType(ShowPanelCtrlType.show1);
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
                    motion => ToAnimScene(
                        motion.am_no, PanelScenes.HandOver(motions, current_model_message_data_list.FirstOrDefault())));
                break;
        }
    }

    private void OpenList<T>(
        ContentArea area, ModelMenu menu, List<T> entries, Func<T, (string Name, string Icon)> look, Action<T> open)
    {
        setPanelActiveCtrlType(area.Page);
        ModelContentList = area.Fill(ui, isHorizontal, entries, look, entry =>
        {
            Report(menu, look(entry).Name);
            open(entry);
        });
        CurrentGcomponent.ChangeColor();
    }

    private void Report(ModelMenu menu, string? entry = null) =>
        MenuUse.Report(GetScene().tempNoun, menu.res_fy_name, menu.res_fy_id, entry);
}
