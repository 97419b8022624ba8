namespace Kelto.Module;

/// <summary>Holds the panel of the cranial nerves.</summary>
public class CranialNerveFunction(BaseModelView view, FunctionID fid, bool active)
    : TopicPanelFunction<CranialNerveUiPanel>(view, fid, active)
{
    protected override bool IsTelling => Panel is { IsTelling: true };
}
