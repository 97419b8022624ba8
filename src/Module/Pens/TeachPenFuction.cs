using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Lets a finger draw over a model view: a light that fades, lines on the screen, or ribbons on the model.</summary>
public sealed class TeachPenFuction : BaseModelFunction, IPenHand
{
    private const float BeforeCamera = 0.5f;

    private readonly LightPen light;
    private readonly PrintPen print;
    private readonly SurfacePen surface;
    private IPen? current;
    private int _currentPenModeIndex;
    private int _currentColorIndex;
    private int _currentThicknessIndex;
    private bool _isOpenTeach;

    public TeachPenFuction(BaseModelView view, FunctionID fid, bool active)
        : base(view, fid, active)
    {
        _isOpenTeach = active;
        (light, print, surface) = (new LightPen(this), new PrintPen(this, RecordStroke), new SurfacePen(this));
    }

    public Colour CurrentColour => PenLooks.Colours[_currentColorIndex];

    public float LineWidth => PenLooks.WorldWidth(Camera.Main!, _currentThicknessIndex, BeforeCamera);

    public SceneObject Paper => GetScene().SceneRoot;

    internal float RibbonRadius => PenLooks.Radii[_currentThicknessIndex];

    internal IReadOnlyList<DrawingRecord> SurfaceStrokes => surface.Strokes;

    private IPen[] Pens => [light, print, surface];

    private static EventController Input => EventController.Instance;

    /// <summary>A point of the screen just before the camera, which never moves: what is drawn there stays in place.</summary>
    public Vector3 InFront(Vector3 position) => Camera.Main!.ToWorld(new Vector2(position.X, position.Y), BeforeCamera);

    public override void Exit()
    {
        base.Exit();
        ClearPenHandwriting();
        light.Clear();
    }

    /// <summary>Back from the background: strokes and the open pen return.</summary>
    public override void Open()
    {
        base.Open();
        Array.ForEach(Pens, pen => pen.SetVisible(true));
        if (_isOpenTeach)
        {
            ChoosePenMode(_currentPenModeIndex);
        }
    }

    public override void Close()
    {
        base.Close();
        Array.ForEach(Pens, pen => pen.SetVisible(false));
        Hold(null);
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.OpenTeach or SceneMessageCMD.OpenTeachWithRecord:
                OpenTeach($"{para}");
                break;
            case SceneMessageCMD.CloseTeach:
                CloseTeach();
                break;
            case SceneMessageCMD.ChoosePenMode when int.TryParse($"{para}", out int mode):
                ChoosePenMode(mode);
                break;
            case SceneMessageCMD.ChoosePenColor when int.TryParse($"{para}", out int colour):
                ChooseColor(colour);
                break;
            case SceneMessageCMD.ChooseThickness when int.TryParse($"{para}", out int thickness):
                ChooseThickness(thickness);
                break;
            case SceneMessageCMD.Reset:
                ClearPenHandwriting();
                Hold(null);
                break;
            default:
                ChangeStrokes(cmd, para);
                break;
        }
    }

    /// <summary>Pen, colour and thickness, joined by "#".</summary>
    public void OpenTeach(string choice)
    {
        _isOpenTeach = true;
        QualityManager.EnterRunState(PowerRunState.Performace);
        if (choice.Split('#') is [var mode, var colour, var thickness])
        {
            ChooseColor(colour.ToInt32());
            ChooseThickness(thickness.ToInt32());
            ChoosePenMode(mode.ToInt32());
        }

        SendMessageInModelView(FunctionID.ModelClick, SceneMessageCMD.Close, null);
    }

    public void CloseTeach()
    {
        _isOpenTeach = false;
        QualityManager.EnterRunState(PowerRunState.Normal);
        Hold(null);
        SendMessageInModelView(FunctionID.ModelClick, SceneMessageCMD.Open, null);
    }

    public void ChoosePenMode(int mode)
    {
        if (mode >= 0 && mode < Pens.Length)
        {
            _currentPenModeIndex = mode;
            Hold(Pens[mode]);
        }
    }

    public void ChooseColor(int index) =>
        _currentColorIndex = index >= 0 && index < PenLooks.Colours.Length ? index : _currentColorIndex;

    public void ChooseThickness(int index) =>
        _currentThicknessIndex = index >= 0 && index < PenLooks.Widths.Length ? index : _currentThicknessIndex;

    public void ClearPenHandwriting()
    {
        print.Clear();
        surface.Clear();
    }

    private void RecordStroke(Line stroke) => SendMessageInModelView(
        FunctionID.All_Exclude_Myself, SceneMessageCMD.RecordOneEvent, new EventRecord(Id, "2DPen", stroke));

    private void ChangeStrokes(SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.ClearPenHandwriting:
                ClearPenHandwriting();
                break;
            case SceneMessageCMD.Clear2DPenHandwriting when para is List<EventRecord> records:
                print.Forget(records);
                break;
            case SceneMessageCMD.Clear3DPenHandwriting:
                surface.Clear();
                break;
            case SceneMessageCMD.UnDo when para is EventRecord record:
                print.Show(record, false);
                break;
            case SceneMessageCMD.ReDo when para is EventRecord record:
                print.Show(record, true);
                break;
            case SceneMessageCMD.AcuThreeBrushUndo:
                surface.Undo();
                SendMessageInScene(FunctionID.All, SceneMessageCMD.AcuUpdateUndoBtnState, surface.Strokes);
                break;
        }
    }

    /// <summary>Gives the finger to a pen. Other one-finger gestures are silent meanwhile.</summary>
    private void Hold(IPen? pen)
    {
        string name = "TeachPen" + IndexNo;
        Input.onefingerDownEventQueue.removeFilter(name);
        Input.onefingerMoveEventQueue.removeFilter(name);
        Input.onefingerUpEventQueue.removeFilter(name);
        Input.onefingerDownEventQueue.removeController(name, BeginDraw);
        Input.onefingerMoveEventQueue.removeController(name, InDrawing);
        Input.onefingerUpEventQueue.removeController(name, EndDraw);
        current = pen;
        if (pen is null)
        {
            return;
        }

        Input.onefingerDownEventQueue.addController(name, BeginDraw, WINDOWS_MODE.FULLSCREEN, ModelView);
        Input.onefingerMoveEventQueue.addController(name, InDrawing, WINDOWS_MODE.FULLSCREEN, ModelView);
        Input.onefingerUpEventQueue.addController(name, EndDraw, WINDOWS_MODE.FULLSCREEN, ModelView);
        Input.onefingerDownEventQueue.addFilter(name);
        Input.onefingerMoveEventQueue.addFilter(name);
        Input.onefingerUpEventQueue.addFilter(name);
    }

    private void BeginDraw(Vector3 position)
    {
        SendMessageInScene(FunctionID.All_Exclude_Myself, SceneMessageCMD.XiaoRenRotation, false);
        SendMessageInModelView(FunctionID.All_Exclude_Myself, SceneMessageCMD.ShowTeachPanel, false);
        current?.BeginDraw(position);
    }

    private void InDrawing(Vector3 position, Vector3 delta) => current?.InDrawing(position, delta);

    private void EndDraw(Vector3 position) => current?.EndDraw(position);
}
