/*
 * Measures a frame of the turning body while it carries many labels. FrameWhileTurning opens a
 * label scene over the current one, runs frames until its assets stand, taps until enough labels
 * are set, and then times turn and frame together.
 */
using System.Numerics;
using Kelto.Engine;
using Kelto.Module;

namespace Kelto.Bench;

/// <summary>Thirty labels on the whole body, made by taps as a user makes them.</summary>
internal static class LabelSpeeds
{
    private const int Labels = 30;

    /// <summary>A whole frame while the body turns, with all dots, lines and rays.</summary>
    public static double FrameWhileTurning(World world, AnatomyModelView body, Action rest)
    {
        world.Posts.Add(() => SceneManagement.Open(
            new LabelKeltoScene(body._kevrNoun!.nounNo, "MODELS", body, LabelMode.EditLabelMode, PPTRkeyMode.CopyPTT), AddScentType.Overlay));
        while (SceneManagement.instance.getCurrentScene() is not LabelKeltoScene { AllAssetLoadedFlag: true })
        {
            world.Frame.Run(1f / 60);
        }

        rest();
        BaseModelView view = SceneManagement.instance.getCurrentScene()!.modelViewList[0];
        BaseLabelFunction labels = view.Functions.OfType<BaseLabelFunction>().First();
        var window = new Vector2(world.Screen.Width, world.Screen.Height);
        for (int i = 0; i < 400 && labels.MarkCount < Labels; i++)
        {
            // Taps walk a grid of 7 columns and up to 58 rows, from 42 to 58 % of the width and 30
            // to 80 % of the height. Tap 8 is column 1, row 1: about 0.447 and 0.309. There are up
            // to 400 tries because a tap need not add a label.
            Tap(world, window * new Vector2(0.42f + (0.16f * (i % 7) / 6), 0.3f + (0.5f * (i / 7) / 57)));
        }

        Console.WriteLine($"{labels.MarkCount} labels stand on the body.");
        Place node = view.ModelOperatorHandle!.newSceneObject.Place;
        return Stopwatches.Median(101, () =>
        {
            node.Turn(Vector3.UnitY, 3);
            world.Frame.Run(1f / 60);
        });
    }

    private static void Tap(World world, Vector2 at)
    {
        foreach (InputKind kind in (InputKind[])[InputKind.TouchBegan, InputKind.TouchEnded])
        {
            // The frames after each event let it be handled before the next one comes.
            world.Input.Add(new InputEvent(kind) { Number = 1, Point = at });
            world.Frame.RunMany(20);
        }
    }
}
