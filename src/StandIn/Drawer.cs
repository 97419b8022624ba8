using System.Collections;
using System.Text.Json;

namespace Kelto.StandIn;

/// <summary>Keeps records in memory and, with a folder, in one file for each kind, readable by the user only.</summary>
internal sealed class Drawer(string? folder)
{
    private readonly List<Action> resets = [];
    private readonly List<Action<string>> farewells = [];

    public Kept<T> Keep<T>(string name, Func<T> seed)
        where T : class
    {
        var kept = new Kept<T>(folder is null ? null : Path.Combine(folder, name + ".json"), seed);
        resets.Add(kept.Reset);
        farewells.Add(kept.Forget);
        return kept;
    }

    /// <summary>Removes whatever is kept under a member's id.</summary>
    public void Forget(int member) => farewells.ForEach(forget => forget(member.ToString()));

    /// <summary>Brings everything back to the sample records.</summary>
    public void Reset() => resets.ForEach(reset => reset());
}

/// <summary>Records that know themselves which of them belong to a member.</summary>
internal interface IPersonalRecords
{
    void Forget(string member);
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

    /// <summary>Records of members stand under the id, alone or with a slash and more behind it.</summary>
    public void Forget(string owner)
    {
        lock (use)
        {
            if (Value is IPersonalRecords personal)
            {
                personal.Forget(owner);
            }
            else if (Value is IDictionary records)
            {
                foreach (string key in records.Keys.OfType<string>().Where(key => key == owner || key.StartsWith(owner + "/")).ToArray())
                {
                    records.Remove(key);
                }
            }
            else
            {
                return;
            }

            Write();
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
