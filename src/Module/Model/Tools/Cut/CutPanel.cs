using System.Collections;
using System.Numerics;
using Kelto.Engine;
using Kelto.Ui;
using Kelto.Ui.Canvas;

namespace Kelto.Module;

/// <summary>
/// Lets the user draw a line over the model and choose the side that stays. While no way of cutting is chosen, and after each
/// cut, drags turn the model, so that the faces can be looked at.
/// </summary>
public sealed class CutPanel : BasePanel
{
    /// <summary>A shorter way of the finger draws no line.</summary>
    private const float LeastPixels = 10;

    private static readonly Vector2 wide = new(2048, 1536);

    private readonly List<CanvasToggle> kinds = [];
    private CutTask? task;
    private CutMarks marks = null!;
    private SceneObject surface = null!;
    private MultipleSplitController multiple = null!;
    private SingleSplitController single = null!;
    private CutLine line;
    private (Vector3 Start, Vector3 End) drawn;
    private (int Width, int Height) window;
    private Routine? cutting;

    /// <summary>In landscape it has its place under the title.</summary>
    private string hint = "";

    /// <summary>Names of the parts that may be cut.</summary>
    public IReadOnlyList<string> AllowCuttingModels => task?.View.GetCanCutModelsList() ?? [];

    /// <summary>A side was chosen, and not all parts have been cut yet.</summary>
    public bool IsCutting => cutting is { IsDone: false };

    private (int, int) Window => (World.Screen.Width, World.Screen.Height);

    private BaseCut? Current => single.IsOn ? single : multiple.IsOn ? multiple : null;

    public override void BaseAwake()
    {
        base.BaseAwake();
        multiple = Object.GetOrAdd<MultipleSplitController>();
        single = Object.GetOrAdd<SingleSplitController>();
        surface = Object.Find("Surface")!;
        surface.Add<CanvasBox>().Look = new BoxLook { Shape = BoxShape.Rectangle, Fill = Colour.Clear };
        CanvasTrigger touches = surface.Add<CanvasTrigger>();
        touches.On(TriggerKind.DragBegan).Add(pointer => StartMove(pointer.Start));
        touches.On(TriggerKind.Dragged).Add(pointer => Moving(pointer.Position));
        touches.On(TriggerKind.DragEnded).Add(_ => MoveEnd());
        marks = new CutMarks(Object, CutOnClick);
        BindButtons();
        Arrange(UIManager.IsHorizontal);
        EventCenter.AddListener<int>(EventType.CutType, SetCutType);
        BoneMono.ReadAhead();
    }

    public override void BaseOnDestroy()
    {
        EventCenter.RemoveListener<int>(EventType.CutType, SetCutType);
        base.BaseOnDestroy();
    }

    /// <summary>Takes a <see cref="CutTask"/>, or the view alone.</summary>
    public override void Init(object? data, bool isResume)
    {
        base.Init(data, isResume);
        task = data as CutTask ?? (data is FullAnatomyModelView view ? new CutTask(view, 0, OnClose) : task);
        single.View = multiple.View = task?.View;
        ShowSteps(0);
        SetCutType(task?.Kind ?? 0);
        if (task?.Cut is { } cut)
        {
            CreateCutPlaneFromPoints(cut);
        }
    }

    public override void BaseOnDisable()
    {
        marks.Hide();
        Stop(cutting); // who leaves meanwhile keeps what has been cut
        Choose(null);
        task = null; // each time it opens it gets another one
        single.View = multiple.View = null;
        base.BaseOnDisable();
    }

    /// <summary>0 cuts one part, 1 several, 2 several and hides what lies beside them; other values change nothing.</summary>
    public void SetCutType(int type)
    {
        if (type is >= 0 and <= 2)
        {
            multiple.Isprofile = type == 2;
            Choose(type);
        }
    }

    public void StartMove(Vector2 position)
    {
        marks.Hide();
        Current?.Begin();
        if (task is { View: { LookingCamera: { } camera } view })
        {
            line = new CutLine(camera, position, position);
            view.Scene.SendMessageInScene(FunctionID.Cut, FunctionID.All_Exclude_Myself, SceneMessageCMD.XiaoRenRotation, false, false);
            view.SendMessageInModelView(view.Id, view.Id, SceneMessageCMD.CancelSelect, null);
        }
    }

    public void Moving(Vector2 position)
    {
        line = line with { End = position };
        if (line.Camera is not null && line.Way.Length() > LeastPixels)
        {
            marks.Show(line);
            Current?.Follow(line);
        }
    }

    /// <summary>Without anything to cut the line goes again.</summary>
    public void MoveEnd()
    {
        if (Current is { HasParts: true } cut)
        {
            cut.End(line);
            marks.ShowSides(line);
            (drawn, window) = (line.InWorld, Window);
        }
        else
        {
            marks.Hide();
        }
    }

    /// <summary>The line keeps its place on the model when the window changes.</summary>
    protected override void LateTick()
    {
        if (window != Window && marks.AreSidesShown)
        {
            window = Window;
            line = line.Through(drawn);
            marks.Show(line);
            marks.ShowSides(line);
        }
    }

    /// <summary>Cuts without drawing: along a line of the world and the way in which one looks at it.</summary>
    public void CreateCutPlaneFromPoints(CutData cut) => cutting = Run(CutThenTurn(multiple.Cut(cut)));

    /// <summary>The buttons follow what can be taken back.</summary>
    public void ShowSteps(int state)
    {
        Object.Find("Steps/Undo")!.Get<CanvasButton>()!.IsInteractive = PublicTools.GetUndoSelected(state);
        Object.Find("Steps/Redo")!.Get<CanvasButton>()!.IsInteractive = PublicTools.GetRedoSelected(state);
    }

    /// <summary>1 keeps what lies below the line, 2 what lies above it.</summary>
    private void CutOnClick(int index)
    {
        marks.Hide();
        if (Current is { } cut && !IsCutting)
        {
            cutting = Run(CutThenTurn(cut.Cut(line.Plane, keepsPositive: index == 1)));
        }
    }

    private IEnumerator CutThenTurn(IEnumerator cut)
    {
        surface.IsOn = false;
        yield return cut;
        Choose(null);
        cutting = null; // it holds all that was cut
    }

    private void BindButtons()
    {
        Bind("Kinds/Back", () => (task?.Leave ?? OnClose)());
        Bind("Steps/Undo", () => Step(SceneMessageCMD.ExecuteUndoCmd));
        Bind("Steps/Redo", () => Step(SceneMessageCMD.ExecuteRedoCmd));
        Bind("Steps/Reset", () => task?.View.Scene.SendMessageInScene(
            FunctionID.LeftMenu, FunctionID.All, SceneMessageCMD.Reset, null, false));
        foreach (string kind in (string[])["Single", "Multiple", "Profile"])
        {
            int number = kinds.Count;
            CanvasToggle toggle = Object.Find("Kinds/" + kind)!.Get<CanvasToggle>()!;
            toggle.OnChanged.Add(isOn => SetOrLetGo(number, isOn));
            kinds.Add(toggle);
        }
    }

    private void Bind(string button, Action action) => Object.Find(button)!.Get<CanvasButton>()!.OnClick.Set(action);

    private void SetOrLetGo(int kind, bool isOn)
    {
        marks.Hide();
        if (isOn)
        {
            SetCutType(kind);
        }
        else
        {
            Choose(null);
        }
    }

    /// <summary>None gives the fingers back to the model.</summary>
    private void Choose(int? kind)
    {
        for (int i = 0; i < kinds.Count; i++)
        {
            kinds[i].SetSilently(i == kind);
        }

        surface.IsOn = kind is not null;
        Object.Find(hint)?.IsOn = kind is not null; // gone before the panel when the program ends
        single.IsOn = kind == 0;
        multiple.IsOn = kind is 1 or 2;
    }

    private void Step(SceneMessageCMD command)
    {
        marks.Hide();
        Current?.LetGo();
        task?.View.SendMessageInModelView(FunctionID.Cut, FunctionID.Record, command, null);
    }

    private void Arrange(bool isWide)
    {
        hint = isWide ? "HintH" : "HintV";
        if (isWide)
        {
            Object.Get<CanvasFit>()!.ReferenceSize = wide;
            Object.Find("Steps")!.Get<CanvasRect>()!.AnchoredPosition += new Vector2(0, 230);
        }
    }
}
