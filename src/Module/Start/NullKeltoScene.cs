namespace Kelto.Module;

/// <summary>
/// The base scene of the older framework, which shows its content under it. For content it first brings the tables of
/// parts and files up to date.
/// </summary>
public sealed class NullKeltoScene : BaseKeltoScene
{
    private readonly bool isNeedLoadGG;

    public NullKeltoScene(string noun)
        : base(noun) => isNeedLoadGG = true;

    /// <summary>Nothing is brought up to date.</summary>
    public NullKeltoScene(string noun, string sceneType)
        : base(noun, sceneType)
    {
    }

    public override void Init()
    {
        base.Init();
        if (isNeedLoadGG)
        {
            StartInitTask();
        }
        else
        {
            RefreshModelInfo();
        }
    }

    public void StartInitTask() => Tick.StartRoutineInvoke(
        new DbUpdater { updateKey = "data_update" }.DbUpdate(["kevr_file_download", "kevr_submodel"], () =>
        {
            RefreshModelInfo();
            _ = new NullModelView(this, SceneNoun, 0, 0, 0, 0);
            Open();
        }));

    public override void Open()
    {
        base.Open();
        TouchController.instance.Init();
    }

    public override void Close()
    {
        base.Close();
        TouchController.instance.close();
    }

    private static void RefreshModelInfo()
    {
        ModelControll.instance?.UpdateModelInfo();
        SubmodelDefined.GetInstance().GetAllsoloRelationInfos();
    }
}
