using System.Collections.Concurrent;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// What each member keeps on this device: folders and settings of their own. All of it follows a guest into the account
/// that they sign in to, and goes when an account is closed. Whatever is kept by member gets its place here.
/// </summary>
internal static class OwnParts
{
    /// <summary>
    /// The folders, each with a part for every member. Where the files are one work, whether one of them holds some of it;
    /// none where each stands for itself.
    /// </summary>
    private static readonly Dictionary<string, Func<string, bool>?> folders = new()
    {
        ["Exam"] = ExamFiles.HasWork,
        ["HomeWork"] = null,
        ["DeepMotion"] = null,
    };

    /// <summary>Begins the names of settings that stand until a guest's folders have followed, also over the program's end.</summary>
    private const string Awaited = "AwaitsGuest";

    private static string Me => HttpHelper.getMbId();

    private static Settings Saved => World.Current.Settings;

    /// <summary>Where folders have gone since the start: pages that were open then still know the old places.</summary>
    private static MovedFolders Moved => World.Current.Single<MovedFolders>();

    /// <summary>The part of a folder that belongs to whoever uses the program now.</summary>
    public static string FolderOf(string kind)
    {
        string folder = PathOf(folders.ContainsKey(kind) ? kind : throw new ArgumentException($"Nobody looks after '{kind}'"), Me);
        Follow(() => Moved.TryRemove(folder, out _)); // of whoever comes after them
        return folder;
    }

    /// <summary>Where a file lies now. Only work in the <see cref="FileQueue"/> may ask.</summary>
    public static string PlaceOf(string file)
    {
        int name = file.LastIndexOf('/') + 1;
        return Moved.TryGetValue(file[..name], out string? now) ? PlaceOf(now + file[name..]) : file;
    }

    /// <summary>The name under which they keep a setting.</summary>
    public static string SettingOf(string name) => Me + name;

    /// <summary>A guest has got an account or a new session. What they have made goes with them, where there is nothing of the kind yet.</summary>
    /// <param name="guest">Their id until now.</param>
    public static void TakeOver(string guest)
    {
        string me = Me;
        new TrainRecords().TakeOver(guest);
        if (guest == me)
        {
            return;
        }

        foreach (string name in SettingsOf(guest))
        {
            if (!Saved.Has(me + name))
            {
                Saved.Set(me + name, Saved.GetText(guest + name));
            }

            Saved.Delete(guest + name);
        }

        Saved.Set(me + Awaited + guest, "");
        TakeRest();
    }

    /// <summary>Takes over what a crash or a failing disk has held back, and what was made before anybody had a session.</summary>
    public static void TakeRest()
    {
        string me = Me;
        foreach (string guest in AwaitedBy(me).Append(HttpHelper.Nobody).Where(guest => guest != me && IsName(guest) && IsName(me)))
        {
            Follow(() =>
            {
                foreach ((string kind, Func<string, bool>? hasWork) in folders)
                {
                    Move(PathOf(kind, guest), PathOf(kind, me), hasWork);
                }

                if (Saved.Has(me + Awaited + guest))
                {
                    Saved.Delete(me + Awaited + guest);
                }
            });
        }
    }

    /// <summary>Nothing of a closed account stays.</summary>
    /// <param name="end">When its member has closed it. Pictures that came later are those of whoever uses the program now.</param>
    public static void Remove(string member, DateTime end)
    {
        string[] ids = [.. AwaitedBy(member).Append(member).Where(IsName)];
        new TrainRecords().Forget(member);
        Array.ForEach(SettingsOf(member), name => Saved.Delete(member + name));
        foreach (string folder in folders.Keys.SelectMany(kind => ids.Select(id => PathOf(kind, id))))
        {
            Follow(() => Delete(folder));
        }

        Follow(() => ImageCache.Forget(end)); // their photo
        Follow(() => PassingPicture.DeleteViews(end));
    }

    private static IEnumerable<string> AwaitedBy(string member) => SettingsOf(member)
        .Where(static name => name.StartsWith(Awaited, StringComparison.Ordinal)).Select(static name => name[Awaited.Length..]);

    private static void Follow(Action work) => Guard.Follow(nameof(OwnParts), FileQueue.Current.Next(work));

    private static string PathOf(string kind, string member) => $"{World.Current.Folders.Writable}/{kind}/{(IsName(member) ? member : "1")}/";

    /// <summary>Any other id must neither lead out of the folder nor touch what is somebody else's.</summary>
    private static bool IsName(string member) =>
        !string.IsNullOrWhiteSpace(member) && !member.EndsWith('.') && Path.GetFileName(member) == member;

    private static string[] SettingsOf(string member) => [.. World.Current.Settings.Keys
        .Where(key => key.Length > member.Length && key.StartsWith(member, StringComparison.Ordinal) && char.IsLetter(key[member.Length]))
        .Select(key => key[member.Length..])];

    /// <summary>A work that finds no room lies beside the member's own, so that it goes with the account.</summary>
    private static void Move(string guests, string own, Func<string, bool>? hasWork)
    {
        if (!Directory.Exists(guests))
        {
            if (hasWork is null)
            {
                Moved[guests] = own; // a page that is open may still write its first file
            }

            return;
        }

        string[] known = Directory.Exists(own) ? Directory.GetFiles(own) : [];
        string place = hasWork is not null && known.Any(hasWork) ? $"{own}guest-{DateTime.UtcNow.Ticks}/" : own;
        if (hasWork is null && known.Length > 0)
        {
            Array.ForEach(Directory.GetFiles(guests), file => File.Move(file, own + Path.GetFileName(file), overwrite: true));
            Delete(guests);
        }
        else
        {
            Delete(place);
            Directory.Move(guests, place);
        }

        Moved[guests] = place;
    }

    private static void Delete(string folder)
    {
        if (Directory.Exists(folder))
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private sealed class MovedFolders : ConcurrentDictionary<string, string>;
}
