namespace Kelto.Module;

/// <summary>Loads the templates that hold some parts before something is done to these. Each request keeps its own names.</summary>
public sealed partial class ModelControll
{
    private const string LandmarkView = "JCMXST001M";

    /// <summary>The parts of a landmark that were asked for last.</summary>
    public List<Model> pzkModels { get; private set; } = [];

    /// <summary>The templates that the content shown now may load.</summary>
    internal static List<string> AllowedTemplates =>
        [.. (PublicData.instance.kevrNoun?.secondLoad ?? "").Split([',', ':'], StringSplitOptions.RemoveEmptyEntries)];

    public void AddTemplatesAddModels(List<string> names, List<string> allowed, Action<List<string>, bool>? callback) =>
        LoadTemplatesByModelNames(names, allowed, () => callback?.Invoke(names, true));

    /// <param name="names">Parted by commas.</param>
    /// <param name="allowed">Other templates aren't loaded.</param>
    /// <param name="callback">Gets the names once their parts are there.</param>
    public void SearchAddTemplatesShowModels(string names, List<string> allowed, Action<string>? callback)
    {
        if (callback is not null)
        {
            LoadTemplatesByModelNames(names.Split(','), allowed, () => callback(names));
        }
    }

    /// <summary>Loads and shows the parts that carry a landmark; the list gets the templates that were asked for.</summary>
    public void JgBzAddTemplatesShowModels(
        string[] names, List<string> allowed, string landmark, ref List<string> requested, Action<string>? callback)
    {
        requested = Holding(names, allowed);
        Load(requested, () =>
        {
            if (names.Length > 0)
            {
                pzkModels = ShowModelByNames(names);
            }

            callback?.Invoke(landmark);
        });
    }

    public void LoadTemplatesByModelNames(IEnumerable<string> names, List<string> allowed, Action? completion)
    {
        List<string> missing = Holding(names, allowed).FindAll(name => LoadTemplate.instance.FindTemplateInstance(name) is null);
        if (missing.Count == 0)
        {
            completion?.Invoke();
        }
        else
        {
            Load(missing, completion);
        }
    }

    /// <summary>In the order of the allowed ones.</summary>
    private static List<string> Holding(IEnumerable<string> names, List<string> allowed) =>
        [.. allowed.Distinct().Intersect(KevrTemplateDefined.GetInstance().GetTemplateNamesByModelNames(names))];

    private static void Load(List<string> templates, Action? completion)
    {
        string view = SceneManagement.instance.CurrentSubScene?.SceneType == "BONE_Form"
            ? LandmarkView
            : PublicData.instance.kevrNoun?.nounNo ?? "";
        LoadTemplate.instance.LoadModelforView(view, templates, null, completion, false, -1);
    }
}
