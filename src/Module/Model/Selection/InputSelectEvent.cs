/*
 * Carries one request to change what is selected: its source, the names of the parts and, for some
 * sources, a parent name or a command. The selection manager branches on the source to choose
 * which name lists change. A constructor sets what its callers supply, and the rest stay null or
 * None.
 */
namespace Kelto.Module;

/// <summary>Where a wish to select comes from.</summary>
public enum InputSelectType
{
    Null,
    RightMenu,
    ClickOrTouch,
    ParentMenu,
    LayerMenu,
    SearchMenu,
    BottomMenu,
}

public enum InputCommandType
{
    None,
    RightMenuADD,
    RightMenuMins,
    EnterMultiMode,
    ExitMultiMode,
}

/// <summary>A wish to select parts, by a tap or from a menu.</summary>
public sealed class InputSelectEvent
{
    public InputSelectEvent(
        InputSelectType type, string? currentModelName, string? parentName, List<string> modelNameList)
    {
        Type = type;
        CurrentModelName = currentModelName;
        ParentName = parentName;
        ModelNameList = modelNameList;
    }

    public InputSelectEvent(InputSelectType type, List<string> modelNameList, InputCommandType command)
    {
        Type = type;
        ModelNameList = modelNameList;
        Cmommand = command;
    }

    public InputSelectEvent(string? modelName)
    {
        Type = InputSelectType.ClickOrTouch;
        ModelNameList = string.IsNullOrEmpty(modelName) ? [] : [modelName];
    }

    /// <summary>
    /// Null becomes one empty name here, so the list has one entry, whereas the constructor that
    /// takes a name alone gives an empty list.
    /// </summary>
    public InputSelectEvent(InputSelectType type, string? modelName)
    {
        Type = type;
        ModelNameList = [modelName ?? ""];
    }

    public InputSelectType Type { get; }

    public string? ParentName { get; }

    public string? CurrentModelName { get; }

    public InputCommandType Cmommand { get; }

    public List<string> ModelNameList { get; }
}
