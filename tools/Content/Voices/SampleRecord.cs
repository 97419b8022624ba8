/*
 * Builds a playable record: two spoken sounds and an XML list of timed steps that refer to them by
 * file name. Build clears the folder, writes the sounds, then turns the waits given by Steps into
 * running times and saves the list.
 */
using System.Globalization;
using Kelto.Module;

namespace Kelto.Content;

/// <summary>A record of what was done to the standard body, with spoken words, for whoever wants to see one played.</summary>
public static class SampleRecord
{
    private const string Folder = "Records/Chest";
    private const string Stamp = "2026_01_05_09_00_00";
    private const string Muscle = "XiongDaJi_L_02";

    /// <summary>Each sound with its words.</summary>
    private static readonly (string File, string Words)[] sounds =
    [
        ("muscle.ogg", "zhe4 shi4 xiong1 da4 ji1, ta1 wei4 yu2 xiong1 qian2 bi4 shang4 bu4"),
        ("alone.ogg", "xian4 zai4 zhi3 kan4 zhe4 kuai4 ji1 rou4"),
    ];

    public static void Build(string root, string target)
    {
        // Emptied before the sounds are written, so files from an earlier build under other names
        // don't stay behind.
        string folder = Path.Combine(target, Folder);
        if (Directory.Exists(folder))
        {
            Directory.Delete(folder, recursive: true);
        }

        VoiceFile.Write(sounds.Select(sound => VoiceFile.Of(Path.Combine(folder, sound.File), sound.Words)));
        // Held in a list because Steps makes new items each time it is run through; times set on
        // those would be lost.
        List<RecordItem> steps = [.. Steps()];
        float time = 0;
        foreach (RecordItem step in steps)
        {
            // Each wait counts before its own step. The first steps stand at 1 and 1.2, the twenty
            // turns bring it to 2, and the last step at about 9.1 is also the total time.
            step.time = time += step.deltaTime;
        }

        new RecordDoc { CreateTime = Stamp, TotalTime = time, RecordCommandList = steps }.Write(Path.Combine(folder, Stamp + "_RecordList.xml"));
    }

    private static IEnumerable<RecordItem> Steps()
    {
        yield return new() { type = ActionType.ChooseModel, modelName = Muscle, deltaTime = 1 };
        yield return new() { type = ActionType.PlayAudio, AssetName = sounds[0].File, deltaTime = 0.2f };
        foreach (RecordItem turn in Turn(20, 6))
        {
            yield return turn;
        }

        // With the turns before it, this wait puts the second sound about 3.8 seconds after the
        // start of the first.
        yield return new() { type = ActionType.PlayAudio, AssetName = sounds[1].File, deltaTime = 3 };
        yield return new() { type = ActionType.HideOthers, deltaTime = 0.5f };
        // The finger starts again at 540 and goes 240 pixels back, after 120 forward in the first
        // turn, so the model ends up turned to the other side.
        foreach (RecordItem turn in Turn(40, -6))
        {
            yield return turn;
        }

        yield return new() { type = ActionType.reset, deltaTime = 2 };
    }

    /// <summary>Some steps of one finger to the side.</summary>
    private static IEnumerable<RecordItem> Turn(int count, int pixels) => Enumerable.Range(0, count).Select(step => new RecordItem
    {
        type = ActionType.Rotation,
        pos = string.Create(CultureInfo.InvariantCulture, $"({540 + (step * pixels):f6},960.000000,0.000000)"),
        deltaPos = string.Create(CultureInfo.InvariantCulture, $"({pixels:f6},0.000000,0.000000)"),
        deltaTime = 0.04f,
    });
}
