/*
 * Joins the drawing pens to the messages of a scene. The constructor makes the SurfacePen and
 * hands it to a PenSet, which also gets the callbacks for a begun stroke and for one to be
 * recorded. Each message reaches the pen set first, and then the cases here that concern clicks on
 * the model or the strokes on its surface. Those strokes are kept by the surface pen, which has
 * its own clear and undo.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Lets a finger draw over a model view: a light that fades, lines on the screen, or ribbons on the model.</summary>
public sealed class TeachPenFuction : BaseModelFunction, ISurfaceHand
{
    /// <summary>
    /// MostStrokes picks between the two limits at each reading, so the answer changes once the
    /// scene gains or loses its AcuPraciticeTeach function.
    /// </summary>
    private const int UsualStrokes = 10;
    private const int PracticeStrokes = 1000;

    private readonly PenSet pens;
    private readonly SurfacePen surface;

    public TeachPenFuction(BaseModelView view, FunctionID fid, bool active)
        : base(view, fid, active)
    {
        // Must come before the pen set, which takes this object as an argument.
        surface = new SurfacePen(this);
        pens = new PenSet(this, view, static hand => new LightPen(hand), RecordStroke, surface) { IsOpen = active, Began = Announce };
    }

    public Colour CurrentColour => pens.CurrentColour;

    public float RibbonRadius => pens.RibbonRadius;

    /// <summary>
    /// Needs a model view whose operator handle and model parent exist; otherwise reading it
    /// throws.
    /// </summary>
    public SceneObject Model => ModelView.ModelOperatorHandle!.modelParent!;

    /// <summary>Whoever practises acupuncture draws whole meridians.</summary>
    public int MostStrokes => GetScene().GetFunction(FunctionID.AcuPraciticeTeach) is null ? UsualStrokes : PracticeStrokes;

    internal IReadOnlyList<DrawingRecord> SurfaceStrokes => surface.Strokes;

    public override void Exit()
    {
        base.Exit();
        pens.Clear();
    }

    public override void Open()
    {
        base.Open();
        pens.Return();
    }

    public override void Close()
    {
        base.Close();
        pens.GoAway();
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        // The pens get both ways of opening as the same command, with the parameter unchanged; the
        // switch below still sees the command as it came.
        pens.Receive(cmd == SceneMessageCMD.OpenTeachWithRecord ? SceneMessageCMD.OpenTeach : cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.OpenTeach or SceneMessageCMD.OpenTeachWithRecord:
                // ModelClick is closed as long as the pens are open. CloseTeach has to open it
                // again, or the model would stay deaf to clicks.
                SendMessageInModelView(FunctionID.ModelClick, SceneMessageCMD.Close, null);
                break;
            case SceneMessageCMD.CloseTeach:
                SendMessageInModelView(FunctionID.ModelClick, SceneMessageCMD.Open, null);
                break;
            case SceneMessageCMD.Clear3DPenHandwriting:
                surface.Clear();
                break;
            case SceneMessageCMD.AcuThreeBrushUndo:
                // The stroke is taken back before the message goes out, so that receivers find the
                // remaining strokes in it.
                surface.Undo();
                SendMessageInScene(FunctionID.All, SceneMessageCMD.AcuUpdateUndoBtnState, surface.Strokes);
                break;
        }
    }

    /// <summary>
    /// An empty list sends nothing. Otherwise the exam gets just these points, while practice gets
    /// all surface strokes, from which it can set its undo button.
    /// </summary>
    public void Drawn(List<HitPoitInof> points)
    {
        if (points.Count > 0)
        {
            SendMessageInScene(FunctionID.AcuExamOperation, SceneMessageCMD.AcuDrawPoints, points);
            SendMessageInScene(FunctionID.AcuPraciticeTeach, SceneMessageCMD.AcuUpdateUndoBtnState, surface.Strokes);
        }
    }

    /// <summary>The model stops turning by itself, and the panel of the pens folds.</summary>
    private void Announce()
    {
        SendMessageInScene(FunctionID.All_Exclude_Myself, SceneMessageCMD.XiaoRenRotation, false);
        // False makes TeachPanelFunction fold its panel and do nothing else: the pens stay open
        // and the stroke goes on.
        SendMessageInModelView(FunctionID.All_Exclude_Myself, SceneMessageCMD.ShowTeachPanel, false);
    }

    /// <summary>
    /// Sends the stroke as one event under this function's Id. Strokes on the surface have another
    /// way back, through AcuThreeBrushUndo.
    /// </summary>
    private void RecordStroke(Line stroke) => SendMessageInModelView(
        FunctionID.All_Exclude_Myself, SceneMessageCMD.RecordOneEvent, new EventRecord(Id, "2DPen", stroke));
}
