using System.Text;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Knows which content tables and configuration texts are loaded into a definition class, and holds the files
/// of the configuration archive.
/// </summary>
public static class DefinedManager
{
    private sealed class State
    {
        public Dictionary<string, byte[]> FileDict { get; set; } = [];

        public HashSet<string> ParseSet { get; } = [];

        /// <summary>The definition classes in use, so that a changed table can be dropped from them.</summary>
        public List<TableDefined> Tables { get; } = [];
    }

    private static State Kept => World.Current.Single<State>();

    /// <summary>
    /// Installs the archive's plain zip files. A downloaded file wins over the installed one of its name; a damaged
    /// download is passed over as long as the installed archive is whole.
    /// </summary>
    public static void SetBytes(byte[]? persistentBytes, byte[]? streamingBytes)
    {
        Kept.ParseSet.Clear();
        Kept.FileDict = [];
        Dictionary<string, byte[]> files = [];
        if (persistentBytes is not null)
        {
            files = Unzipped(persistentBytes, canFail: streamingBytes is not null);
        }

        if (streamingBytes is not null)
        {
            foreach ((string name, byte[] bytes) in ZipUtil.UnZipBytesToFiles(streamingBytes))
            {
                files.TryAdd(name, bytes);
            }
        }

        Kept.FileDict = files.Count > 0 ? files : throw new InvalidDataException("配置表为空");
    }

    /// <summary>
    /// A configuration text; empty when there is none. Only files stored under a lower-case name are found.
    /// </summary>
    public static string GetText(string name, string suffix)
    {
        string key = (name + suffix).ToLowerInvariant();
        Kept.ParseSet.Add(key);
        return Kept.FileDict.TryGetValue(key, out byte[]? bytes) ? Encoding.UTF8.GetString(bytes) : "";
    }

    public static bool IsParsed(string name) => Kept.ParseSet.Contains(name.ToLowerInvariant());

    public static bool IsParsed(string name, string suffix) => IsParsed(name + suffix);

    public static void AddText(string name) => Kept.ParseSet.Add(name.ToLowerInvariant());

    public static void RemoveText(string name) => Kept.ParseSet.Remove(name.ToLowerInvariant());

    /// <summary>Everything is read again at its next use.</summary>
    public static void Reset() => Kept.ParseSet.Clear();

    /// <summary>Drops the rows of changed tables, so that they are read again at their next use.</summary>
    public static void TablesChanged(IEnumerable<string> tableNames)
    {
        var changed = tableNames.ToHashSet();
        foreach (TableDefined table in Kept.Tables.Where(table => changed.Overlaps(table.ReadTables)).ToArray())
        {
            table.TableChanged();
        }
    }

    /// <summary>Another database has come: every table is read again at its next use.</summary>
    internal static void ReadAgain() => Kept.Tables.ForEach(table => table.TableChanged());

    internal static void Add(TableDefined table) => Kept.Tables.Add(table);

    private static Dictionary<string, byte[]> Unzipped(byte[] archive, bool canFail)
    {
        try
        {
            return new Dictionary<string, byte[]>(ZipUtil.UnZipBytesToFiles(archive));
        }
        catch (Exception failure) when (canFail)
        {
            Log.Error($"The downloaded configuration archive is damaged, the installed one is used: {failure.Message}");
            return [];
        }
    }
}
