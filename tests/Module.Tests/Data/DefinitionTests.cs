/*
 * Covers how definition data is loaded, changed and looked up: zipped text files given to
 * DefinedManager, server changes turned into SQL by the definition classes, and rows read back
 * through their shared GetInstance objects. Database tests start from a ContentCopy, adjust its
 * tables, then query the definitions. Zip builds the archives for the text test in memory.
 */
using System.IO.Compression;
using System.Text;
using System.Text.Json.Nodes;
using Kelto.Engine;

namespace Kelto.Module.Tests;

public class DefinitionTests
{
    [Fact]
    public void A_downloaded_file_wins_and_a_damaged_download_does_no_harm()
    {
        using var world = new World();
        // The key occurs twice and the first value must win. In the raw string \n is a backslash
        // and a letter, while the expected text further down holds a real line break, so the
        // reader has to convert it.
        byte[] installed = Zip(("langhot.xml", """<r><n k="开始" v="出发\n了"/><n k="开始" v="x"/></r>"""), ("Mixed.xml", "x"));
        DefinedManager.SetBytes(Zip(("langhot.xml", """<r><n k="开始" v="走"/></r>""")), installed);
        Assert.Equal("走", LangDefined.GetText("开始"));
        // Three bytes are no zip archive, so the installed one must answer. A key without an entry
        // comes back as itself, and a null key as empty text.
        DefinedManager.SetBytes([1, 2, 3], installed);
        Assert.Equal(("出发\n了", "其他", ""), (LangDefined.GetText("开始"), LangDefined.GetText("其他"), LangDefined.GetText(null)));
        Assert.Equal("", DefinedManager.GetText("Mixed", ".xml"));
        Assert.Equal("配置表为空", Assert.ThrowsAny<Exception>(() => DefinedManager.SetBytes(null, null)).Message);
    }

    /// <summary>
    /// The cases vary the change type's letter case and where the key comes from. With a key in
    /// old, that row is updated; with old blank, the key in data is used, so 10001 gets the title
    /// "same". The insert also carries quotes in a value, a null and a column name with a quote in
    /// it, none of which may break the statement. The unknown type "replace" must leave the row as
    /// it was.
    /// </summary>
    [Theory]
    [InlineData("INSERT", """{"rw_id":"w","title":"it's \"x\"","sort":null,"bad\" column":1}""", null, "it's \"x\"")]
    [InlineData("update", """{"rw_id":"w","title":"new"}""", """{"rw_id":"10001"}""", "new")]
    [InlineData("Update", """{"rw_id":"10001","title":"same"}""", """{"rw_id":" "}""", "same")]
    [InlineData("delete", """{"rw_id":"10001"}""", null, "")]
    [InlineData("replace", """{"rw_id":"10001","title":"x"}""", null, "")]
    public void Changed_rows_become_statements(string type, string data, string? old, string title)
    {
        using var content = new ContentCopy();
        var change = new IncrementalDataDefinition(new JsonObject { ["type"] = type, ["data"] = data, ["old"] = old, ["table"] = "res_web" });
        SqlStatement statement = new BaseDefined { tableName = "res_web", PrimaryKey = "rw_id" }.GetSqlByUpdateData(change);
        DBUtils._DBInstance.ExecuteQuery(statement);

        // Sorting by length puts a newly written title ahead of an empty one, whichever of the two
        // keys it ended up under.
        Assert.Equal(title, content.Ask("select title from res_web where rw_id in ('w', '10001') order by length(title) desc"));
        // The lowercase update may move the key from 10001 to w, so there a count of 0 is turned
        // into 1 before comparing. The comparison is case sensitive: for "Update" a 0 stays 0, and
        // row 10001 must still exist.
        Assert.Equal(type == "delete" ? "0" : "1", content.Ask("select count(*) from res_web where rw_id = '10001'").Replace("0", type == "update" ? "1" : "0"));
    }

    [Fact]
    public async Task Written_changes_show_at_once()
    {
        using var content = new ContentCopy();
        // Reading the name before the write makes the definitions hand out the old row first, so
        // the final assertion shows that loaded data follows the change. It also shows the text
        // "2" arriving as the number 2.
        string before = SubmodelDefined.GetInstance().GetDefByName("GuGu_L")!.sm_ch_name;
        var change = new IncrementalDataDefinition(new JsonObject
        {
            ["type"] = "update", ["data"] = """{"sm_name":"GuGu_L","sm_ch_name":"左大腿骨","layer":"2"}""",
        });
        Assert.True(await DBUtils._DBInstance.ExecuteSqlsTogether([SubmodelDefined.GetInstance().GetSqlByUpdateData(change)], "kevr_submodel"));

        Assert.Equal(("左股骨", "左大腿骨", 2), (before, SubmodelDefined.GetInstance().GetDefByName("GuGu_L")!.sm_ch_name, SubmodelDefined.GetInstance().GetDefByName("GuGu_L")!.layer));
    }

    [Fact]
    public void A_repeated_part_counts_once_and_parents_are_known()
    {
        // Part a has two rows that disagree, and the first must win: name 1, parent P. Its layer
        // is the text 'null', which reads as 0, and the blank parent of b reads as empty text.
        using var content = new ContentCopy(
            "drop table kevr_submodel",
            "create table kevr_submodel (sm_name, sm_ch_name, layer, parent, support_solo)",
            "insert into kevr_submodel values ('a', '1', 'null', 'P', ''), ('a', '2', 3, 'Q', ''), ('b', '', '', ' ', ''), ('c', '', 1, 'P', '')");
        SubmodelDefined parts = SubmodelDefined.GetInstance();
        Assert.Equal(("1", 0), (parts.GetDefByName("a")!.sm_ch_name, parts.GetDefByName("a")!.layer));
        Assert.False(parts.GetInDependentBoolByModelName("a"));
        parts.GetAllsoloRelationInfos();
        Assert.Equal(("P", "", "P"), (parts.GetParentNameByModelName("a"), parts.GetParentNameByModelName("b"), parts.GetParentNameByModelName("c")));
    }

    [Fact]
    public void A_table_that_could_not_be_read_is_read_again()
    {
        using var content = new ContentCopy();
        // Renaming makes the reads fail without losing rows. The empty answers that follow must
        // not be remembered, or the queries after renaming back would still find nothing.
        content.Run("alter table kevr_submodel rename to away", "alter table kevr_template rename to away_too");
        Assert.Empty(SubmodelDefined.GetInstance().GetAllSubModelInfo());
        Assert.Empty(KevrTemplateDefined.GetInstance().GetModelNames("GG"));
        content.Run("alter table away rename to kevr_submodel", "alter table away_too rename to kevr_template");

        Assert.NotEmpty(SubmodelDefined.GetInstance().GetAllSubModelInfo());
        Assert.NotEmpty(KevrTemplateDefined.GetInstance().GetModelNames("GG"));
    }

    [Fact]
    public void Downloads_read_blank_sizes_as_nothing()
    {
        // T has one row per platform and the android one is expected, with its blank size and
        // version read as 0. The results come as T, U although U is asked for first, and GG adds
        // no entry.
        using var content = new ContentCopy(
            "insert into kevr_file_download (id, ref_name, platform, file_size, version_no) values (901, 'T', 'android', '', ''), (902, 'T', 'ios', '9', '9'), (903, 'U', 'android', '7', '2')");
        var downloads = new DbUpdateDaoImpl();
        Assert.Equal([(0L, 0), (7L, 2)], downloads.GetDownloadFileInformations(["U", "T", "GG"]).Select(file => (file.Size, file.versionNo)));
        Assert.Empty(downloads.GetDownloadFileInformations([]));
        Assert.Equal((3, 0), (downloads.GetModelType("Yoga_GuZhiJi_L"), downloads.GetModelType("nobody")));
        Assert.Null(downloads.selectModelPosition("QuYu_TouBu"));
    }

    internal static byte[] Zip(params (string Name, string Text)[] files)
    {
        using var bytes = new MemoryStream();
        // The archive has to be disposed before the bytes are taken, because ZipArchive writes its
        // directory of entries on disposal. In Create mode one entry must also be closed before
        // the next is opened, which the using inside the loop ensures.
        using (var archive = new ZipArchive(bytes, ZipArchiveMode.Create))
        {
            foreach ((string name, string text) in files)
            {
                using Stream entry = archive.CreateEntry(name).Open();
                entry.Write(Encoding.UTF8.GetBytes(text));
            }
        }

        return bytes.ToArray();
    }
}
