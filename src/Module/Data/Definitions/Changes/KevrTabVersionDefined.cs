using System.ComponentModel.DataAnnotations.Schema;

namespace Kelto.Module;

/// <summary>How far a table, or a group of tables under a key, has been brought up to date.</summary>
public sealed class KevrTabVersionDefinition
{
    [Column("id")]
    public int Id { get; set; }

    [Column("tab_name")]
    public string TabName { get; set; } = "";

    /// <summary>A text, as content servers number their tables as they like.</summary>
    [Column("version")]
    public string Version { get; set; } = "";

    [Column("remark")]
    public string Remark { get; set; } = "";

    /// <summary>The time of the last change taken over, exactly as the server wrote it.</summary>
    [Column("update_time")]
    public string UpdateTime { get; set; } = "";
}

public sealed class KevrTabVersionDefined : ListDefined<KevrTabVersionDefinition>
{
    protected override string ParsedName => "kevr_tab_version";

    protected override bool FollowsLanguage => true;

    public static KevrTabVersionDefined GetInstance() => Loaded<KevrTabVersionDefined>();

    /// <summary>None for a key without a row.</summary>
    public string? GetLatestUpdateTime(string tabName) => list.Find(row => row.TabName == tabName)?.UpdateTime;

    public void Update(string tabName, string updateTime)
    {
        SqlStatement statement = UpdateStatement(tabName, updateTime);
        ContentRows.Run(statement.Text, statement.Values);
        kelto_log.kelto_write_log("---" + statement);
        Load();
    }

    /// <summary>
    /// Writes the time together with the changes that it stands for: give it to
    /// <see cref="DBUtils.ExecuteSqlsTogether"/> and name this table there.
    /// </summary>
    public static SqlStatement UpdateStatement(string tabName, string updateTime) =>
        new("update kevr_tab_version set update_time = ? where tab_name = ?", updateTime, tabName);
}
