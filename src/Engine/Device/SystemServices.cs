namespace Kelto.Engine;

/// <summary>
/// What the system around the program does for it: opens addresses, lets the user choose files. The window connects
/// it; without one addresses are only logged, and choices come from <see cref="NextChoices"/>, as tests want it.
/// </summary>
public sealed class SystemServices
{
    public static SystemServices Current => World.Current.Single<SystemServices>();

    /// <summary>The next answers of the file dialog, the first first; an empty list is a cancelled dialog.</summary>
    public Queue<string[]> NextChoices { get; } = new();

    /// <summary>Shows a page in the browser or a folder in the file viewer.</summary>
    public bool Open(string address)
    {
        if (OpenAddress is null)
        {
            Log.Info($"Would open {new Uri(address).GetLeftPart(UriPartial.Path)}");
            return true;
        }

        return OpenAddress(address);
    }

    /// <summary>The paths that the user chooses; empty when the dialog was cancelled.</summary>
    public Task<string[]> ChooseFiles(FileQuestion question) =>
        NextChoices.TryDequeue(out string[]? next) ? Task.FromResult(next)
        : AskForFiles?.Invoke(question) ?? Task.FromResult<string[]>([]);

    /// <summary>The system has no dialog to choose files in; the choice is then empty.</summary>
    public Action? DialogFailed { get; set; }

    /// <summary>How the window opens an address; false where nothing can.</summary>
    public Func<string, bool>? OpenAddress { get; set; }

    /// <summary>Gives the program the whole screen, or a window again.</summary>
    public Action<bool>? FillScreen { get; set; }

    internal Func<FileQuestion, Task<string[]>>? AskForFiles { get; set; }

    internal Func<IReadOnlyList<string>>? CameraNames { get; set; }

    internal Func<string, int, int, DeviceCamera?>? OpenCamera { get; set; }
}

/// <summary>What the file dialog asks for.</summary>
/// <param name="Title">Its title.</param>
/// <param name="Folder">Where it starts; empty leaves that to the system.</param>
/// <param name="Several">More than one file may be chosen.</param>
/// <param name="Filters">Names with the file endings that they allow, such as "png;jpg".</param>
public sealed record FileQuestion(string Title, string Folder = "", bool Several = false, params (string Name, string Endings)[] Filters);
