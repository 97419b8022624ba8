using Kelto.Engine;

namespace Kelto.Module;

/// <summary>How a canvas panel that belongs to no scene is kept and sorted.</summary>
public sealed class ModuleDefinition
{
    public int id { get; init; } = 1;

    public string name { get; init; } = "";

    public int uiLayer { get; init; } = 2;

    /// <summary>Showing it hides the solo panel shown before.</summary>
    public bool isSolo { get; init; }

    /// <summary>Never dropped from the cache and never sorted anew.</summary>
    public bool isEternal { get; init; }

    public int btnType { get; init; }
}

/// <summary>The definitions of canvas panels. Whoever shows a panel registers it first; the first one of a name counts.</summary>
public sealed class ModuleDefined
{
    public const string module = "module";

    public List<ModuleDefinition> list { get; } = [new ModuleDefinition { name = "JGCSPanelH" }];

    public static ModuleDefined GetInstance() => World.Current.Single<ModuleDefined>();

    public void AddDefinition(string TypeName, bool isEternal, int SortLayer) =>
        list.Add(new ModuleDefinition { name = TypeName, isEternal = isEternal, uiLayer = SortLayer });

    public void AddDefinition<T>(bool isEternal, int SortLayer) => AddDefinition(typeof(T).Name, isEternal, SortLayer);

    public ModuleDefinition? GetDefinition(string name) => list.Find(known => known.name == name);
}
