namespace Kelto.Module;

/// <summary>The information panel of the mouth: texts, cuts and films. In the program the cut teeth show the usual panel.</summary>
public class OralMessageFunction : ModelMessageFunction
{
    public OralMessageFunction(BaseModelView view, FunctionID fid, bool active)
        : base(view, fid, active) => SetMenuFilter([MenuType.text, MenuType.KQPM, MenuType.videoList]);
}
