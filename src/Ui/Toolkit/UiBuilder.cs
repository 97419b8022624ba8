/*
 * Turns a parsed layout into a live component tree for one package item. Build creates the root
 * and adds its controllers, and Fill then descends through AddParts and AddPart, which calls Fill
 * again for components written inline. On the way down, flows are held and parts are noted in
 * lists; FinishLayout works through those lists once the tree is complete. The lists aren't
 * cleared, so a builder serves for a single Build.
 */
namespace Kelto.Ui.Toolkit;

/// <summary>Makes a component from its layout file.</summary>
internal sealed class UiBuilder
{
    private readonly UiPackageShelf shelf;
    private readonly UiPackage package;
    private readonly string item;
    private readonly LayoutFile layout;
    private readonly UiPartMaker parts;
    private readonly UiLookReader looks;
    private readonly UiPageReader pages;
    private readonly List<(UiObject Part, LayoutElement Element)> placed = [];
    private readonly List<(UiObject Part, LayoutElement Element)> tied = [];
    /// <summary>
    /// Outer flows stand before the ones inside them, because Hold runs before the children are
    /// added.
    /// </summary>
    private readonly List<UiFlow> held = [];
    private UiComponent root = null!;

    public UiBuilder(UiPackageShelf shelf, UiPackage package, string item, LayoutFile layout)
    {
        this.shelf = shelf;
        this.package = package;
        this.item = item;
        this.layout = layout;
        parts = new UiPartMaker(shelf, package);
        looks = new UiLookReader(parts);
        pages = new UiPageReader(parts);
    }

    /// <summary>The class first, then all children complete, then their values and set-up, last the construction hook.</summary>
    public UiComponent Build()
    {
        // A class found for the item wins; without one the layout's root element decides the type.
        root = shelf.ClassOf(package, item)?.Invoke() ?? UiPartMaker.MakeComponent(layout.Root);
        root.DisplayName = item;
        root.ResourceUrl = $"ui://{package.Name}/{item}";
        // Controllers have to exist before Fill, since Finish looks them up by name while parts
        // are being added.
        AddControllers(root);
        Fill(root, layout.Root);
        FinishLayout();
        AddTransitions();
        // Pages are applied once the parts have their looks, places and page values, and before
        // ConstructFromResource, so that the hook finds the chosen pages in effect.
        root.Controllers.ToList().ForEach(controller => controller.Apply());
        root.ConstructFromResource();
        return root;
    }

    private void AddControllers(UiComponent to)
    {
        foreach (LayoutController declared in layout.Controllers)
        {
            var controller = new UiController(declared.Name);
            foreach (string page in declared.Pages)
            {
                controller.AddPage(page);
            }

            to.AddController(controller);
        }

        AddButtonStates(to, layout.Root);
    }

    /// <summary>A button without a look for being grayed is drawn weaker instead.</summary>
    private static void AddButtonStates(UiComponent to, LayoutElement element)
    {
        if (to is UiButton && to.GetController("button") is null)
        {
            var states = new UiController("button");
            foreach (string page in (string[])["up", "down", "over", "selected"])
            {
                states.AddPage(page);
            }

            // The page is added only where a part refers to it, because UiButton takes its
            // presence as the sign that the layout draws the grayed state itself.
            if (element.All().Any(part => part.Pages.Exists(values => values.Pages.Contains("grayed")) || part.Word("show") == "grayed"))
            {
                states.AddPage("grayed");
            }

            to.AddController(states);
        }
    }

    private void Fill(UiComponent component, LayoutElement element)
    {
        UiSizeReader.Apply(component, element, null);
        if (UiFlowReader.Direction(element) is { } direction && component is not UiList)
        {
            Hold(UiFlowReader.Apply(component.Arrange(direction), element));
        }

        looks.Apply(component, element);
        AddParts(component, null, element);
        looks.ApplyTitle(component, element);
        Finish(component, element);
    }

    private void AddParts(UiComponent parent, UiGroup? group, LayoutElement above)
    {
        foreach (LayoutElement element in above.Children)
        {
            if (element.Kind == "change")
            {
                continue; // for the inside of the component above
            }

            AddPart(parent, group, element);
        }
    }

    private void AddPart(UiComponent parent, UiGroup? group, LayoutElement element)
    {
        UiObject part = parts.Make(element);
        part.Name = element.Name;
        part.PlacedBy = package.Name;
        // Parts inside a group become children of the component too; the group is linked through
        // Group and supplies the flow that the size is read against.
        parent.AddChild(part);
        part.Group = group;
        UiFlow? container = group is null ? parent.Flow : group.Flow;
        UiSizeReader.Apply(part, element, container);
        part.IsLoose = UiPlacer.HasPlace(element);
        if (part is UiGroup inner)
        {
            // A kind that names no direction falls back to Column; a plain 'group' gets no flow
            // here at all.
            UiDirection direction = Enum.TryParse(element.Kind, true, out UiDirection kind) ? kind : UiDirection.Column;
            if (element.Kind != "group")
            {
                Hold(UiFlowReader.Apply(inner.Arrange(direction), element));
                UiSizeReader.Apply(part, element, container);
            }

            looks.Apply(part, element);
            AddParts(parent, inner, element);
        }
        else if (part is UiComponent component && UiPartMaker.IsInline(element))
        {
            AddButtonStates(component, element);
            Fill(component, element);
            // Fill has read the size without a flow around it, so it is read again against the
            // container's.
            UiSizeReader.Apply(part, element, container);
            component.Controllers.ToList().ForEach(controller => controller.Apply());
            component.ConstructFromResource();
        }
        else
        {
            looks.Apply(part, element);
            ApplyInside(part, element);
        }

        // Noted after the descent, so inner parts are placed before the ones around them.
        placed.Add((part, element));
        tied.Add((part, element));
        Finish(part, element);
        part.SetupAfterAdd();
    }

    /// <summary>Pages of controllers, own and of the component around.</summary>
    private void Finish(UiObject part, LayoutElement element)
    {
        pages.Apply(part, element, name => FindController(part, name));
    }

    private UiController? FindController(UiObject part, string name)
    {
        // A part's own controllers count only for the root or under the name 'button'. A nested
        // component with its own 'tab' thus still follows the nearest 'tab' around it.
        if (part is UiComponent own && own.GetController(name) is { } inner && (name == "button" || own == root))
        {
            return inner;
        }

        for (UiComponent? at = part.Parent; at is not null; at = at.Parent)
        {
            if (at.GetController(name) is { } found)
            {
                return found;
            }
        }

        return null;
    }

    private void ApplyInside(UiObject part, LayoutElement element)
    {
        foreach (LayoutElement change in element.Children)
        {
            if (change.Kind != "change" && part is UiComponent component)
            {
                AddPart(component, null, change); // one more than its own file has
                continue;
            }

            // An unknown path, or a child written under something that isn't a component, ends in
            // a layout mistake rather than being passed over.
            UiObject inner = (part as UiComponent)?.GetChildByPath(change.Name)
                ?? throw change.Mistake($"'{element.Kind}' has no part '{change.Name}'");
            UiSizeReader.Apply(inner, change, null);
            looks.Apply(inner, change);
            ApplyInside(inner, change);
        }
    }

    private void Hold(UiFlow flow)
    {
        flow.Hold();
        held.Add(flow);
    }

    private void FinishLayout()
    {
        for (int i = held.Count - 1; i >= 0; i--)
        {
            held[i].Release(); // inner rows first
        }

        // The root is fitted after the flows are released, since they arrange what it is fitted
        // to, and the ties wait until the parts have their places.
        UiPlacer.FitToChildren(root, layout.Root);
        foreach ((UiObject part, LayoutElement element) in placed)
        {
            UiPlacer.Place(part, element);
        }

        foreach ((UiObject part, LayoutElement element) in tied)
        {
            UiPlacer.Tie(part, element, root);
        }
    }

    private void AddTransitions()
    {
        foreach (LayoutTransition declared in layout.Transitions)
        {
            var made = new UiTransition(root, declared.Name);
            foreach (LayoutStep step in declared.Steps)
            {
                // The values are two sets end to end: four values make half 2, and the first two
                // and the last two go to the step separately.
                int half = step.Values.Length / 2;
                made.Add(new UiTransitionStep(
                    step.Target == "this" ? "" : step.Target, Enum.Parse<UiMotion>(step.Motion, true), step.Values[..half], step.Values[half..])
                {
                    Start = step.After,
                    Seconds = step.Seconds,
                });
            }

            root.AddTransition(made);
        }
    }
}
