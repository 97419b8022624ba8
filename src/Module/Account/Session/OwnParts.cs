using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// What each member keeps on this device: folders and settings of their own. All of it follows a guest into the account
/// that they sign in to, and goes when an account is closed. Whatever is kept by member gets its place here.
/// </summary>
internal static class OwnParts
{
    /// <summary>The folders, each with a part for every member, and whether one of its files holds work.</summary>
    private static readonly Dictionary<string, Func<string, bool>> folders = new()
    {
        ["Exam"] = ExamFiles.HasWork,
        ["HomeWork"] = static _ => true,
        ["DeepMotion"] = static _ => true,
    };

    private static string Me => HttpHelper.getMbId();

    /// <summary>The part of a folder that belongs to whoever uses the program now.</summary>
    public static string FolderOf(string kind) => PathOf(folders.ContainsKey(kind) ? kind : throw new ArgumentException($"Nobody looks after '{kind}'"), Me);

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
            Settings saved = World.Current.Settings;
            if (!saved.Has(me + name))
            {
                saved.Set(me + name, saved.GetText(guest + name));
            }

            saved.Delete(guest + name);
        }

        foreach ((string kind, Func<string, bool> hasWork) in folders)
        {
            (string from, string to) = (PathOf(kind, guest), PathOf(kind, me));
            Follow(() => Move(from, to, hasWork));
        }
    }

    /// <summary>Nothing of a closed account stays.</summary>
    public static void Remove()
    {
        string me = Me;
        new TrainRecords().Forget(UserSystem.Instance.Owner);
        Array.ForEach(SettingsOf(me), name => World.Current.Settings.Delete(me + name));
        foreach (string folder in folders.Keys.Select(kind => PathOf(kind, me)))
        {
            Follow(() => Delete(folder));
        }
    }

    private static void Follow(Action work) => Guard.Follow(nameof(OwnParts), FileQueue.Current.Next(work));

    /// <summary>An id from the server must not lead out of the folder.</summary>
    private static string PathOf(string kind, string member)
    {
        string writable = World.Current.Folders.Writable;
        bool isName = !string.IsNullOrWhiteSpace(member) && Folders.Inside(writable, member) is not null && !member.Contains('/');
        return $"{writable}/{kind}/{(isName ? member : "1")}/";
    }

    private static string[] SettingsOf(string member) => [.. World.Current.Settings.Keys
        .Where(key => key.Length > member.Length && key.StartsWith(member, StringComparison.Ordinal) && char.IsLetter(key[member.Length]))
        .Select(key => key[member.Length..])];

    /// <summary>What finds no room lies beside the member's own, so that it goes with the account.</summary>
    private static void Move(string guests, string own, Func<string, bool> hasWork)
    {
        if (!Directory.Exists(guests))
        {
            return;
        }

        if (Directory.Exists(own) && Directory.EnumerateFiles(own).Any(hasWork))
        {
            Directory.Move(guests, $"{own}guest-{DateTime.UtcNow.Ticks}");
            return;
        }

        Delete(own);
        Directory.Move(guests, own);
    }

    private static void Delete(string folder)
    {
        if (Directory.Exists(folder))
        {
            Directory.Delete(folder, recursive: true);
        }
    }
}
