using System.Collections.Concurrent;
using System.Diagnostics.CodeAnalysis;

namespace Kelto.Engine;

/// <summary>
/// One running program: its objects, clock, input, settings and everything that code reaches
/// through a static name. A test starts its own and steps its frames by hand.
/// </summary>
public sealed class World : IDisposable
{
    private static readonly AsyncLocal<World?> current = new();
    private readonly ConcurrentDictionary<Type, Lazy<object>> singles = new();

    public World(WorldOptions? options = null)
    {
        Options = options ?? new WorldOptions();
        current.Value = this;
        Log = new LogLines();
        Clock = new Clock();
        Input = new InputState();
        Screen = new Screen(Options.ScreenWidth, Options.ScreenHeight);
        Folders = new Folders(Options.PackageFolder, Options.DataFolder);
        Settings = new Settings(Folders.SettingsFile);
        Posts = new PostQueue(this);
        Objects = new ObjectTree();
        Routines = new RoutineList(this);
        Frame = new Frame(this);
    }

    /// <summary>The program that the running code belongs to; it follows into tasks and threads.</summary>
    public static World Current =>
        current.Value ?? throw new InvalidOperationException("No world has been started.");

    public WorldOptions Options { get; }

    public LogLines Log { get; }

    public Clock Clock { get; }

    public InputState Input { get; }

    public Screen Screen { get; }

    public Folders Folders { get; }

    public Settings Settings { get; }

    /// <summary>Work that other threads hand over to the main thread.</summary>
    public PostQueue Posts { get; }

    public ObjectTree Objects { get; }

    public RoutineList Routines { get; }

    public Frame Frame { get; }

    public bool IsQuitting { get; private set; }

    /// <summary>Raised once, before the objects are destroyed.</summary>
    public event Action? Quit;

    public event Action<bool>? PauseChanged;

    public event Action<bool>? FocusChanged;

    /// <summary>Makes this world the current one of the calling code.</summary>
    public void Enter() => current.Value = this;

    /// <summary>The one object of a type in this program, made at the first call, once whoever asks.</summary>
    public T Single<T>()
        where T : class, new()
    {
        if (singles.TryGetValue(typeof(T), out Lazy<object>? known))
        {
            return (T)known.Value;
        }

        Lazy<object> single = singles.GetOrAdd(typeof(T), static _ => new Lazy<object>(static () => new T()));
        try
        {
            return (T)single.Value;
        }
        catch
        {
            singles.TryRemove(KeyValuePair.Create(typeof(T), single)); // the next call tries again
            throw;
        }
    }

    public bool TrySingle<T>([NotNullWhen(true)] out T? single)
        where T : class
    {
        single = singles.TryGetValue(typeof(T), out Lazy<object>? known) && known.IsValueCreated ? (T)known.Value : null;
        return single is not null;
    }

    /// <summary>Puts an object in the place of the one that <see cref="Single{T}"/> would make.</summary>
    public void SetSingle<T>(T single)
        where T : class
    {
        singles[typeof(T)] = new Lazy<object>(single);
    }

    public void Pause(bool paused) => Guard.Call(PauseChanged, paused);

    public void Focus(bool focused) => Guard.Call(FocusChanged, focused);

    /// <summary>Asks the program to end; the window's loop stops after the running frame.</summary>
    public void RequestQuit() => IsQuitting = true;

    /// <summary>Asked when the user closes the window: true keeps it open, as for a question.</summary>
    public Func<bool>? KeepsWindow { get; set; }

    /// <summary>The user closes the window.</summary>
    public void CloseWindow()
    {
        if (KeepsWindow?.Invoke() != true)
        {
            RequestQuit();
        }
    }

    public void Dispose()
    {
        Enter();
        IsQuitting = true;
        Guard.Call(Quit); // each may have something of the user to keep
        Objects.DestroyAll();
        Guard.Run("settings", Settings.Flush);
        foreach (Lazy<object> single in singles.Values)
        {
            if (single is { IsValueCreated: true, Value: IDisposable leaving })
            {
                Guard.Run("quit", leaving.Dispose);
            }
        }

        singles.Clear();
        Folders.Clean();
    }
}
