/*
 * Hosts in which PageOpener shows a page or tool that has no scene of its own. PageOpener hands
 * BodyScene and PlainPage a function class and the PageValues, and they build the function only
 * when the scene is built. Both put themselves into the values first, because PageValues.Make
 * looks there for constructor arguments.
 */
using Kelto.Module;

namespace Kelto.Drive;

/// <summary>The standard body with the plain gestures, and one menu or tool over it.</summary>
internal sealed class BodyScene(string noun, Type? function, PageValues values) : RecipeScene(noun, PPTRkeyMode.CopyPTT)
{
    protected override SceneTheme Theme => SceneTheme.Always;

    protected override LoadEnding Ending => LoadEnding.EndTitle;

    public override void SceneBuild()
    {
        base.SceneBuild();
        var view = new FullAnatomyModelView(this, SceneNoun, FunctionID.ModelView_Anatomy, RecipeParts.Place, false);
        view.AddFiveControls();
        view.AddRecord();
        (values.Scene, values.View) = (this, view);
        // Scene and View must be set by now, or the function's constructor would get other values
        // for them. Without a function the body stands alone.
        if (function is not null)
        {
            _ = values.Make(function);
        }

        if (function == typeof(BaseModelMessageUIFunction))
        {
            _ = new SubLeftMenuFunction(view, FunctionID.TeachSubScene, true, 30) { menuType = TeachSubMenuType.HaveReset };
        }

        // A null function gives null, which is not true, so the bare body gets the message as
        // well; only a function with "ModelMessage" in its name goes without.
        if (function?.Name.Contains("ModelMessage") != true)
        {
            view.AddMessage();
        }

        AddExit(ExitMode.removeToLastPage);
    }
}

/// <summary>One page without a model.</summary>
internal sealed class PlainPage(Type function, PageValues values) : BaseFguiKeltoScene(function.Name)
{
    protected override BaseSceneFunction MakePage()
    {
        values.Scene = this;
        // A class that isn't a BaseSceneFunction fails at this cast, after it has been
        // constructed.
        return (BaseSceneFunction)values.Make(function);
    }
}

/// <summary>The micro-courses alone, as a home would show them among its tabs.</summary>
internal sealed class CourseHome() : BaseFguiKeltoScene(nameof(CourseHome))
{
    public override void UiInstanceAfter()
    {
        base.UiInstanceAfter();
        SendMessageInScene(FunctionID.Scene, FunctionID.All, SceneMessageCMD.GHomePage, true, false);
    }

    protected override BaseSceneFunction MakePage() => new WkPageFunction(this, FunctionID.All, true, 0)
    {
        TabList = ["首页", .. SampleRecords.ListOf("study-courses", "wkTypeList")],
    };
}
