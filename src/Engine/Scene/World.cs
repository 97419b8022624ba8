namespace Kelto.Engine;

/// <summary>
/// One running program: its objects, clock, input, settings and everything that code reaches
/// through a static name. A test starts its own and steps its frames by hand.
/// </summary>
public sealed class World : IDisposable
{
    private static readonly AsyncLocal<World?> current = new();
    private readonly Dictionary<Type, object> singles = [];
    private readonly Lock singlesLock = new();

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
        Objects = new ObjectTree(this);
        Routines = new RoutineList(this);
        Frame = new Frame(this);
    }

    /// <summary>The program that the running code belongs to; it follows into tasks and threads.</summary>
    public static World Current =>
        current.Value ?? throw new InvalidOperationException("No world has been started.");

    public static bool HasCurrent => current.Value is not null;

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

    /// <summary>Raised once, before the surviving objects are destroyed.</summary>
    public event Action? Quit;

    public event Action<bool>? PauseChanged;

    public event Action<bool>? FocusChanged;

    /// <summary>Makes this world the current one of the calling code.</summary>
    public void Enter() => current.Value = this;

    /// <summary>The one object of a type in this program, made at the first call.</summary>
    public T Single<T>()
        where T : class, new()
    {
        lock (singlesLock)
        {
            if (singles.TryGetValue(typeof(T), out object? known))
            {
                return (T)known;
            }
        }

        // Made outside the lock: constructors ask for other singles.
        var made = new T();
        lock (singlesLock)
        {
            if (singles.TryGetValue(typeof(T), out object? first))
            {
                return (T)first;
            }

            singles[typeof(T)] = made;
            return made;
        }
    }

    public bool TrySingle<T>([System.Diagnostics.CodeAnalysis.NotNullWhen(true)] out T? single)
        where T : class
    {
        lock (singlesLock)
        {
            single = singles.TryGetValue(typeof(T), out object? known) ? (T)known : null;
            return single is not null;
        }
    }

    /// <summary>Puts an object in the place of the one that <see cref="Single{T}"/> would make.</summary>
    public void SetSingle<T>(T single)
        where T : class
    {
        lock (singlesLock)
        {
            singles[typeof(T)] = single;
        }
    }

    public void Pause(bool paused) => PauseChanged?.Invoke(paused);

    public void Focus(bool focused) => FocusChanged?.Invoke(focused);

    /// <summary>Asks the program to end; the window's loop stops after the running frame.</summary>
    public void RequestQuit() => IsQuitting = true;

    public void Dispose()
    {
        Enter();
        IsQuitting = true;
        Guard.Run("quit", () => Quit?.Invoke());
        Objects.DestroyAll();
        Settings.Flush();
        foreach (IDisposable single in singles.Values.OfType<IDisposable>().ToArray())
        {
            Guard.Run("quit", single.Dispose);
        }

        singles.Clear();
        Folders.Clean();
    }
}
