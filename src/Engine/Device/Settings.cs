using System.Globalization;
using System.Text.Json;

namespace Kelto.Engine;

/// <summary>
/// Small values that outlive the program. Kept in memory; a changed set is written soon after on another
/// thread, whole and readable by its owner only, since it holds the session's token.
/// </summary>
public sealed class Settings
{
    private static readonly JsonSerializerOptions readable = new() { WriteIndented = true };
    private readonly string path;
    private readonly Lock valuesLock = new();
    private readonly Lock fileLock = new();
    private readonly Dictionary<string, string> values;
    private bool isChanged;
    private bool isWritePlanned;

    public Settings(string path)
    {
        this.path = path;
        values = KeptFile.TryRead(path, Read, out Dictionary<string, string>? saved) ? saved! : [];
    }

    /// <summary>The names of all values, as they are now.</summary>
    public string[] Keys
    {
        get
        {
            lock (valuesLock)
            {
                return [.. values.Keys];
            }
        }
    }

    public bool Has(string key)
    {
        lock (valuesLock)
        {
            return values.ContainsKey(key);
        }
    }

    public string GetText(string key, string fallback = "")
    {
        lock (valuesLock)
        {
            return values.GetValueOrDefault(key, fallback);
        }
    }

    public int GetInt(string key, int fallback = 0) =>
        int.TryParse(GetText(key), CultureInfo.InvariantCulture, out int value) ? value : fallback;

    public float GetFloat(string key, float fallback = 0) =>
        float.TryParse(GetText(key), CultureInfo.InvariantCulture, out float value) ? value : fallback;

    public void Set(string key, string value) => Change(() => values[key] = value);

    public void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));

    public void Set(string key, float value) => Set(key, value.ToString("R", CultureInfo.InvariantCulture));

    public void Delete(string key) => Change(() => values.Remove(key));

    /// <summary>Writes what has changed, now. What can't be written stays to be written next time.</summary>
    public void Flush()
    {
        lock (fileLock)
        {
            string text;
            lock (valuesLock)
            {
                isWritePlanned = false;
                if (!isChanged)
                {
                    return;
                }

                isChanged = false;
                text = JsonSerializer.Serialize(values, readable);
            }

            try
            {
                KeptFile.Write(path, text);
            }
            catch
            {
                lock (valuesLock)
                {
                    isChanged = true;
                }

                throw;
            }
        }
    }

    /// <summary>Entry by entry, which is quicker than a serializer's first use: every start waits for this.</summary>
    private static Dictionary<string, string> Read(byte[] text)
    {
        Dictionary<string, string> values = [];
        using JsonDocument file = JsonDocument.Parse(text);
        foreach (JsonProperty entry in file.RootElement.EnumerateObject())
        {
            values[entry.Name] = entry.Value.GetString() ?? "";
        }

        return values;
    }

    private void Change(Action change)
    {
        lock (valuesLock)
        {
            change();
            isChanged = true;
            if (isWritePlanned)
            {
                return;
            }

            isWritePlanned = true;
        }

        Guard.Follow(this, FlushSoon());
    }

    private async Task FlushSoon()
    {
        await Task.Delay(300).ConfigureAwait(false);
        Guard.Run("settings", Flush);
    }
}
