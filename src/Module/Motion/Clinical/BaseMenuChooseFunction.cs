/*
 * Builds a row of buttons from titles and keeps one of them marked. A subclass calls InitMenuList
 * once the bar exists; clicks and the first choice both run through Choose, which marks the button
 * and then calls OnMenuClick for the subclass to act on. The page of SelectCtrl decides whether a
 * picture covers the model: 1 shows it, 0 hides it.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A bar of choices at the lower edge. A choice may show a picture over the model.</summary>
public abstract class BaseMenuChooseFunction(BaseModelView view, FunctionID fid, bool active) : BaseModelFunction(view, fid, active)
{
    private const string PackageName = "MenuChoosePanel";
    private const string SelectCtrl = "SelectCtrl";

    protected string objName { get; set; } = "";

    protected UIGcomponentAgent CurrentGcomponent { get; private set; } = null!;

    private UiComponent Page => CurrentGcomponent.TargetPanel;

    private UiList AnimMenuList => (UiList)Page.GetChild("MenuList")!;

    public override void UiInstance(bool isHorizontal)
    {
        CurrentGcomponent = UiManager.CreateGcomponentAgent(
            this, PackageName, isHorizontal ? "BottomMenuChoosePanelH" : "BottomMenuChoosePanelV", false,
            isHorizontal ? UIDisplayArea.Center : UIDisplayArea.Null, isHorizontal ? 10 : 20, AnchorPoint.Null);
        // A subclass must set objName before it calls this method, or the page gets an empty name.
        Page.DisplayName = objName;
    }

    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        CurrentGcomponent.SetBottomAdapter();
    }

    /// <summary>The choice goes on; only the bar is made anew.</summary>
    public override Action? PrepareNewForm()
    {
        // Titles, mark and picture are read now from the old bar, because the returned action runs
        // against the new one.
        List<string> titles = [.. AnimMenuList.Children.Select(static button => button.Text ?? "")];
        // This is -1 when no button is selected, and Mark then leaves all of them unselected.
        int chosen = AnimMenuList.Children.ToList().FindIndex(static button => button is UiButton { IsSelected: true });
        string? image = Page.GetController(SelectCtrl)!.SelectedIndex == 1 ? ((UiLoader)Page.GetChild("Image")!).Url : null;
        // Uses Mark and not Choose, so OnMenuClick isn't raised a second time for a choice already
        // in effect.
        return () =>
        {
            Fill(titles);
            Mark(chosen);
            if (image is not null)
            {
                ChooseImage(image);
            }
        };
    }

    public override void UiDisplay(bool visible) => CurrentGcomponent?.SetShown(visible);

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
    }

    /// <summary>Fills the bar and makes the first choice; a bar too short for it takes its last one.</summary>
    public void InitMenuList(MenuChooseData data)
    {
        Fill(data.MenuList);
        if (data.MenuList.Count > 0)
        {
            // With a default of 1, three titles give Min(1, 2) = 1 and a single title gives Min(1,
            // 0) = 0. An empty bar makes no choice.
            Choose(Math.Min(data.defualtChooseIndex, data.MenuList.Count - 1));
        }
    }

    public virtual void OnMenuClick(int index) => Log.Info($"click menu index {index}");

    public void ChooseImage(string url)
    {
        ((UiLoader)Page.GetChild("Image")!).Url = url;
        Page.SetControllerIndex(SelectCtrl, 1);
    }

    public void ChooseMenuClick() => Page.SetControllerIndex(SelectCtrl, 0);

    private void Fill(IReadOnlyList<string> titles)
    {
        AnimMenuList.RemoveChildrenToPool();
        for (int i = 0; i < titles.Count; i++)
        {
            // Each button needs its own copy: the loop variable is shared by the lambdas and would
            // equal the title count when a click comes.
            int place = i;
            var button = (UiButton)AnimMenuList.AddItemFromPool()!;
            button.Text = titles[i];
            button.OnClick.Set(() => Choose(place));
        }

        CurrentGcomponent.ChangeColor();
    }

    protected void Choose(int index)
    {
        Mark(index);
        OnMenuClick(index);
    }

    private void Mark(int index)
    {
        for (int i = 0; i < AnimMenuList.ChildCount; i++)
        {
            ((UiButton)AnimMenuList.GetChildAt(i)).IsSelected = i == index;
        }

        AnimMenuList.ScrollToView(index, animated: true);
    }
}
