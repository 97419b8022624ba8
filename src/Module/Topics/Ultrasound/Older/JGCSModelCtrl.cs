/*
 * Drives the older ultrasound view from its opening to its end. Begin answers a sub model of its
 * kind by opening the left panel, taking the back key and making the probes tappable. ShowTanTou
 * with a muscle then displays the probes of its places and stores the list, without which no place
 * can be found later. A tap and a choice in the panel meet in IntoJGDHByTanTou, which hands the
 * place's movement to IntoJGDH. Leave takes everything down when another scene comes or the view
 * closes.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// The probes of the older ultrasound view. A muscle has its probes on the body; one that is tapped, or chosen in the
/// panel, brings the movement in which it is held.
/// </summary>
public sealed partial class JGCSModelCtrl : Component
{
    private const string Kind = "JGCS";
    private const string MotionKind = "JGCS_ANIMATION";
    private const string ProbeTemplate = "JGJ_TanTou";
    private const string ProbeTag = "JGTanTou";

    /// <summary>
    /// Models named after a place's number, shown by Play during the movement. The list gathers
    /// them over the muscles shown and is emptied in ExitJGCS.
    /// </summary>
    private readonly List<Model> showTantouByMuscleList = [];
    private TemplateData? JGTanTouData;
    private List<JGCSTanTouDefinition>? _jgcsTanTouDefinitions;
    private JGCSTanTouDefinition? _jgcsTanTouDefinition;
    private SceneObject? oldSecondSelectObj;

    /// <summary>The place was chosen in the panel, which needs no word of it.</summary>
    private bool _isFrontCtrl;

    public static JGCSModelCtrl? instance => ScenePlaced.FindQuietly<JGCSModelCtrl>();

    /// <summary>Probes can be tapped.</summary>
    public bool isJGCSClick { get; private set; }

    /// <summary>
    /// Built on first use, since a field initializer can't refer to the instance method Tap.
    /// </summary>
    private OlderTaps Taps => field ??= new OlderTaps("JGTanTouClick", Tap);

    private static bool IsMainShown => SceneManagement.instance.CurrentSubScene is null;

    public void IntoJGCS()
    {
        InitJGCS();
        JGCSControler.Instance.BordcastJGMuscleMessage(PublicData.instance.kevrNoun?.nounNo ?? "");
    }

    /// <summary>The body with probes to tap.</summary>
    public void InitJGCS()
    {
        kelto_log.kelto_write_log("进入肌骨超声的某一个视图");
        UIFunction.instance?.SetMainCanvasActive(false);
        isJGCSClick = true;
        Taps.Take(true);
        // Looked up again at each call until found, then kept until ExitJGCS.
        JGTanTouData ??= LoadTemplate.instance.FindTemplateInstance(ProbeTemplate)?.Get<TemplateData>();
        if (JGTanTouData is null)
        {
            kelto_log.kelto_write_log("探头模型未被加载出来");
        }
    }

    /// <summary>Shows where the probe can stand on a muscle.</summary>
    public void ShowTanTou(JGCSMuscleDefinition? muscle, List<JGCSTanTouDefinition>? probes, bool isSetCamera)
    {
        // The movement is left even when muscle or list turn out null below; the earlier list then
        // stays in force.
        if (isJGDH)
        {
            ExitJGDH();
        }

        if (muscle is null || probes is null)
        {
            kelto_log.kelto_write_log(muscle is null ? "肌肉信息为空" : "探头列表为空");
            return;
        }

        _jgcsTanTouDefinitions = probes;
        if (isSetCamera)
        {
            CameraParamsOpera.instance?.ChangeCamera(muscle.camera_params);
        }

        foreach (Model probe in (JGTanTouData.Alive()?.models ?? []).OfType<Model>())
        {
            probe.BecomeHide();
            string name = probe.Object.Name;
            // A place names two models: default_name the one that rests on the body, jg_tantou_no
            // the one shown in the movement. With P1 and T7, P1 is displayed, while T7 stays
            // hidden and is just remembered.
            if (probes.Exists(place => place.def?.default_name == name))
            {
                probe.BecomeDisplay();
                probe.BecomeNormal();
                kelto_log.kelto_write_log("展示的默认探头名称=====" + name);
            }

            if (probes.Exists(place => place.jg_tantou_no == name) && !showTantouByMuscleList.Contains(probe))
            {
                showTantouByMuscleList.Add(probe);
            }
        }
    }

    /// <summary>Opens a place that was chosen in the panel.</summary>
    public void ShowTanTou(JGCSTanTouDefinition? probe)
    {
        if (probe?.def is not { } place)
        {
            kelto_log.kelto_write_log("要展示的探头信息为空");
            return;
        }

        SaveMainView();
        IntoJGDHByTanTou(place.default_name, true);
    }

    public void IntoJGDHByTanTou(string tantouName, bool isFrontCtrl)
    {
        _isFrontCtrl = isFrontCtrl;
        // Of several places with the same default_name, the last one in the list is opened.
        if (_jgcsTanTouDefinitions?.FindLast(place => place.def?.default_name == tantouName) is { } probe)
        {
            _jgcsTanTouDefinition = probe;
            IntoJGDH(probe.def!.am_no);
        }
        else
        {
            kelto_log.kelto_write_log("IntoJGDHByTanTou===探头列表为空");
        }
    }

    public void SetTanTouColor(Model? probe)
    {
        SaveMainView();
        if (probe is not null)
        {
            probe.BecomeHight();
            IntoJGDHByTanTou(probe.Object.Name, false);
        }
    }

    public void ExitJGCS()
    {
        if (!isJGCSClick && !isJGDH)
        {
            return;
        }

        if (isJGDH)
        {
            // Must come first: it ends in InitJGCS, which switches tapping on and can fetch the
            // template again, and the lines below undo both.
            ExitJGDH();
        }

        Taps.Take(false);
        isJGCSClick = false;
        showTantouByMuscleList.Clear();
        (oldSecondSelectObj, JGTanTouData, _jgcsTanTouDefinitions, _jgcsTanTouDefinition) = (null, null, null, null);
    }

    protected override void Created()
    {
        SceneManagement stack = SceneManagement.instance;
        stack.OnInitSubmodel += (type, _) => Begin(type);
        stack.Older.OldSceneExits += next =>
        {
            // A change to a movement still belongs to this view, so the probes and the panel stay.
            if (next is not ("NULL" or MotionKind))
            {
                Leave();
            }
        };
        OlderView.Current.Closes += Leave;
    }

    private void Leave()
    {
        // Two events lead here; a second call finds both flags down and does nothing.
        if (isJGCSClick || isJGDH)
        {
            ExitJGCS();
            JGCSControler.Instance.HideAll();
            JGCSControler.Instance.muscleDef = null;
        }
    }

    private void Begin(string sceneType)
    {
        if (sceneType == Kind)
        {
            JGCSControler.Instance.OpenSingleJgcsNoun();
            OlderView.Current.TakeBackKeyWhile(Kind, () => isJGCSClick || isJGDH, SystemManager.DispatchGameBack);
            IntoJGCS();
        }
        else if (sceneType == MotionKind)
        {
            UIFunction.instance?.SetMainCanvasActive(false);
        }
    }

    private void Tap(Vector3 point)
    {
        if (OlderTaps.Under(point) is not { Tag: ProbeTag } picked)
        {
            return;
        }

        Model? probe = picked.Get<Model>();
        // A second tap on the probe still selected passes null, so its movement isn't opened
        // again.
        SetTanTouColor(picked == oldSecondSelectObj && probe is { isSeleted: true } ? null : probe);
        oldSecondSelectObj = picked;
    }

    /// <summary>To this the way back leads, wherever the place was chosen.</summary>
    private static void SaveMainView()
    {
        // Going from one movement to another must not overwrite the saved shot of the body, to
        // which ExitJGDH returns.
        if (IsMainShown)
        {
            ShotManager.instance?.SaveMainSceneShot();
        }
    }
}
