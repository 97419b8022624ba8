using System.Reflection;
using Kelto.Engine;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>
/// Marks the static method that a button of the older canvas starts, by the button's name in the layout. A button
/// that no method names is grayed.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class CanvasToolAttribute(string button) : FoundAttribute
{
    public string Button { get; } = button;
}

/// <summary>The tools that other features bring to the older canvas.</summary>
internal static class CanvasTools
{
    private static readonly Lazy<Dictionary<string, Action>> tools = new(() => Found.With<CanvasToolAttribute>()
        .ToDictionary(tool => tool.Mark.Button, tool => Starter(tool.Member)));

    /// <summary>False when the tool is still to come.</summary>
    public static bool Start(string button)
    {
        if (!tools.Value.TryGetValue(button, out Action? start))
        {
            kelto_log.kelto_write_log($"{button}: no tool");
            return false;
        }

        start();
        return true;
    }

    public static void Bind(CanvasButton button)
    {
        button.IsInteractive = tools.Value.ContainsKey(button.Object.Name);
        button.OnClick.Set(() => Start(button.Object.Name));
    }

    /// <summary>Switches buttons on or off; one without a tool stays off.</summary>
    public static void Allow(bool isAllowed, params CanvasButton?[] buttons)
    {
        foreach (CanvasButton button in buttons.Select(button => button.Alive()).OfType<CanvasButton>())
        {
            button.IsInteractive = isAllowed && (!OlderCanvas.LaterTools.Contains(button.Object.Name) || tools.Value.ContainsKey(button.Object.Name));
        }
    }

    private static Action Starter(MemberInfo method)
    {
        Func<object?[], object?> call = Found.Caller(method);
        return () => call([]);
    }
}
