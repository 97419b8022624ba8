/*
 * Checks that a recorded session can be saved, read back and played repeatedly, and that a
 * packaged sample record plays its sounds. Both tests open the record panel on a folder and drive
 * frames by hand until playback reports back or a limit is reached. The panel's controller is a
 * shared instance, so what one step sets on it, such as the sound callback, holds for the next.
 */
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>What was done to an older view is done again.</summary>
public sealed class RecordedViewTests : IDisposable
{
    private const string Sample = "Records/Chest/2026_01_05_09_00_00_RecordList.xml";

    private readonly OlderStage stage = new(("A", default, -1), ("B", new(0.3f, 0, 0), -1));
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;
    /// <summary>
    /// Initialisers run in the order they are written, so the controller is taken after the stage
    /// has been built.
    /// </summary>
    private readonly RecordPanelController records = RecordPanelController.instance;

    public void Dispose()
    {
        stage.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    [Fact]
    public void EveryTurnBeginsInTheViewThatWasRecorded()
    {
        // The panel gets its folder first, then recording starts, and frames run before the first
        // action so that the starting view can be noted.
        records.ShowRecordPanel(folder);
        records.InitRecord();
        stage.World.Frame.RunMany(30);
        stage.Tap("A");
        OlderStage.Canvas.hide();
        Assert.Equal("B", stage.Shown);
        Assert.NotNull(records.SaveRecordListToXml());
        RecordDoc made = RecordDoc.Read(Directory.GetFiles(folder, "*.xml").Single())!;
        // The leading ShotItem holds the starting view; the tap and the hiding follow in the order
        // they were done.
        Assert.Equal([ActionType.ShotItem, ActionType.ChooseModel, ActionType.Hide], made.RecordCommandList.Select(step => step.type));
        for (int turn = 0; turn < 2; turn++)
        {
            bool isDone = false;
            records.PlayRecordDoc(made, () => isDone = true, null, null);
            // Frames advance program time, up to 20 seconds a turn, while the sleep gives work
            // outside the frames real time to finish. The limit turns a playback that never ends
            // into a failed check instead of a hanging test.
            for (int i = 0; i < 1000 && !isDone; i++)
            {
                stage.World.Frame.Run(0.02f);
                Thread.Sleep(1);
            }

            Assert.Equal((true, "B"), (isDone, stage.Shown)); // else the second turn would show it again
        }
    }

    [Fact]
    public void TheSampleRecordSpeaks()
    {
        string file = stage.World.Folders.InPackage(Sample);
        records.ShowRecordPanel(Path.GetDirectoryName(file)!);
        for (int i = 0; i < 10000 && records.PlayAuidoAction is null; i++) // the panel plays the sounds once it is loaded
        {
            stage.World.Frame.Run(0.02f);
            Thread.Sleep(1);
        }

        Assert.NotNull(records.PlayAuidoAction);
        RecordItem[] sounds = [.. RecordDoc.Read(file)!.RecordCommandList.Where(step => step.type == ActionType.PlayAudio)];
        var heard = new List<SoundClip>();
        // Collects the clips in place of the panel's own player, so they can be counted; this has
        // to wait until the panel has set its callback, or it would be overwritten.
        records.PlayAuidoAction = heard.Add;
        // Only the sound steps are kept, without the sample's other actions. The added last step
        // names a file above the record's folder, and the expected count does not include it.
        records.PlayRecordDoc(new RecordDoc { RecordCommandList = [.. sounds, new() { type = ActionType.PlayAudio, AssetName = "../" + sounds[0].AssetName }] }, null, null, null);
        for (int i = 0; i < 1000 && heard.Count < sounds.Length; i++)
        {
            stage.World.Frame.Run(0.1f);
            Thread.Sleep(1);
        }

        Assert.Equal(sounds.Length, heard.Count);
    }
}
