namespace Kelto.Module;

/// <summary>The icons of motions, from the web entries that list them.</summary>
public sealed class KeltoAnimIconDefined : TableDefined
{
    private readonly Dictionary<string, string> icons = [];

    protected override string ParsedName => "res_web";

    protected override bool FollowsLanguage => true;

    public static KeltoAnimIconDefined GetInstance() => Loaded<KeltoAnimIconDefined>();

    public void Init(string tableName) => Load();

    /// <summary>Empty for a motion without an icon.</summary>
    public string GetIconUrlByAmNo(string amNo) => icons.GetValueOrDefault(amNo, "");

    protected override void Load()
    {
        icons.Clear();
        ContentRows.Read(
            row => icons.TryAdd(row.Text(0), row.Text(1)), "select content, icon_url from res_web where type = ?", MenuType.animation);
    }

    protected override void Empty() => icons.Clear();
}
