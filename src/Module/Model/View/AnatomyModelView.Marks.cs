/*
 * Fills _CurrentModelData, the table from part name to state code, and works out which templates
 * to load for it. The table comes from the row's own list, from a saved mark, or from the parts
 * handed over by another view. A mark with its own row replaces _kevrNoun, while an older one
 * holds a text record whose states are laid over the table of the present row. ResetToMark takes
 * camera and split positions from the same source, so it relies on what RestoreMark left in
 * allmark and isMarkBroken.
 */
namespace Kelto.Module;

/// <summary>Where the view's table of parts comes from, and the lists of templates that follow from it.</summary>
public partial class AnatomyModelView
{
    /// <summary>Views of these kinds work out their menus and templates from the parts that are shown.</summary>
    private static readonly HashSet<string> calculatedTypes =
    [
        "KEVR_MODELS", "TEXTBOOK_DetailSystem", "Oral", "TEXTBOOK_LCJP_MODELS", "TEXTBOOK_Oral", "DetailSystem",
        "TEXTBOOK_MODELS", "LCJP_MODELS", "MODELS",
    ];

    private static bool IsNeedCalculate(string? sceneType) => sceneType is not null && calculatedTypes.Contains(sceneType);

    private void ReadPartTable()
    {
        // Without a list the table stays as it is, rather than being emptied.
        if (!string.IsNullOrEmpty(_kevrNoun?.submodelList))
        {
            _CurrentModelData = PartCodes.Read(_kevrNoun.submodelList);
            LogPartCount();
        }
    }

    private void LogPartCount() =>
        kelto_log.kelto_write_log($"currentModelData------------------:{_CurrentModelData.Count}");

    private void RestoreMark(MarkerEntity mark, PPTRkeyMode mode)
    {
        if (mark.KevrNoun is { } row)
        {
            // The mark's row takes over before it is restored, so that code reading _kevrNoun from
            // here on sees the mark's values.
            _kevrNoun = row;
            RestoreRow(row);
        }
        else if (_kevrNoun is not null)
        {
            RestoreOldMark(mark, mode, _kevrNoun);
        }
    }

    private void RestoreRow(kevr_noun row)
    {
        if (string.IsNullOrEmpty(row.submodelList))
        {
            return;
        }

        _CurrentModelData = PartCodes.Read(row.submodelList);
        // For these kinds the stored menus and templates are overwritten from the parts. This has
        // to happen before secondLoad is tested below; rows of other kinds keep the stored value.
        if (IsNeedCalculate(row.sceneType))
        {
            CalculateMenus(row, row.camParentRot, _CurrentModelData);
            row.secondLoad = KevrTemplateDefined.GetInstance().GetSecondLoad(_CurrentModelData);
        }

        if (!string.IsNullOrEmpty(row.secondLoad))
        {
            CreateLoadQueue();
        }
    }

    private static void CalculateMenus(kevr_noun row, string prefixes, Dictionary<string, int> parts)
    {
        // When no menus are found, the columns are emptied, so that menus stored for another set
        // of parts don't stay in the row.
        kevr_noun? menus = KeltoRightMenuDefined.GetInstance().GetInitRightMenuState(prefixes, parts);
        row.rm_list = menus?.rm_list ?? "";
        row.rm_layerlist_list = menus?.rm_layerlist_list ?? "";
        row.rm_repeat = menus?.rm_repeat ?? "";
        row.layer_list = menus?.layer_list ?? "";
    }

    private void RestoreOldMark(MarkerEntity mark, PPTRkeyMode mode, kevr_noun row)
    {
        // Read before the test of the row's list, because ResetToMark needs the camera of the
        // record even when the row names no parts.
        allmark = ReadOldMark(mark.markData);
        if (string.IsNullOrEmpty(row.submodelList))
        {
            return;
        }

        _CurrentModelData = PartCodes.Read(row.submodelList);
        // In play mode, a mark that names a part unknown to the row makes the whole table start
        // hidden. With a and b in the row and a and x in the mark, a then gets the mark's state, b
        // stays hidden and x is ignored.
        if (mode == PPTRkeyMode.PPTPlayMode && allmark.mdatas.Exists(part => !_CurrentModelData.ContainsKey(part.N)))
        {
            foreach (string name in _CurrentModelData.Keys.ToArray())
            {
                _CurrentModelData[name] = PartState.Hidden;
            }
        }

        ReCalculateMCurrentModelDataAndLoadList(allmark.mdatas);
    }

    /// <summary>A broken record leaves the content as its row has it.</summary>
    private allMarkCompress ReadOldMark(string markData)
    {
        if (allMarkCompress.Read(markData) is { } read)
        {
            return read;
        }

        isMarkBroken = true;
        UIManager.ShowAlertModule(
            UIManager.IsHorizontal, "请删除并重新制作书签", "数据损坏", "确定", "取消", null, null);
        return new allMarkCompress();
    }

    private void ReCalculateMCurrentModelDataAndLoadList(List<modelState> states)
    {
        // The states must be in the table first, as the templates to load at once are those of
        // parts whose code is not 0.
        states.ForEach(UpdateCurrentData);
        List<string> shown = [.. _CurrentModelData.Where(part => part.Value != 0).Select(part => part.Key)];
        List<string> atOnce = KevrTemplateDefined.GetInstance().GetTemplateNamesByModelNames(shown);
        CreatDownloadAndLoadList(true, atOnce);
        // Only the first two fields between colons count. With "A,B:C:D" and B already loaded at
        // once, the second list is A and C.
        IEnumerable<string> all = (_kevrNoun?.secondLoad ?? "").Split(':').Take(2).SelectMany(Names);
        CreatDownloadAndLoadList(false, [.. all.Except(atOnce)]);
    }

    private void UpdateCurrentData(modelState state)
    {
        // The mark can change parts of the row but not add any.
        if (!_CurrentModelData.ContainsKey(state.N))
        {
            return;
        }

        // Flag 0 shows the part, and flag 3 wins over flag 1. "1,1,0,1" gives translucent, "1,1"
        // highlighted because missing flags count as unset, and "0,1" hidden.
        string[] flags = state.T.Split(',');
        _CurrentModelData[state.N] = IsSet(0)
            ? IsSet(3) ? PartState.Translucent : IsSet(1) ? PartState.Highlighted : PartState.Shown
            : PartState.Hidden;

        bool IsSet(int at) => flags.Length > at && flags[at].Trim() == "1";
    }

    private void InheritParts(SeparateParts content)
    {
        if (_kevrNoun is null)
        {
            return;
        }

        if (content.Parent is { } parent)
        {
            _kevrNoun.camera_params = parent.GetCameraParam();
        }

        List<string> names = [.. Names(content.Names).Select(item => item.Split(':')[0])];
        // The templates are worked out from the inherited names, not from the row's list, and
        // stored before the load queue is created.
        _kevrNoun.secondLoad = string.Join(',', KevrTemplateDefined.GetInstance().GetTemplateNamesByModelNames(names));
        CreateLoadQueue();
        foreach (string item in Names(_kevrNoun.submodelList))
        {
            // An item needs exactly a name and a whole number, so "a" or "a:1:2" is skipped.
            // TryAdd leaves a part that is already in the table with its code.
            if (item.Split(':') is [string name, string code] && int.TryParse(code, out int state))
            {
                // What was highlighted where it comes from is plain here.
                _CurrentModelData.TryAdd(name, state == PartState.Highlighted ? PartState.Shown : state);
            }
        }

        LogPartCount();
    }

    /// <summary>
    /// Set when ReadOldMark can't read the record. The empty record it returns looks like any
    /// other, so ResetToMark needs this flag to choose the row's camera.
    /// </summary>
    private bool isMarkBroken;

    private void ResetToMark()
    {
        // A mark with its own row comes first, since its camera and split data lie there and
        // allmark has no part in it.
        if (currentShowMarker?.KevrNoun is { } row)
        {
            ChangeCameraIfAny(row.camera_params, false);
            RecoverySplitMode(row.split_data);
        }
        else if (isMarkBroken)
        {
            // Its pose is lost with the record, and an empty one would shrink the model to nothing.
            ChangeCameraIfAny(_kevrNoun?.camera_params, false);
        }
        else
        {
            ChangeCamera(allmark.touch_Params);
            RecoverySplitMode(allmark.mdatas);
        }
    }
}
