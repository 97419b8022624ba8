/*
 * Builds an older view with named parts for tests and offers short ways to act on it and read it.
 * The constructor adds the services, hangs a root and a parent for parts into the static
 * controllers, writes the parts to the database, loads them and lets the registry set their first
 * state. Tests then tap parts by name and read Shown, Lit, Selected and Notices. Much of the state
 * lives in static instances, so a test works on one stage at a time and disposes of it.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>An older view without a window: a root with its parts, and the services that work on them.</summary>
internal sealed class OlderStage : IDisposable
{
    private readonly ModelStage stage = new();

    /// <summary>
    /// A part's State is its value in the view's list: in the tests -1 is shown, 0 is hidden and 1
    /// is shown translucent.
    /// </summary>
    public OlderStage(params (string Name, Vector3 Place, int State)[] parts)
    {
        var services = new SceneObject("Older");
        services.Add<UIFunction>();
        services.Add<ModelSearch>();
        services.Add<ShotManager>();
        services.Add<RecordManager>();
        services.Add<CameraParamsOpera>();
        services.Add<RightMenuControll>();
        services.Add<RightMenuUIcontroll>();
        Root = new SceneObject();
        Root.Place.Position = new Vector3(0, 0, -4.5f);
        LoadTemplate.instance.modelParent = new SceneObject("Parts", Root);
        TouchController.instance.mMoveObject = Root;
        TouchController.instance.Init();
        PublicData.instance.kevrNoun = new kevr_noun { nounNo = "TEST", sceneType = "MODELS" };
        // Subscribed before the parts are loaded, so Notices may already hold entries when a test
        // begins; a test that reads by index from the front clears it first.
        EngineMessageManager.Instance.Notified += notice => Notices.Add(notice);
        DBUtils._DBInstance.ExecuteSqls(parts.Select(part => new SqlStatement(
            "insert into kevr_submodel values (?, ?, '', '', '', 0, '', '')", part.Name, part.Name)));
        // The order matters: the parts are loaded into the registry first, then the list picks
        // those of the view with their states, and InitModelState applies the states.
        Load([.. parts.Select(part => (part.Name, part.Place))]);
        Registry.GetCurrentModelData(PartCodes.Write(parts.Select(part => (part.Name, part.State))));
        Registry.InitModelState();
    }

    public SceneObject Root { get; }

    public List<EngineMessage> Notices { get; } = [];

    public World World => stage.World;

    public static ModelControll Registry => ModelControll.instance!;

    public static UIFunction Canvas => UIFunction.instance!;

    /// <summary>
    /// Throws for a name that is not loaded, so a mistyped part fails at once.
    /// </summary>
    public Model this[string name] => Registry.allModelData[name];

    /// <summary>
    /// Names are joined in the order of the registry's dictionary without a separator, so tests use
    /// one-letter names and compare text such as "ABD".
    /// </summary>
    public string Shown => string.Concat(Registry.currentModelData.Where(part => part.Value.isActive).Select(part => part.Key));

    public string Lit => string.Concat(Registry.currentModelData.Where(part => part.Value.isSeleted).Select(part => part.Key));

    public static string Selected => string.Concat(Registry.get_selection_list());

    /// <summary>
    /// Also called by tests to bring in a further template later; the returned object is what
    /// decrementInitModel takes to remove it again.
    /// </summary>
    public static SceneObject Load(params (string Name, Vector3 Place)[] parts)
    {
        SceneObject template = ModelStage.MakeTemplate(LoadTemplate.instance.modelParent, parts);
        Registry.incrementInitModel(template, true, true);
        return template;
    }

    /// <summary>
    /// Hands the part's object straight to the click handler, so neither a screen point nor a hit
    /// test is involved.
    /// </summary>
    public void Tap(string name) => ModelClickController.instance!.singleClick(this[name].Object);

    public void Dispose() => stage.Dispose();
}
