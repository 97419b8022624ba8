using Kelto.Engine;

namespace Kelto.Module;

/// <summary>How a canvas panel is shown.</summary>
public sealed class ModuleDefinition
{
    public int id { get; set; } = 1;

    /// <summary>The panel's class or template.</summary>
    public string name { get; set; } = "";

    public int uiLayer { get; set; }

    public bool isSolo { get; set; }

    public bool isEternal { get; set; }

    public int btnType { get; set; }
}

/// <summary>The panels that have a place of their own; whoever shows one registers it first.</summary>
public sealed class ModuleDefined
{
    public const string module = "module";

    public List<ModuleDefinition> list { get; } = [];

    public static ModuleDefined GetInstance()
    {
        ModuleDefined defined = World.Current.Single<ModuleDefined>();
        if (!DefinedManager.IsParsed(module))
        {
            defined.Initialize();
            DefinedManager.AddText(module);
        }

        return defined;
    }

    public void Initialize(string sencetype = "")
    {
        list.Clear();
        list.Add(new ModuleDefinition { name = "JGCSPanelH", uiLayer = 2 });
    }

    /// <summary>The first entry of a name counts, so registering again changes nothing.</summary>
    public void AddDefinition(string TypeName, bool isEternal, int SortLayer)
    {
        if (GetDefinition(TypeName) is null)
        {
            list.Add(new ModuleDefinition { name = TypeName, uiLayer = SortLayer, isEternal = isEternal });
        }
    }

    public void AddDefinition<T>(bool isEternal, int SortLayer) => AddDefinition(typeof(T).Name, isEternal, SortLayer);

    public ModuleDefinition? GetDefinition(string name) => list.Find(panel => panel.name == name);
}
