/*
 * Keeps the download rows of kevr_file_download and writes changes to them. Writing takes two
 * paths: Insert and Update build a statement and run it at once, while GetSqlByUpdateData turns a
 * server change into a statement and leaves running it to the caller. Both go through
 * ChangeStatement, with Cells supplying the columns.
 */
using System.ComponentModel.DataAnnotations.Schema;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A file on the content server that an asset or template comes from.</summary>
public sealed class KevrFileDownLoadDefinition
{
    /// <summary>
    /// The list base creates rows through its new() constraint, which the JSON constructor alone
    /// would not meet.
    /// </summary>
    public KevrFileDownLoadDefinition()
    {
    }

    /// <summary>From a changed row that the server sends.</summary>
    public KevrFileDownLoadDefinition(JsonObject row)
    {
        Id = row.NumberOf("id");
        RefName = row.TextOf("ref_name");
        FileName = row.TextOf("file_name");
        FileType = row.TextOf("file_type");
        DownUrl = row.TextOf("down_url");
        Platform = row.TextOf("platform");
        LocalDic = row.TextOf("local_dic");
        FileSize = row.TextOf("file_size");
        VersionNo = row.TextOf("version_no");
        UpdateTime = row.TextOf("update_time");
        DbVersions = row.TextOf("db_versions");
    }

    [Column("id")]
    public int Id { get; set; }

    /// <summary>The asset or template that the file holds.</summary>
    [Column("ref_name")]
    public string RefName { get; set; } = "";

    [Column("file_name")]
    public string FileName { get; set; } = "";

    [Column("file_type")]
    public string FileType { get; set; } = "";

    [Column("down_url")]
    public string DownUrl { get; set; } = "";

    [Column("platform")]
    public string Platform { get; set; } = "";

    [Column("local_dic")]
    public string LocalDic { get; set; } = "";

    [Column("file_size")]
    public string FileSize { get; set; } = "";

    [Column("version_no")]
    public string VersionNo { get; set; } = "";

    [Column("update_time")]
    public string UpdateTime { get; set; } = "";

    [Column("db_versions")]
    public string DbVersions { get; set; } = "";
}

public sealed class KevrFileDownLoadDefined : ListDefined<KevrFileDownLoadDefinition>
{
    private const string Table = "kevr_file_download";

    protected override string ParsedName => Table;

    /// <summary>Without loading it serves for its statements only.</summary>
    public static KevrFileDownLoadDefined GetInstance(bool isInit) =>
        isInit ? Loaded<KevrFileDownLoadDefined>() : World.Current.Single<KevrFileDownLoadDefined>();

    public void Clear() => UpdateData();

    /// <summary>
    /// Both texts must match exactly, case included; the first such row counts.
    /// </summary>
    public KevrFileDownLoadDefinition? GetDefByRefNameAndPlat(string refName, string plat) =>
        list.Find(row => row.RefName == refName && row.Platform == plat);

    /// <summary>Adds a row to the table; the database gives the id.</summary>
    public void Insert(KevrFileDownLoadDefinition definition) => Write("insert", definition, 0);

    /// <summary>
    /// The id argument picks the row; definition.Id is not used, and the stored id stays.
    /// </summary>
    public void Update(int id, KevrFileDownLoadDefinition definition) => Write("update", definition, id);

    public SqlStatement GetSqlByUpdateData(IncrementalDataDefinition incrementalDataDefinition)
    {
        // A delete needs Data too, since its key is read from there.
        if (incrementalDataDefinition.Data is not { } data || incrementalDataDefinition.Type.Length == 0)
        {
            return SqlStatement.None;
        }

        var file = new KevrFileDownLoadDefinition(data);
        // Old holds just the changed columns, so 0 is taken to mean that the id stayed the same.
        // If it went from 7 to 9, the update sets id to 9 where id is 7.
        int oldId = incrementalDataDefinition.Old.NumberOf("id");
        // The id is written as well here, unlike in Write. With "id" as the key, an insert becomes
        // "insert or replace", so a row sent twice does not collide with itself.
        SqlStatement statement = ChangeStatement.Make(
            Table, incrementalDataDefinition.Type, [("id", file.Id), .. Cells(file, file.LocalDic)], "id", file.Id, oldId != 0 ? oldId : file.Id);
        kelto_log.kelto_write_log("KevrFileDownLoadDefinition--sql---" + statement);
        return statement;
    }

    /// <summary>
    /// Leaves the id out of the columns, so an insert lets the database number the row and the 0
    /// passed by Insert is never stored. The local folder is written as empty text, whatever the
    /// definition holds.
    /// </summary>
    private static void Write(string type, KevrFileDownLoadDefinition definition, int id)
    {
        SqlStatement statement = ChangeStatement.Make(Table, type, [.. Cells(definition, localFolder: "")], "id", id, id);
        kelto_log.kelto_write_log("---" + statement);
        ContentRows.Run(statement.Text, statement.Values);
    }

    /// <summary>
    /// Names and values travel as pairs because ChangeStatement lists the columns and binds the
    /// values in this same order. The folder is a parameter since a server change keeps its own
    /// while Write blanks it.
    /// </summary>
    private static IEnumerable<(string Column, object Value)> Cells(KevrFileDownLoadDefinition file, string localFolder) =>
    [
        ("ref_name", file.RefName), ("file_name", file.FileName), ("file_type", file.FileType), ("down_url", file.DownUrl),
        ("platform", file.Platform), ("local_dic", localFolder), ("file_size", file.FileSize), ("version_no", file.VersionNo),
        ("update_time", file.UpdateTime), ("db_versions", file.DbVersions),
    ];
}
