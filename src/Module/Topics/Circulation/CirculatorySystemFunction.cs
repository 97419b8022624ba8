namespace Kelto.Module;

/// <summary>Holds the panel of the blood's circulation.</summary>
public class CirculatorySystemFunction(BaseModelView view, FunctionID fid, bool active)
    : TopicPanelFunction<CirculatorySystemUiPanel>(view, fid, active)
{
    protected override bool IsTelling => Panel is { IsTelling: true };
}
