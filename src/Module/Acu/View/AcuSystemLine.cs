/*
 * Switches a line made of body parts between hidden, shown and chosen, by applying operations to
 * models by name in the manager's view. The constructor that takes a row collects the part names
 * for its type, and for some types the names of highlighted twins. SetStatus first takes back what
 * the chosen state had switched on, then runs Hide, Show or Choose, which also set the line's
 * points.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>A line that consists of parts of the body: what belongs to a meridian, or a train of muscles.</summary>
public sealed class AcuSystemLine(int id, SystemLineType type, ACUStatus status)
{
    /// <summary>The train that runs inside the body.</summary>
    private const int DeepFrontLine = 107;

    private const string Thick = "_Cu";
    /// <summary>
    /// Null when the line is built from id, type and status alone. SetStatus returns early then,
    /// which is why the helpers it calls may use the manager without a check.
    /// </summary>
    private readonly ACULineManager? manager;

    /// <summary>
    /// Status begins as Show, but no model is touched here; the view changes only with SetStatus.
    /// </summary>
    public AcuSystemLine(ACULineManager manager, KeltoAcuJlBuweiDefinition row)
        : this(row.JlId, TypeOf(row), ACUStatus.Show)
    {
        this.manager = manager;
        ModelNameList = NamesOf(Type switch
        {
            SystemLineType.LuoMai => row.Luomai,
            SystemLineType.JingBie => row.Jingbie,
            SystemLineType.PiBu => row.Pibu,
            SystemLineType.JingJin => row.Jingjing,
            _ => row.LineModelList,
        });
        // Collaterals derive the twin from the part's name, so "A" has the twin "A_Cu"; trains
        // have their own list in the row. For the remaining types the list stays empty.
        HighLightModelNameList = Type switch
        {
            SystemLineType.LuoMai => ModelNameList.ConvertAll(name => name + Thick),
            SystemLineType.AnatomyTrain => NamesOf(row.LineHightModelList),
            _ => [],
        };
        QiuNameList = [.. row.Points];
    }

    /// <summary>The meridian row's number, one more than the line's id.</summary>
    public int LineId { get; } = id;

    public SystemLineType Type { get; } = type;

    public List<string> ModelNameList { get; } = [];

    /// <summary>Stand in the place of the others while the line is chosen.</summary>
    public List<string> HighLightModelNameList { get; } = [];

    public ACUStatus Status { get; private set; } = status;

    public List<string> QiuNameList { get; } = [];

    /// <summary>Only these kinds light up themselves; the others have highlighted twins.</summary>
    private bool LightsUp => Type is SystemLineType.JingBie or SystemLineType.PiBu or SystemLineType.JingJin;

    /// <summary>Rows of other kinds are meridians.</summary>
    public static SystemLineType TypeOf(KeltoAcuJlBuweiDefinition row) =>
        Enum.TryParse(row.type, out SystemLineType type) && Enum.IsDefined(type) ? type : SystemLineType.JingMai;

    /// <summary>
    /// Asking for the present status is not skipped, so the models are applied again. None matches
    /// no case below: it is stored, and at most the clean-up after a choice is done.
    /// </summary>
    public void SetStatus(ACUStatus status)
    {
        if (manager is not { ModelView: { } view })
        {
            return;
        }

        // Must run before the switch, because Show may turn TransNeiBuXunXing on again for the
        // deep line, and this would undo it.
        if (status != ACUStatus.Selelct && Status == ACUStatus.Selelct)
        {
            manager.TransNeiBuXunXing(false);
            if (manager.NeiBuXunxingDisplaying)
            {
                manager.ShowNeiBuXunXing(false);
            }
        }

        switch (status)
        {
            case ACUStatus.Hide:
                Hide(view);
                break;
            case ACUStatus.Show:
                Show(view);
                break;
            case ACUStatus.Selelct:
                Choose(view);
                break;
        }

        // Stored last, since the check above compares the new status with the old one.
        Status = status;
        Log.Info($"SystemLine:{LineId} Type:{Type} Status:{status}");
    }

    private static List<string> NamesOf(string list) => [.. KeltoAcuJlBuweiDefinition.PartNamesOf(list)];

    private void Hide(AnatomyModelView view)
    {
        // Show turns this on for the deep line without its being chosen, a case that the clean-up
        // in SetStatus does not cover.
        if (LineId == DeepFrontLine)
        {
            manager!.TransNeiBuXunXing(false);
        }

        view.ApplyModels(ModelNameList, ModelOperaType.Hide);
        view.ApplyModels(HighLightModelNameList, ModelOperaType.Hide);
        SetPoints(ACUStatus.Hide, AcuLineOutlineState.None);
    }

    private void Show(AnatomyModelView view)
    {
        if (Type == SystemLineType.AnatomyTrain)
        {
            manager!.TransNeiBuXunXing(LineId == DeepFrontLine);
        }

        view.ApplyModels(ModelNameList, ModelOperaType.Display);
        // Kinds that light up keep the same models and only lose their highlight; the others get
        // their plain models back and lose the twins.
        if (LightsUp)
        {
            view.ApplyModels(ModelNameList, ModelOperaType.CancelHighlight);
        }
        else
        {
            view.ApplyModels(HighLightModelNameList, ModelOperaType.Hide);
        }

        SetPoints(ACUStatus.Show, AcuLineOutlineState.None);
    }

    private void Choose(AnatomyModelView view)
    {
        // Even for a chosen line the points get Show, not Selelct; trains set them apart by a rim.
        SetPoints(ACUStatus.Show, Type == SystemLineType.AnatomyTrain ? AcuLineOutlineState.OutLine : AcuLineOutlineState.None);
        // PiBu and LuoMai leave the present state alone. JingMai, JingBie and JingJin pass true,
        // and among trains only 107 does.
        if (Type is not (SystemLineType.PiBu or SystemLineType.LuoMai))
        {
            manager!.TransNeiBuXunXing(Type != SystemLineType.AnatomyTrain || LineId == DeepFrontLine);
        }

        if (LightsUp)
        {
            view.ApplyModels(ModelNameList, ModelOperaType.Display);
            view.ApplyModels(ModelNameList, ModelOperaType.Highlight);
        }
        else
        {
            view.ApplyModels(ModelNameList, ModelOperaType.Hide);
            view.ApplyModels(HighLightModelNameList, ModelOperaType.Display);
        }
    }

    private void SetPoints(ACUStatus status, AcuLineOutlineState outline)
    {
        foreach (string name in QiuNameList)
        {
            // Turns the row's number into the line's id, so row 107 is passed as 106.
            manager!.SetACUPointStatus(name, status, LineId - 1, false, outline);
        }
    }
}
