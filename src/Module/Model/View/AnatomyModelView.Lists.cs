/*
 * Answers questions about part names from CurrentModelData and the shared tables of groups, and
 * edits lists of states written as "name:code" items joined by commas. The group questions rest on
 * ChildrenOf and IsOneStructure, and the edits of the text on WholeItems and Changed. Apart from
 * DisplayModelNameStateList, which hands each code to ApplyModel, the methods return a result and
 * leave the parts as they are.
 */
namespace Kelto.Module;

/// <summary>Lists of part names: which the view holds, which belong together, and their states as text.</summary>
public partial class AnatomyModelView
{
    /// <summary>
    /// Keeps the names that have an entry in CurrentModelData, in their order and with any
    /// duplicates.
    /// </summary>
    public List<string> RemoveModelsNotInModelView(List<string> names) => [.. names.Where(CurrentModelData.ContainsKey)];

    /// <summary>
    /// A name that the view doesn't hold is left out, not counted as hidden.
    /// </summary>
    public List<string> FindHideModels(List<string> names) =>
        [.. names.Where(name => CurrentModelData.TryGetValue(name, out Model? part) && !part.isActive)];

    /// <summary>
    /// The first prefix that gives a name in the view wins. If none does, the name comes back
    /// unchanged, so the result may still be missing from the view.
    /// </summary>
    public string GetModelNameAddPrefix(string name) =>
        PrefixesOf(_kevrNoun).Select(prefix => prefix + name).FirstOrDefault(CurrentModelData.ContainsKey) ?? name;

    /// <summary>The siblings of those parts that belong to a group.</summary>
    public List<string> GetOtherSoloModels(List<string> names)
    {
        // Starting from the given names, Add refuses both these and siblings already taken. For a
        // and b out of a group of a, b and c, the part a yields c, b yields nothing more, and the
        // result is c alone.
        var known = new HashSet<string>(names);
        var siblings = new List<string>();
        foreach (string name in names)
        {
            if (CurrentModelData.TryGetValue(name, out Model? part) && !part.isIndependent)
            {
                siblings.AddRange(ChildrenOf(part.parentModelName).Where(known.Add));
            }
        }

        return siblings;
    }

    /// <summary>
    /// For the same group "a,b" becomes "a,b,c"; without further siblings the text comes back as it
    /// was.
    /// </summary>
    public string AppedWithOtherSoloModels(string commaList) =>
        string.Join(',', [commaList, .. GetOtherSoloModels([.. commaList.Split(',')])]);

    /// <summary>The part, or all of its group.</summary>
    public List<Model> RelationModelChoose(Model part) => part.isIndependent
        ? [part]
        : [.. ChildrenOf(part.parentModelName).Select(GetModelByName).OfType<Model>()];

    /// <summary>Whether the parts make one structure: a single part, or pieces of one group.</summary>
    public bool isOneSingleModel(List<string> names) => IsOneStructure(
        names.Count,
        names.Where(CurrentModelData.ContainsKey)
            .Select(name => CurrentModelData[name])
            .Select(part => part.isIndependent ? "" : part.parentModelName));

    /// <summary>The same for parts that are not loaded yet.</summary>
    public bool isOneSingleModelImmediately(List<string> names) =>
        IsOneStructure(names.Count, names.Select(SubmodelDefined.GetInstance().GetParentNameByModelName));

    public string GetModelNameStateFromList(List<string> names) => string.Join(
        ',',
        names.Where(CurrentModelData.ContainsKey)
            .Select(name => new ModelStateClass(name, CurrentModelData[name].current_state_index).FormStateString()));

    public void DisplayModelNameStateList(string list)
    {
        // Of "a:1,b,c:2" only a is applied, since the reading ends at b. In "a:x,c:2" the code x
        // is no number, so a is skipped and c is still applied.
        foreach (string[] item in WholeItems(list))
        {
            if (int.TryParse(item[1], out int code))
            {
                ApplyModel(item[0], code);
            }
        }
    }

    /// <summary>
    /// Takes what stands before the first colon, so an item without a state still gives its name,
    /// unlike in the methods that use WholeItems.
    /// </summary>
    public List<string> GetModelListFromStateList(string list) => [.. Names(list).Select(item => item.Split(':')[0])];

    public string RemoveModelNameStateList(string list, string name) =>
        string.Join(',', WholeItems(list).Where(item => item[0] != name).Select(item => string.Join(':', item)));

    /// <summary>Works an operation into a list of states.</summary>
    public string ChangeModelNameStateList(string list, ModelOperatorValue operation)
    {
        var items = new List<string>();
        foreach (string[] item in WholeItems(list))
        {
            // TryParse accepts a number as well as a name of the enum. An item whose state can't
            // be read is dropped, and an operation that Changed doesn't know gives null for each
            // item and so an empty list.
            if (Enum.TryParse(item[1], out ModelOperatorValue state) && Changed((int)state, operation) is { } code)
            {
                items.Add($"{item[0]}:{code}");
            }
        }

        return string.Join(',', items);
    }

    /// <summary>
    /// HighLight and Hide set their state whatever came before, so highlighting brings back a
    /// hidden part. The others depend on the old state: a hidden part stays hidden under
    /// Transparet, Display leaves a translucent part translucent, and NoHighLight touches only
    /// highlighted ones.
    /// </summary>
    private static int? Changed(int state, ModelOperatorValue operation) => operation switch
    {
        ModelOperatorValue.Hide => PartState.Hidden,
        ModelOperatorValue.HighLight => PartState.Highlighted,
        ModelOperatorValue.Transparet => state != PartState.Hidden ? PartState.Translucent : state,
        ModelOperatorValue.Display => state == PartState.Hidden ? PartState.Shown : state,
        ModelOperatorValue.NoHighLight => state == PartState.Highlighted ? PartState.Shown : state,
        ModelOperatorValue.NoTransparet => state == PartState.Translucent ? PartState.Shown : state,
        _ => null,
    };

    private static IEnumerable<string> ChildrenOf(string parent) =>
        KevrSubmodeParentDefined.GetInstance(true).GetChildModelListByParentName(parent);

    /// <summary>
    /// The count is that of the names asked for, which may be more than the groups that follow when
    /// some names are not in the view. With no groups at all the answer is true.
    /// </summary>
    private static bool IsOneStructure(int count, IEnumerable<string> groups)
    {
        string? first = null;
        foreach (string group in groups)
        {
            bool isAlone = string.IsNullOrWhiteSpace(group);
            // A blank group stands for a part on its own, which is allowed only as the single
            // name. Groups g, g pass, g, h fail at h, and a blank one among two names fails at
            // once.
            if (isAlone ? count > 1 : first is not null && first != group)
            {
                return false;
            }

            first ??= isAlone ? null : group;
        }

        return true;
    }

    /// <summary>The items of a list of states up to the first that has no state.</summary>
    private static IEnumerable<string[]> WholeItems(string list) =>
        list.Split(',').Where(item => !string.IsNullOrWhiteSpace(item))
            .Select(item => item.Split(':')).TakeWhile(item => item.Length > 1);
}
