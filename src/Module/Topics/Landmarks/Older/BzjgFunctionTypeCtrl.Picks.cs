/*
 * Handles taps on the older bone views. InitData sets the kind of structure and takes the taps;
 * BzjgClickModel then finds the object under the finger, clears the old mark and has
 * ChangeSelectColor paint the new one, name it and send its row out. The kind in typeInfoData
 * steers the row query, the painting and the message name, so it must be set before a tap is
 * handled.
 */
using System.Numerics;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Taps on the bones of older views: the structure below the finger is painted and told to the program around.</summary>
public sealed partial class BzjgFunctionTypeCtrl
{
    /// <summary>
    /// Compared for landmarks and structures too, not for forms alone.
    /// </summary>
    private const string PickTag = "ALL_BONE_Form";

    private readonly ResBzjgDao _bzjgDao = new ResBzjgDaoImpl();
    private readonly AreaPaint paint = new();
    private SceneObject? _oldSelectObj;
    private BzjgXtTypeData? typeInfoData;

    private static IReadOnlyDictionary<string, Model> Parts => ScenePlaced.Of<ModelControll>().allModelData;

    private OlderTaps Taps => field ??= new OlderTaps(nameof(BzjgClickModel), BzjgClickModel);

    /// <summary>The skeleton with all its landmarks, structures or forms.</summary>
    public void InitData(BzjgXtTypeData typeInfo)
    {
        typeInfoData = typeInfo;
        Taps.Take(true);
    }

    public void ExitBzjgFunctionType()
    {
        Taps.Take(false);
        ResetOldSelectColor(true);
        typeInfoData = null;
    }

    public void BzjgClickModel(Vector3 point)
    {
        SceneObject? picked = OlderTaps.Under(point);
        if (picked?.Tag == PickTag)
        {
            // A second tap on the same mesh does nothing while its model is still selected; once
            // that is lost, the mesh is painted again.
            if (picked != _oldSelectObj || picked.Get<Model>() is not { isSeleted: true })
            {
                ResetOldSelectColor(false);
                ChangeSelectColor(picked, true);
            }
        }
        else if (IsIntoBzjgChange && picked?.Tag != "RightMenu")
        {
            // Tapping another object takes the mark off, but only a tap that hits nothing is also
            // reported as blank.
            ResetOldSelectColor(false);
            if (picked is null)
            {
                EngineMessageManager.SendMessageToRn(SceneInnerMessage.ClickBlank, "");
            }
        }
    }

    /// <summary>Paints the structure to which a pick mesh belongs.</summary>
    public void ChangeSelectColor(SceneObject area, bool isClick)
    {
        List<KevrBzjg> rows = ReturnKevrBzjgsByPzkName(area.Name) ?? [];
        if (rows.Count == 0)
        {
            // BzjgClickModel has already cleared the old mark, so a mesh without rows leaves
            // nothing chosen.
            return;
        }

        paint.Mark(rows, area.Name, typeInfoData?.LoadModelName, name => Parts.GetValueOrDefault(name).Alive());
        _oldSelectObj = area;
        OlderCanvas.Current.Name(rows[0].sm_ch_name);
        if (isClick)
        {
            ShowMessage(rows[0]);
        }
    }

    public void ResetOldSelectColor(bool needReset)
    {
        paint.Clear(needReset);
        if (_oldSelectObj is not null && !isSingle)
        {
            OlderCanvas.Current.Name(null);
        }

        // Comes last because the test above reads it; once null, the same mesh counts as new.
        _oldSelectObj = null;
    }

    public List<KevrBzjg>? ReturnKevrBzjgsByPzkName(string name) => _bzjgDao.queryKevrBzjgsByPzk(name, typeInfoData?.SplitType ?? "");

    public void ShowMessage(KevrBzjg row)
    {
        var told = new JsonObject { ["AcuMessage"] = Kelto_DirFiles.ToSixteen(JsonHelper.Write(row)) };
        kelto_log.kelto_write_log(told.ToJsonString());
        // The message name follows the kind: landmarks go out as "GXBZ", structures as "GXJG".
        EngineMessageManager.SendMessageToRN(typeInfoData?.LoadModelName ?? "", told, "");
    }

    private void Begin(string sceneType)
    {
        if (sceneType is "ALL_BONE_SIGN" or "ALL_BONE_STRUCTRURE" or "ALL_BONE_Form")
        {
            // Never null here, since Of has a case for each of the three names; a name added above
            // needs one there.
            InitData(BzjgXtTypeData.Of(sceneType)!);
        }
    }

    private void Leave()
    {
        EndSingle();
        ResetGuGeOperaBzjg();
        ExitBzjgFunctionType();
    }
}
