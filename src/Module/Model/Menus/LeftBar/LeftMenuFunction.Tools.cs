namespace Kelto.Module;

/// <summary>Which tools the scene really has. A button without one is dim, so that no touch on it is in vain.</summary>
public partial class LeftMenuFunction
{
    /// <summary>The function behind each button that needs one of the same view.</summary>
    private static readonly Dictionary<string, FunctionID> tools = new()
    {
        ["Split"] = FunctionID.SpliteMode, ["Cursor"] = FunctionID.CursorMode, ["teach"] = FunctionID.Teach,
        ["brush"] = FunctionID.Teach, ["AR"] = FunctionID.ARSlam, ["Share"] = FunctionID.GIFShareFunction,
        ["illustration"] = FunctionID.ImportImage, ["drawing"] = FunctionID.PaintMap, ["cut"] = FunctionID.Cut,
    };

    private bool IsBuilt(string button) => button switch
    {
        "search" => IsBuilt<SearchScene>(),
        "mark" => IsBuilt<LabelKeltoScene>(),
        _ => !tools.TryGetValue(button, out FunctionID tool)
            || ModelView.Functions.Exists(function => function.Id == tool && function is not PendingFunction),
    };

    private static bool IsBuilt<TScene>()
        where TScene : BaseKeltoScene =>
        !typeof(TScene).IsSubclassOf(typeof(PendingScene)) && !typeof(TScene).IsSubclassOf(typeof(PendingPageScene));

    private void DimMissingTools()
    {
        foreach (string button in tools.Keys.Append("search").Append("mark").Where(button => !IsBuilt(button)))
        {
            SetUsable(button, false);
        }
    }
}
