/*
 * Puts the shared DBUtils instance through opening, renewal, reading, writing and failure. Each
 * test starts with a ContentCopy, which points that instance at a database in a writable folder of
 * its own. Tests of reopening then dispose the instance, make a second World on the same folder
 * and call SetDbPath again, since it is this call that examines the file found there. The other
 * tests work on the open database with small tables or known rows.
 */
using Kelto.Engine;

namespace Kelto.Module.Tests;

public class DBUtilsTests
{
    private static DBUtils Database => DBUtils._DBInstance;

    [Fact]
    public void A_missing_or_broken_database_is_replaced_by_the_installed_one()
    {
        using var content = new ContentCopy();
        Assert.Equal("男性全身", content.Ask("select nounName from kevr_noun where nounNo = 'JCMXST001M'"));

        // The database is closed before its file is overwritten from outside.
        Database.Dispose();
        File.WriteAllText(content.Path, "no database at all");
        File.WriteAllText(content.Path + "-journal", "unfinished");
        using var next = new World(new WorldOptions { DataFolder = content.World.Folders.Writable });
        Database.SetDbPath(content.Path);
        Assert.Equal("男性全身", content.Ask("select nounName from kevr_noun where nounNo = 'JCMXST001M'"));
        Assert.True(File.Exists(content.Path + ".broken"));
        // A journal left behind would be taken by SQLite as belonging to the new file of the same
        // name.
        Assert.False(File.Exists(content.Path + "-journal"));
    }

    [Fact]
    public void Another_version_renews_the_content_and_keeps_what_the_user_wrote()
    {
        // The changed user_version makes the file count as another version when it is opened
        // again. The renamed rows are content and go back; the mark and the bookmark are the
        // user's and stay.
        using var content = new ContentCopy(
            "update kevr_noun set nounName = 'old'",
            "create table OfflineMark (mkNo text)",
            "insert into OfflineMark values ('m1')",
            "insert into kevr_tempt_bookmark values (7, 'mine', '', '')",
            "pragma user_version = 1");
        Database.Dispose();
        using var next = new World(new WorldOptions { DataFolder = content.World.Folders.Writable });
        Database.SetDbPath(content.Path);

        Assert.Equal("男性全身", content.Ask("select nounName from kevr_noun where nounNo = 'JCMXST001M'"));
        Assert.Equal("m1", content.Ask("select mkNo from OfflineMark"));
        Assert.Equal("mine", content.Ask("select tempt_book_mkdata from kevr_tempt_bookmark"));
    }

    [Fact]
    public void What_the_user_wrote_is_moved_table_by_table_and_kept_where_that_fails()
    {
        // The bookmark table is made again with other columns, one of them unknown to the
        // installed table, and its text must still arrive.
        using var content = new ContentCopy(
            "create table OfflineMark (mkNo text)",
            "insert into OfflineMark values ('m1')",
            "drop table kevr_tempt_bookmark",
            "create table kevr_tempt_bookmark (tempt_book_id integer, tempt_book_mkdata text, gone text)",
            "insert into kevr_tempt_bookmark values (7, 'mine', 'x')");
        Database.UpdateCameraParams("kevr_noun", "camera_params", "my view", "nounNo", "JCMXST001M");
        // The row in Lost breaks the check of its own table and got in only while checks were off,
        // so it cannot be inserted again under that check. The other tables are still moved, and
        // the old file is kept as .broken.
        content.Run("create table Lost (a text check (a = 'b'))", "pragma ignore_check_constraints = 1; insert into Lost values ('a')", "pragma user_version = 1");
        Database.Dispose();
        using var next = new World(new WorldOptions { DataFolder = content.World.Folders.Writable });
        Database.SetDbPath(content.Path);

        Assert.Equal("m1", content.Ask("select mkNo from OfflineMark"));
        Assert.Equal("mine", content.Ask("select tempt_book_mkdata from kevr_tempt_bookmark"));
        Assert.Equal("my view", content.Ask("select camera_params from kevr_noun where nounNo = 'JCMXST001M'"));
        Assert.True(File.Exists(content.Path + ".broken"));
    }

    [Fact]
    public async Task Readers_go_on_while_somebody_writes()
    {
        using var content = new ContentCopy();
        using var writer = new SqliteFile(content.Path);
        // The second connection holds the write lock with a change that is not committed, so both
        // ways of reading must answer at once and with the old name.
        writer.Run("begin immediate; update kevr_noun set nounName = 'x'");
        Assert.Equal("男性全身", content.Ask("select nounName from kevr_noun where nounNo = 'JCMXST001M'"));
        Assert.Equal("男性全身", await Database.ReadApart(file =>
        {
            using RowReader reader = file.Query("select nounName from kevr_noun where nounNo = 'JCMXST001M'");
            return reader.Read() ? reader.Text(0) : "";
        }));
        writer.Run("rollback");
    }

    [Fact]
    public void A_failed_statement_answers_without_rows_and_counts_for_one_panel()
    {
        using var content = new ContentCopy();
        for (int i = 0; i < 3; i++)
        {
            RowReader reader = Database.ExecuteQuery("select * from nowhere");
            Assert.Contains("no such table", reader.Failure);
            Assert.False(reader.Read());
        }

        Assert.Equal(3, Database.errorShowNum);
        // A fourth failure leaves the count at 3; only the restart button sets it back to 0.
        Database.ExecuteQuery("selec");
        Assert.Equal(3, Database.errorShowNum);
        Database.ReStartBtnClick();
        Assert.Equal(0, Database.errorShowNum);
    }

    [Fact]
    public async Task A_batch_stops_at_its_failure_and_a_joint_one_leaves_nothing()
    {
        using var content = new ContentCopy("create table t (a text)", "insert into t values ('0')");
        // The first update stays, the second fails and the third is not run, so the value is 1 and
        // not 2.
        Database.ExecuteQuery("update t set a = '1'; update nowhere set a = 1; update t set a = '2'");
        Assert.Equal("1", content.Ask("select a from t"));

        Assert.Throws<SqliteException>(() => content.Run("update t set a = '3'", "update nowhere set a = 1", "update t set a = '4'"));
        Assert.Equal("3", content.Ask("select a from t"));

        // The joint form reports failure by its result instead of throwing, and takes back the 5
        // that was already written.
        Assert.False(await Database.ExecuteSqlsTogether([new("update t set a = ?", "5"), new("update nowhere set a = 1")]));
        Assert.Equal("3", content.Ask("select a from t"));
    }

    [Fact]
    public void Strict_rows_want_the_right_kinds_and_lenient_ones_convert()
    {
        using var content = new ContentCopy("create table Mixed (name, size)", "insert into Mixed values ('a', 3), (null, 2.5)");
        // The columns have no declared type, so values keep their kinds. A null name reads as an
        // empty text, and 2.5 as 0, not 2.
        Assert.Equal([("a", 3), ("", 0)], Database.GetDataByField<Mixed>("select * from Mixed").Select(row => (row.name, row.size)));

        content.Run("insert into Mixed values (7, 'x')");
        Assert.Throws<InvalidCastException>(() => Database.GetDataByField<Mixed>("select * from Mixed"));
        // The lenient reader turns the number 7 into text, and a text that is no number into 0.
        Mixed last = Database.GetDataByProperty<Mixed>("select * from Mixed")[2];
        Assert.Equal(("7", 0), (last.name, last.size));
    }

    [Fact]
    public void Tables_are_made_changed_and_emptied_by_row_class()
    {
        using var content = new ContentCopy();
        Database.CreateTable<Mixed>();
        Database.CreateTable<Mixed>();
        Database.AddColumn("Mixed", "note");
        Database.AddColumn("Mixed", "note");
        // Case counts here, although SQLite itself takes note and Note for the same column.
        Assert.False(Database.IsExistColumn("Mixed", "Note"));
        Database.InsertValues("Mixed", ["it's", 1, "n"]);
        Database.InsertValues("Mixed", ["b", 2, "n"]);

        // The first list holds the columns to set and the second the condition, both as name and
        // value in turn.
        Database.UpdataData("Mixed", ["note", "x"], ["name", "it's"]);
        Database.UpdateCameraParams("Mixed", "size", "9", "note", "x");
        // No conditions means that nothing is deleted, not everything: the row with the apostrophe
        // is still there below.
        Database.DeleteValues("Mixed", new List<string>());
        Database.DeleteValues("Mixed", ["name", "b", "size", "2"]);
        Assert.Equal(["9"], Database.SelectTableData("select size from Mixed", [], "size"));
        Assert.Equal("size", Database.Property<Mixed>(row => row.size));
        // The name is read from the expression, so it must be a plain property; a sum has none.
        Assert.Throws<ArgumentException>(() => Database.Property<Mixed>(row => row.size + 1));
    }

    /// <summary>
    /// The class name serves as the table name and the property names as column names, so renaming
    /// one changes the SQL.
    /// </summary>
    private sealed class Mixed
    {
        public string name { get; set; } = "";

        public int size { get; set; }
    }
}
