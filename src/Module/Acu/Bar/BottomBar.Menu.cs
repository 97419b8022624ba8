using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The row of menus and what choosing one opens.</summary>
public abstract partial class BottomBar
{
    /// <summary>Menus that keep their state when another one is chosen.</summary>
    private const string multiple_pilin = "毗邻结构";
    private const string multiple_zhipeijirou = "支配肌肉";
    private const string TrappedParts = "卡压结构";
    private const int RebuildsToRelease = 7;

    private readonly List<PEWAMenuItem> listContent = [];
    private List<string> FilterMenuList = [];
    private int GcCount;

    /// <summary>Switches a meridian's course within the body.</summary>
    public PEWAMenuItem? XunxingMenuItem { get; private set; }

    public Action<bool>? SetNeiBuXunXingEvent { get; set; }

    /// <summary>The window has turned: what opens now was counted and read aloud before.</summary>
    public bool IsTurning { get; set; }

    /// <summary>When not empty, only these menus are shown.</summary>
    protected List<string> ShowMenuList { get; private set; } = [];

    private static string InnerCourse => MultiLanguageSystem.Instance.GetTxtContent(68);

    private UiList ListView => Object.Shown<UiList>(Sheet + "BottomMenu")!;

    /// <summary>Menus that are never offered.</summary>
    public void InitFilterList(List<string> names) => FilterMenuList = names;

    public void InitShowMenuList(List<string> names) => ShowMenuList = names;

    /// <summary>Makes the row anew from the present menus. In landscape the first one opens at once.</summary>
    public void initMenu()
    {
        clearMenuList();
        BottomMenu.IsOn = true;
        if (!IsHorizontal)
        {
            initBack();
        }

        foreach (EntryGroup group in menuList ?? [])
        {
            var item = new PEWAMenuItem((UiButton)ListView.AddItemFromPool()!);
            item.initData(group, RefashMenuItemList);
            item.Button.IsVisible = ShowMenuList.Count > 0 ? ShowMenuList.Contains(group.Key) : !FilterMenuList.Contains(group.Key);
            XunxingMenuItem = group.Key == InnerCourse ? item : XunxingMenuItem;
            listContent.Add(item);
        }

        FitMenus();
        MultiLanguageSystem words = MultiLanguageSystem.Instance;
        if (IsHorizontal && menuList is [var first, ..] && first.Key != words.GetTxtContent(5) && first.Key != words.GetTxtContent(69))
        {
            selectOne(0);
        }
    }

    public void clearMenuList()
    {
        closeSubWin();
        ListView.Empty();
        listContent.Clear();
        XunxingMenuItem = null;
        GcCount = (GcCount + 1) % RebuildsToRelease;
        if (GcCount == 0)
        {
            Kelto_DirFiles.ReleaseInvoke();
        }
    }

    /// <summary>The way back stands in the panel's head, before the menus.</summary>
    public void initBack()
    {
        if (Object.Shown<UiButton>("Top/Back") is { } button)
        {
            listContent.Add(new PEWAMenuItem(button) { CallBack = _ => clickBack() });
        }
    }

    /// <summary>A menu was clicked; none when nothing is chosen any more.</summary>
    public void RefashMenuItemList(PEWAMenuItem? item)
    {
        if (item is not null)
        {
            if (!IsTurning)
            {
                Report(item);
            }

            if (item.type != "kayajirou" && currSence != "model")
            {
                hidePanelB();
            }
        }

        PanelB?.IsOn |= lastModelMenuList is not null;
        if (!IsTurning && item?.First is { type: MenuType.text } text)
        {
            TalkBackVoice.Instance.OnVoiceSendHandle("acuText", null, $"{lastAcuName}  {text.Text}", true);
        }

        foreach (PEWAMenuItem other in listContent.Where(other => other != item && other.data is not null && !KeepsState(other)))
        {
            other.Choose(false);
        }

        if (item is not null)
        {
            item.EnableSprite(item.isChoosed);
            showContent(item);
        }
    }

    public void selectOne(int index)
    {
        if (listContent.ElementAtOrDefault(index) is { } item && item.Label != multiple_pilin)
        {
            item.isChoosed = !item.isChoosed;
            RefashMenuItemList(item);
        }
    }

    /// <summary>Marks the trapping parts instead of the introduction.</summary>
    public void selectKYJG() => MarkInstead(TrappedParts);

    /// <summary>Marks the supplied muscles instead of the introduction.</summary>
    public void selectZhiPei() => MarkInstead(multiple_zhipeijirou);

    public void showContent(PEWAMenuItem item)
    {
        if (item.First is not { } entry)
        {
            return;
        }

        string content = entry.Text.Replace("\"", "");
        closeSubWin();
        switch (entry.type)
        {
            case MenuType.text:
                TextContent.initData(entry.Text, item);
                hidePanelB();
                break;
            case MenuType.video:
                VideoContent.initData(entry.Text, RefashMenuItemList);
                if (IsHorizontal)
                {
                    OpenIntroduction(); // the panel at the side has room for it, as when it opened
                }

                break;
            case MenuType.PouMian:
                currSence = "PouMian";
                handlePouMian(content);
                PoumianOpenEvent?.Invoke();
                break;
            case MenuType.kayadian:
                currSence = "kayadian";
                handleKaYaDian();
                break;
            case MenuType.yinxiangbuwei:
                currSence = "yinxiangbuwei";
                hidePanelB();
                initBackBottom();
                TrappedNerves?.ShowQY();
                break;
            case MenuType.kayajirou:
                kelto_log.kelto_write_log("卡压肌肉---" + content);
                TrappedNerves?.ShowKaYaMuscle(content);
                break;
            case MenuType.zhipeiMuscle:
                TrappedNerves?.ShowConnectMuscle(content);
                break;
            case MenuType.NeiBuXunXing when SetNeiBuXunXingEvent is not null:
                XunxingMenuItem = item;
                SetNeiBuXunXingEvent(item.isChoosed);
                break;
            default:
                ShowOwnContent(item, entry);
                break;
        }
    }

    /// <summary>Kinds of content that only one of the bars has.</summary>
    protected virtual void ShowOwnContent(PEWAMenuItem item, InfoEntry entry)
    {
    }

    /// <summary>Opens the introduction wherever the row has one.</summary>
    protected void OpenIntroduction()
    {
        foreach (PEWAMenuItem item in listContent.FindAll(item => item.First?.res_fy_name == InformationMenu.Title))
        {
            item.Choose(true);
            showContent(item);
        }
    }

    private static void Report(PEWAMenuItem item)
    {
        if (Noun is { nounNo.Length: > 0 } noun)
        {
            ALiLogDefined.Instance.SendALiLog(noun.sceneType, $"{noun.nounName}-底部菜单-{item.Label}", noun.nounNo, "");
        }
    }

    private static bool KeepsState(PEWAMenuItem item) =>
        item.Label is multiple_pilin or multiple_zhipeijirou || item.Label == InnerCourse;

    private void MarkInstead(string label)
    {
        listContent.FindAll(item => item.data?.Key == label).ForEach(item => item.Choose(true));
        listContent.FindAll(item => item.data?.Key == InformationMenu.Title).ForEach(item => item.Choose(false));
    }

    /// <summary>In landscape the menus wrap, and the text begins below them.</summary>
    private void FitMenus()
    {
        UiList list = ListView;
        list.ScrollPane?.ScrollLeft();
        if (IsHorizontal)
        {
            list.ResizeToFit();
            BottomMenu.SetHeight(list.Height);
        }
    }
}
