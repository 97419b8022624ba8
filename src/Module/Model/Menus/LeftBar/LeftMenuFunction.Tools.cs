using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Which tools the scene really has. A button without one is dim, so that no touch on it is in vain.</summary>
public partial class LeftMenuFunction
{
    /// <summary>Buttons of the bar itself, which belong to no tool.</summary>
    private static readonly string[] steps = ["Previous", "Next step", "tool", "whole"];

    /// <summary>The function behind each button that needs one of the same view.</summary>
    private static readonly Dictionary<string, FunctionID> tools = new()
    {
        ["Split"] = FunctionID.SpliteMode, ["Cursor"] = FunctionID.CursorMode, ["teach"] = FunctionID.Teach,
        ["brush"] = FunctionID.Teach, ["AR"] = FunctionID.ARSlam, ["Share"] = FunctionID.GIFShareFunction,
        ["illustration"] = FunctionID.ImportImage, ["drawing"] = FunctionID.PaintMap, ["cut"] = FunctionID.Cut,
    };

    /// <summary>What the bar offers in a scene that has only some of its tools; none for all.</summary>
    protected virtual IReadOnlySet<string>? Offered => null;

    private bool IsOffered(string button) => (Offered?.Contains(button) ?? true) && Has(button);

    private bool Has(string button) =>
        !tools.TryGetValue(button, out FunctionID tool) || ModelView.Functions.Exists(function => function.Id == tool);

    private void DimMissingTools()
    {
        IEnumerable<string> all = Offered is null ? tools.Keys.Append("search").Append("mark") : Bar.Children.OfType<UiButton>().Select(tool => tool.Name);
        foreach (string button in all.Except(steps).Where(button => !IsOffered(button)))
        {
            SetUsable(button, false);
        }
    }
}
