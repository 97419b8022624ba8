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
    private readonly string twin;
    private readonly Lock valuesLock = new();
    private readonly Lock fileLock = new();
    private readonly Dictionary<string, string> values;
    private bool isChanged;
    private bool isWritePlanned;

    public Settings(string path)
    {
        this.path = path;
        twin = path + ".twin";
        values = Read(path) ?? ReadTwin();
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

            bool isWritten = false;
            try
            {
                SafeFile.Write(path, text, ownerOnly: true);
                SafeFile.Write(twin, text, ownerOnly: true); // serves when the file is damaged
                isWritten = true;
            }
            finally
            {
                isChanged |= !isWritten;
            }
        }
    }

    /// <summary>The damaged file is kept: somebody may be able to read it.</summary>
    private Dictionary<string, string> ReadTwin()
    {
        Guard.Run("settings", () => File.Move(path, path + ".broken", overwrite: true));
        return Read(twin) ?? [];
    }

    /// <summary>None for a damaged file; empty when there is none.</summary>
    private static Dictionary<string, string>? Read(string path)
    {
        try
        {
            // Entry by entry, which is quicker than a serializer's first use: every start waits for this.
            Dictionary<string, string> values = [];
            using JsonDocument? file = File.Exists(path) ? JsonDocument.Parse(File.ReadAllBytes(path)) : null;
            foreach (JsonProperty entry in file?.RootElement.EnumerateObject() ?? default)
            {
                values[entry.Name] = entry.Value.GetString() ?? "";
            }

            return values;
        }
        catch (Exception failure) when (failure is JsonException or InvalidOperationException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"The settings in {path} can't be read: {failure.Message}");
            return null;
        }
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
