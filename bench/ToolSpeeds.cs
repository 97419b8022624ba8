using System.Diagnostics;
using System.Numerics;
using Kelto.Engine;
using Kelto.Module;
using Kelto.Ui.Canvas;

namespace Kelto.Bench;

/// <summary>The promises of the tools on the model, with the whole body open and nothing drawn.</summary>
internal static class ToolSpeeds
{
    private const string Content = "JCMXST001M";
    private const int Runs = 51;

    public static IEnumerable<(string What, double Milliseconds, double Most)> Measure()
    {
        yield return ("a part of 10,000 triangles split and closed", Stopwatches.Median(Runs, Split(Ball(10_000))), 5);
        using var world = new World();
        FullAnatomyModelView view = Open(world);
        foreach ((string, double, double) tree in MeasureTree(world, view))
        {
            yield return tree;
        }

        view.SetModelsVisible([.. view.CurrentModelData.Keys], true);
        Rest(world);
        yield return ("the 100 rays of a cutting line, against all parts", Stopwatches.Median(Runs, () => CastLine(view)), 8);
        yield return ("a frame with 30 labels while the body turns", LabelSpeeds.FrameWhileTurning(world, view, () => Rest(world)), 3);
        SceneManagement.instance.RemoveScene();
        Rest(world);
        yield return ("the longest frame while 60 parts and more are cut", Cut(world, view), 50);
        yield return ("a stroke of 5,000 samples judged along a meridian", Stopwatches.Median(Runs, JudgeStroke(view)), 8);
    }

    /// <summary>The longest meridian has as many balls.</summary>
    private static Action JudgeStroke(FullAnatomyModelView view)
    {
        const int balls = 200;
        const int samples = 5000;
        static Vector3 At(float share) => new(MathF.Sin(share * 9) / 5, share, MathF.Cos(share * 7) / 9);
        var operation = new AcuMeridianFunction(view, FunctionID.AcuExamOperation, ExamOptionMode.Normal, true);
        var course = new SceneObject("course", view.ModelOperatorHandle!.newSceneObject);
        operation.ReceiveMessage(view.Id, SceneMessageCMD.AcuPoints, Enumerable.Range(0, balls).Select(i =>
        {
            SceneObject ball = RoundShape.AddBall("ball", course);
            ball.Place.LocalPosition = At((float)i / balls);
            return ball;
        }).ToList());
        List<HitPoitInof> stroke = [.. Enumerable.Range(0, samples).Select(i => new HitPoitInof { hitPosition = course.Place.ToWorld(At((float)i / samples)) })];
        return () =>
        {
            operation.ReceiveMessage(view.Id, SceneMessageCMD.ClearPenHandwriting, null);
            operation.ReceiveMessage(view.Id, SceneMessageCMD.AcuDrawPoints, stroke);
        };
    }

    private static IEnumerable<(string What, double Milliseconds, double Most)> MeasureTree(World world, FullAnatomyModelView view)
    {
        LayerFunction tree = view.Functions.OfType<LayerFunction>().First();
        tree.EnterPanel(null);
        Rest(world); // reads the tree's file, on another thread
        tree.ExitPanel();
        Rest(world);
        tree.EnterPanel(null);
        yield return ("the longest frame while the tree of layers opens", LongestFrame(world, 10), 30);
        List<string> muscles = [.. view.GetDisplayModelList().Where(name => PublicTools.GetModelRmID(name) == 3)];
        var record = new EventRecord(FunctionID.Layer, "-", new LayerBackEvent(false, muscles));
        yield return ($"{muscles.Count} muscles hidden in it, and shown again", Stopwatches.Median(Runs, () =>
        {
            tree.HideModels(muscles);
            tree.DisplayModels(muscles);
        }) / 2, 5);
        yield return ("the undo of both", Stopwatches.Median(Runs, () =>
        {
            tree.ReceiveMessage(FunctionID.Record, SceneMessageCMD.ReDo, record);
            tree.ReceiveMessage(FunctionID.Record, SceneMessageCMD.UnDo, record);
        }) / 2, 5);
        tree.ExitPanel();
    }

    private static FullAnatomyModelView Open(World world)
    {
        world.Posts.Call(StartServices.Add);
        var eye = new SceneObject("Main Camera") { Tag = "MainCamera" };
        eye.Place.LocalEuler = new Vector3(0, 180, 0);
        eye.Add<Camera>();
        world.Frame.RunMany(60);
        BaseKeltoScene home = SceneManagement.instance.getCurrentScene()!;
        world.Posts.Add(() => EngineMessageManager.Instance.ActualChangeSubModel(Content, AddScentType.Overlay, PPTRkeyMode.CopyPTT));
        while (SceneManagement.instance.getCurrentScene() is not { AllAssetLoadedFlag: true } scene || scene == home)
        {
            world.Frame.Run(1f / 60);
        }

        Rest(world);
        return (FullAnatomyModelView)SceneManagement.instance.getCurrentScene()!.modelViewList[0];
    }

    private static void CastLine(FullAnatomyModelView view)
    {
        var met = new HashSet<SceneObject>();
        for (int i = 0; i < 100; i++)
        {
            RaySpace.AddAll(Camera.Main!.RayThrough(At(i / 100f)), met);
        }
    }

    /// <summary>A line across the trunk.</summary>
    private static Vector2 At(float share) =>
        new(World.Current.Screen.Width * (0.2f + (0.6f * share)), World.Current.Screen.Height * 0.6f);

    private static double Cut(World world, FullAnatomyModelView view)
    {
        view.SendMessageInModelView(FunctionID.LeftMenu, FunctionID.Cut, SceneMessageCMD.CutType, 1);
        Rest(world);
        var panel = (CutPanel)UIManager.GetModule(nameof(CutPanel))!.GetPanel()!;
        panel.StartMove(At(0));
        panel.Moving(At(1));
        panel.MoveEnd();
        Rest(world);
        panel.Object.Find("CutBtn/Btn1")!.Get<CanvasButton>()!.OnClick.Call();
        double longest = 0;
        while (panel.IsCutting)
        {
            longest = Math.Max(longest, LongestFrame(world, 1));
            Thread.Sleep(5); // the pieces are worked out meanwhile
        }

        Console.WriteLine($"{view.CutModelManager.CutModelDic.Count} parts were cut.");
        return longest;
    }

    /// <summary>For work on other threads.</summary>
    private static void Rest(World world)
    {
        for (int i = 0; i < 100; i++)
        {
            world.Frame.Run(1f / 60);
            Thread.Sleep(10);
        }
    }

    private static double LongestFrame(World world, int frames)
    {
        double longest = 0;
        for (int i = 0; i < frames; i++)
        {
            long start = Stopwatch.GetTimestamp();
            world.Frame.Run(1f / 60);
            longest = Math.Max(longest, Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }

        return longest;
    }

    private static Action Split(Mesh mesh)
    {
        var hull = new FastHull(mesh);
        var mapper = new TargetUvMapper();
        return () =>
        {
            hull.Split(new Vector3(0.001f, 0.002f, 0), new Vector3(0.1f, 1, 0.2f), true, mapper, out FastHull a, out FastHull b);
            a.GetMesh(0);
            a.GetMesh(1);
            b.GetMesh(0);
            b.GetMesh(1);
        };
    }

    private static Mesh Ball(int triangles)
    {
        int rows = (int)Math.Ceiling(Math.Sqrt(triangles / 4.0));
        int columns = rows * 2;
        var mesh = new Mesh
        {
            Positions = new Vector3[(rows + 1) * (columns + 1)], Uvs = new Vector2[(rows + 1) * (columns + 1)],
            Triangles = new int[rows * columns * 6],
        };
        int corner = 0;
        for (int i = 0; i < mesh.Positions.Length; i++)
        {
            (int row, int column) = (i / (columns + 1), i % (columns + 1));
            (float height, float round) = MathF.SinCos(MathF.PI * ((float)row / rows - 0.5f));
            (float sin, float cos) = MathF.SinCos(MathF.Tau * (column % columns) / columns);
            mesh.Positions[i] = new Vector3(cos * round, height, sin * round) * 0.1f;
            if (row < rows && column < columns)
            {
                int above = i + columns + 1;
                foreach (int at in (int[])[i, above, i + 1, i + 1, above, above + 1])
                {
                    mesh.Triangles[corner++] = at;
                }
            }
        }

        mesh.RecalculateNormals();
        return mesh;
    }
}
