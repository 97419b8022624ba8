/*
 * Adapts the shared acupuncture logic to the practice by overriding how it starts, which managers
 * it makes for measures and landmarks, and what follows the choice of a point. Both managers
 * answer with their full list of marks, so the side passed to them has no effect.
 */
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>What the practice does in another way than the scenes of meridians.</summary>
public sealed class AcuPracticeCore(AcuPracticeModelView view, bool isAsked)
    : AcuViewCore(view, isAsked, core => new ACULinePracticeManager(core))
{
    protected override void initDisplay()
    {
        if (!IsAsked)
        {
            ShowLines();
            return;
        }

        // These two calls make the managers once acuData is there, so they have to come before
        // SetClickBJFCEnable, which skips a manager that does not exist yet.
        ShowGDFCF(true);
        ShowGDBJ(false);
        SetClickBJFCEnable(false);
        View.SendMessageInScene(FunctionID.ExamOption, SceneMessageCMD.FirstUpdateAcuQuestion, null);
    }

    protected override GDFCManager MakeMeasures(ACUData data)
    {
        // One filtered list stands in for the lists of both sides and the middle.
        List<SceneObject> all = OfMeridian(data.acuGDFCF);
        return new GDFCPracticeManager(this, all);
    }

    protected override JLBJDManager MakeLandmarks(ACUData data) => new JLBJDPracticeManager(this, data);

    protected override void ChoosePoint(FunctionID source, string name)
    {
        base.ChoosePoint(source, name);
        view.CutRecover();
    }
}

/// <summary>The practice shows all measures, whatever the side.</summary>
public sealed class GDFCPracticeManager(AcuViewCore core, List<SceneObject> all) : GDFCManager(core, all, all, all, [])
{
    protected override IEnumerable<SceneObject> ShownMarks(int side) => GDlist;
}

/// <summary>The practice shows all landmarks, whatever the side.</summary>
public sealed class JLBJDPracticeManager(AcuViewCore core, ACUData data) : JLBJDManager(core, data)
{
    protected override IEnumerable<SceneObject> ShownMarks(int side) => BJDlist;
}
