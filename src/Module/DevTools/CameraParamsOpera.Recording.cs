using System.Globalization;
using System.Text.RegularExpressions;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Records from where views and landmarks are seen. Landmarks are recorded in a copy of the database, for the content team.</summary>
public sealed partial class CameraParamsOpera
{
    private const int FirstLandmark = 107;
    private const int LandmarkOffset = 1988;
    private const int startCheckShiTuId = 511;

    private readonly List<kevr_bzjg> bzjgList = [];
    private readonly List<kevr_noun> shituList = [];

    /// <summary>What is stepped through: "bzjg" or "shitu".</summary>
    public string type { get; private set; } = "bzjg";

    public int bzjgId { get; private set; }

    public int bzjgIndex { get; private set; }

    public int shituId { get; private set; }

    public int stIndex { get; private set; }

    /// <summary>The view written last.</summary>
    public kevr_noun? st_db { get; private set; }

    public IReadOnlyList<kevr_bzjg> Landmarks => bzjgList;

    public IReadOnlyList<kevr_noun> Views => shituList;

    /// <summary>Of the scene that is open, or of the older view under all scenes.</summary>
    internal static string CurrentCamera =>
        SceneManagement.instance.getCurrentScene()?.modelViewList.FirstOrDefault(view => view.ModelOperatorHandle is not null)?.GetCameraParam()
            ?? instance?.GetCameraParam() ?? "";

    private static KeyCodeTestOpera? Review => KeyCodeTestOpera.instance;

    /// <summary>Reads the landmarks, once.</summary>
    public void TestGXJGBZ()
    {
        if (bzjgList.Count == 0)
        {
            (bzjgIndex, type) = (0, "bzjg");
            bzjgList.AddRange(Read<kevr_bzjg>(ToolCopy("keltoi-kevr.db"), row => row.id > FirstLandmark));
            kelto_log.kelto_write_log($"骨性结构和标志数据初始化完毕，数量为=={bzjgList.Count}");
        }
    }

    /// <summary>Reads the views, once.</summary>
    public void TestShiTu()
    {
        if (shituList.Count == 0)
        {
            (stIndex, type) = (0, "shitu");
            shituList.AddRange(Read<kevr_noun>(ToolCopy("keltoi-kevr.db"), row => row.id >= 0));
            kelto_log.kelto_write_log($"视图数据初始化完毕，数量为=={shituList.Count}");
        }
    }

    public void LoadShiTuTable()
    {
        type = "shitu";
        shituList.AddRange(Read<kevr_noun>(DBUtils._DBInstance.CurrentPath(), _ => true));
        kelto_log.kelto_write_log($"视图表数据初始化完毕，数量为=={shituList.Count}");
    }

    public void SelectbzjgByIdfromJG()
    {
        if (DbRepository<kevr_bzjg>.SelectFromSqlite(row => row.id == bzjgId) is { } row)
        {
            kelto_log.kelto_write_log($"当前标志id=={row.id}");
            Loadjg(row);
            bzjgIndex = row.id - LandmarkOffset;
        }
    }

    public void Loadjg(kevr_bzjg row)
    {
        kelto_log.kelto_write_log($"当前所看的标志结构ID是====={row.id}");
        Review?.bzjgId = $"{row.id}";
        Review?.TestBZJG(row.id);
        bzjgId = row.id;
    }

    public void LoadShiTu(kevr_noun row)
    {
        kelto_log.kelto_write_log($"当前所看的视图ID是====={row.nounNo}==={row.nounName}");
        Review?.shituNO = row.nounNo;
        Review?.shituId = row.id;
        EngineMessageManager.Instance.changeSubmodel(row.nounNo, AddScentType.ReplaceCurrent, PPTRkeyMode.CopyPTT);
        shituId = row.id;
    }

    /// <summary>Isolates one part.</summary>
    public void jgISO(string name)
    {
        UIFunction.instance?.ResetModel();
        UIFunction.instance?.OpenMultiChoose();
        ModelControll.instance?.ChooseModelByName(name);
        ModelControll.instance?.ISO();
    }

    /// <summary>False when there is no such landmark, or no view to record.</summary>
    public bool UpdateJGBZcameraParams(kevr_bzjg landmark) => WriteLandmark("keltoi-kevr.db", landmark.id);

    /// <summary>The same for the landmark under review.</summary>
    public bool UpdateJGBZcameraParams() => int.TryParse(Review?.bzjgId, out int id) && WriteLandmark("keltoi.db", id);

    /// <summary>The view under review begins like this from now on. False when there is none.</summary>
    public bool UpdateShiTucameraParams()
    {
        string camera = CurrentCamera;
        st_db = camera.Length == 0 ? null : Write<kevr_noun>(
            DBUtils._DBInstance.CurrentPath(), row => row.nounNo == Review?.shituNO, row => row.camera_params = camera);
        DefinedManager.TablesChanged(["kevr_noun"]);
        return st_db is not null;
    }

    /// <summary>Opens a landmark in the scene that records it.</summary>
    public void ChangeBzjgScene(kevr_bzjg row)
    {
        string sceneType = row.type switch { "BZ" => "BONE_SIGN", "JG" => "BONE_STRUCTRURE", "XT" => "BONE_Form", _ => "" };
        SceneManagement.Open(
            new SingleBzjgCameraParamsRecordScene(row.sm_name + row.id, sceneType, null, row.sm_name, row.rgb, row, null, PPTRkeyMode.None),
            AddScentType.ReplaceCurrent);
    }

    public static string GetCurrentTime() => DateTime.Now.ToString("HH:mm:ss yyyy/MM/dd", CultureInfo.InvariantCulture);

    /// <summary>Selects any part of a list of names and states, but not the last.</summary>
    public Model? GetModelsRandomModel(string text)
    {
        string[] names = [.. Regex.Matches(text, "\"([^\"]+)\"").Select(match => match.Groups[1].Value).SkipLast(1)];
        return names.Length == 0 ? null : ModelControll.instance?.ChooseModelByName(names[Random.Shared.Next(names.Length)]);
    }

    internal void ReviewView(int id) => (shituId, stIndex) = (id, id - startCheckShiTuId);

    /// <summary>A copy of the content database for the team, made when it is first needed.</summary>
    private static string ToolCopy(string name)
    {
        string path = Path.Combine(World.Current.Folders.Writable, "db", name);
        if (!File.Exists(path))
        {
            DBUtils._DBInstance.CloseAllDB();
            Directory.CreateDirectory(Path.GetDirectoryName(path)!);
            File.Copy(DBUtils._DBInstance.CurrentPath(), path);
        }

        return path;
    }

    private static bool WriteLandmark(string copy, int id)
    {
        string camera = CurrentCamera;
        return camera.Length > 0
            && Write<kevr_bzjg>(ToolCopy(copy), row => row.id == id, row => row.camera_params = camera) is not null;
    }

    private static List<T> Read<T>(string path, Func<T, bool> isMeant)
        where T : new()
    {
        var rows = new DbRepository<T>();
        rows.CreateDb(path);
        try
        {
            return [.. rows.Select(isMeant)];
        }
        finally
        {
            rows.Close();
        }
    }

    private static T? Write<T>(string path, Func<T, bool> isMeant, Action<T> change)
        where T : class, new()
    {
        DBUtils._DBInstance.CloseAllDB();
        var rows = new DbRepository<T>();
        rows.CreateDb(path);
        try
        {
            T? row = rows.SelectOne(isMeant);
            if (row is not null)
            {
                change(row);
                rows.Update(row);
            }

            return row;
        }
        finally
        {
            rows.Close();
        }
    }
}
