/*
 * Sets up the scene for one muscle. The constructor has ViewOf look up the muscle's row, join the
 * models it names and make the view; SceneBuild later adds the controls, the panel and the exit to
 * that view. A muscle without a row still gets a view, made from the given muscles alone.
 */
namespace Kelto.Module;

/// <summary>Where one muscle starts and stops.</summary>
public sealed class SingleQzdKeltoScene : RecipeScene
{
    private readonly SingleQzdModelView qzdModelView;

    public SingleQzdKeltoScene(
        string noun, string sceneType, AnatomyModelView? parent, SSPContent content, string muscles, PPTRkeyMode mode)
        : base(noun, sceneType, mode)
        => qzdModelView = ViewOf(this, sceneType, parent, content, muscles);

    protected override SceneTheme Theme => SceneTheme.WhenCopied;

    protected override string StartLine => "models scene  init.";

    internal static SingleQzdModelView ViewOf(
        BaseKeltoScene scene, string sceneType, AnatomyModelView? parent, SSPContent content, string muscles)
    {
        kevr_rgb? row = GetQzdInfoByModName(content.mod_name);
        // With start_highlight_model "F", start_model "A", muscles "M" and the rest blank,
        // ModelsOf gives "F,A,M"; with a null row it gives "M".
        return new SingleQzdModelView(scene, RecipeParts.Place, parent, ModelsOf(row, muscles), sceneType, row, muscles);
    }

    /// <summary>Every model that the muscle needs, in one list without gaps.</summary>
    public static string ModelsOf(kevr_rgb? row, string muscles) => string.Join(',', ((string?[])
    [
        row?.start_highlight_model, row?.stop_highlight_model, row?.load_model_list, row?.start_model, row?.stop_model,
        muscles,
    ]).Where(part => !string.IsNullOrWhiteSpace(part)));

    public override void SceneBuild()
    {
        base.SceneBuild();
        CheckType(GXBZJGKeltoScene.WrongType, "START_STOP");
        qzdModelView.AddFourControls();
        qzdModelView.AddTeachingTrio();
        // Its message mode stays simple, so the panel fills itself from curQzdInfo of the view.
        _ = new SingleQzdKeltoModelFunction(qzdModelView, FunctionID.StartEndPoint, true);
        qzdModelView.AddAR();
        AddExit(ExitMode.remove);
    }

    /// <summary>
    /// Null when no row matches; of several, the last one returned counts.
    /// </summary>
    internal static kevr_rgb? GetQzdInfoByModName(string name) => DBUtils._DBInstance
        .GetDataByProperty<kevr_rgb>("select * from kevr_rgb where mod_name = ?", name).LastOrDefault();
}
