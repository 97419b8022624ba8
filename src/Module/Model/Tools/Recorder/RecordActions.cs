using System.Globalization;
using System.Numerics;

namespace Kelto.Module;

/// <summary>Does again what a step of a record says. Kinds without a row are only waited for.</summary>
public static class RecordActions
{
    private static readonly Dictionary<ActionType, Action<RecordItem>> actions = new()
    {
        [ActionType.Rotation] = item => TouchController.instance.roration(Point(item.pos), Point(item.deltaPos)),
        [ActionType.Zoom] = item => TouchController.instance.zoom(Vector3.Zero, float.Parse(item.touchDelta!, CultureInfo.InvariantCulture)),
        [ActionType.Pan] = item => TouchController.instance.pan(Point(item.pos), Point(item.deltaPos)),
        [ActionType.ChoosePenMode] = item => TakePen(int.Parse(item.touchDelta!, CultureInfo.InvariantCulture)),
        [ActionType.PrintBeginDraw] = item => Pen(PenMode.print)?.BeginDraw(Point(item.pos)),
        [ActionType.PrintInDrawing] = item => Pen(PenMode.print)?.InDrawing(Point(item.pos), Point(item.deltaPos)),
        [ActionType.PrintEndDraw] = item => Pen(PenMode.print)?.EndDraw(Point(item.pos)),
        [ActionType.LightPenBeginDraw] = item => Pen(PenMode.LightPen)?.BeginDraw(Point(item.pos)),
        [ActionType.LightPenInDrawing] = item => Pen(PenMode.LightPen)?.InDrawing(Point(item.pos), Point(item.deltaPos)),
        [ActionType.LightPenEndDraw] = item => Pen(PenMode.LightPen)?.EndDraw(Point(item.pos)),
        [ActionType.ClosePen] = _ => UIFunction.instance?.OpenOrCloseDrawline(false, 0, false),
        [ActionType.ChooseModel] = item => Clicks?.SingleClickByName(item.modelName ?? ""),
        [ActionType.DoubleChoose] = item => Clicks?.doubleClickByName(item.modelName ?? ""),
        [ActionType.SpliteDoubleReset] = item => Clicks?.doubleClickByName(item.modelName ?? ""),
        [ActionType.Hide] = _ => UIFunction.instance?.hide(),
        [ActionType.HideOthers] = _ => UIFunction.instance?.hideOther(),
        [ActionType.Fade] = _ => UIFunction.instance?.fade(),
        [ActionType.FadeOthers] = _ => UIFunction.instance?.fadeOther(),
        [ActionType.toggleMs] = item => UIFunction.instance?.OpenMultiChoose(item.active == "1"),
        [ActionType.reset] = _ => UIFunction.instance?.ResetModel(),
        [ActionType.cancleSelect] = _ => ModelControll.instance?.CancleSelect(),
    };

    private static ModelClickController? Clicks => ScenePlaced.FindQuietly<ModelClickController>();

    /// <summary>A step whose numbers don't read is left out.</summary>
    public static void Execute(RecordItem item)
    {
        if (actions.TryGetValue(item.type, out Action<RecordItem>? action))
        {
            Engine.Guard.Run(item.type, () => action(item));
        }
    }

    private static IPen? Pen(PenMode mode) => dramline.instance?.PenOf(mode);

    private static void TakePen(int mode)
    {
        dramline.instance?.ChoosePenMode(mode);
        dramline.instance?.PauseOrResumeDraw(false);
    }

    private static Vector3 Point(string? text) => PublicTools.Str2Vector3(text);
}
