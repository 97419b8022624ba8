namespace Kelto.Module;

/// <summary>Holds the switches of muscles, skin and pain area.</summary>
public class CFDRightMenuFunction(BaseModelView view, FunctionID fid, ShowCfdType showType, bool active)
    : TopicPanelFunction<CFDRightMenuPanel>(view, fid, active)
{
    protected override object Beginning => showType;
}
