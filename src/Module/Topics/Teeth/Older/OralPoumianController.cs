using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Sections through a tooth in the older views; also records from where each is seen, for the content team.</summary>
public sealed class OralPoumianController
{
    private const string PanelName = "OralPoumianPanelH";
    private const string Table = "res_oral_poumian";
    private const float LargestZoom = 60;

    private List<Oral> rows = [];
    private int indexValue;

    public static OralPoumianController Instance => World.Current.Single<OralPoumianController>();

    /// <summary>The sections that are kept for a structure.</summary>
    public static OralPouMianContent ContentOf(string structure) => new()
    {
        oralList = DBUtils._DBInstance.GetDataByProperty<Oral>("select * from res_oral_poumian where sm_name = ?", structure),
    };

    public void ShowOralPoumianModel(OralPouMianContent content)
    {
        if (OlderView.Current.IsOpen && content.oralList is { Count: > 0 } sections)
        {
            Load(sections, () => UIManager.ShowModule(PanelName, new object?[] { content }));
        }
    }

    /// <summary>Shows one section alone, from its own side.</summary>
    public Model? ShowOralPoumianModel(Oral section)
    {
        Model? shown = ModelSearch.instance?.ModelScreenByName(section.model_name).FirstOrDefault();
        UIFunction.instance?.SetMainCanvasActive(false);
        ReadCameraParams(section.camera_params);
        return shown;
    }

    public void ReadCameraParams(string text) => CameraParamsOpera.instance?.ChangeCamera(text);

    /// <summary>Steps through all sections: F keeps the view of now and goes on, Space goes on, G goes back.</summary>
    public void WriteCameraParams()
    {
        rows = [.. DBUtils._DBInstance.GetDataByProperty<Oral>($"select * from {Table}").DistinctBy(row => row.model_name)];
        indexValue = 0;
        Load(rows, () => GoTo(0));
        ConcreteEventController keys = ConcreteEventController.Instance;
        keys.RegisterKeyCodeEvent(Key.F, _ => Keep(), isStartAdd: true, isAddFilter: false);
        keys.RegisterKeyCodeEvent(Key.Space, _ => GoTo(indexValue + 1), isStartAdd: false, isAddFilter: false);
        keys.RegisterKeyCodeEvent(Key.G, _ => GoTo(indexValue - 1), isStartAdd: false, isAddFilter: false);
    }

    /// <summary>The view as it was before.</summary>
    internal static void Leave()
    {
        if (OlderView.Current.IsOpen)
        {
            ShotManager.instance?.RecoveryMainSceneShot();
            UIFunction.instance?.SetMainCanvasActive(true);
        }
    }

    /// <summary>The sections take the place of the view's own parts.</summary>
    private static void Load(List<Oral> sections, Action shown)
    {
        ModelControll registry = ScenePlaced.Of<ModelControll>();
        string[] names = [.. sections.Select(section => section.model_name)];
        ShotManager.instance?.SaveMainSceneShot();
        TouchController.instance.maxZoom = LargestZoom;
        registry.LoadTemplatesByModelNames(names, [.. KevrTemplateDefined.GetInstance().GetTemplateNamesByModelNames(names)], () =>
        {
            UIFunction.instance?.SetMainCanvasActive(false);
            registry.GetCurrentModelData(PartCodes.Write(names.Select(name => (name, PartState.Hidden))));
            registry.InitModelState();
            shown();
        });
    }

    private void Keep()
    {
        DBUtils._DBInstance.UpdateCameraParams(
            Table, "camera_params", CameraParamsOpera.instance?.GetCamera() ?? "", "model_name", rows[indexValue].model_name);
        GoTo((indexValue + 1) % rows.Count);
    }

    private void GoTo(int index)
    {
        if (index >= 0 && index < rows.Count)
        {
            indexValue = index;
            ShowOralPoumianModel(rows[index]);
        }
    }
}
