/*
 * Shows library components on sample pages assembled in code. Init ties the empty page's resource
 * to its class, UiInstance creates the page and its agent, and UiInstanceAfter adds the bar and
 * then calls Fill, where a subclass puts its own views. Page is null until UiInstance has run, so
 * neither UiInstanceAfter nor Fill may come earlier.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A sample page of the component library over a model: a bar with the way back, and views below it.</summary>
public abstract class LibraryPage(BaseModelView view, FunctionID fid, bool active) : BaseModelFunction(view, fid, active)
{
    private UIGcomponentAgent? agent;

    internal EmptyView Page { get; private set; } = null!;

    public override void Init()
    {
        base.Init();
        UiPackage.SetClass(LibAssetsUrl.EmptyPage, static () => new EmptyView());
    }

    public override void UiInstance(bool isHorizontal)
    {
        Page = UiManager.CreateEmptyPage(this, out UIGcomponentAgent made)!;
        agent = made;
    }

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        Page.CreateViewToEmptyPage<TopBarView>()!.OnBackBtnClick.Add(() =>
        {
            Log.Info("点击了 公共组件TopBar —— 左侧返回按钮");
            SendMessageInScene(FunctionID.ExitFunction, SceneMessageCMD.ExitCurrentState, null);
        });
        // Comes last, so a subclass adds its views to a page that already has its bar.
        Fill();
    }

    /// <summary>
    /// Before UiInstance there is no agent, and the call does nothing.
    /// </summary>
    public override void UiDisplay(bool visible) => agent?.SetShown(visible);

    protected abstract void Fill();
}

/// <summary>A menu in one row and the chapters of an exam. <see cref="TestBtnMenuFunction"/> has the library's brush.</summary>
public sealed class MenuListViewFunction(BaseModelView view, FunctionID fid, bool active) : LibraryPage(view, fid, active)
{
    protected override void Fill()
    {
        ComLibTestDefined samples = ComLibTestDefined.GetInstance();
        MenuListViewData menu = samples.GetMenuListViewData();
        UiList list = Page.CreateGList();
        MenuListView.SetLayout(list, LayoutLocation.Middle_Middle, UiListLayout.Row, UiSelection.Single);
        MenuListView.Render(list, menu, _ => LibAssetsUrl.NormalCheckBtn, (index, item) => item.Text = menu.Menus[index].Name, null);
        // Read after Render has set the item count; the first item's height serves for the whole
        // row, so the menu needs at least one entry.
        list.Height = list.GetChildAt(0).Height;
        if (samples.GetPewaChapterTreeData() is { } chapters)
        {
            Page.CreateViewToEmptyPage<TreeListView>()!.RenderData(chapters, null);
        }
    }
}

/// <summary>The choice of a needle above the needling.</summary>
public sealed class RollViewFunctionFunction(BaseModelView view, FunctionID fid, bool active) : LibraryPage(view, fid, active)
{
    protected override void Fill()
    {
        // The package is added before the two views are created.
        UiPackage.Add("AcuPractice");
        Page.CreateGroup(
            "BottomAcuPracticePanel",
            [Page.CreateViewToEmptyPage<AcuZhenChooseView>()!, Page.CreateViewToEmptyPage<AcuPracticeView>()!],
            UiDirection.Column, 0);
    }
}
