using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Shows in the view what was found: loads it first, selects it and fades the rest.</summary>
public sealed class ModelSearchFunction(BaseModelView view, FunctionID fid, bool isFadeOther, bool active)
    : BaseNoUIModelFuction(view, fid, active)
{
    private readonly AnatomyModelView? _anatomyModelView = view as AnatomyModelView;

    public ModelSearchFunction(BaseModelView view, FunctionID fid, bool active)
        : this(view, fid, true, active)
    {
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.RestoreToFront:
                GetInnerSearchPara();
                break;
            case SceneMessageCMD.SearchModel when State < FunctionState.Run:
                CacheMessage(source, cmd, para); // nothing can be selected before the view has its parts
                break;
            case SceneMessageCMD.SearchModel when Read(para) is { } hit:
                Show(hit.PlainOf("ResNo"), hit.PlainOf("ResName"));
                break;
            case SceneMessageCMD.SearchModelClickDone:
                FadeOthers();
                break;
        }
    }

    public override void WaitForUIInstanceAndDataLoad()
    {
        base.WaitForUIInstanceAndDataLoad();
        ModelView.SendEndTitleMsg();
        Tick.StartRoutineInvoke(Routines.NextFrame(GetInnerSearchPara)); // the view runs then; before, it would take the choice late and end the way there
    }

    /// <summary>Requests come as text or as a record.</summary>
    private static JsonNode? Read(object? para) => para as JsonNode ?? Json.Read(para as string);

    /// <summary>What the search page left for this scene.</summary>
    private void GetInnerSearchPara()
    {
        if (GetPreScenePara("searchModel") is not { } left)
        {
            return;
        }

        GetScene().RemovePreScenePara("searchModel");
        if (left is SearchResDefinition result)
        {
            Show(result.ResNo, result.ResName);
        }
    }

    private void Show(string parts, string name)
    {
        if (_anatomyModelView is not { } anatomy || parts.Length == 0)
        {
            return;
        }

        List<string> names = [.. parts.Split(',').Select(anatomy.GetModelNameAddPrefix)];
        List<string> known = names.FindAll(anatomy._CurrentModelData.ContainsKey);
        if (known.Count == 0)
        {
            return; // what the scene names beside its parts chooses itself
        }

        anatomy.PriorityAssetLoad(known, () => Select(anatomy, names, known, name));
    }

    private void Select(AnatomyModelView anatomy, List<string> names, List<string> known, string name)
    {
        if (known.Count > 0 && !known.Exists(anatomy.CurrentModelData.ContainsKey))
        {
            HttpTool.ToastMsg(MultiLanguageSystem.Instance.Choose($"未能载入{name}", GroupOf(name, names) is { en_name.Length: > 0 } group ? $"{group.en_name} can't be loaded" : null));
            return;
        }

        if (names.Count > 1)
        {
            SendMessageInModelView(anatomy.Id, SceneMessageCMD.ParentMenuSelect, new ModelsSelectBackEvent(name, "", known));
            SendMessageInModelView(FunctionID.ModelMessage, SceneMessageCMD.ParentMenuSelect, GroupOf(name, names));
        }
        else
        {
            if (known.Count > 0 && !anatomy.GetDisplayModelList().Contains(names[0]))
            {
                anatomy.TempAddModelsDisaply(known); // a hidden part can't be seen when selected
            }

            SendMessageInModelView(anatomy.Id, SceneMessageCMD.ModelClick, names[0]);
        }

        if (anatomy.BringNear(known, isTurned: true) && names.Count > 1)
        {
            FadeOthers();
        }

        SendMessageInModelView(
            FunctionID.RightMenu, SceneMessageCMD.RefreshRightMenuByModelNames, anatomy.GetDisplayModelList());
    }

    /// <summary>The group of that name; pieces of one muscle, which are no group, share the text of the first.</summary>
    internal static ResModelParentDefinition? GroupOf(string name, List<string> parts) =>
        ResModelParentDefined.GetInstance().GetDefByChName(name)
        ?? (SubmodelDefined.GetInstance().GetDefByName(PublicTools.GetModelNameWithNoPrefix(parts[0])) is not { } part ? null : new ResModelParentDefinition
        {
            name = part.sm_name, ch_name = name, en_name = EnglishOf(part.sm_en_name, parts), description = part.sm_description,
        });

    private static string EnglishOf(string first, List<string> parts) =>
        parts.Exists(part => part.Contains("_L", StringComparison.Ordinal)) && parts.Exists(part => part.Contains("_R", StringComparison.Ordinal)) ? EnglishName.OfWhole(first) : first.Split(',')[0];

    private void FadeOthers()
    {
        if (isFadeOther && IsCanSearch())
        {
            SendMessageInModelView(FunctionID.ModelMessage, SceneMessageCMD.SelectionModelOperator, KeltoSelectType.TransparentOthers);
        }
    }

    private bool IsCanSearch() =>
        _anatomyModelView?.SelectManager.GetCurrentSelectionInformation()?.SelectionModelNameList.Exists(
            name => _anatomyModelView.CurrentModelData.ContainsKey(name)) ?? false;
}
