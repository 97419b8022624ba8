using System.Numerics;

namespace Kelto.Module;

/// <summary>Isolated parts, loaded as a view of their own: they turn about their middle and can be spread apart.</summary>
public partial class SubAnatomyModelView : FullAnatomyModelView
{
    private const float Depth = -4.5f;

    /// <summary>Parts of another view, or named by a study page.</summary>
    public SubAnatomyModelView(
        BaseKeltoScene scene, Vector3 screenLocation, AnatomyModelView? parent, string models, string sceneType,
        bool isSingleModel)
        : base(scene, screenLocation, parent, models, sceneType, FunctionID.ModelView_Anatomy, false) =>
        this.isSingleModel = isSingleModel;

    /// <summary>A saved mark.</summary>
    public SubAnatomyModelView(
        BaseKeltoScene scene, MarkerEntity mark, Vector3 screenLocation, PPTRkeyMode mode,
        int x = 0, int y = 0, int width = 0, int height = 0)
        : base(scene, mark, FunctionID.ModelView_Anatomy, screenLocation, mode, x, y, width, height)
    {
        List<string> shown = [.. _CurrentModelData.Where(part => part.Value != PartState.Hidden).Select(part => part.Key)];
        isSingleModel = shown.Count < 2 || isOneSingleModelImmediately(shown);
    }

    /// <summary>The isolated parts make one structure.</summary>
    public bool isSingleModel { get; }

    public bool IsDefaultHideAll { get; set; }

    /// <summary>The middle of the parts, about which they turn and spread.</summary>
    public Vector3 boomCenter { get; private set; }

    public override void PostLoadProcess()
    {
        base.PostLoadProcess();
        Node.LocalScale = Vector3.One;
        Node.Position = new Vector3(0, 0, Depth);
        PartsPlace.LocalPosition = Vector3.Zero;
        boomCenter = AutoCalculateRotationCenter();
        PartsPlace.Position -= PartsPlace.DirectionToWorld(boomCenter);
        SaveDataForBooM();
        if (BoxControll.instance is { } fit)
        {
            fit.isNeedRecord = true;
            fit.StartTrigger(0, 0, PartsPlace.LocalPosition.Z + Depth, this);
        }

        if (IsDefaultHideAll)
        {
            HideAllModels();
        }

        UpdateDisplayModelsListInformation();
    }

    public override void Exit()
    {
        if (BoxControll.instance is { } fit && fit.ModelView == this)
        {
            fit.CancelClickBoxCycleUpdate();
        }

        base.Exit();
    }
}
