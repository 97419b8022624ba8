using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Whether a scene shows the ground colour that the user has chosen.</summary>
public enum SceneTheme
{
    /// <summary>Leaves it as the scene before had it.</summary>
    Kept,

    /// <summary>Only when opened from the app's own pages, not from a slide.</summary>
    WhenCopied,
    Always,
}

/// <summary>What a scene does once its urgent assets are in.</summary>
public enum LoadEnding
{
    None,
    HidePanel,

    /// <summary>Also tells that the content is shown.</summary>
    EndTitle,
}

/// <summary>
/// A scene that is only a recipe: its <see cref="BaseKeltoScene.SceneBuild"/> makes the views and functions, and their
/// order is the order in which they start and hear messages.
/// </summary>
public abstract class RecipeScene : BaseKeltoScene
{
    protected RecipeScene(string noun, PPTRkeyMode mode)
        : base(noun) => pptRkeyMode = mode;

    protected RecipeScene(kevr_noun row, PPTRkeyMode mode)
        : base(row) => pptRkeyMode = mode;

    /// <summary>Without a content row.</summary>
    protected RecipeScene(string noun, string sceneType, PPTRkeyMode mode)
        : base(noun, sceneType) => pptRkeyMode = mode;

    /// <summary>How the scene was opened.</summary>
    public PPTRkeyMode pptRkeyMode { get; }

    protected virtual SceneTheme Theme => SceneTheme.Kept;

    protected virtual LoadEnding Ending => LoadEnding.None;

    /// <summary>What the console shows when the scene starts.</summary>
    protected virtual string StartLine => "";

    protected string NounNo => tempNoun?.nounNo ?? "";

    protected string NounName => tempNoun?.nounName ?? "";

    public override void Start(AddScentType addType)
    {
        FoundFunction.AddTo(this);
        base.Start(addType);
    }

    public override void Init()
    {
        base.Init();
        if (StartLine.Length > 0)
        {
            Log.Info(StartLine);
        }
    }

    public override void PostLoadProcess()
    {
        base.PostLoadProcess();
        switch (Ending)
        {
            case LoadEnding.HidePanel:
                ProductLoadingManager.SetProgressPanelState(UIManager.IsHorizontal, false, 1, LOAD_STATE.NULL, false, "");
                break;
            case LoadEnding.EndTitle:
                SceneManagement.SendEndTitleMsg();
                break;
        }
    }

    public override void SetCustomThemConfig(bool active)
    {
        if (Theme == SceneTheme.Always || (Theme == SceneTheme.WhenCopied && pptRkeyMode == PPTRkeyMode.CopyPTT))
        {
            ThemeController.instance?.SetCustomThemConfig();
        }
    }

    /// <summary>The scene is built in any case; the line helps whoever made the content.</summary>
    protected void CheckType(string line, params ReadOnlySpan<string> expected)
    {
        if (!expected.Contains(SceneType))
        {
            kelto_log.kelto_write_log(line);
        }
    }
}
