using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Ui.Canvas;

/// <summary>Makes canvas panels from the layout files in "ui/Panels". The key of a panel is the name of its file.</summary>
public sealed class PanelFiles : ITemplateSource
{
    public const string Package = "Panels";

    private readonly string folder = World.Current.Folders.InPackage(Path.Combine("ui", Package));

    public bool Has(string key) => File.Exists(FileOf(key));

    public Task<ITemplate> Read(string key, CancellationToken stop) =>
        Task.FromResult<ITemplate>(new PanelTemplate(key, LayoutOf(key)));

    /// <summary>Makes a panel once to find its mistakes. Other files of the folder are components that panels use.</summary>
    public void Check(string key)
    {
        LayoutFile layout = LayoutOf(key);
        if (layout.Root.Kind == "page")
        {
            new PanelBuilder(Package).Build(key, layout, null);
        }
    }

    private LayoutFile LayoutOf(string key)
    {
        LayoutFile layout = Read(key);
        if (UiPackage.SaysExamples)
        {
            layout.SayExamples();
        }

        return layout.Root.Has("care") ? layout.Enlarged() : layout;
    }

    private LayoutFile Read(string key) => LayoutFile.Read(FileOf(key), other => other != key && Has(other) ? Read(other) : null);

    private string FileOf(string key) => Path.Combine(folder, Path.GetFileName(key) + ".ui");

    private sealed class PanelTemplate(string name, LayoutFile layout) : ITemplate
    {
        public SceneObject Make(SceneObject? parent) => new PanelBuilder(Package).Build(name, layout, parent);

        public void Dispose()
        {
        }
    }
}
