using System.Text.Json;

namespace Kelto.StandIn;

/// <summary>Keeps records in memory and, with a folder, in one file for each kind, readable by the user only.</summary>
internal sealed class Drawer(string? folder)
{
    private readonly List<Action> resets = [];

    public Kept<T> Keep<T>(string name, Func<T> seed)
        where T : class
    {
        var kept = new Kept<T>(folder is null ? null : Path.Combine(folder, name + ".json"), seed);
        resets.Add(kept.Reset);
        return kept;
    }

    /// <summary>Brings everything back to the sample records.</summary>
    public void Reset() => resets.ForEach(reset => reset());
}

/// <summary>One kind of records. Requests come in parallel, so it is only touched through these two doors.</summary>
internal sealed class Kept<T>(string? path, Func<T> seed)
    where T : class
{
    private readonly Lock use = new();
    private T? value;

    private T Value => value ??= Read() ?? seed();

    public TResult Look<TResult>(Func<T, TResult> look)
    {
        lock (use)
        {
            return look(Value);
        }
    }

    public TResult Change<TResult>(Func<T, TResult> change)
    {
        lock (use)
        {
            TResult result = change(Value);
            Write();
            return result;
        }
    }

    public void Reset()
    {
        lock (use)
        {
            value = seed();
            Write();
        }
    }

    private T? Read()
    {
        try
        {
            return path is not null && File.Exists(path) ? JsonSerializer.Deserialize<T>(File.ReadAllText(path), Answer.Json) : null;
        }
        catch (Exception failure) when (failure is JsonException or IOException)
        {
            Console.Error.WriteLine($"{path} can't be read and starts anew: {failure.Message}");
            return null;
        }
    }

    private void Write()
    {
        if (path is null)
        {
            return;
        }

        string beside = path + ".part";
        var options = new FileStreamOptions { Mode = FileMode.Create, Access = FileAccess.Write };
        if (!OperatingSystem.IsWindows())
        {
            options.UnixCreateMode = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        }

        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        using (var file = new FileStream(beside, options))
        {
            JsonSerializer.Serialize(file, Value, Answer.Json);
        }

        File.Move(beside, path, overwrite: true);
    }
}
