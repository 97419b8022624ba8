namespace Kelto.Engine;

/// <summary>A named place in the scene that carries components and child objects.</summary>
public sealed class SceneObject : SceneThing
{
    public const string DefaultName = "New SceneObject";

    private readonly List<Component> components = [];
    private readonly List<SceneObject> children = [];
    private bool isOn = true;
    private int layer;

    public SceneObject(string name = DefaultName, SceneObject? parent = null)
        : this(World.Current, name, parent)
    {
    }

    internal SceneObject(World world, string name, SceneObject? parent)
    {
        World = world;
        Name = name;
        Place = new Place(this);
        if (parent is null)
        {
            world.Objects.AddRoot(this);
        }
        else
        {
            Parent = parent;
            parent.children.Add(this);
        }

        IsOnInTree = parent?.IsOnInTree ?? true;
    }

    public World World { get; }

    public string Name { get; set; }

    /// <summary>Free text that marks an object for rays and contacts, such as "BG".</summary>
    public string Tag { get; set; } = "";

    public Place Place { get; }

    public SceneObject? Parent { get; private set; }

    public IReadOnlyList<SceneObject> Children => children;

    public IReadOnlyList<Component> Components => components;

    /// <summary>The object's own switch.</summary>
    public bool IsOn
    {
        get => isOn;
        set
        {
            if (isOn != value && !IsGone)
            {
                isOn = value;
                RefreshSwitch();
            }
        }
    }

    /// <summary>True when the object and all above it are switched on.</summary>
    public bool IsOnInTree { get; private set; }

    public int Layer
    {
        get => layer;
        set
        {
            layer = value;
            World.Objects.Touch();
        }
    }

    public int SiblingIndex
    {
        get => Siblings.IndexOf(this);
        set
        {
            List<SceneObject> siblings = Siblings;
            siblings.Remove(this);
            siblings.Insert(Math.Clamp(value, 0, siblings.Count), this);
            World.Objects.Touch();
        }
    }

    private List<SceneObject> Siblings => Parent?.children ?? World.Objects.RootList;

    public void SetLayerOfTree(int newLayer)
    {
        Layer = newLayer;
        foreach (SceneObject child in children)
        {
            child.SetLayerOfTree(newLayer);
        }
    }

    public void SetParent(SceneObject? parent, bool keepWorldPlace = true)
    {
        if (parent == Parent || IsGone)
        {
            return;
        }

        for (SceneObject? above = parent; above is not null; above = above.Parent)
        {
            if (above == this)
            {
                throw new InvalidOperationException($"{Name} can't be put below itself.");
            }
        }

        PlaceValues world = Place.WorldValues;
        Siblings.Remove(this);
        Parent = parent;
        Siblings.Add(this);
        Place.MarkMoved();
        if (keepWorldPlace)
        {
            Place.WorldValues = world;
        }

        foreach (Component component in components.ToArray())
        {
            component.ParentChanged(keepWorldPlace);
        }

        RefreshSwitch();
        World.Objects.Touch();
    }

    /// <summary>Finds an object below by name or by a path such as "a/b", switched off ones too.</summary>
    public SceneObject? Find(string path)
    {
        SceneObject? found = this;
        foreach (string name in path.Split('/'))
        {
            found = found.children.Find(child => child.Name == name);
            if (found is null)
            {
                return null;
            }
        }

        return found;
    }

    public T Add<T>()
        where T : Component, new() => (T)Add(new T());

    /// <summary>Adds a component that was made elsewhere, for example by the template reader.</summary>
    public Component Add(Component component)
    {
        components.Add(component);
        component.Attach(this);
        World.Objects.Register(component);
        component.FollowSwitch();
        return component;
    }

    public T? Get<T>()
        where T : class
    {
        foreach (Component component in components)
        {
            if (component is T found && !component.IsGone)
            {
                return found;
            }
        }

        return null;
    }

    public T GetOrAdd<T>()
        where T : Component, new() => Get<T>() ?? Add<T>();

    /// <summary>The first component of a type in this object or, depth first, below it.</summary>
    public T? GetBelow<T>(bool alsoOff = false)
        where T : class => AllBelow<T>(alsoOff).FirstOrDefault();

    /// <summary>All components of a type in this object and below it, depth first.</summary>
    public IEnumerable<T> AllBelow<T>(bool alsoOff = false)
        where T : class
    {
        if (!alsoOff && !IsOnInTree)
        {
            yield break;
        }

        foreach (Component component in components.ToArray())
        {
            if (component is T found)
            {
                yield return found;
            }
        }

        foreach (SceneObject child in children.ToArray())
        {
            foreach (T found in child.AllBelow<T>(alsoOff))
            {
                yield return found;
            }
        }
    }

    /// <summary>The nearest component of a type in this object or above it.</summary>
    public T? GetAbove<T>()
        where T : class
    {
        for (SceneObject? at = this; at is not null; at = at.Parent)
        {
            if (at.Get<T>() is { } found)
            {
                return found;
            }
        }

        return null;
    }

    /// <summary>Calls the message handler of every component of this object; none need answer.</summary>
    public void Send(string message, object? value = null)
    {
        foreach (Component component in components.ToArray())
        {
            Guard.Run(message, () => component.Receive(message, value));
        }
    }

    /// <summary>A copy with children, components and their values, named like the source plus "(Clone)".</summary>
    public SceneObject Copy(SceneObject? parent = null) => ObjectCopier.Copy(this, parent);

    /// <summary>Takes the object out of the scene at the end of the frame; until then it exists and is found.</summary>
    public void Destroy() => World.Objects.DestroyLater(this);

    public void DestroyNow() => World.Objects.DestroyNow(this);

    public override string ToString() => $"{Name} (SceneObject)";

    internal void RemoveComponent(Component component) => components.Remove(component);

    internal void Leave()
    {
        Siblings.Remove(this);
        IsGone = true;
    }

    internal void StartSwitchedOff() => isOn = IsOnInTree = false;

    private void RefreshSwitch()
    {
        bool now = isOn && (Parent?.IsOnInTree ?? true);
        if (now == IsOnInTree)
        {
            return;
        }

        IsOnInTree = now;
        World.Objects.Touch();
        for (int i = 0; i < components.Count; i++)
        {
            components[i].FollowSwitch();
        }

        for (int i = 0; i < children.Count; i++)
        {
            children[i].RefreshSwitch();
        }
    }
}
