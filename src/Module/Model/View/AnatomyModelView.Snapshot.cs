/*
 * Writes the view's present pose, part states and split positions into a copy of its content row,
 * and answers questions about parts by name. SaveShotNoun picks one of two routes by the row's
 * scene type, and both start from Shot. Two tables serve here: _CurrentModelData holds a state
 * code for each name, CurrentModelData the part objects.
 */
namespace Kelto.Module;

/// <summary>The view as a content row, as marks and notes keep it, and what others ask about its parts.</summary>
public partial class AnatomyModelView
{
    /// <summary>
    /// For the three bone types the result is null unless the view is a BzjgXtModelView. Without a
    /// row, the other route returns null.
    /// </summary>
    public kevr_noun? SaveShotNoun() => _kevrNoun?.sceneType is "BONE_SIGN" or "BONE_STRUCTRURE" or "BONE_Form"
        ? SingleBzjgSaveShotNoun()
        : NormalSaveShotNoun();

    /// <summary>
    /// A name without a part counts as hidden.
    /// </summary>
    public int GetModelStateIndex(string name) => GetModelByName(name)?.current_state_index ?? PartState.Hidden;

    public bool GetModelIsTransprent(string name) => GetModelByName(name)?.isTranslucent ?? false;

    /// <summary>A cut piece stands for the part.</summary>
    public bool IsCutModel(string name) => (this as FullAnatomyModelView)?.CutModelManager.CutModelDic.ContainsKey(name) ?? false;

    public bool IsBelongInModelView(string name) => _CurrentModelData.ContainsKey(name);

    /// <summary>
    /// Parts a and b in shown states 1 and 2 give "a:1,b:2"; hidden ones are left out.
    /// </summary>
    public string GetSubmodelListByModelView() => string.Join(
        ',',
        CurrentModelData.Where(part => part.Value.current_state_index != PartState.Hidden)
            .Select(part => $"{part.Key}:{part.Value.current_state_index}"));

    public List<Model> GetCurrentDisplayModelLsit() => [.. CurrentDisplayModelList.Select(GetModelByName).OfType<Model>()];

    /// <summary>
    /// Goes by isActive, not by the state index that GetSubmodelListByModelView tests.
    /// </summary>
    public List<string> GetDisplayModelList() =>
        [.. CurrentModelData.Where(part => part.Value.isActive).Select(part => part.Key)];

    private kevr_noun? NormalSaveShotNoun()
    {
        if (_kevrNoun is not { } source)
        {
            return null;
        }

        // Read once, so that the part list, the menus and the second load rest on the same states.
        Dictionary<string, int> codes = CurrentCodes();
        kevr_noun shot = Shot(source, codes);
        shot.split_data = SplitPositions.Write(CurrentSplit());
        if (IsNeedCalculate(source.sceneType))
        {
            CalculateMenus(shot, source.camParentRot, codes);
            shot.secondLoad = KevrTemplateDefined.GetInstance().GetSecondLoad(codes);
        }

        return shot;
    }

    /// <summary>Views of bone details also say which detail is picked.</summary>
    private kevr_noun? SingleBzjgSaveShotNoun()
    {
        if (this is not BzjgXtModelView view || _kevrNoun is not { } source)
        {
            return null;
        }

        kevr_noun shot = Shot(source, CurrentCodes());
        shot.nounNo = view.GetCurSmName();
        shot.nounType = view.GetRgb();
        shot.sceneType = Scene.SceneType;
        // The deep copy brought these along from the source row; they are emptied because this
        // route doesn't calculate them anew.
        shot.rm_list = shot.rm_layerlist_list = shot.rm_repeat = shot.layer_list = shot.split_data = "";
        return shot;
    }

    /// <summary>
    /// Works on a deep copy, so the row in use keeps its own id, pose and part list.
    /// </summary>
    private kevr_noun Shot(kevr_noun source, Dictionary<string, int> codes)
    {
        kevr_noun shot = GetDeepCopyNoun(source)!;
        shot.id = 0;
        shot.camera_params = SavedPose();
        shot.submodelList = PartCodes.Write(codes.Select(part => (part.Key, part.Value)));
        return shot;
    }

    /// <summary>
    /// A name without a part object keeps the code from the table, so it isn't lost from the saved
    /// row.
    /// </summary>
    private Dictionary<string, int> CurrentCodes() => _CurrentModelData.ToDictionary(
        part => part.Key, part => GetModelByName(part.Key)?.current_state_index ?? part.Value);

    /// <summary>
    /// Stored positions come first and live ones overwrite them: a stored at (1,0,0) and now
    /// standing at (2,0,0) is saved as (2,0,0). A part that is gone keeps its stored position.
    /// </summary>
    private Dictionary<string, vector3> CurrentSplit()
    {
        var positions = _splitDic.ToDictionary(entry => entry.Key, entry => new vector3(entry.Value));
        foreach (Model part in (_curSceneSplitModelList ?? []).Where(part => !part.IsGone))
        {
            positions[part.Object.Name] = new vector3(part.Place.Position);
        }

        return positions;
    }
}
