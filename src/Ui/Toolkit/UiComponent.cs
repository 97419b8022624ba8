namespace Kelto.Ui.Toolkit;

/// <summary>An object with children, controllers and transitions: a page, a panel, a bar or a list's row.</summary>
public partial class UiComponent : UiObject
{
    private readonly List<UiObject> children = [];
    private readonly List<UiController> controllers = [];

    public IReadOnlyList<UiObject> Children => children;

    public int ChildCount => children.Count;

    public IReadOnlyList<UiController> Controllers => controllers;

    /// <summary>Takes touches on its whole area; else only its touchable children do.</summary>
    public bool IsOpaque { get; set; }

    public UiObject AddChild(UiObject child) => AddChildAt(child, children.Count);

    public UiObject AddChildAt(UiObject child, int index)
    {
        if (child.Parent == this)
        {
            SetChildIndex(child, index);
            return child;
        }

        child.RemoveFromParent();
        child.Parent = this;
        children.Insert(Math.Clamp(index, 0, children.Count), child);
        SortChildren();
        ChildrenChanged();
        return child;
    }

    /// <summary>Does nothing for what is no direct child.</summary>
    public void RemoveChild(UiObject child, bool dispose = false)
    {
        if (children.Remove(child))
        {
            child.Parent = null;
            ChildrenChanged();
            if (dispose)
            {
                child.Dispose();
            }
        }
    }

    public void RemoveChildren(int from = 0, int to = -1, bool dispose = false)
    {
        int last = to < 0 ? children.Count - 1 : Math.Min(to, children.Count - 1);
        for (int i = last; i >= from; i--)
        {
            RemoveChild(children[i], dispose);
        }
    }

    /// <summary>The first direct child of that name; none when there is none.</summary>
    public UiObject? GetChild(string name) => children.Find(child => child.Name == name);

    public UiObject GetChildAt(int index) => children[index];

    public int GetChildIndex(UiObject child) => children.IndexOf(child);

    public void SetChildIndex(UiObject child, int index)
    {
        if (children.Remove(child))
        {
            children.Insert(Math.Clamp(index, 0, children.Count), child);
            SortChildren();
            ChildrenChanged();
        }
    }

    public UiController? GetController(string name) => controllers.Find(controller => controller.Name == name);

    public UiController? GetControllerAt(int index) =>
        index >= 0 && index < controllers.Count ? controllers[index] : null;

    public void AddController(UiController controller)
    {
        controller.Owner = this;
        controllers.Add(controller);
    }

    public override void Dispose()
    {
        if (IsDisposed)
        {
            return;
        }

        base.Dispose();
        foreach (UiObject child in children.ToArray())
        {
            child.Dispose();
        }
    }

    /// <summary>Runs once all children stand; fields are bound here.</summary>
    protected internal virtual void ConstructFromResource()
    {
    }

    protected virtual void ChildrenChanged() => Invalidate();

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
}
