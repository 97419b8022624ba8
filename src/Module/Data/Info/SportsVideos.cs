/*
 * Finds the sports videos of a part in an installed JSON file and turns them into entries. Of
 * looks the part up by name, follows its comma-separated numbers to the videos and passes those of
 * the wanted kind to Entry, which picks the class. The file's data is kept in
 * ModelMessageDefined.KevrMenu.
 */
using System.Text.Json;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The installed sports videos of parts.</summary>
internal static class SportsVideos
{
    private const string File = "getKevrData.json";

    /// <summary>The videos of one kind: "GN", "LS" or "DL".</summary>
    public static IEnumerable<InfoEntry> Of(string smName, string type, EntryClasses classes)
    {
        // An empty menu from a failed read is kept too, so the file is not tried again until the
        // cache is cleared.
        KevrMenu menu = ModelMessageDefined.GetInstance().KevrMenu ??= Read();
        if (Array.Find(menu.refList, part => part.sm_name == smName) is not { } item)
        {
            return [];
        }

        // Numbers are compared as exact text and keep their listed order; one that matches no
        // video gives null, which OfType removes.
        return item.videos.Split(',')
            .Select(no => Array.Find(menu.VideoList, video => video.no == no))
            .OfType<KevrVideo>()
            .Where(video => video.type == type)
            .SelectMany(video => Entry(type, video.name, video.url, video.icon, classes));
    }

    public static IEnumerable<InfoEntry> Entry(string type, string title, string content, string icon, EntryClasses classes)
    {
        string? classId = type switch { MenuType.GN => "203", MenuType.LS => "204", MenuType.DL => "205", _ => null };
        return classId is null ? [] : classes.Entry(classId, type, content, "-1", title, icon);
    }

    /// <summary>A missing or broken file gives no videos.</summary>
    public static KevrMenu Read()
    {
        try
        {
            // The full name is needed because the constant File hides the class of that name. JSON
            // that holds just null gives an empty menu.
            return JsonSerializer.Deserialize<KevrMenu>(System.IO.File.ReadAllText(World.Current.Folders.InPackage(File))) ?? new KevrMenu();
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException or JsonException)
        {
            Log.Error($"{File} can't be read: {failure.Message}");
            return new KevrMenu();
        }
    }
}
