namespace Kelto.Module;

/// <summary>The panel that tells about the selected structure.</summary>
public class ModelMessageFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active)
{
    public bool isHideMainPageHelpBtn { get; set; }

    public bool PreSetNewDetialInfoCloseBtnEnable { get; set; }

    /// <summary>Only these kinds of menu are shown.</summary>
    public void SetMenuFilter(List<string> kinds)
    {
    }

    public void SetRemoveMenus(List<string> kinds)
    {
    }

    public void SetRemoveMenuResFyIds(List<string> ids)
    {
    }

    public void PreSetOnlyText(string text)
    {
    }

    public void PreSetSceneMenu(string nounNo, string nounName, ModeChooseType type)
    {
    }
}

public enum ModeChooseType
{
    Null,
    SimpleAllMenu,
}

public sealed class StudyISOModelMessageFunction(BaseModelView view, FunctionID fid, bool active) : ModelMessageFunction(view, fid, active);

public sealed class YogaModelMessageFunction(BaseModelView view, FunctionID fid, bool active) : ModelMessageFunction(view, fid, active);

public sealed class ClinicalModelMessageFunction(BaseModelView view, FunctionID fid, bool active) : ModelMessageFunction(view, fid, active);

public sealed class JgcsModelMessageFunction(BaseModelView view, FunctionID fid, bool active) : ModelMessageFunction(view, fid, active);

public sealed class AnimModelMessageFunction(BaseModelView view, FunctionID fid, bool active) : ModelMessageFunction(view, fid, active);

public sealed class SceneInfoFunction(BaseModelView view, FunctionID fid, bool active) : PendingFunction(view, fid, active);

/// <summary>The search within a view.</summary>
public sealed class ModelSearchFunction(BaseModelView view, FunctionID fid, bool isFadeOther, bool active)
    : PendingFunction(view, fid, active)
{
    public ModelSearchFunction(BaseModelView view, FunctionID fid, bool active)
        : this(view, fid, true, active)
    {
    }

    public bool IsFadeOther { get; } = isFadeOther;
}
