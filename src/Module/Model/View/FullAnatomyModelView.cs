using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The anatomy view that can be cut: a part that was cut is represented by its newest piece.</summary>
public partial class FullAnatomyModelView : AnatomyModelView
{
    public FullAnatomyModelView(ViewDescription view, bool cutEnable = true)
        : base(view)
    {
        CutModelManager = new CutModelManager(this);
        if (cutEnable)
        {
            AddCutModel();
        }
    }

    /// <summary>Some parts, loaded anew.</summary>
    public FullAnatomyModelView(
        BaseKeltoScene scene, Vector3 screenLocation, AnatomyModelView? parent, string models, string sceneType,
        FunctionID id, bool cutEnable, int x = 0, int y = 0, int width = 0, int height = 0)
        : this(
            new ViewDescription(
                scene, FunctionID.ModelView_Anatomy, new SeparateParts(parent, models, sceneType), screenLocation),
            cutEnable)
    {
    }

    public FullAnatomyModelView(
        BaseKeltoScene scene, string noun, FunctionID id, Vector3 screenLocation,
        int x, int y, int width, int height,
        List<string>? additionalEmergencyList = null, List<string>? additionalHideModelList = null)
        : this(new ViewDescription(
            scene, id, new NounContent(noun), screenLocation, x, y, width, height,
            additionalEmergencyList, additionalHideModelList))
    {
    }

    public FullAnatomyModelView(
        BaseKeltoScene scene, string noun, FunctionID id, Vector3 screenLocation, bool cutEnable)
        : this(new ViewDescription(scene, id, new NounContent(noun), screenLocation), cutEnable)
    {
    }

    public FullAnatomyModelView(
        BaseKeltoScene scene, MarkerEntity mark, FunctionID id, Vector3 screenLocation, PPTRkeyMode mode,
        int x = 0, int y = 0, int width = 0, int height = 0)
        : this(new ViewDescription(scene, id, new MarkContent(mark, mode), screenLocation, x, y, width, height))
    {
    }

    public CutModelManager CutModelManager { get; }

    /// <summary>Further templates for cutting.</summary>
    public List<string> CutSpecialAsset { get; } = [];

    /// <summary>The newest piece of a part, or the part itself.</summary>
    public override Model? GetModelByName(string? name) =>
        (name is null ? null : GetCutModel(name)?.CurrentModel).Alive() ?? base.GetModelByName(name);

    public override void ApplyModel(string name, ModelOperaType operation)
    {
        if (CutModelManager.CutModelDic.Count > 0 && CutModelManager.CutModelDic.TryGetValue(name, out CutModelInfo? cuts))
        {
            cuts.ApplyModel(operation);
        }
        else
        {
            base.ApplyModel(name, operation);
        }
    }

    // A view under construction asks for its parts before it can hold cuts.
    public CutModel? GetCutModel(string name) => CutModelManager?.CutModelDic.GetValueOrDefault(name)?.GetCurrent();

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        if (cmd == SceneMessageCMD.Reset)
        {
            Reset();
        }
        else if (cmd == SceneMessageCMD.UpdateModelDisplayInformation)
        {
            NoticeIsCanCut();
        }

        base.ReceiveMessage(source, cmd, para);
    }

    public override void PostLoadProcess()
    {
        base.PostLoadProcess();
        ConstruuctSpecialCurrentModelData();
        RecoeryCurrentModelDataForExitCutting();
        UpdateDisplayModelsListInformation();
    }

    /// <summary>A saved mark is opened anew, in place of this scene.</summary>
    public override void Reset()
    {
        if (Content is MarkContent saved)
        {
            EngineMessageManager.Instance.OpenScene(new ModelsKeltoScene(saved.Mark, saved.Mode), AddScentType.ReplaceCurrent);
            return;
        }

        CutModelManager.Clear();
        ReplaceModelForExitCuting(); // also brings back the pieces whose whole model had been cut
        base.Reset();
    }

    public override void Exit()
    {
        CutModelManager.Clear();
        UnloadAsset(emergencyAssetList.FindAll(item => CutSpecialAsset.Contains(item.assetName)));
        base.Exit();
    }
}
