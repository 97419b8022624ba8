namespace Kelto.Module;

/// <summary>The pens and the view without pages, over chosen trigger points.</summary>
public class CFDSecondLeftMenuFunction : TeachSubSceneFunction
{
    private const int Order = 10;

    public CFDSecondLeftMenuFunction(BaseModelView view, FunctionID fid, bool active)
        : base(view, fid, active, Order)
    {
        menuType = TeachSubMenuType.Default;
        isShowSimpleBtn = true;
    }

    protected override string ComponentName => isHorizontal ? "Simple_L_H" : "Simple_L";
}
