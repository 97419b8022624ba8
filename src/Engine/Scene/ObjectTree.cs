/*
 * Keeps the root objects and, for each costly callback, a list of the components that override it.
 * Register fills those lists, and the Run methods go through them, calling only components that
 * are working. DestroyNow ends things at once, while DestroyLater gathers them until RemoveDoomed.
 * An ended component stays in its callback lists, marked as gone, until a later pass sweeps it
 * out.
 */
namespace Kelto.Engine;

/// <summary>All objects of a world: finding them, running their callbacks, and letting them go.</summary>
public sealed class ObjectTree
{
    private readonly List<Component> ticking = [];
    private readonly List<Component> lateTicking = [];
    private readonly List<Component> fixedTicking = [];
    private readonly List<Component> pointed = [];
    private readonly Queue<Component> toStart = new();
    private readonly List<SceneThing> doomed = [];

    /// <summary>Grows whenever an object or component appears, goes, or is switched; caches compare it.</summary>
    public int Version { get; private set; }

    /// <summary>Grows whenever any object moves.</summary>
    public int MoveVersion { get; private set; }

    public IReadOnlyList<SceneObject> Roots => RootList;

    internal List<SceneObject> RootList { get; } = [];

    /// <summary>An active object by its exact name, or by a path from a root.</summary>
    public SceneObject? Find(string nameOrPath)
    {
        // The part before the first slash names the root and the rest is searched below it:
        // "A/B/C" looks for "B/C" under each active root named A, until one yields an active
        // object.
        if (nameOrPath.Contains('/'))
        {
            int cut = nameOrPath.IndexOf('/');
            return Roots.Where(root => root.IsOnInTree && root.Name == nameOrPath[..cut])
                .Select(root => root.Find(nameOrPath[(cut + 1)..]))
                .FirstOrDefault(found => found is { IsOnInTree: true });
        }

        return Walk(Roots, onlyOn: true).FirstOrDefault(thing => thing.Name == nameOrPath);
    }

    /// <summary>A component anywhere in the scene, also when its creation callback has not run yet.</summary>
    public T? FindComponent<T>(bool alsoOff = false)
        where T : class => AllComponents<T>(alsoOff).FirstOrDefault();

    /// <summary>
    /// T is only bound to be a class, so an interface works as well and finds the components that
    /// implement it. The search is lazy, and FindComponent stops at the first match.
    /// </summary>
    public IEnumerable<T> AllComponents<T>(bool alsoOff = false)
        where T : class
    {
        foreach (SceneObject thing in Walk(Roots, !alsoOff))
        {
            foreach (Component component in thing.Components)
            {
                if (component is T found)
                {
                    yield return found;
                }
            }
        }
    }

    /// <summary>Every object, parents before their children.</summary>
    public static IEnumerable<SceneObject> Walk(IReadOnlyList<SceneObject> from, bool onlyOn)
    {
        // Each list is copied when the walk reaches it, so the caller may add or remove objects
        // between steps. Skipping an object that is off also skips everything below it.
        foreach (SceneObject thing in from.ToArray())
        {
            if (onlyOn && !thing.IsOnInTree)
            {
                continue;
            }

            yield return thing;
            foreach (SceneObject below in Walk(thing.Children, onlyOn))
            {
                yield return below;
            }
        }
    }

    internal void AddRoot(SceneObject root)
    {
        RootList.Add(root);
        Touch();
    }

    internal void Touch() => Version++;

    internal void MarkMoved() => MoveVersion++;

    /// <summary>
    /// The component must be attached first, because Attach fills in Callbacks; before that they
    /// are None and it would land in no list.
    /// </summary>
    internal void Register(Component component)
    {
        Touch();
        CallbackKinds kinds = component.Callbacks;
        if (kinds.HasFlag(CallbackKinds.Started))
        {
            toStart.Enqueue(component);
        }

        AddIf(kinds, CallbackKinds.FrameTick, ticking, component);
        AddIf(kinds, CallbackKinds.LateTick, lateTicking, component);
        AddIf(kinds, CallbackKinds.FixedTick, fixedTicking, component);
        AddIf(kinds, CallbackKinds.Pointer, pointed, component);
    }

    /// <summary>True while a component wants to hear of pointers on its collider.</summary>
    internal bool HasPointed()
    {
        // Swept here because RunAll, which clears the tick lists, never goes through this one. A
        // component that is merely switched off still counts.
        pointed.RemoveAll(static component => component.IsGone);
        return pointed.Count > 0;
    }

    internal void RunStarts()
    {
        // The count is taken once, so each waiting component gets one look per call. One that is
        // off goes back to the end of the queue; looping until the queue is empty would then never
        // finish.
        for (int left = toStart.Count; left > 0; left--)
        {
            Component component = toStart.Dequeue();
            if (component.IsGone)
            {
                continue;
            }

            if (!component.IsWorking)
            {
                toStart.Enqueue(component);
                continue;
            }

            Start(component);
        }
    }

    internal void RunFixedTicks() => RunAll(fixedTicking, static component => component.FixedTick());

    internal void RunTicks() => RunAll(ticking, static component => component.FrameTick());

    internal void RunLateTicks() => RunAll(lateTicking, static component => component.LateTick());

    internal void DestroyLater(SceneThing thing)
    {
        if (!thing.IsGone)
        {
            // The same component may be listed twice; DestroyNow checks IsGone, so it still ends
            // only once.
            doomed.Add(thing);
        }
    }

    internal void DestroyNow(SceneThing thing)
    {
        if (thing is SceneObject whole)
        {
            End(whole);
        }
        else if (thing is Component { IsGone: false } component)
        {
            // Ended before it is removed, so that its SwitchedOff and Destroyed callbacks still
            // find it on its object.
            component.End();
            component.Object.RemoveComponent(component);
        }

        Touch();
    }

    internal void RemoveDoomed()
    {
        // Callbacks may doom further things while this runs. The count is read anew each round, so
        // those go in the same pass, and the list is cleared only afterwards.
        for (int i = 0; i < doomed.Count; i++)
        {
            DestroyNow(doomed[i]);
        }

        doomed.Clear();
    }

    internal void DestroyAll()
    {
        // Runs over a copy because callbacks may change the roots; a root that is added meanwhile
        // isn't destroyed.
        foreach (SceneObject root in RootList.ToArray())
        {
            DestroyNow(root);
        }
    }

    private static void AddIf(CallbackKinds kinds, CallbackKinds kind, List<Component> list, Component component)
    {
        if (kinds.HasFlag(kind))
        {
            list.Add(component);
        }
    }

    /// <summary>
    /// Reached from RunStarts and from RunAll, so a component switched on between the two is still
    /// started before its first tick. The mark is set before the call: a Started that fails isn't
    /// tried again, and the entry left in the queue does nothing.
    /// </summary>
    private static void Start(Component component)
    {
        if (!component.WasStarted)
        {
            component.WasStarted = true;
            Guard.Run(component, component.Started);
        }
    }

    private static void RunAll(List<Component> components, Action<Component> callback)
    {
        int gone = 0;
        int count = components.Count; // what is added meanwhile waits for the next frame
        for (int i = 0; i < count; i++)
        {
            Component component = components[i];
            if (component.IsGone)
            {
                gone++;
                continue;
            }

            if (component.IsWorking)
            {
                Start(component);
                RunOne(component, callback);
            }
        }

        // Removal waits until the loop is over, as it would shift the indexes and make the loop
        // miss components.
        if (gone > 0)
        {
            components.RemoveAll(static component => component.IsGone);
        }
    }

    /// <summary>
    /// Catches by itself instead of using Guard.Run, which takes a plain Action and would need a
    /// new delegate for each component on every pass. One failure is logged and the others still
    /// get their turn.
    /// </summary>
    private static void RunOne(Component component, Action<Component> callback)
    {
        try
        {
            callback(component);
        }
        catch (Exception failure)
        {
            Log.Error($"{component}: {failure.GetType().Name}: {failure.Message}\n{failure.StackTrace}");
        }
    }

    private void End(SceneObject thing)
    {
        if (thing.IsGone)
        {
            return;
        }

        // Children end before their parent's components, and the object leaves last, so a
        // Destroyed callback still has its own object but finds those below already ended.
        foreach (SceneObject child in thing.Children.ToArray())
        {
            End(child);
        }

        foreach (Component component in thing.Components.ToArray())
        {
            component.End();
        }

        thing.Leave();
    }
}
