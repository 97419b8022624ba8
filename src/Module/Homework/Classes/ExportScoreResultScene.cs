namespace Kelto.Module.ClassModule;

/// <summary>Says that the scores were sent.</summary>
public sealed class ExportScoreResultScene() : BaseFguiKeltoScene(nameof(ExportScoreResultScene))
{
    public static void Build() => SceneManagement.Open(new ExportScoreResultScene(), AddScentType.Overlay);

    protected override BaseSceneFunction MakePage() => new ExportScoreFunction(this);
}

public sealed class ExportScoreFunction(BaseKeltoScene scene) : ClassPageFunction(scene, "ExportScore", FunctionID.All)
{
    public override void UiInstance(bool isHorizontal)
    {
        base.UiInstance(isHorizontal);
        Page.On("_back", GoBack);
    }
}
