using Kelto.Engine;

namespace Kelto.Module;

/// <summary>An acupoint in the practice, where needles never stay.</summary>
public sealed class ACUPointPracticeInfo(AcuViewCore core, SceneObject ball, ACUStatus status) : ACUPointInfo(core, ball, status)
{
    protected override bool KeepsNeedles => false;

    public override void MoveFromToZhen() => SlideNeedlesIn();
}
