using System.Globalization;
using Kelto.Module;

namespace Kelto.Desktop;

/// <summary>What the command line asks for.</summary>
public sealed record AppOptions
{
    /// <summary>The start script reads the same file, to answer before it builds anything.</summary>
    public static string Usage
    {
        get
        {
            using var file = new StreamReader(typeof(AppOptions).Assembly.GetManifestResourceStream("usage.txt")!);
            return file.ReadToEnd().TrimEnd();
        }
    }

    private readonly string? dataFolder;

    /// <summary>Somebody without a home folder has to name one.</summary>
    public string DataFolder
    {
        get => dataFolder ?? Path.Combine(HomeFolder(), "Kelto");
        init => dataFolder = value;
    }

    /// <summary>The content to open first; empty for none.</summary>
    public string Open { get; init; } = "";

    /// <summary>The courseware to play at the start; empty for none.</summary>
    public string Courseware { get; init; } = "";

    /// <summary>The edition to start as; empty for the configured one.</summary>
    public string Edition { get; init; } = "";

    public (int Width, int Height)? Size { get; init; }

    /// <summary>The port for other programs on this device; 0 keeps them out.</summary>
    public int Link { get; init; }

    /// <summary>Driven by a script, which may ask the sample server for faults; no argument sets it.</summary>
    public bool IsOnTrial { get; init; }

    /// <summary>None when the arguments can't be understood.</summary>
    public static AppOptions? Parse(IReadOnlyList<string> arguments)
    {
        var options = new AppOptions();
        for (int i = 0; i < arguments.Count; i += 2)
        {
            string value = i + 1 < arguments.Count ? arguments[i + 1] : "";
            AppOptions? next = arguments[i] switch
            {
                _ when value.Length == 0 => null,
                "--data" => options with { DataFolder = value },
                "--open" => options with { Open = value },
                "--courseware" => options with { Courseware = value },
                "--edition" when EditionIds.All.Contains(value) => options with { Edition = value },
                "--size" when ParseSize(value) is { } size => options with { Size = size },
                "--link" when ushort.TryParse(value, CultureInfo.InvariantCulture, out ushort port) && port > 0 => options with { Link = port },
                _ => null,
            };
            if (next is null)
            {
                return null;
            }

            options = next;
        }

        return options;
    }

    private static string HomeFolder() =>
        Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify) is { Length: > 0 } home
            ? home : throw new InvalidOperationException("没有可以保存数据的文件夹，请用 --data 指定一个。");

    private static (int Width, int Height)? ParseSize(string text)
    {
        string[] parts = text.Split('x');
        return parts.Length == 2
            && int.TryParse(parts[0], NumberStyles.None, CultureInfo.InvariantCulture, out int width) && width > 0
            && int.TryParse(parts[1], NumberStyles.None, CultureInfo.InvariantCulture, out int height) && height > 0
            ? (width, height) : null;
    }
}
