/*
 * Checks where an upload keeps its resume record and that aborting removes that record but not the
 * user's file.
 */
using Kelto.Engine;

namespace Kelto.Module.Tests;

public class UploadCtrlTests
{
    /// <summary>
    /// The last extension alone is replaced, and a dot in a folder's name is left alone. "a.resume"
    /// would be its own record, so ".record" is added.
    /// </summary>
    [Theory]
    [InlineData("b.ppt.ppt", "b.ppt.resume")]
    [InlineData("my.pdfs/a.pdf", "my.pdfs/a.resume")]
    [InlineData("plain", "plain.resume")]
    [InlineData("a.resume", "a.resume.record")]
    public void The_record_is_never_the_users_file(string file, string record) =>
        Assert.Equal(record, new UploadCtrl(file).resumePath);

    [Fact]
    public void Aborting_forgets_the_record_only()
    {
        using var world = new World();
        string file = Path.Combine(world.Folders.Temporary, "a.pdf");
        File.WriteAllText(file, "mine");
        var upload = new UploadCtrl(file);
        File.WriteAllText(upload.resumePath, "part 3");
        // Setting the flag deletes the record at once, before UploadControl runs.
        upload.IsAbort = true;

        Assert.True(File.Exists(file));
        Assert.False(File.Exists(upload.resumePath));
        Assert.Equal(2, upload.UploadControl());
    }
}
