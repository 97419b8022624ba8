using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// A set of marks on the body that is shown as a whole, each of which can be chosen. Follows the side of the body on which
/// points show.
/// </summary>
public abstract class BodyMarkManager
{
    private readonly AcuViewCore core;
    private readonly List<SceneObject> all;

    protected BodyMarkManager(AcuViewCore core, List<SceneObject> all)
    {
        (this.core, this.all) = (core, all);
        Count = all.Count;
        Display();
    }

    public AnatomyModelView modelView => core.View;

    public int Count { get; }

    public bool IsShow { get; private set; }

    public string LastSelect { get; private set; } = "";

    protected string Selected { get; set; } = "";

    protected abstract string ClickRecord { get; }

    protected abstract KeltoSelectType Kind { get; }

    protected abstract SceneMessageCMD Chosen { get; }

    public void Show() => SetShown(true);

    /// <summary>What is told about a chosen mark goes with it.</summary>
    public void Hide()
    {
        SetShown(false);
        if (modelView.LastSelection.SelectType == Kind)
        {
            modelView.UnSelect(modelView.LastSelection, false);
            modelView.SetToLastSelectInformation(new KeltoSelectInformation(KeltoSelectType.None, null));
            core.Tell(FunctionID.AcuBottomMenu, SceneMessageCMD.Reset, null);
        }
    }

    public void Reset()
    {
        SetShown(false);
        (Selected, LastSelect) = ("", "");
    }

    public void Display()
    {
        if (!IsShow)
        {
            all.ForEach(mark => mark.IsOn = false);
            return;
        }

        foreach (SceneObject mark in ShownMarks(KeltoAcuSettingDefined.GetJlSide(core.SceneType)))
        {
            mark.IsOn = true;
            mark.Get<ModelBtoHigh>()?.BecomeNormal();
        }
    }

    public virtual void Select(string name)
    {
        if (Find(name) is { } mark)
        {
            mark.Get<ModelBtoHigh>()?.BecomeHight();
            Selected = name;
        }
    }

    public virtual void UnSelect(string name) => Find(name)?.Get<ModelBtoHigh>()?.BecomeNormal();

    public void Undo(KeltoSelectClickBackEvent record) => core.Undo(record);

    public void Redo(KeltoSelectClickBackEvent record) => core.Redo(record, Chosen);

    public void SetClickEnable(bool active)
    {
        foreach (Collider collider in all.SelectMany(mark => mark.AllBelow<Collider>(alsoOff: true)))
        {
            collider.IsOn = active;
        }
    }

    /// <summary>-1 left, 0 both, 1 right; what lies in the middle always shows.</summary>
    protected abstract IEnumerable<SceneObject> ShownMarks(int side);

    /// <summary>A tap, which can be undone.</summary>
    protected void Click(string name)
    {
        KeltoSelectInformation last = modelView.LastSelection;
        modelView.UnSelect(last, false);
        core.LineManager.DrawNeedleOut();
        Select(name);
        core.Record(ClickRecord, last, new KeltoSelectInformation(Kind, name), Chosen);
    }

    private SceneObject? Find(string name) => all.Find(mark => mark.Name == name);

    private void SetShown(bool isShown)
    {
        IsShow = isShown;
        Display();
    }
}
