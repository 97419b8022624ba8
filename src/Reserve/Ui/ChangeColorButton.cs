/*
 * Recolours a button and its whole tree of children by a state number. The number comes from the
 * button's own state, from a caller, or from a name looked up in commandList, which SetupAfterAdd
 * fills from the button's Data. Paint then walks the tree, and each node's own Data says which
 * colour belongs to the number.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>A button that colours all in it by its own state.</summary>
public class ChangeColorButton : UiButton
{
    private readonly List<string> commandList = [];

    /// <summary>
    /// Grayed wins over selected, so a selected button that is grayed takes the disabled colour.
    /// </summary>
    private int State => IsGrayed ? (int)ButtonSate.Disable : IsSelected ? (int)ButtonSate.Select : (int)ButtonSate.Normal;

    public void RefreshColor() => ChangeColor(State);

    public void ChangeColor(int index) => Paint(this, index);

    public void SetStatus(int index) => ChangeColor(index);

    /// <summary>Colours for a state by the name that the button's own mark gives it.</summary>
    public void SetStatus(string state)
    {
        // With Data "GP:idle-busy" the name "busy" gives 1; an unknown name gives -1 and changes
        // nothing.
        int at = commandList.IndexOf(state);
        if (at >= 0)
        {
            ChangeColor(at);
        }
    }

    protected override void SetupAfterAdd()
    {
        base.SetupAfterAdd();
        string[] parts = Data?.ToString()?.Split(':') ?? [];
        if (parts.Length == 2 && parts[0] == "GP")
        {
            // Empty names are dropped, so later ones move up: "GP:a--b" puts b at 1.
            commandList.AddRange(parts[1].Split('-').Select(name => name.Trim()).Where(name => name.Length > 0));
        }

        RefreshColor();
    }

    protected override void GrayedChanged()
    {
        base.GrayedChanged();
        RefreshColor();
    }

    private static void Paint(UiObject node, int index)
    {
        UiObject[] children = [.. (node as UiComponent)?.Children ?? []];
        if (children.Length == 0)
        {
            Log.Info($" Leaf Node:::{node.GetType().FullName}    Name:{node.Name}");
        }

        Log.Info($" Node:::{node.GetType().FullName}    Name:{node.Name}");
        string[] parts = node.Data?.ToString()?.Split(':') ?? [];
        // Data "T2:a-b-c" with index 1 gives b. Empty entries keep their place here, and any other
        // mark gives no colours.
        string[] colours = parts is ["T2", _] ? parts[1].Split('-') : [];
        // An index without a colour leaves this node as it was, but its children are still
        // painted.
        if (index >= 0 && index < colours.Length)
        {
            GComponentUtil.TrySetColor(node, colours[index]);
            Log.Info($"NormalColorGobject{node.Name}--color index:{index}");
        }

        foreach (UiObject child in children)
        {
            Paint(child, index);
        }
    }
}
