/*
 * Counts the users of component packages in two tables: scenes per package, and dependent packages
 * per dependency. AddScene loads a package for its first scene together with the dependencies it
 * lists; RemoveScene undoes this when the last scene leaves. A package is unloaded only when
 * neither table holds it any more, so each removal checks the other table first. Every AddScene
 * should be matched by a RemoveScene with the same name and scene.
 */
using Kelto.Engine;
using Kelto.Ui.Toolkit;

namespace Kelto.Module;

/// <summary>Keeps each package of components loaded exactly as long as some scene uses it or another package needs it.</summary>
public sealed class FGUIPackageManager
{
    public Dictionary<string, List<BaseKeltoScene>> LoadedPackage { get; } = [];

    /// <summary>Which loaded packages need a package.</summary>
    private Dictionary<string, List<string>> _dependencyPackage { get; } = [];

    public void AddScene(string packageName, BaseKeltoScene scene)
    {
        if (LoadedPackage.TryGetValue(packageName, out List<BaseKeltoScene>? users))
        {
            // A scene counts once however often it asks, so a single RemoveScene releases it.
            if (!users.Contains(scene))
            {
                users.Add(scene);
            }

            return;
        }

        UiPackage package = UiPackage.Add(packageName);
        // Recorded before the dependencies are loaded, so the package stays registered and
        // releasable even if one of them fails.
        LoadedPackage[packageName] = [scene];
        try
        {
            foreach (IReadOnlyDictionary<string, string> dependency in package.Dependencies)
            {
                AddDependency(dependency["name"], packageName);
            }
        }
        catch (Exception failure) when (failure is KeyNotFoundException or IOException or InvalidOperationException)
        {
            // The failure ends the loop: dependencies listed after the failing one are neither
            // loaded nor recorded.
            kelto_log.error_log($" {packageName} 加载依赖包异常 ： {failure.Message}");
        }
    }

    /// <summary>Whether the package was released with this scene.</summary>
    public bool RemoveScene(string packageName, BaseKeltoScene scene)
    {
        if (!LoadedPackage.TryGetValue(packageName, out List<BaseKeltoScene>? users))
        {
            return false;
        }

        users.Remove(scene);
        if (users.Count > 0)
        {
            return false;
        }

        try
        {
            foreach (IReadOnlyDictionary<string, string> dependency in UiPackage.Find(packageName)?.Dependencies ?? [])
            {
                RemoveDependency(dependency["name"], packageName);
            }
        }
        catch (KeyNotFoundException failure)
        {
            kelto_log.error_log($"{packageName}包释放依赖异常 : {failure.Message}");
        }

        LoadedPackage.Remove(packageName);
        // Another loaded package may still need this one; then only the scene entry goes, and
        // RemoveDependency unloads it later.
        if (!_dependencyPackage.ContainsKey(packageName))
        {
            UiPackage.Remove(packageName);
        }

        return true;
    }

    private void AddDependency(string name, string dependent)
    {
        if (_dependencyPackage.TryGetValue(name, out List<string>? dependents))
        {
            dependents.Add(dependent);
            return;
        }

        Log.Info("加载依赖包:" + name);
        UiPackage.Add(name);
        _dependencyPackage[name] = [dependent];
    }

    private void RemoveDependency(string name, string dependent)
    {
        // Throws KeyNotFoundException for a dependency that was never recorded; RemoveScene
        // catches it and still releases the package itself.
        List<string> dependents = _dependencyPackage[name];
        dependents.Remove(dependent);
        // If A and B both need C, the list is [A, B]; releasing A leaves [B] and C stays, and
        // releasing B empties it.
        if (dependents.Count > 0)
        {
            return;
        }

        _dependencyPackage.Remove(name);
        if (!LoadedPackage.ContainsKey(name))
        {
            UiPackage.Remove(name);
        }

        Log.Info("删除依赖包:" + name);
    }
}
