/*
 * Opens an ultrasound picture as a page of its own, with its description beside it. Build turns
 * away content without a picture address; otherwise it creates the scene, whose constructor is
 * private, and opens it. SceneBuild then sets up a view with its models hidden, the tools, the
 * message function and the picture itself.
 */
namespace Kelto.Module;

/// <summary>One ultrasound picture.</summary>
public sealed class JgcsSxPhotoScene : RecipeScene
{
    private JgcsSxPhotoScene(JgcsPhotoContent content, AnatomyModelView? parent)
        : base(nameof(JgcsSxPhotoScene), PPTRkeyMode.None)
    {
        // Set before the scene opens, because JgcsModelMessageFunction later reads title and
        // description from here.
        JgcsPhotoContent = content;
        ModelView = parent;
    }

    public JgcsPhotoContent JgcsPhotoContent { get; }

    /// <summary>The view of the scene that opened this one.</summary>
    public AnatomyModelView? ModelView { get; }

    protected override SceneTheme Theme => SceneTheme.Always;

    protected override LoadEnding Ending => LoadEnding.EndTitle;

    /// <summary>An entry without a picture opens nothing.</summary>
    public static void Build(JgcsPhotoContent? content, AnatomyModelView? parent, AddScentType addType)
    {
        // Also catches null content, so the constructor gets content with an address. The check
        // stands before the waiting panel, which would otherwise stay up with no scene to load.
        if (string.IsNullOrWhiteSpace(content?.ImgUrl))
        {
            HttpTool.ToastMsg("暂无图片");
            return;
        }

        ProductLoadingManager.SetProgressPanelState(UIManager.IsHorizontal, true, 0, LOAD_STATE.WAIT, true, "");
        var scene = new JgcsSxPhotoScene(content, parent);
        EngineMessageManager.Instance.OpenScene(scene, addType);
    }

    public override void SceneBuild()
    {
        base.SceneBuild();
        // The view hangs on the opener's view, and its own models start hidden, since the page is
        // there for the picture.
        var view = new SubAnatomyModelView(this, RecipeParts.Place, ModelView, "Pi", "TEMP_TYPE", true)
        {
            IsDefaultHideAll = true,
        };
        TeachSubSceneFunction bar = view.AddTeachingBar();
        bar.menuType = TeachSubMenuType.HaveBack;
        bar.isShowSimpleBtn = true;
        view.AddPens();
        // Number and name stay empty, as the page belongs to no content of its own.
        new JgcsModelMessageFunction(view, FunctionID.ModelMessage, true)
            .PreSetSceneMenu("", "", ModeChooseType.SimpleAllMenu);
        _ = new ImgShowFunction(this, FunctionID.ImgShowFunction, JgcsPhotoContent.ImgUrl, "", true);
        AddExit(ExitMode.removeToLastPage);
    }
}
