namespace Kelto.Module;

/// <summary>Pen, reset and the view without pages beside the nerves in large print.</summary>
public sealed class CranialNerveLeftMenuFunction : SubLeftMenuFunction
{
    public CranialNerveLeftMenuFunction(BaseModelView view, FunctionID fid, bool active)
        : base(view, fid, active, 30) => (menuType, isShowSimpleBtn, isBesideLists) = (TeachSubMenuType.HaveReset, true, true);
}
