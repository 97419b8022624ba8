using System.Diagnostics;
using System.Reflection;
using Kelto.Engine;

namespace Kelto.Module;

public enum WindowsOperatingSys
{
    Window7 = 0,
    Window8 = 1,
    Window10 = 2,
    Window11 = 3,
}

/// <summary>What a desktop has: programs, drives, the clipboard. Also colours as texts, and classes by their base.</summary>
public static partial class PublicTools
{
    /// <summary>Runs a program without a shell; the task ends with it.</summary>
    public static async Task ExcuteCmdProgram(string program, params string[] arguments)
    {
        using Process process = Process.Start(new ProcessStartInfo(program, arguments))
            ?? throw new InvalidOperationException($"{program} doesn't start.");
        await process.WaitForExitAsync();
    }

    /// <summary>The removable drives, joined.</summary>
    public static string GetRemovedUDisk()
    {
        DriveInfo[] drives = [.. DriveInfo.GetDrives().Where(drive => drive is { DriveType: DriveType.Removable, IsReady: true })];
        foreach (DriveInfo drive in drives)
        {
            kelto_log.error_log($"Drive {drive.Name}, Type {drive.DriveFormat} VolumeLabel {drive.Name}");
        }

        return string.Concat(drives.Select(drive => drive.Name.Replace(@":\", "")));
    }

    /// <summary>Every other system counts as 10.</summary>
    public static WindowsOperatingSys GetWindowsOperatingSys()
    {
        if (OperatingSystem.IsWindowsVersionAtLeast(10, 0, 22000))
        {
            return WindowsOperatingSys.Window11;
        }

        return !OperatingSystem.IsWindows() || OperatingSystem.IsWindowsVersionAtLeast(10) ? WindowsOperatingSys.Window10
            : OperatingSystem.IsWindowsVersionAtLeast(6, 2) ? WindowsOperatingSys.Window8
            : WindowsOperatingSys.Window7;
    }

    public static string getId() => Machine.Id;

    public static void CopyStringToClipBoard(string text) => Clipboard.Text = text;

    /// <summary>"#RRGGBB"; the alpha is dropped.</summary>
    public static string Color2Color32(Colour colour) => $"#{Part(colour.R):X2}{Part(colour.G):X2}{Part(colour.B):X2}";

    public static Colour Color322Color(string text) => Colour.Parse(text);

    /// <summary>Makes an object of every class that derives directly from the base, and calls a method on it.</summary>
    public static void ExcuteChildTypeMethod(Type baseType, string methodName, object?[]? arguments)
    {
        foreach (Type type in ChildTypes(baseType))
        {
            type.GetMethod(methodName)?.Invoke(Activator.CreateInstance(type), arguments);
        }
    }

    /// <summary>Has every class that derives directly from the base make its one object.</summary>
    public static void GetChildTypesPropValue(Type baseType)
    {
        foreach (Type type in ChildTypes(baseType))
        {
            type.GetProperty("Instance", BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy)?.GetValue(null);
        }
    }

    private static IEnumerable<Type> ChildTypes(Type baseType) =>
        typeof(PublicTools).Assembly.GetTypes().Where(type => type.BaseType == baseType);

    private static int Part(float value) => (int)Math.Clamp(MathF.Round(value * 255), 0, 255);
}
