using Kelto.Engine;
using Kelto.Module;

namespace Kelto.Drive;

/// <summary>Finds what a name means: a class of the module, or a layout file.</summary>
internal static class PageNames
{
    public const string PanelAddress = "ui://Panels/";

    private const string Panels = "Panels";

    private static string Folder => World.Current.Folders.InPackage("ui");

    /// <summary>A class, or the address of a component that has none.</summary>
    public static object Find(string name) => FindClass(name) ?? (object?)FindComponent(name)
        ?? throw new ArgumentException($"no class or layout file is called '{name}'");

    /// <summary>The tool that shows a panel, where one is named like it.</summary>
    public static Type? FunctionOfPanel(Type panel) => FindClass(panel.Name.Replace("Panel", "") + "Function");

    /// <summary>Also by the end of its full name, and a panel by its file.</summary>
    private static Type? FindClass(string name)
    {
        Type[] found = [.. Classes().Where(type => type.Name == name || type.FullName!.EndsWith("." + name, StringComparison.Ordinal))];
        return found.Length switch
        {
            0 when name.Contains('/') || PanelFile(name, name) == name => ClassOfFile(name),
            0 => null,
            1 => found[0],
            _ => throw new ArgumentException($"'{name}' may be {string.Join(" or ", found.Select(type => type.FullName))}"),
        };
    }

    /// <summary>The address of a layout file: "Package/Name", or a name that only one package has.</summary>
    private static string? FindComponent(string name)
    {
        string[] parts = name.Split('/');
        string[] files = [.. Directory.EnumerateFiles(Folder, parts[^1] + ".ui", SearchOption.AllDirectories)
            .Select(path => Path.GetFileName(Path.GetDirectoryName(path))!)
            .Where(package => parts.Length == 1 || package == parts[0])];
        return files.Length switch
        {
            0 => null,
            1 => $"ui://{files[0]}/{parts[^1]}",
            _ => throw new ArgumentException($"'{name}' lies in {string.Join(" and ", files)}"),
        };
    }

    /// <summary>A panel's file for the window's shape, unless the name says which.</summary>
    public static string PanelFile(string panel, string name)
    {
        string[] candidates = [name, panel + (UIManager.IsHorizontal ? "H" : "V"), panel, panel + "_PC"];
        return candidates.FirstOrDefault(file => File.Exists(Path.Combine(Folder, Panels, file + ".ui"))) ?? panel;
    }

    private static Type? ClassOfFile(string name)
    {
        string address = "ui://" + name;
        return Classes().FirstOrDefault(type => type.GetCustomAttributes(typeof(CustomGComponentAttribute), false)
                .Cast<CustomGComponentAttribute>().Any(mark => mark.ComponentUrl == address))
            ?? UIManager.GetLocalUIType(name.Split('/')[^1]);
    }

    private static IEnumerable<Type> Classes() =>
        typeof(SceneManagement).Assembly.GetTypes().Where(type => type is { IsClass: true, IsAbstract: false, IsGenericType: false });
}
