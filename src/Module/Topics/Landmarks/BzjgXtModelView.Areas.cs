using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>How structures are marked on their parts: one as chosen, others as hints.</summary>
public partial class BzjgXtModelView
{
    private static readonly Colour hint = Colour.FromBytes(239, 153, 15);

    /// <summary>Whole skeletons keep their own look.</summary>
    private static readonly string[] overviews = ["GXJG0001", "GXBZ0002", "GXXT0003"];

    private static BzjgFunctionTypeCtrl? Looks => BzjgFunctionTypeCtrl.Instance;

    /// <summary>Bones get the look on which marks stand out.</summary>
    public void PostLoad(string nounNo)
    {
        if (overviews.Contains(nounNo))
        {
            return;
        }

        string names = string.Join(',', CurrentModelData.Keys.Where(name => !name.Contains("mesh")));
        foreach (ModelRelationMat row in _bzjgDao.queryReplaceModelMatsBysmNames(names, SplitType))
        {
            if (GetModelByName(row.sm_name) is not { } part)
            {
                continue;
            }

            Material? look = Looks?.FindMaterial(row.material_name);
            if (look is null)
            {
                kelto_log.error_log(BzjgFunctionTypeCtrl.MissingMaterial(row));
            }

            high.Dress(part, look);
        }
    }

    /// <summary>Marks the structure of a tapped pick mesh and tells the others.</summary>
    public void ChangeSelectColor(string modelName, bool isClick)
    {
        ResetOldSelectColor(false);
        if (Mark(high, modelName, null) is not { } row)
        {
            return;
        }

        (_CurRgbHigh, _CurSmName, chosenPick) = (row.rgb, row.sm_name, modelName);
        ShowAlone(row);
        ShowMessage(row);
        World.Current.Single<Listeners>().Picked?.Invoke(Vector3.Zero);
    }

    /// <summary>Marks what was chosen in the list.</summary>
    public void ChangeSelectByBtn(BZJGXT? row)
    {
        ResetOldSelectColor(false);
        if (row is not null)
        {
            InitHighRgbModel(row.sm_name, row.type, $"{row.r},{row.g},{row.b}");
        }
    }

    public void ChangeColor(string name)
    {
        if (GetModelByName(name) is not null)
        {
            ResetOldSelectColor(false);
            ChangeSelectColor(name, false);
        }
    }

    /// <summary>Marks a structure and turns the view to it.</summary>
    public void InitHighRgbModel(string smName, string type, string rgb)
    {
        if (string.IsNullOrWhiteSpace(smName) || string.IsNullOrWhiteSpace(type) || string.IsNullOrWhiteSpace(rgb))
        {
            return;
        }

        List<KevrBzjg> rows = GetModelByName(smName) is null ? [] : _bzjgDao.queryKevrBzjg(null, smName, rgb, type) ?? [];
        if (rows.Find(row => row.sm_name == smName) is { } chosen)
        {
            (_CurSmName, _CurRgbHigh, chosenPick) = (smName, rgb, chosen.pengzhuangkuang);
            ChangeCamera(chosen.camera_params, false);
            Mark(chosen, rows);
            ShowAlone(chosen);
        }

        if (currentShowMarker?.KevrNoun?.camera_params is { Length: > 0 } saved)
        {
            ChangeCamera(saved, false);
        }
    }

    /// <summary>Takes the mark off the chosen structure.</summary>
    public void ResetOldSelectColor(bool needReset)
    {
        chosenPick = "";
        high.Clear(needReset);
    }

    public void BecomeHighPZK(string pzkName) => TipBecomeHigh(pzkName);

    /// <summary>Marks the structure of a pick mesh as a hint, beside what is chosen.</summary>
    public void TipBecomeHigh(string modelName)
    {
        if (Mark(tip, modelName, hint) is { } row)
        {
            ShowAlone(row, _CurSmName);
        }
    }

    public void BecomeNormalPZK() => TipBecomeNormal(false);

    public void TipBecomeNormal(bool needReset) => tip.Clear(needReset);

    public void ShowMessage(KevrBzjg row) => SendMessageInModelView(Id, FunctionID.BZJG, SceneMessageCMD.BzJgSelect, row);

    public void CancleSelect() => RecordPanelController.Record(() => new RecordItem { type = ActionType.cancleSelect });

    /// <summary>Marks all rows of the structure to which a pick mesh belongs.</summary>
    /// <returns>The row of the pick mesh itself.</returns>
    private KevrBzjg? Mark(AreaPaint paint, string pick, Colour? colour)
    {
        List<KevrBzjg> rows = ReturnKevrBzjgsByPzkName(pick) ?? [];
        paint.Mark(rows, pick, _typeInfoData?.LoadModelName, GetModelByName, colour);
        return rows.Find(row => row.pengzhuangkuang == pick);
    }

    /// <summary>Marks a structure by its row; each of its parts has an area of its own.</summary>
    private void Mark(KevrBzjg chosen, List<KevrBzjg> rows)
    {
        if (chosen.kong_color.Length > 0)
        {
            high.Light(GetModelByName(chosen.pengzhuangkuang));
            return;
        }

        if (Looks?.FindMaterial(chosen.high_r) is not { } ground)
        {
            kelto_log.error_log($"not found Material ===Single{chosen.sm_name}==={chosen.high_r}");
            return;
        }

        foreach (KevrBzjg row in rows)
        {
            if (GetModelByName(row.sm_name) is { } part && high.MakeOverlay(Looks.templateHighMat, row.split_name) is { } overlay)
            {
                high.Cover(part, overlay, ground);
            }
        }
    }

    private void ShowAlone(KevrBzjg row) => ShowAlone(row, row.sm_name);

    /// <summary>Alone, a structure that is no bone shows only what belongs to it.</summary>
    private void ShowAlone(KevrBzjg row, string chosen)
    {
        if (!isSingleInto || ggList.Contains(chosen))
        {
            return;
        }

        HideAllModels();
        SetModelsVisible([.. Names(row.load_model_list), .. Names(_bzjgDao.querypzkBySmName(row.load_model_list, SplitType, true))], true);
    }
}
