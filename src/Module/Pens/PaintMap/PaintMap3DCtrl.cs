using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The paint map over a model: first the depth of the board is chosen, then a finger draws on it. The model rests
/// meanwhile.
/// </summary>
public sealed partial class PaintMap3DCtrl : Component, IFollowsFinger
{
    private FingerGrip? grip;
    private PaintBoard? board;
    private SceneObject? figure;
    private List<Vector2> way = [];
    private Vector2 oldPos;
    private string placedWords = "";

    /// <summary>Where model and picture stood, in which window, when the board was put up.</summary>
    private (int Model, Vector3 Picture, int Width, int Height) stood;

    /// <summary>Runs when the modes or what can be undone have changed.</summary>
    public Action? ActionRefreshUI { get; set; }

    public AnatomyModelView anatomyModelView { get; private set; } = null!;

    public PaintSetting brushSet { get; } = new();

    public FigureMode fmode { get; set; } = FigureMode.pen;

    /// <summary>The words that a press sets down.</summary>
    public string Words { get; set; } = "";

    /// <summary>Typed, but not set down yet.</summary>
    internal string LooseWords => Words == placedWords ? "" : Words.Trim();

    public bool isPaintMapOpen { get; private set; }

    /// <summary>The depth of the board is being chosen.</summary>
    public bool isDragZMode { get; private set; }

    public bool isEdit => isPaintMapOpen && !isDragZMode;

    /// <summary>From before the model (0) to behind it (1).</summary>
    public float paintMapZ { get; private set; }

    /// <summary>Changes with all that the user draws.</summary>
    internal object? LastStep => board?.Steps.Last;

    public bool CanUndo => board?.Steps.CanUndo ?? false;

    public bool CanRedo => board?.Steps.CanRedo ?? false;

    private Camera Camera => anatomyModelView.LookingCamera!;

    public void InitModelView(AnatomyModelView view) => (anatomyModelView, grip) = (view, new FingerGrip("PaintMap", view));

    /// <summary>Opens the paint map with the drawing that was there before.</summary>
    public void Enter()
    {
        (isPaintMapOpen, isDragZMode) = (true, true);
        anatomyModelView.SetModelOperator(false);
        TakeBoard();
        StandBoard();
        HoldFinger(true);
        EngineMessageManager.SendMessageToRn("IntoPaintMap");
        RefreshUI();
    }

    /// <summary>The depth is chosen.</summary>
    public void EditBegin()
    {
        isDragZMode = false;
        board?.IsVeiled = false;
        RefreshUI();
    }

    /// <summary>The drawing goes with the panel, and comes back with it.</summary>
    public void Leave()
    {
        if (isPaintMapOpen)
        {
            isPaintMapOpen = isDragZMode = false;
            HoldFinger(false);
            anatomyModelView.SetModelOperator(true);
            board?.IsShown = false;
            savedPlane.Alive()?.IsOn = true;
            EngineMessageManager.SendMessageToRn("ExitPaintMap");
            RefreshUI();
        }
    }

    public void SetDepth(float share)
    {
        paintMapZ = Math.Clamp(share, 0, 1);
        StandBoard();
    }

    public void OnUndoClicked() => Change(drawn => drawn.Steps.Undo());

    public void OnRedoClicked() => Change(drawn => drawn.Steps.Redo());

    public void OnClearClick() => Change(drawn => drawn.Clear());

    public void BeginDraw(Vector3 position)
    {
        if (!isEdit || board is null)
        {
            return;
        }

        oldPos = position.AsVector2();
        way = [oldPos];
        figure = fmode is FigureMode.earser or FigureMode.Null ? null : board.Begin();
        Follow(oldPos);
    }

    public void InDrawing(Vector3 position, Vector3 delta)
    {
        if (isEdit && way.Count > 0)
        {
            Follow(position.AsVector2());
        }
    }

    /// <summary>A touch that draws nothing is no step.</summary>
    public void EndDraw(Vector3 position)
    {
        if (figure.Alive() is { } drawn && board is not null)
        {
            if (drawn.Children.Any())
            {
                board.Steps.Do([drawn], areShown: true);
            }
            else
            {
                drawn.Destroy();
            }
        }

        (figure, way) = (null, []);
        RefreshUI();
    }

    /// <summary>The model still goes back to its first pose, or makes room, when the board is there: it covers the window all the while.</summary>
    protected override void LateTick()
    {
        if (isPaintMapOpen && stood != Standing)
        {
            StandBoard();
        }
    }

    protected override void Destroyed()
    {
        HoldFinger(false);
        board?.Destroy();
        savedPlane.Alive()?.Destroy();
    }

    private (int Model, Vector3 Picture, int Width, int Height) Standing =>
        (anatomyModelView.ModelOperatorHandle!.modelParent.Place.Version, Camera.Framing, World.Screen.Width, World.Screen.Height);

    private void StandBoard()
    {
        Box box = anatomyModelView.GetBounds();
        float eye = Camera.Place.Position.Z;
        float near = MathF.Max(eye - box.Max.Z - 0.05f, Camera.Near * 2);
        board?.Stand(Camera, float.Lerp(near, eye - box.Min.Z + 0.05f, paintMapZ));
        stood = Standing;
    }

    private void TakeBoard()
    {
        if (board is null)
        {
            board = new PaintBoard(anatomyModelView);
            board.Stand(Camera, 1);
            TakeSavedPicture(board);
        }

        board.IsShown = board.IsVeiled = true;
        savedPlane.Alive()?.IsOn = false;
    }

    /// <summary>Other one-finger gestures are silent while the board is open.</summary>
    private void HoldFinger(bool isHeld)
    {
        anatomyModelView?.SendMessageInModelView(
            FunctionID.PaintMap, FunctionID.ModelClick, isHeld ? SceneMessageCMD.Close : SceneMessageCMD.Open, null);
        grip?.Hold(isHeld ? this : null);
    }

    private void Follow(Vector2 at)
    {
        bool hasMoved = Vector2.Distance(at, oldPos) > 1;
        switch (fmode)
        {
            case FigureMode.earser:
                board!.Erase(at);
                break;
            case FigureMode.text:
                DrawWords(at);
                break;
            case FigureMode.pen when hasMoved || way.Count > 1:
                way.Add(at);
                board!.Draw(figure!, [[.. way]], brushSet.Colour, brushSet.Width);
                break;
            case FigureMode.arrow or FigureMode.circal or FigureMode.square when hasMoved:
                board!.Draw(figure!, PaintFigures.Lines(fmode, oldPos, at, brushSet.Width), brushSet.Colour, brushSet.Width);
                break;
        }
    }

    /// <summary>The words hang from the finger until it lets go.</summary>
    private void DrawWords(Vector2 at)
    {
        if (!string.IsNullOrWhiteSpace(Words))
        {
            Texture words = figure!.Find("Picture")?.Get<MeshRenderer>()?.Material?.MainTexture ?? PaintFigures.Text(Words.Trim(), brushSet);
            board!.Draw(figure!, words, at - new Vector2(0, words.Height), at + new Vector2(words.Width, 0));
            placedWords = Words;
        }
    }

    private void Change(Action<PaintBoard> change)
    {
        if (board is { } drawn)
        {
            change(drawn);
            RefreshUI();
        }
    }

    private void RefreshUI() => ActionRefreshUI?.Invoke();
}
