/*
 * Compares opening a content in the running program with merely reading its template files and
 * making their objects. Measure starts the services once, then in each round divides the time of
 * Open by that of Read, and returns the median ratio. Both halves of a ratio are taken one after
 * the other, so a slow spell of the machine tends to touch both.
 */
using System.Diagnostics;
using Kelto.Engine;
using Kelto.Module;

namespace Kelto.Bench;

/// <summary>How long the program takes from the wish for a content until its last part stands.</summary>
internal static class OpeningSpeed
{
    private const string Content = "JCMXST001M";
    private const int Rounds = 5;

    /// <summary>What this content loads.</summary>
    private static readonly string[] body =
        ["GG", "JR", "rendai", "NeiZang", "MaiGuan", "ShenJing", "integumentary_3", "XIAOREN", "Qie_GG", "Qie_JR"];

    /// <summary>Against reading the same files and making their objects, without anything around it.</summary>
    public static double Measure()
    {
        using var world = new World();
        world.Posts.Call(StartServices.Add);
        world.Frame.RunMany(60);
        double[] ratios = [.. Enumerable.Range(0, Rounds).Select(_ => Open(world) / Read(world)).Order()];
        // With five rounds in rising order this is index 2, the middle one.
        return ratios[Rounds / 2];
    }

    private static double Open(World world)
    {
        SceneManagement stack = SceneManagement.instance;
        BaseKeltoScene home = stack.getCurrentScene()!;
        long start = Stopwatch.GetTimestamp();
        world.Posts.Add(() => EngineMessageManager.Instance.ActualChangeSubModel(Content, AddScentType.Overlay, PPTRkeyMode.CopyPTT));
        // Waits for a loaded scene other than home. Without the second test a home scene that is
        // already loaded would end the wait at once.
        while (stack.getCurrentScene() is not { AllAssetLoadedFlag: true } scene || scene == home)
        {
            world.Frame.Run(1f / 60);
        }

        double time = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        // The clock has already been read, so leaving the content is not counted. The frames that
        // follow give the exit time to finish before the next round takes its home scene.
        stack.getCurrentScene()!.SendMessageInScene(
            FunctionID.CurrentScence, FunctionID.ExitFunction, SceneMessageCMD.ExitCurrentState, null, false);
        world.Frame.RunMany(60);
        return time;
    }

    private static double Read(World world)
    {
        long start = Stopwatch.GetTimestamp();
        foreach (string file in body.Select(name => world.Folders.InPackage($"templates/{name}.glb")))
        {
            using Template template = TemplateReader.Read(Path.GetFileNameWithoutExtension(file), File.ReadAllBytes(file), _ => null);
            // Making the objects and destroying them again are both part of the time.
            template.Make(null).DestroyNow();
        }

        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
