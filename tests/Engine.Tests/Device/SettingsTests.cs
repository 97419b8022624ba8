/*
 * Checks that settings written by one world are found by the next one over the same folder.
 * Disposing a world writes what is still unsaved, so each first world sits in a block that ends
 * before the second opens.
 */
namespace Kelto.Engine.Tests;

public sealed class SettingsTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("kelto-settings-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void ValuesOutliveTheProgramAndOnlyTheOwnerReadsThem()
    {
        string file;
        using (var world = new World(new WorldOptions { DataFolder = folder }))
        {
            world.Settings.Set("token", "secret");
            world.Settings.Set("speed", 0.1f);
            file = world.Folders.SettingsFile;
        }

        using var next = new World(new WorldOptions { DataFolder = folder });
        Assert.Equal(("secret", 0.1f), (next.Settings.GetText("token"), next.Settings.GetFloat("speed")));
        // The settings and their twin must be all that is left: no unfinished file may stay
        // behind.
        Assert.Equal([file, file + ".twin"], Directory.GetFiles(folder).Order());
        // File modes of this kind don't exist on Windows, where asking for them throws.
        if (!OperatingSystem.IsWindows())
        {
            foreach (string kept in Directory.GetFiles(folder))
            {
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(kept));
            }
        }
    }

    [Fact]
    public void WhatCouldNotBeWrittenIsWrittenAtTheEnd()
    {
        using (var world = new World(new WorldOptions { DataFolder = folder }))
        {
            world.Settings.Set("a", 1);
            // A folder with the name of the settings file makes the write fail. It is gone again
            // before the world ends, so the last write can succeed.
            DirectoryInfo inTheWay = Directory.CreateDirectory(world.Folders.SettingsFile);
            Assert.ThrowsAny<Exception>(world.Settings.Flush);
            inTheWay.Delete();
        }

        using var next = new World(new WorldOptions { DataFolder = folder });
        Assert.Equal(1, next.Settings.GetInt("a"));
    }

    [Fact]
    public void ABrokenFileStartsAnewWithOneError()
    {
        // There is no twin to fall back on here, so the settings start empty.
        File.WriteAllText(Path.Combine(folder, "settings.json"), "{\"a\":");
        using var world = new World(new WorldOptions { DataFolder = folder });
        Assert.False(world.Settings.Has("a"));
        Assert.Single(world.Log.Errors);
    }
}
