/*
 * Checks DbRepository both through its static query, which uses the path held by DBUtils, and
 * through an instance that opens a file with CreateDb and must then be closed by its owner.
 */
namespace Kelto.Module.Tests;

public class DbRepositoryTests
{
    [Fact]
    public void The_first_question_of_a_new_folder_finds_the_installed_rows()
    {
        using var world = new Kelto.Engine.World();
        DBUtils._DBInstance.SetDbPath(Path.Combine(world.Folders.Writable, "kelto.db"));
        Assert.NotNull(DbRepository<kevr_template>.SelectFromSqlite(_ => true));
    }

    /// <summary>
    /// Being nested, this type is what the name kevr_template means in this class, so the query
    /// above maps a single column.
    /// </summary>
    private sealed class kevr_template
    {
        public string template_name { get; set; } = "";
    }

    [Fact]
    public void A_batch_reads_and_writes_by_key()
    {
        using var content = new ContentCopy("drop table kevr_gjdh", "create table kevr_gjdh (id text primary key, guanjie text)", "insert into kevr_gjdh values ('1', '肩')");
        var joints = new DbRepository<kevr_gjdh>();
        joints.CreateDb(content.Path);
        // The table already exists with one row and without a des column. The later assertions
        // need that row kept and des stored, so this call must neither fail nor empty the table.
        joints.CreateTable();
        joints.InsertAll([new kevr_gjdh { id = "2", guanjie = "肘" }, new kevr_gjdh { id = "3", guanjie = "腕" }]);
        joints.Update(new kevr_gjdh { id = "1", guanjie = "髋", des = "d" });
        joints.Delete(new kevr_gjdh { id = "3" });

        Assert.Equal(["髋", "肘"], joints.Select<kevr_gjdh>(_ => true).Select(joint => joint.guanjie));
        Assert.Null(joints.SelectOne<kevr_gjdh>(joint => joint.id == "3"));
        Exception twice = Assert.Throws<InvalidOperationException>(() => joints.Insert(new kevr_gjdh { id = "2" }));
        Assert.Contains("UNIQUE constraint failed", twice.Message);

        // Closing ends this instance's queries, but the static query below still has to work.
        joints.Close();
        Assert.ThrowsAny<Exception>(() => joints.Select<kevr_gjdh>(_ => true).ToList());
        Assert.Equal("d", DbRepository<kevr_gjdh>.SelectFromSqlite(joint => joint.id == "1")?.des);
    }
}
