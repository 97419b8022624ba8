using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The pens of a view or of a scene: which one has the finger, in what colour and width, and what messages change.
/// </summary>
internal sealed class PenSet : IPenHand, IFollowsFinger
{
    private const float BeforeCamera = 0.5f;

    private readonly BaseFunction owner;
    private readonly FingerGrip grip;
    private readonly PrintPen print;
    private readonly IPen[] pens;
    private IPen? current;
    private int mode;
    private int colour;
    private int thickness;

    /// <param name="owner">The function that hears the messages.</param>
    /// <param name="view">The view to draw over; none means the whole screen.</param>
    /// <param name="light">Makes the first pen.</param>
    /// <param name="drawn">Hears of each line on the screen that can be undone.</param>
    /// <param name="others">Pens with higher numbers.</param>
    public PenSet(BaseFunction owner, BaseModelView? view, Func<IPenHand, IPen> light, Action<Line> drawn, params IPen[] others)
    {
        this.owner = owner;
        grip = new FingerGrip("TeachPen" + owner.IndexNo, view);
        print = new PrintPen(this, drawn);
        pens = [light(this), print, .. others];
    }

    public bool IsOpen { get; set; }

    /// <summary>Runs before each stroke.</summary>
    public Action? Began { get; set; }

    public Colour CurrentColour => PenLooks.Colours[colour];

    public float LineWidth => PenLooks.WorldWidth(Camera.Main!, thickness, BeforeCamera);

    public float RibbonRadius => PenLooks.Radii[thickness];

    public SceneObject Paper => owner.GetScene().SceneRoot;

    /// <summary>A point of the screen just before the camera, which never moves: what is drawn there stays in place.</summary>
    public Vector3 InFront(Vector3 position) => Camera.Main!.ToWorld(new Vector2(position.X, position.Y), BeforeCamera);

    /// <summary>Back from the background: strokes and the open pen return.</summary>
    public void Return()
    {
        Array.ForEach(pens, pen => pen.SetVisible(true));
        if (IsOpen)
        {
            Choose(mode);
        }
    }

    public void GoAway()
    {
        Array.ForEach(pens, pen => pen.SetVisible(false));
        Hold(null);
    }

    public void Clear() => Array.ForEach(pens, pen => pen.Clear());

    /// <summary>What no table has is passed over.</summary>
    public void Receive(SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.OpenTeach:
                Open($"{para}");
                break;
            case SceneMessageCMD.CloseTeach:
                IsOpen = false;
                QualityManager.EnterRunState(PowerRunState.Normal);
                Hold(null);
                break;
            case SceneMessageCMD.ChoosePenMode when int.TryParse($"{para}", out int number):
                Choose(number);
                break;
            case SceneMessageCMD.ChoosePenColor when int.TryParse($"{para}", out int number):
                colour = OneOf(PenLooks.Colours, number) ? number : colour;
                break;
            case SceneMessageCMD.ChooseThickness when int.TryParse($"{para}", out int number):
                thickness = OneOf(PenLooks.Widths, number) ? number : thickness;
                break;
            case SceneMessageCMD.Reset:
                Clear();
                Hold(null);
                break;
            default:
                ChangeStrokes(cmd, para);
                break;
        }
    }

    public void BeginDraw(Vector3 position)
    {
        Began?.Invoke();
        current?.BeginDraw(position);
    }

    public void InDrawing(Vector3 position, Vector3 delta) => current?.InDrawing(position, delta);

    public void EndDraw(Vector3 position) => current?.EndDraw(position);

    private static bool OneOf<T>(T[] table, int number) => number >= 0 && number < table.Length;

    /// <param name="choice">Pen, colour and thickness, joined by "#".</param>
    private void Open(string choice)
    {
        IsOpen = true;
        QualityManager.EnterRunState(PowerRunState.Performace);
        if (choice.Split('#') is [var pen, var tone, var width])
        {
            Receive(SceneMessageCMD.ChoosePenColor, tone);
            Receive(SceneMessageCMD.ChooseThickness, width);
            Receive(SceneMessageCMD.ChoosePenMode, pen);
        }
    }

    private void Choose(int number)
    {
        if (OneOf(pens, number))
        {
            mode = number;
            Hold(pens[number]);
        }
    }

    private void ChangeStrokes(SceneMessageCMD cmd, object? para)
    {
        switch (cmd)
        {
            case SceneMessageCMD.ClearPenHandwriting:
                Clear();
                break;
            case SceneMessageCMD.Clear2DPenHandwriting when para is List<EventRecord> records:
                print.Forget(records);
                break;
            case SceneMessageCMD.UnDo or SceneMessageCMD.ReDo when para is EventRecord record:
                print.Show(record, cmd == SceneMessageCMD.ReDo);
                break;
        }
    }

    private void Hold(IPen? pen)
    {
        current = pen;
        grip.Hold(pen is null ? null : this);
    }
}
