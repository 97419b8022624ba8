namespace Kelto.Engine;

/// <summary>Knows templates by their keys: files of models, panels of the user interface, or objects made in code.</summary>
public interface ITemplateSource
{
    bool Has(string key);

    /// <summary>Reads and decodes on a worker thread; the answer makes instances on the main thread.</summary>
    Task<ITemplate> Read(string key, CancellationToken stop);
}

/// <summary>A loaded template. It is let go when its last instance has gone.</summary>
public interface ITemplate : IDisposable
{
    /// <summary>Makes one more instance below a parent; its local placement is the template's own.</summary>
    SceneObject Make(SceneObject? parent);
}
