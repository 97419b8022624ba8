namespace Kelto.Module;

/// <summary>The tools beside a movement in stages: pens and systems.</summary>
public class RightMeunFuntion(BaseModelView view, FunctionID fid, bool active) : MotionTreeMenu(view, fid, active)
{
    protected override List<KeltoRightMenuDefinition> RightMenuDefinitions =>
        (ModelView as PhasesAnimationModelView)?.GetRelationDefinition()?.AnimInfoDefinition?.KeltoRightMenuDefinitions ?? [];
}
