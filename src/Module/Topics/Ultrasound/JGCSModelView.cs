/*
 * Shows the probe places of the chosen muscle on the body and opens a JGCSSecondScene for the one
 * that is tapped. Messages drive it: SelectJgcsMuscle brings a muscle's row, JgCsTanTouSelect the
 * tapped probe. The first also stores the row and its list of places, which the second hands to
 * the new page, so a muscle has to be chosen before a tap can pass on a title and neighbours.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The places of the probe on a muscle. Only probes can be tapped; each opens its own page.</summary>
public sealed class JGCSModelView : AnatomyModelView
{
    private const string Probes = "JGJ_TanTou";

    private SceneObject? _tanTouTemplate;
    private List<string> _curTanTouList = [];
    private kevr_jg_noun_muscle? _curSelectMuscleInfo;

    private JGCSModelView(
        BaseKeltoScene scene, string noun, FunctionID id, Vector3 place, List<string>? emergency, List<string>? hidden)
        : base(scene, noun, id, place, 0, 0, 0, 0, emergency, hidden)
    {
    }

    public static JGCSModelView Create(
        BaseKeltoScene scene, string noun, FunctionID functionId, Vector3 location, PPTRkeyMode pptRkeyMode = PPTRkeyMode.None,
        List<string>? additionalEmergencyList = null, List<string>? additionalHideModelList = null) =>
        new(scene, noun, functionId, location, additionalEmergencyList, additionalHideModelList);

    public override void PostLoadProcess()
    {
        base.PostLoadProcess();
        UpdateDisplayModelsListInformation();
        DisableMeshColliders();
    }

    public override void ReceiveMessage(FunctionID source, SceneMessageCMD cmd, object? para)
    {
        base.ReceiveMessage(source, cmd, para);
        switch (cmd)
        {
            case SceneMessageCMD.JgCsTanTouSelect:
                JgCsTanTouSelect(para as SceneObject);
                break;
            case SceneMessageCMD.SelectJgcsMuscle:
                SelectJgcsMuscle(para as kevr_jg_noun_muscle);
                break;
            case SceneMessageCMD.Reset:
                Reset();
                break;
        }
    }

    /// <summary>A place of the probe shows with its muscle.</summary>
    public override void ChooseFound(string name)
    {
        // The muscle comes first: choosing one resets the display in SelectJgcsMuscle, which would
        // wipe out a place shown before it. An unknown place gives an empty muscle number.
        string muscle = JgMuscleTanTouDefined.GetInstance().GetMuscleNo(name);
        if (Functions.OfType<JGCSMenuListFunction>().Any(list => list.Touch(muscle)))
        {
            base.ChooseFound(name);
        }
    }

    public void DisableMeshColliders()
    {
        // The order matters: switching off goes over the whole model data, so the probes have to
        // be switched on after it.
        foreach (Model part in CurrentModelData.Values)
        {
            part.Alive()?.BecomeDisanableCollider();
        }

        // Looked up once and kept; while nothing is found, the next call searches again.
        _tanTouTemplate ??= LoadTemplate.instance.FindTemplateInstance(Probes, this);
        foreach (Model? probe in _tanTouTemplate?.Get<TemplateData>()?.models ?? [])
        {
            probe.Alive()?.BecomeEnableCollider();
        }
    }

    private void SelectJgcsMuscle(kevr_jg_noun_muscle? row)
    {
        // The message's cast gives null for a missing or foreign payload, and the present muscle
        // then stays.
        if (row is null)
        {
            return;
        }

        // The last muscle's probes have to go before the new ones are shown, or both sets would
        // stand on the body.
        ResetDisplay();
        DisableMeshColliders();
        _curTanTouList = [.. JgMuscleTanTouDefined.GetInstance().GetTanTouByMusleNo(row.jg_muscle_no).Select(place => place.jg_tantou_no)];
        SetModelsVisible(_curTanTouList, true);
        ChangeCamera(row.camera_params, false);
        _curSelectMuscleInfo = row;
    }

    private void JgCsTanTouSelect(SceneObject? probe)
    {
        // A tap on something that is no known place, or on nothing, ends here.
        if (JgTanTouInfoDefined.GetInstance().GetTanTouInfo(probe?.Name) is { } place)
        {
            // The tapped probe is released first, because this page stays beneath the overlay.
            SendMessageInModelView(Id, FunctionID.All, SceneMessageCMD.CancelSelect, null);
            JGCSSecondScene.Build(
                place.am_no, _curSelectMuscleInfo?.jg_muscle_ch_name ?? "", place, _curTanTouList, PPTRkeyMode.CopyPTT, AddScentType.Overlay);
        }
    }
}
