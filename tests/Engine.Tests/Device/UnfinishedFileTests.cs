/*
 * Checks that the clean-up of unfinished files goes by name and by age, and that a file has to
 * match in both before it is deleted.
 */
namespace Kelto.Engine.Tests;

public class UnfinishedFileTests
{
    /// <summary>Whoever has the program keep its data in a folder of their own finds all their things there afterwards.</summary>
    [Fact]
    public void Only_what_the_program_has_left_is_deleted()
    {
        using var world = new World();
        string folder = world.Folders.Writable;
        DateTime start = DateTime.UtcNow.AddHours(-1);
        // Just as old as the program's leftovers, so only their names can save them, even those
        // that end in ".part".
        string[] own = ["temp/notes.txt", "courseware/lesson.pptx", "film.mp4.part", "downloads/a.b.part"];
        string[] left = [$"{Folders.TemporaryName}/deep/film", UnfinishedFile.For("Exam/answers.json")];
        // Bears an unfinished file's name but was written after the start, so it may still be in
        // use and must stay.
        string running = UnfinishedFile.For("settings.json");
        foreach (string name in own.Concat(left).Append(running))
        {
            string file = Path.Combine(folder, name);
            Directory.CreateDirectory(Path.GetDirectoryName(file)!);
            File.WriteAllText(file, "x");
            File.SetLastWriteTimeUtc(file, name == running ? DateTime.UtcNow : start.AddDays(-1));
        }

        UnfinishedFile.DropAll(folder, start);
        Assert.All(own.Append(running), name => Assert.True(File.Exists(Path.Combine(folder, name)), name));
        Assert.All(left, name => Assert.False(File.Exists(Path.Combine(folder, name)), name));
    }
}
