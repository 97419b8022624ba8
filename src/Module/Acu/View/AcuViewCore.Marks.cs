/*
 * Shows and hides measures and landmarks through two managers, each made by the first call that
 * finds acuData loaded. Derived cores change the managers by overriding MakeMeasures and
 * MakeLandmarks.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Measures of bone proportion and landmarks, each made ready at its first use.</summary>
public partial class AcuViewCore
{
    public GDFCManager? GDManager { get; private set; }

    public JLBJDManager? BJDManager { get; private set; }

    public void ShowGDFCF(bool visible)
    {
        // Without acuData the manager stays null, the call has no effect and the next one tries
        // again. A request to hide makes the manager too.
        GDManager ??= acuData is { } data ? MakeMeasures(data) : null;
        if (visible)
        {
            GDManager?.Show();
        }
        else
        {
            GDManager?.Hide();
        }
    }

    public void ShowGDBJ(bool visible)
    {
        BJDManager ??= acuData is { } data ? MakeLandmarks(data) : null;
        if (visible)
        {
            BJDManager?.Show();
        }
        else
        {
            BJDManager?.Hide();
        }
    }

    public void SetClickBJFCEnable(bool active)
    {
        // A manager not made yet is skipped and the setting is not remembered for it.
        BJDManager?.SetClickEnable(active);
        GDManager?.SetClickEnable(active);
    }

    /// <summary>
    /// OfMeridian narrows each list only when a single row names measures; with two rows, all marks
    /// stay.
    /// </summary>
    protected virtual GDFCManager MakeMeasures(ACUData data) => new(
        this, OfMeridian(data.acuGDFCF), OfMeridian(data.l_acuGDFCF), OfMeridian(data.r_acuGDFCF), OfMeridian(data.m_acuGDFCF));

    protected virtual JLBJDManager MakeLandmarks(ACUData data) => new(this, data);

    /// <summary>A content of one meridian may name the measures that belong to it.</summary>
    protected List<SceneObject> OfMeridian(IEnumerable<SceneObject> marks) =>
        JlBuweiList is [{ gdfc_modellist.Length: > 0 } only] ? [.. marks.Where(mark => only.gdfc_modellist.Contains(mark.Name))] : [.. marks];
}
