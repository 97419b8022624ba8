using System.Text.Json.Nodes;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>What a touch on a menu opens: a text, a list, a film or a scene of its own.</summary>
public partial class ModelMessageFunction
{
    /// <summary>The key under which use of a menu is counted, by the menu's title.</summary>
    private static readonly Dictionary<string, int> menuKeys = new()
    {
        ["简介"] = 1, ["解剖结构"] = 2, ["形态分部"] = 3, ["骨性标志"] = 4, ["视频"] = 5, ["动作"] = 6, ["起止点"] = 7,
        ["血供"] = 8, ["神经"] = 9, ["触诊"] = 10, ["小课堂"] = 11, ["功能"] = 19, ["拉伸"] = 20, ["锻炼"] = 21,
        ["冠状面"] = 39, ["矢状面"] = 40, ["纵轴"] = 41, ["讲解"] = 42, ["常见错误"] = 43, ["体式功效"] = 44,
    };

    public void OnMenuClick(string title)
    {
        if (menuKeys.TryGetValue(title, out int key))
        {
            OnMenuClick((BuryKey)key);
        }
    }

    public static string TextChangeLine(string text, int limit) =>
        text.Length > limit ? text.Insert(text.Length / 2, "\n") : text;

    protected virtual void HideLogo()
    {
    }

    protected virtual void ToAnimScene(string am_no, string modelName) =>
        Open(new MuscleMotionScene(am_no, modelName, PPTRkeyMode.CopyPTT));

    protected void PlayVideo(string title, string url)
    {
        HideLogo();
        EngineMessageManager.Instance.SendMessageToRN(new EngineMessage
        {
            name = "videoUrl",
            data = new JsonObject { ["videoUrl"] = url, ["title"] = title },
        });
    }

    private void TapMenu(ModelMenu menu, UiButton button)
    {
        if (menu.OnClick is { } own)
        {
            own(menu.type, button);
            return;
        }

        Report(menu, "");
        if (button == choosedMenu)
        {
            button.IsSelected = true;
            if (!isHorizontal)
            {
                setPanelActiveCtrlType(ShowPanelCtrlType.hide);
            }

            return;
        }

        OnMenuClick(menu.res_fy_name);
        OpenMenu(menu, button);
    }

    private void OpenMenu(ModelMenu menu, UiButton button)
    {
        switch (menu.content)
        {
            case SSPContent ends:
                LeaveFor(button, () => new SingleQzdKeltoScene(
                    ends.mod_name, "START_STOP", _mv, ends, KeltoSceneFactory.getMuscle(ends.mod_name), PPTRkeyMode.CopyPTT));
                break;
            case XGSJContent supply:
                LeaveFor(button, () => new ArteryNerveKeltoScene(
                    supply.highModelName, "ARTERY_SUPPORT", _mv, supply, KeltoSceneFactory.getMuscle(supply.highModelName)));
                break;
            case OralPouMianContent when currentModelNameList is [var tooth, ..]:
                LeaveFor(button, () => new OralPouMianKeltoScene(tooth, "OralPouMian", tooth), showsWaiting: false);
                break;
            case SingleVideoContent film:
                button.IsSelected = false;
                PlayVideo(film.title, film.video_url);
                setPanelActiveCtrlType(ShowPanelCtrlType.hide);
                break;
            default:
                OpenContent(menu);
                MarkMenus(button);
                break;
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
                OpenList("ListContent3", ShowPanelCtrlType.show5, "AnimTitle3", 118);
                Fill(films.vodeoList ?? [], film => (film.title, film.icon_url), 16, 10, film =>
                {
                    Report(menu, "-" + film.title);
                    PlayVideo(film.title, film.video_url);
                });
                break;
            case BZJGXTContent places:
                OpenList("ListContent", ShowPanelCtrlType.show2, "", 0);
                List<BZJGXT> rows = [.. (places.BZJGXTList ?? []).DistinctBy(row => row.sm_ch_name)];
                Fill(rows, row => (row.sm_ch_name, row.img_url), 10, 6, row => OpenLandmark(menu, rows, row));
                break;
            case AnimationContent motions:
                OpenList("ListContent2", ShowPanelCtrlType.show4, "AnimTitle2", 119);
                Fill(motions.animationList ?? [], motion => (motion.am_name, motion.am_icon_url), int.MaxValue, int.MaxValue,
                    motion => OpenAnimation(menu, motions, motion));
                break;
        }
    }

    private void OpenList(string list, ShowPanelCtrlType page, string title, int text)
    {
        ModelContentList = (UiList)ui.GetChild(list)!;
        setPanelActiveCtrlType(page);
        ClearModelContentList();
        if (!isHorizontal && title.Length > 0)
        {
            Write(title, MultiLanguageSystem.Instance.GetTxtContent(text));
        }
    }

    private void Fill<T>(
        IEnumerable<T> entries, Func<T, (string Name, string Icon)> look, int wideLimit, int narrowLimit, Action<T> tap)
    {
        foreach (T entry in entries)
        {
            (string name, string icon) = look(entry);
            var row = (UiComponent)ModelContentList.AddItemFromPool()!;
            SetPicture(row, icon);
            row.Text = TextChangeLine(name, isHorizontal ? wideLimit : narrowLimit);
            row.Data = "GP:Normal-Select";
            row.Name = row.Text;
            row.OnClick.Set(() => tap(entry));
        }

        if (!isHorizontal)
        {
            ModelContentList.ResizeToFit();
            ModelContentList.Height = Math.Min(ModelContentList.Height, HighestText);
        }

        CurrentGcomponent.ChangeColor();
    }

    /// <summary>Film rows keep their picture in a frame of their own.</summary>
    private static void SetPicture(UiComponent row, string address)
    {
        if ((row.GetChild("icon") as UiComponent)?.GetChild("icon") is { } inner)
        {
            inner.Icon = PackagedIcon.Of(address);
        }
        else
        {
            row.Icon = PackagedIcon.Of(address);
        }
    }

    private void OpenLandmark(ModelMenu menu, List<BZJGXT> rows, BZJGXT row)
    {
        Report(menu, "-" + row.sm_ch_name);
        string type = row.type switch
        {
            MenuType.BZ => "BONE_SIGN",
            MenuType.JG => "BONE_STRUCTRURE",
            MenuType.XT => "BONE_Form",
            _ => "",
        };
        ShowWaiting();
        string colour = $"{row.r},{row.g},{row.b}";
        SceneManagement.instance.SendParaToNextScene("chooseBZJGData", colour);
        Open(new SingleGxBzjgKeltoScene(row.sm_name, type, _mv, row.sm_name, colour, rows, row.type, PPTRkeyMode.CopyPTT));
    }

    private void OpenAnimation(ModelMenu menu, AnimationContent motions, Animation motion)
    {
        Report(menu, "-" + motion.am_name);
        SceneManagement.instance.SendParaToNextScene("animListData", motions.animationList);
        string name = "";
        if (current_model_message_data_list is [var shown, ..])
        {
            name = RelatedName(shown);
            var chosen = (JsonObject)shown.DeepClone();
            chosen["ModelName"] = name;
            chosen["MirrorModelName"] = name.Replace("_L", "_R");
            SceneManagement.instance.SendParaToNextScene("chooseModelData", chosen);
        }

        ToAnimScene(motion.am_no, name);
    }

    /// <summary>A scene opens over this one; back here the panel is as it was.</summary>
    private void LeaveFor(UiButton button, Func<BaseKeltoScene> scene, bool showsWaiting = true)
    {
        setPanelActiveCtrlType(ShowPanelCtrlType.hide);
        button.IsSelected = false;
        if (showsWaiting)
        {
            ShowWaiting();
        }

        if (isHorizontal)
        {
            ChooseFirstMenu();
        }

        Open(scene());
    }

    private void Report(ModelMenu menu, string entry)
    {
        if (GetScene().tempNoun is { } noun)
        {
            ALiLogDefined.Instance.SendALiLog(
                $"{noun.sceneType}", $"{noun.nounName}-底部菜单-{menu.res_fy_name}{entry}", noun.nounNo, menu.res_fy_id);
        }
    }

    /// <summary>A muscle also shows what its twin on the other side can do.</summary>
    internal static void HandleAnimationContent(string muscle, List<ModelMenu> menus)
    {
        string mirror = muscle.Contains("_R") ? muscle.Replace("_R", "_L") : muscle.Contains("_L") ? muscle.Replace("_L", "_R") : "";
        if (ModelMessageDefined.GetInstance().getMenuWithType(mirror, MenuType.animation) is not { } other)
        {
            return;
        }

        if (menus.Find(menu => menu.type == MenuType.animation) is { content: AnimationContent own })
        {
            own.animationList =
            [
                .. (own.animationList ?? []).Concat((other.content as AnimationContent)?.animationList ?? [])
                    .DistinctBy(motion => motion.am_no).OrderBy(motion => motion.am_no, StringComparer.Ordinal),
            ];
            return;
        }

        int place = menus.Count >= 3 && menus[1].type == MenuType.GN ? 2 : 1;
        menus.Insert(Math.Min(place, menus.Count), other);
    }
}
