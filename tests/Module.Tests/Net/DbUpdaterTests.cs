/*
 * Checks how DbUpdater brings changes from the server into the table kevr_noun and notes in
 * kevr_tab_version up to which time it has come. Prepared builds both tables with one row each,
 * and trial/update lays changes ready on the server. Update then runs one round, after which the
 * tests read the names and the noted time. A second round shows whether changes come once, or
 * again after a failure.
 */
using Kelto.Engine;

namespace Kelto.Module.Tests;

public class DbUpdaterTests
{
    private const string Key = "kevr_noun_update";

    [Fact]
    public void Changes_arrive_once_and_unknown_columns_and_tables_are_passed_over()
    {
        using var server = Prepared();
        // The name holds both kinds of quotes, which must arrive unchanged. "nonsense" is no
        // column of the table, yet the rest of the row has to be written.
        server.Ask("trial/update", """{"type":"update","table":"kevr_noun","updateTime":"2026-01-01 10:00:00","data":{"nounNo":"N1","nounName":"新'名\"字","nonsense":1}}""");
        // A later change to a table that is not among those updated. It must neither be carried
        // out nor move the noted time, which stays at the first of January.
        server.Ask("trial/update", """{"type":"delete","table":"sqlite_master","updateTime":"2026-01-02 10:00:00","data":{"id":1}}""");
        Update(server);
        Assert.Equal("新'名\"字", Name());
        Assert.Equal("2026-01-01 10:00:00", KevrTabVersionDefined.GetInstance().GetLatestUpdateTime(Key));

        // A mark of our own: if the second round applied the old change again, it would be
        // overwritten.
        DBUtils._DBInstance.ExecuteSqls([new SqlStatement("update kevr_noun set nounName = 'mine'")]);
        Update(server);
        Assert.Equal("mine", Name());
    }

    [Fact]
    public void A_row_that_fails_is_passed_over_and_the_number_of_a_row_touches_no_other()
    {
        using var server = Prepared();
        // Breaks the check on nounName set up in Prepared, so this insert fails in the database.
        server.Ask("trial/update", """{"type":"insert","table":"kevr_noun","updateTime":"2026-01-01 10:00:00","data":{"nounNo":"N1","nounName":"twice"}}""");
        // The id 1 already belongs to N1. Taken over as it is, it would put "next" in the place of
        // "old".
        server.Ask("trial/update", """{"type":"insert","table":"kevr_noun","updateTime":"2026-01-01 11:00:00","data":{"id":1,"nounNo":"N2","nounName":"next"}}""");
        server.Ask("trial/update", """{"type":"insert","table":"kevr_noun","updateTime":"2026-01-01 12:00:00","data":{"id":7,"nounNo":"N2","nounName":"last"}}""");
        Update(server);

        Assert.Equal(["old", "last"], ContentRows.Read(row => row.Text(0), "select nounName from kevr_noun order by id"));
        // The time is that of the last change, so the failed row is not asked for again.
        Assert.Equal("2026-01-01 12:00:00", KevrTabVersionDefined.GetInstance().GetLatestUpdateTime(Key));
    }

    [Fact]
    public void Changes_come_again_when_the_table_could_not_be_read()
    {
        using var server = Prepared();
        server.Ask("trial/update", """{"type":"update","table":"kevr_noun","updateTime":"2026-01-01 10:00:00","data":{"nounNo":"N1","nounName":"new"}}""");
        // A folder cannot be opened as a database, so this round cannot write. The noted time must
        // then stay, or the change would be lost.
        DBUtils._DBInstance.SetDbPath(server.World.Folders.Writable); // a folder
        Update(server);
        // Goes back to the real content, where the next round has to fetch the change again.
        DBUtils._DBInstance.GetDbPathByLanguage();
        Update(server);
        Assert.Equal("new", Name());
    }

    /// <summary>
    /// Whatever the fault, Update still expects its callback, as content could not open without it.
    /// The row stays as it was.
    /// </summary>
    [Theory]
    [InlineData("silence")]
    [InlineData("500")]
    [InlineData("401")]
    [InlineData("broken")]
    public void Content_opens_without_an_answer(string fault)
    {
        using var server = Prepared();
        server.Ask("trial/fault?kind=" + fault);
        Update(server);

        Assert.Equal("old", Name());
    }

    /// <summary>
    /// Drops the tables first, because the content may already have them. The empty update time
    /// lets the first round ask for all changes, and the check on nounName gives a way to make a
    /// row fail.
    /// </summary>
    private static RunningServer Prepared()
    {
        var server = new RunningServer();
        DBUtils._DBInstance.GetDbPathByLanguage();
        DBUtils._DBInstance.ExecuteSqls(
        [
            new SqlStatement("drop table if exists kevr_noun"),
            new SqlStatement("drop table if exists kevr_tab_version"),
            new SqlStatement("create table kevr_noun (id integer primary key, nounNo text, nounName text check (nounName != 'twice'))"),
            new SqlStatement("create table kevr_tab_version (id integer, tab_name text, version integer, remark text, update_time text)"),
            new SqlStatement("insert into kevr_noun values (1, 'N1', 'old')"),
            new SqlStatement("insert into kevr_tab_version values (1, ?, '1.2.0', '', '')", Key),
        ]);
        return server;
    }

    /// <summary>
    /// Runs one round and checks that the callback comes exactly once. The three further frames
    /// give a second call time to show itself.
    /// </summary>
    private static void Update(RunningServer server)
    {
        int calls = 0;
        Tick.StartRoutineInvoke(new DbUpdater { updateKey = Key }.DbUpdate(["kevr_noun"], () => calls++));
        server.Until(() => calls > 0);
        server.World.Frame.RunMany(3);
        Assert.Equal(1, calls);
    }

    /// <summary>
    /// Gives the name in the first row, or an empty text if there is none, so it suits tests with a
    /// single row.
    /// </summary>
    private static string Name()
    {
        using RowReader reader = DBUtils._DBInstance.ExecuteQuery("select nounName from kevr_noun");
        string name = reader.Read() ? reader.Text("nounName") : "";
        DBUtils._DBInstance.CloseAllDB();
        return name;
    }
}
