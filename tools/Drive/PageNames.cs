using System.Reflection;
using Kelto.Engine;
using Kelto.Module;

namespace Kelto.Drive;

/// <summary>Finds what a name means: a class of the module, or a layout file.</summary>
internal static class PageNames
{
    public const string PanelAddress = "ui://Panels/";

    private const string Panels = "Panels";
    private const string LargePrint = "GuanHuai_";

    private static string Folder => World.Current.Folders.InPackage("ui");

    /// <summary>A class, or the address of a component.</summary>
    public static object Find(string name)
    {
        if (FindClass(name) is { } type)
        {
            return type;
        }

        string address = FindComponent(name) ?? throw new ArgumentException($"no class or layout file is called '{name}'");
        return address.StartsWith(PanelAddress, StringComparison.Ordinal)
            ? UIManager.GetLocalUIType(address[PanelAddress.Length..]) ?? (object)address
            : address;
    }

    /// <summary>The class that is registered for a component.</summary>
    public static Type? ClassOf(string address) => Classes()
        .FirstOrDefault(type => type.GetCustomAttributes<CustomGComponentAttribute>(false).Any(mark => mark.ComponentUrl == address));

    /// <summary>The tool that shows a panel, where one is named like it.</summary>
    public static Type? FunctionOfPanel(Type panel) =>
        FindClass(panel.Name.Replace("Panel", "") + "Function") is { } tool && !tool.IsSubclassOf(typeof(BaseNoUIModelFuction)) ? tool : null;

    /// <summary>By its name, or by the end of its full name where several share one.</summary>
    private static Type? FindClass(string name)
    {
        Type[] found = [.. Classes().Where(type => type.Name == name || type.FullName!.EndsWith("." + name, StringComparison.Ordinal))];
        return found.Length < 2 ? found.FirstOrDefault()
            : throw new ArgumentException($"'{name}' may be {string.Join(" or ", found.Select(type => type.FullName))}");
    }

    /// <summary>The address of a layout file: "Package/Name", or a name that only one package has besides its twin in large print.</summary>
    private static string? FindComponent(string name)
    {
        string[] parts = name.Split('/');
        string[] files = [.. Directory.EnumerateFiles(Folder, parts[^1] + ".ui", SearchOption.AllDirectories)
            .Select(path => Path.GetFileName(Path.GetDirectoryName(path))!)
            .Where(package => parts.Length == 1 ? !package.StartsWith(LargePrint, StringComparison.Ordinal) : package == parts[0])];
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

    private static IEnumerable<Type> Classes() =>
        typeof(SceneManagement).Assembly.GetTypes().Where(type => type is { IsClass: true, IsAbstract: false, IsGenericType: false });
}
