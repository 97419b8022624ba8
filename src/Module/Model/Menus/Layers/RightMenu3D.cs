using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>The menu of the body's systems: each can be peeled layer by layer.</summary>
public partial class RightMenu3D : BaseModelFunction
{
    private const string PackageName = "3DRightMenu";
    private const string SubBtnURL_H = "ui://dqm3yvpyu1c8e";

    /// <summary>The fade behind the title begins above the page, which may stand a little lower than the window.</summary>
    private const float FadeAbove = 30;

    private readonly MenuType _menuType;
    private readonly MenuLayout _menuLayout;
    private readonly HashSet<string> noControllModelList = [];
    private List<LayerSteps> layers = [];
    private List<SystemItem> items = [];
    private UIGcomponentAgent? _currentGcomponent;
    private UiList? RightList;

    public RightMenu3D(BaseModelView view, FunctionID fid, bool active, MenuType type, MenuLayout menuLayout)
        : base(view, fid, active)
    {
        (_menuType, _menuLayout) = (type, menuLayout);
        CopyList();
    }

    /// <summary>The pages of the menu's ground.</summary>
    public enum MenuType
    {
        Layer,
        noLayer,
        EmptyLayer,
    }

    public enum MenuLayout
    {
        Default,
        AcuExam,
    }

    /// <summary>Hides the button of the layer list.</summary>
    public bool isEnableRightMenuBtn { get; set; }

    /// <summary>The address of a tile in a column.</summary>
    protected virtual string SubBtnURL_V => "ui://dqm3yvpyhdri1";

    private UiComponent Page => _currentGcomponent!.TargetPanel;

    public override void UiInstance(bool isHorizontal)
    {
        bool isRow = IsRowIn(isHorizontal);
        _currentGcomponent = CreatePage(isHorizontal);
        var content = (UiComponent)Page.GetChild("content")!;
        RightList = (UiList)content.GetChild("n0")!;
        content.SetControllerIndex("ModelOrAcu", (int)_menuType);
        items = [.. layers.Select(system => MakeItem(system, isRow ? SubBtnURL_H : SubBtnURL_V))];
        content.IsVisible = isRow || items.Count > 0 || _menuType == MenuType.Layer; // without systems its ground would stand there empty
        RightList.OnClickItem.Set(ClickItem);
        BindButtons(isHorizontal);
        kelto_log.kelto_write_log("加载右侧菜单");
        _currentGcomponent.ChangeColor();
        RightList.ResizeToFit();
    }

    protected virtual bool IsRowIn(bool isHorizontal) => isHorizontal && _menuLayout == MenuLayout.Default;

    protected virtual UIGcomponentAgent CreatePage(bool isHorizontal) => IsRowIn(isHorizontal)
        ? UiManager.CreateGcomponentAgent(this, PackageName, "3DRightMenu_H", EventActive, UIDisplayArea.Bottom, 10, AnchorPoint.Null)
        : UiManager.CreateGcomponentAgent(this, PackageName, ColumnIn(isHorizontal), EventActive, UIDisplayArea.Right, 10, AnchorPoint.UP_Right);

    /// <summary>Beside questions the column makes room for their aids.</summary>
    private string ColumnIn(bool isHorizontal) =>
        _menuLayout == MenuLayout.Default ? "3DRightMenu_V" : isHorizontal ? "BesideAids_H" : "BesideAids_V";

    public override void UiDispose() => EventController.Instance.ClearAnyTouchEvent();

    /// <summary>The tiles are made from the layers, which stay.</summary>
    public override Action? PrepareNewForm() => static () => { };

    public override void UiDisplay(bool visible) => _currentGcomponent?.SetShown(visible);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.CancelSelect:
                ClosePopups();
                break;
            case SceneMessageCMD.UnDo when para is EventRecord { data: RightMenu3DBackEvent step }:
                Replay(step, isUndo: true);
                break;
            case SceneMessageCMD.ReDo when para is EventRecord { data: RightMenu3DBackEvent step }:
                Replay(step, isUndo: false);
                break;
            case SceneMessageCMD.Reset:
                ResetMenu();
                break;
            case SceneMessageCMD.SetAcu3DRightMenuState when AcuMenuState.Read(para) is { } menus:
                UiDisplay(menus.state);
                LeaveRoom(menus.heightVale);
                break;
            case SceneMessageCMD.ShowPouMian:
                UiDisplay(false);
                break;
            case SceneMessageCMD.ClosePouMian when ModelView is ACUModelView { AnatomyFlag: true }:
                UiDisplay(true);
                break;
            case SceneMessageCMD.RefreshRightMenuByModelNames when para is List<string> names:
                RefreshRightMenuByModelNames(names);
                break;
            case SceneMessageCMD.YinCangZheDangModels when para is List<string> names:
                noControllModelList.UnionWith(names);
                break;
            case SceneMessageCMD.CancelYinCangZheDangModels:
                noControllModelList.Clear();
                break;
        }
    }

    /// <summary>For the switch back to the meridians, which stands above the systems.</summary>
    private void LeaveRoom(float height)
    {
        if (!UiManager.IsHorizontal && _menuLayout == MenuLayout.Default)
        {
            Page.Y = height;
            Page.GetChild("titleFade")?.Y = -height - FadeAbove;
        }
    }

    private void BindButtons(bool isHorizontal)
    {
        if (isHorizontal && Page.GetChild("firstPage") is { } back)
        {
            back.OnClick.Set(() => SendMessageInScene(FunctionID.ExitFunction, SceneMessageCMD.ExitCurrentState, null));
        }

        if (Page.GetChild("Layer") is { } all)
        {
            all.IsVisible = !isEnableRightMenuBtn && _menuType == MenuType.Layer;
            all.OnClick.Set(OpenLayers);
            all.IsEnabled = ModelView.Functions.Exists(function => function.Id == FunctionID.Layer);
        }
    }

    private SystemItem MakeItem(LayerSteps system, string template)
    {
        var tile = (UiComponent)RightList!.AddItemFromPool(template)!;
        tile.Text = system.RmName;
        tile.Icon = PackagedIcon.Of(system.IconUrl);
        tile.DataB = system.RmId;
        var item = new SystemItem(tile, system) { IsOpen = false };
        item.Plus.OnClick.Set(() => Step(system.RmName, isAdd: true, userClick: true));
        item.Minus.OnClick.Set(() => Step(system.RmName, isAdd: false, userClick: true));
        item.Refresh();
        return item;
    }

    private void ClickItem(UiEventContext context)
    {
        foreach (SystemItem item in items)
        {
            item.IsOpen = item.Tile == context.Data;
            item.Refresh();
        }

        _currentGcomponent!.ChangeColor();
        WatchTouches();
        kelto_log.kelto_write_log((context.Data as UiObject)?.Text);
    }

    private void OpenLayers()
    {
        if (GetScene().tempNoun is { } noun)
        {
            ALiLogDefined.Instance.SendALiLog($"{noun.sceneType}", noun.nounName + "-层级菜单-层级按钮", noun.nounNo, "");
        }

        SendMessageInModelView(FunctionID.Layer, SceneMessageCMD.OpenLayer, null);
    }

    /// <summary>The first touch elsewhere closes the steps.</summary>
    private void WatchTouches() => EventController.Instance.SetAnyTouchEvent(Page, ClosePopups);

    private void ClosePopups() => items.ForEach(item => item.IsOpen = false);
}
