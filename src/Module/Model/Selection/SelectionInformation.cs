using Kelto.Engine;

namespace Kelto.Module;

/// <summary>What is selected in a view, what else it shows, and what was done to either.</summary>
public sealed class SelectionInformation
{
    public SelectionInformation() => DebugInfo();

    public SelectionInformation(SelectionInformation another)
    {
        MultiSelectFlag = another.MultiSelectFlag;
        State = another.State;
        GroupName = another.GroupName;
        SelectionModelNameList = [.. another.SelectionModelNameList];
        SoloModelNameList = [.. another.SoloModelNameList];
        OtherModelNameList = [.. another.OtherModelNameList];
        DebugInfo();
    }

    public bool MultiSelectFlag { get; private set; }

    public SelectManagerState State { get; private set; }

    /// <summary>The menu's or search's name for all that is selected; empty when the user chose the parts.</summary>
    public string GroupName { get; internal set; } = "";

    public List<string> SelectionModelNameList { get; } = [];

    /// <summary>The siblings of selected parts that belong to a group.</summary>
    public List<string> SoloModelNameList { get; internal set; } = [];

    /// <summary>All else that the view shows.</summary>
    public List<string> OtherModelNameList { get; internal set; } = [];

    public void SetMultiMode(bool isMulti)
    {
        MultiSelectFlag = isMulti;
        GroupName = "";
    }

    public void SetState(SelectManagerState state)
    {
        State = state;
        DebugInfo();
    }

    public void Clear()
    {
        SelectionModelNameList.Clear();
        SoloModelNameList.Clear();
        OtherModelNameList.Clear();
        DebugInfo();
    }

    public bool isContain(InputSelectEvent input) => input.ModelNameList.TrueForAll(SelectionModelNameList.Contains);

    public bool isEqual(InputSelectEvent input) =>
        isContain(input) && input.ModelNameList.Count == SelectionModelNameList.Count;

    /// <summary>Takes the selected parts and their siblings out of the list.</summary>
    public void RemoveSelelctionModels(List<string> names)
    {
        NameList.Remove(names, SelectionModelNameList);
        NameList.Remove(names, SoloModelNameList);
    }

    public void AddOthersModels(List<string> names)
    {
        NameList.Remove(names, OtherModelNameList);
        OtherModelNameList.AddRange(names);
    }

    public void RemoveOthersModels(List<string> names) => NameList.Remove(OtherModelNameList, names);

    public void ClearOtherModels()
    {
        if (State is not (SelectManagerState.AlwaysHideOthers or SelectManagerState.AlwaysTransparentOthers))
        {
            OtherModelNameList.Clear();
        }
    }

    public string GetCurrentModelSelectState() => string.Join(',', SelectionModelNameList);

    public void DebugInfo() => Log.Info(
        $"Selection List{GetCurrentModelSelectState()}---- HideOther Count:{OtherModelNameList.Count}"
        + $"   State:{State}  MultiModel：{MultiSelectFlag}");
}
