/*
 * Exercises the update that replaces table contents from a content server, the saving of coloured
 * areas, and the model library query. Server tests use a RunningServer: work is handed to its
 * world, and the test waits until the world has finished it. Results are then read from the
 * database, since that is where a half-done update would show.
 */
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>Whole lists from the content server.</summary>
public class OlderUpdateTests
{
    /// <summary>
    /// Without an obstacle the rows and the version both change. The trigger aborts the row update,
    /// and then the version must stay 0 as well; otherwise the table would count as current while
    /// holding old rows.
    /// </summary>
    [Theory]
    [InlineData("", "1", "")]
    [InlineData("create trigger refuse before update on acu_submodel begin select raise(abort, 'no'); end", "0", "old")]
    public void A_table_gets_its_version_only_together_with_its_rows(string obstacle, string version, string section)
    {
        using var server = new RunningServer();
        // Order matters: the trigger comes last, because it would also refuse the statement that
        // writes the 'old' marker. Version 0 marks the local table as outdated.
        DBUtils._DBInstance.ExecuteSqls(
        [
            new SqlStatement("update kevr_tab_version set version = 0 where tab_name = 'acu_submodel'"),
            new SqlStatement("update acu_submodel set poumian_no = 'old' where qiu = 'ZhongFu'"),
            new SqlStatement(obstacle),
        ]);
        bool isDone = false;
        // Posting starts the routine from within the world's own run instead of on the test's
        // thread; the flag tells the waiting test that it has ended.
        server.World.Posts.Add(() => Tick.StartRoutineInvoke(Update(() => isDone = true)));
        server.Until(() => isDone, "the update");

        Assert.Equal(version, new DbUpdateDaoImpl().getLocalTabVersion(TabList.acu_submodel));
        Assert.Equal(section, ContentRows.FirstText("select poumian_no from acu_submodel where qiu = 'ZhongFu'"));
    }

    [Fact]
    public void A_coloured_area_is_kept_once()
    {
        using var content = new ContentCopy();
        var tables = new DbUpdateDaoImpl();
        // Both areas have the same rgb_key, so the second save must overwrite the first and leave
        // one row.
        foreach (string name in (string[])["肝", "脾"])
        {
            var area = new System.Text.Json.Nodes.JsonObject { ["rgb_key"] = "1,2,3", ["name"] = name };
            DBUtils._DBInstance.ExecuteSqls(tables.saveOrUpdateAcuFaultRGB(area));
        }

        Assert.Equal(["脾"], ContentRows.Read(row => row.Text("name"), "select * from acu_fault_rgb where rgb_key = '1,2,3'"));
    }

    [Fact]
    public void The_model_library_tells_basic_from_clinical_models()
    {
        using var server = new RunningServer();
        ModelLibrary library = server.Await(() => new ResRelationDaoImpl().GetModelLibList())!;

        Assert.Contains(library.models.SelectMany(group => group), model => model.app_id == "JCMXST001M");
        Assert.NotEmpty(library.structs);
        Assert.All(library.structs.SelectMany(group => group), model => Assert.StartsWith("http", model.icon_url));

        server.SwitchOff();
        Assert.Null(server.Await(() => new ResRelationDaoImpl().GetModelLibList()));
    }

    /// <summary>
    /// As an iterator it reaches done only when resumed after the yielded update, so the callback
    /// marks its end, not its start.
    /// </summary>
    private static System.Collections.IEnumerator Update(Action done)
    {
        yield return new DbUpdateDaoImpl().updateDB();
        done();
    }
}
