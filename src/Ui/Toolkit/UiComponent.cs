/*
 * Keeps a component's ordered children, its controllers and its transitions, and passes stage and
 * lifetime changes down the tree. A new child goes through AddChildAt, which takes it from its old
 * parent, inserts it, sorts by SortingOrder, brings it on stage if the component is there, and at
 * last calls ChildrenChanged so that the flow can place it. RemoveChild undoes this. Painting goes
 * through the list from the front and hit tests from the back, so a later child covers an earlier
 * one and gets the touch first.
 */
namespace Kelto.Ui.Toolkit;

/// <summary>An object with children, controllers and transitions: a page, a panel, a bar or a list's row.</summary>
public partial class UiComponent : UiObject
{
    private readonly List<UiObject> children = [];
    private readonly List<UiController> controllers = [];
    private readonly List<UiTransition> transitions = [];

    /// <summary>
    /// The live list, not a copy: code that adds or removes children while looping over it must
    /// copy it first.
    /// </summary>
    public IReadOnlyList<UiObject> Children => children;

    public int ChildCount => children.Count;

    public IReadOnlyList<UiController> Controllers => controllers;

    /// <summary>Takes touches on its whole area; else only its touchable children do.</summary>
    public bool IsOpaque { get; set; }

    /// <summary>The text of the child "title".</summary>
    public override string? Text
    {
        get => GetChild("title")?.Text;
        set
        {
            // Without such a child the value is dropped and reading gives null, yet KeepForPage
            // still runs.
            if (GetChild("title") is { } title)
            {
                title.Text = value;
            }

            KeepForPage(UiTrait.Text);
        }
    }

    public override string? ShownText => GetChild("title")?.ShownText;

    /// <summary>The picture of the child "icon".</summary>
    public override string? Icon
    {
        get => GetChild("icon")?.Icon;
        set
        {
            if (GetChild("icon") is { } icon)
            {
                icon.Icon = value;
            }

            KeepForPage(UiTrait.Icon);
        }
    }

    public UiObject AddChild(UiObject child) => AddChildAt(child, children.Count);

    public UiObject AddChildAt(UiObject child, int index)
    {
        // A child that is already here only changes its place; it doesn't leave and enter the
        // stage again.
        if (child.Parent == this)
        {
            SetChildIndex(child, index);
            return child;
        }

        child.RemoveFromParent();
        child.Parent = this;
        // The index is only a wish: it is clamped to the list, and SortChildren moves the child on
        // if its SortingOrder doesn't fit there.
        children.Insert(Math.Clamp(index, 0, children.Count), child);
        SortChildren();
        if (Root is { } root)
        {
            child.EnterStage(root);
        }

        ChildrenChanged();
        return child;
    }

    /// <summary>Does nothing for what is no direct child.</summary>
    public void RemoveChild(UiObject child, bool dispose = false)
    {
        if (child.Parent != this || !children.Remove(child))
        {
            return;
        }

        // The child is out of the list by now but keeps its parent while it leaves the stage;
        // disposal comes last, once it is detached.
        child.LeaveStage();
        child.Parent = null;
        ChildrenChanged();
        if (dispose)
        {
            child.Dispose();
        }
    }

    public virtual void RemoveChildren(int from = 0, int to = -1, bool dispose = false)
    {
        int last = to < 0 ? children.Count - 1 : Math.Min(to, children.Count - 1);
        // Goes backwards, as each removal moves the later children down one place. Of five
        // children, from 1 and to 3 removes 3, 2 and 1 and leaves the first and the last.
        for (int i = last; i >= from; i--)
        {
            RemoveChild(children[i], dispose);
        }
    }

    /// <summary>The first direct child of that name; none when there is none.</summary>
    public UiObject? GetChild(string name) => children.Find(child => child.Name == name);

    /// <summary>
    /// Null also when the first child of that name is of another type.
    /// </summary>
    public T? GetChild<T>(string name)
        where T : UiObject => GetChild(name) as T;

    /// <summary>A child of a child and so on, "panel/list/title".</summary>
    public UiObject? GetChildByPath(string path)
    {
        UiObject? at = this;
        foreach (string name in path.Split('/'))
        {
            at = (at as UiComponent)?.GetChild(name);
        }

        return at;
    }

    public UiObject GetChildAt(int index) => children[index];

    public int GetChildIndex(UiObject child) => children.IndexOf(child);

    public void SetChildIndex(UiObject child, int index)
    {
        if (children.Remove(child))
        {
            // The index counts without the child itself: in A, B, C, moving A to 1 gives B, A, C.
            children.Insert(Math.Clamp(index, 0, children.Count), child);
            SortChildren();
            ChildrenChanged();
        }
    }

    /// <summary>The first object below that shows this name, however deep.</summary>
    public UiObject? FindDisplayed(string displayName)
    {
        foreach (UiObject child in children)
        {
            if (child.DisplayName == displayName)
            {
                return child;
            }
        }

        // Only when no direct child fits are the inner components searched, one after the other
        // and each to its full depth, so a deep match in the first wins over a shallow one in the
        // second.
        return children.OfType<UiComponent>()
            .Select(child => child.FindDisplayed(displayName)).FirstOrDefault(found => found is not null);
    }

    public UiController? GetController(string name) => controllers.Find(controller => controller.Name == name);

    /// <summary>
    /// Gives null outside the list, where GetChildAt throws.
    /// </summary>
    public UiController? GetControllerAt(int index) =>
        index >= 0 && index < controllers.Count ? controllers[index] : null;

    public void AddController(UiController controller)
    {
        controller.Owner = this;
        controllers.Add(controller);
    }

    public UiTransition? GetTransition(string name) => transitions.Find(transition => transition.Name == name);

    public void AddTransition(UiTransition transition) => transitions.Add(transition);

    public override void Dispose()
    {
        if (IsDisposed)
        {
            return;
        }

        base.Dispose();
        transitions.ForEach(transition => transition.Stop());
        // Loops over a copy, as disposing a child may change the list, and a list changed during a
        // foreach throws.
        foreach (UiObject child in Everything().ToArray())
        {
            child.Dispose();
        }
    }

    /// <summary>Runs once all children stand; fields are bound here.</summary>
    protected internal virtual void ConstructFromResource()
    {
    }

    protected virtual void ChildrenChanged()
    {
        Flow?.MemberChanged();
        Invalidate();
    }

    protected override void GrayedChanged()
    {
        if (GetController("grayed") is { } controller)
        {
            // Page 1 is the grayed look and page 0 the usual one; a controller that lacks the page
            // stays as it is.
            controller.SelectedIndex = IsGrayed ? 1 : 0;
        }
    }

    /// <summary>
    /// Sorts only if a neighbouring pair is out of order. OrderBy is stable, so equal orders keep
    /// their sequence: 0, 5, 0 becomes 0, 0, 5 with the same 0 in front. The list is refilled, not
    /// replaced, because Children hands out this very object.
    /// </summary>
    internal void SortChildren()
    {
        for (int i = 1; i < children.Count; i++)
        {
            if (children[i].SortingOrder < children[i - 1].SortingOrder)
            {
                UiObject[] sorted = [.. children.OrderBy(child => child.SortingOrder)];
                children.Clear();
                children.AddRange(sorted);
                Invalidate();
                return;
            }
        }
    }

    /// <summary>
    /// The component enters before its children and leaves after them; a second call for the same
    /// root does nothing.
    /// </summary>
    internal override void EnterStage(UiRoot root)
    {
        if (Root == root)
        {
            return;
        }

        base.EnterStage(root);
        foreach (UiObject child in Everything().ToArray())
        {
            child.EnterStage(root);
        }
    }

    internal override void Retell() => Everything().ToList().ForEach(child => child.Retell());

    internal override void LeaveStage()
    {
        foreach (UiObject child in Everything().ToArray())
        {
            child.LeaveStage();
        }

        base.LeaveStage();
    }

    /// <summary>The children and the fixed parts around a scrolled content.</summary>
    internal IEnumerable<UiObject> Everything() => ScrollPane is null ? children : children.Concat(ScrollPane.Parts);
}
