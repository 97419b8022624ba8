/*
 * Adapts the line manager to practice, where a point's name is taken as it stands and its twin on
 * the other side is left alone. The base class still does the choosing, and its calls to
 * SetACUPointStatus and MakePoint arrive at the overrides here. Points are therefore created as
 * ACUPointPracticeInfo, which GetACUPointPracticeInfo relies on.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Lines and points in the practice: names mean exactly one side, and the meridians alone tell what covers their points.</summary>
public sealed class ACULinePracticeManager(AcuViewCore core) : ACULineManager(core)
{
    protected override IReadOnlyList<string> FixedCovers => [];

    public ACUPointPracticeInfo? GetACUPointPracticeInfo(string name) => GetACUPointInfo(name) as ACUPointPracticeInfo;

    public override void SetACUPointStatus(string name, ACUStatus status, int lineId, bool CameraFoucs, AcuLineOutlineState outline)
    {
        if (!ACUPointDic.TryGetValue(name, out ACUPointInfo? point))
        {
            return;
        }

        if (status == ACUStatus.Selelct)
        {
            // The name is passed with its side, so CurrentSelectPointName may end in "_R" here,
            // and letting go later reaches the very same point.
            Choose(point, name, CameraFoucs);
        }

        point.SetStatus(status, lineId, outline);
    }

    /// <summary>Leaves only the asked acupoint.</summary>
    public override SceneObject? GetAcuQiu(string name)
    {
        if (base.GetAcuQiu(name) is not { } asked)
        {
            kelto_log.LogWarning("No object found with the specified name.");
            return null;
        }

        foreach (SceneObject other in AcuData!.qiu.Where(ball => ball != asked))
        {
            other.IsOn = false;
            // Spheres under one parent share its needle, so the asked point's own needle is left
            // as it is.
            if (other.Parent != asked.Parent)
            {
                other.Parent?.Get<acuParentCtrl>()?.zhen.FirstOrDefault()?.IsOn = false;
            }
        }

        return asked;
    }

    public override void SetYinCangModelsState(bool hide)
    {
        // The data is switched to the present mode first, so that the base method works on the
        // matching set.
        SwitchYinCangData(Core.AnatomyFlag);
        base.SetYinCangModelsState(hide);
    }

    protected override bool IsMirrored => false;

    protected override ACUPointInfo MakePoint(SceneObject ball) => new ACUPointPracticeInfo(Core, ball, ACUStatus.Hide);

    protected override List<string> Returning(List<string> covers) => covers;

    protected override void ForgetSplit()
    {
    }
}
