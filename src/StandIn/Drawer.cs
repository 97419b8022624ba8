using System.Text.Json;

namespace Kelto.StandIn;

/// <summary>Keeps records in memory and, with a folder, in one file for each kind, readable by the user only.</summary>
internal sealed class Drawer(string? folder)
{
    private readonly List<Action> resets = [];
    private readonly List<Action<Func<IPersonalRecords, bool>>> personal = [];

    /// <summary>Records of members. They go with a closed account, and with a guest who signs in.</summary>
    public Kept<T> Keep<T>(string name, Func<T> seed)
        where T : class, IPersonalRecords
    {
        Kept<T> kept = KeepForAll(name, seed);
        personal.Add(kept.ChangeIf);
        return kept;
    }

    /// <summary>Records that tell of no member.</summary>
    public Kept<T> KeepForAll<T>(string name, Func<T> seed)
        where T : class
    {
        var kept = new Kept<T>(folder is null ? null : Path.Combine(folder, name + ".json"), seed);
        resets.Add(kept.Reset);
        return kept;
    }

    /// <summary>Removes whatever a member has made.</summary>
    public void Forget(int member) => personal.ForEach(change => change(records => records.Forget($"{member}")));

    /// <summary>What a guest has made becomes a member's, where that one has nothing of the kind.</summary>
    public void Give(int guest, int member) => personal.ForEach(change => change(records => records.Give($"{guest}", $"{member}")));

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

    /// <summary>Writes only what the change says to have changed.</summary>
    public void ChangeIf(Func<T, bool> change)
    {
        lock (use)
        {
            if (change(Value))
            {
                Write();
            }
        }
    }

    /// <summary>A damaged file is kept under another name, and its twin serves.</summary>
    private T? Read()
    {
        if (path is null || !File.Exists(path))
        {
            return null;
        }

        if (Read(path) is { } whole)
        {
            return whole;
        }

        File.Move(path, path + ".broken", overwrite: true);
        return File.Exists(path + ".twin") ? Read(path + ".twin") : null;
    }

    private static T? Read(string file)
    {
        try
        {
            return JsonSerializer.Deserialize<T>(File.ReadAllText(file), Answer.Json);
        }
        catch (Exception failure) when (failure is JsonException or IOException)
        {
            Console.Error.WriteLine($"{file} can't be read: {failure.Message}");
            return null;
        }
    }

    private void Write()
    {
        if (path is null)
        {
            return;
        }

        Directory.CreateDirectory(Path.GetDirectoryName(path)!);
        Write(path);
        Write(path + ".twin");
    }

    private void Write(string path)
    {
        string beside = path + ".part";
        using (FileStream file = OwnFile.Create(beside))
        {
            JsonSerializer.Serialize(file, Value, Answer.Json);
            file.Flush(flushToDisk: true);
        }

        File.Move(beside, path, overwrite: true);
    }
}
