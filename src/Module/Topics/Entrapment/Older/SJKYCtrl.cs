/*
 * Shows trapped nerves on the model and keeps the chosen nerve and place and the names of the
 * shown muscles and structures. A submodel of kind KAYA starts Open, which loads canvas and bottom
 * bar, closes an earlier topic and calls InitALL. ShowSJ chooses a nerve, ShowKAYAModel loads its
 * places, SelectKY picks one and ShowQY loads its areas; BackKY and BackSJ lead back up. ExitSJKY
 * undoes it all when the older view closes or another scene follows.
 */
using System.Collections;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Trapped nerves in the older view, in three levels: a nerve with the muscles that it supplies, the places where it is
/// trapped, and the areas of the skin that suffer. This shows them on the model; <see cref="SJKYUICtrl"/> leads.
/// </summary>
public sealed partial class SJKYCtrl : Component
{
    private const string Kind = "KAYA";
    private const string ClickHandler = "KaYaClickUpdate";
    private const string SkinTemplate = "integumentary_3";
    private const float CameraDelay = 0.1f;

    /// <summary>
    /// The place that is lit now, kept so that SelectKY can put it out before it lights the next.
    /// </summary>
    private SceneObject? oldKYPoint;

    /// <summary>None unless the muscles that the nerve supplies are shown.</summary>
    private string? connectNameList;

    /// <summary>None unless the structures that trap the nerve are shown.</summary>
    private string? ShowYingXiangBUweiList;

    public static SJKYCtrl? instance => ScenePlaced.FindQuietly<SJKYCtrl>();

    public kevr_kaya_nerve? old_kevr_Kaya_Nerve { get; private set; }

    public kevr_kaya_info? old_kevr_Kaya_Info { get; private set; }

    public bool isShowSkin { get; private set; }

    public bool isShowMuscle => connectNameList is not null;

    private static SJKYUICtrl? SJKYUI => SJKYUICtrl.Instance;

    public void InitALL()
    {
        ShowSkin(false);
        SetTaps(false);
        // ExitSJKY removes this handler with the same name and method, so the two calls have to
        // stay a pair.
        EventController.Instance.oneClickEventQueue.addController(ClickHandler, KaYaClickUpdate, WINDOWS_MODE.IN_MODEL_WIN);
    }

    public void ExitSJKY()
    {
        // Without the UI no topic is open, so Open and the exit events may call this at any time.
        if (SJKYUI is null)
        {
            return;
        }

        // The deeper level goes first: BackKY shows the places again and turns taps on, then
        // BackSJ releases the places and turns taps off. The later SetTaps(true) settles the state
        // that is left behind.
        BackKY();
        BackSJ();
        ShowSkin(false);
        SetTaps(true);
        EventController.Instance.oneClickEventQueue.removeController(ClickHandler, KaYaClickUpdate);
        (old_kevr_Kaya_Nerve, connectNameList, ShowYingXiangBUweiList) = (null, null, null);
        SJKYUI.Close();
    }

    public void KaYaClickUpdate(Vector3 point)
    {
        SceneObject? picked = OlderTaps.Under(point);
        // A part tagged kayachild stands for its parent, whose name is the one that has a row. A
        // tap that hits nothing gives null, which SelectKY passes over.
        SelectKY((picked?.Tag == "kayachild" ? picked.Parent : picked)?.Name);
    }

    /// <summary>Chooses a place where the nerve is trapped; any other name is passed over.</summary>
    public void SelectKY(string? name)
    {
        // The name must belong both to an object below the loaded places and to a row. This is
        // settled before anything changes, so a tap elsewhere leaves the former place lit and
        // chosen.
        if (string.IsNullOrEmpty(name) || KYModel?.Find(name) is not { } place || SJKYUI?.findInfoByName(name) is not { } row)
        {
            return;
        }

        Light(oldKYPoint, false);
        Light(place, true);
        (oldKYPoint, old_kevr_Kaya_Info) = (place, row);
        SJKYUI.ChangeKYNameColor(name);
        Tick.AddTimeoutInvoke(() => LookAt(row), CameraDelay);
        SJKYUICtrl.Send("kaya", row);
        // Structures shown for the former place are hidden; an empty name can only switch off.
        ShowKaYaMuscle("");
    }

    public void ShowSJ(kevr_kaya_nerve nerve)
    {
        // The muscles and models of the former nerve are hidden while its row is still known.
        // Hiding comes before showing so that shared models stay visible: from "a,b" to "b,c", b
        // is hidden and then shown again.
        ShowConnectMuscle("");
        SetShown(old_kevr_Kaya_Nerve?.load_nerve, false);
        SetShown(nerve.load_nerve, true);
        old_kevr_Kaya_Nerve = nerve;
        SJKYUI?.ChangeNameColor(nerve.nevel_no);
        CameraParamsOpera.instance?.ChangeCamera(nerve.camera_params);
        SJKYUICtrl.Send("nerve", nerve);
    }

    /// <summary>Shows the supplied muscles, or hides them again; without names they go in any case.</summary>
    public void ShowConnectMuscle(string names)
    {
        // Works as a toggle: with nothing shown, "a,b" shows both; the next call hides them
        // whatever names it brings, and shows no others.
        bool isOn = names.Length > 0 && connectNameList is null;
        Switch(ref connectNameList, isOn ? names : null);
        // Hiding the muscles must not turn off taps that the places still need.
        SetTaps(isOn || HasPlaces);
    }

    /// <summary>Shows the trapping structures, or hides them again; the skin would cover them.</summary>
    public void ShowKaYaMuscle(string names)
    {
        bool isOn = names.Length > 0 && ShowYingXiangBUweiList is null;
        Switch(ref ShowYingXiangBUweiList, isOn ? names : null);
        if (isOn && isShowSkin)
        {
            SJKYUI?.ShowSkin();
        }
    }

    /// <summary>Over the places the skin is like glass, and lets taps through.</summary>
    public void ShowSkin(bool isShown)
    {
        isShowSkin = isShown;
        SJKYUI?.MarkSkin(isShown);
        PEWABottomManager.Instance?.SetCfdEyesVisible(isShown);
        foreach (Model part in (LoadTemplate.instance.GetModelsByTemplateName(SkinTemplate) ?? []).OfType<Model>().Where(part => !part.IsGone))
        {
            // Starts from the normal look, so that glass from an earlier call does not remain when
            // the skin is shown under loaded areas.
            part.BecomeNormal();
            ModelControll.instance?.SetModelVisible(part, isShown);
            // Glass only while no areas are loaded; with areas the skin keeps the normal look from
            // above.
            if (isShown && areaLoads.Count == 0)
            {
                part.BecomeTranslucent();
            }

            if (isShown)
            {
                part.BecomeDisanableCollider();
            }
        }
    }

    protected override void Created()
    {
        SceneManagement stack = SceneManagement.instance;
        stack.OnInitSubmodel += (type, _) =>
        {
            if (type == Kind)
            {
                stack.SetMainCanvasActive(false);
                Run(Open());
            }
        };
        stack.Older.OldSceneExits += next =>
        {
            if (next != "NULL")
            {
                ExitSJKY();
            }
        };
        OlderView.Current.Closes += ExitSJKY;
    }

    /// <summary>Taps on the model, which pick muscles and places.</summary>
    private static void SetTaps(bool isOn) => ModelClickController.instance?.SetClickActive(isOn);

    private static void SetShown(string? names, bool isShown)
    {
        if (ModelControll.instance is { } registry)
        {
            registry.ApplyOnModels((names ?? "").Split(','), part => registry.SetModelVisible(part, isShown));
        }
    }

    private static void Light(SceneObject? place, bool isLit)
    {
        // A place with children is lit through them, one without is lit itself. No place gives an
        // empty list, as on the first choice, when there is no former place to put out.
        foreach (SceneObject part in place.Alive() is not { } mark ? [] : mark.Children.Count > 0 ? [.. mark.Children] : new[] { mark })
        {
            if (isLit)
            {
                part.Get<ModelBtoHigh>()?.BecomeHight();
            }
            else
            {
                part.Get<ModelBtoHigh>()?.BecomeNormal();
            }
        }
    }

    private static void Switch(ref string? shown, string? names)
    {
        // Null means that nothing is shown. Equal values change nothing, so hiding what is already
        // hidden does not cancel the user's selection.
        if (shown != names)
        {
            ModelControll.instance?.CancleSelect();
            SetShown(shown, false);
            SetShown(names, true);
            shown = names;
        }
    }

    private void LookAt(kevr_kaya_info row)
    {
        // The call comes after a delay, and the choice may have changed since: if A is tapped and
        // then B before the delay ends, A's call does nothing and only B moves the camera.
        if (old_kevr_Kaya_Info == row)
        {
            CameraParamsOpera.instance?.ChangeCamera(row.camera_params);
        }
    }

    /// <summary>
    /// Loads the canvas and then the bar, and opens the topic only if it is still wanted when both
    /// have ended.
    /// </summary>
    private IEnumerator Open()
    {
        kevr_noun? content = PublicData.instance.kevrNoun;
        string form = UIManager.IsHorizontal ? "H" : "V";
        AssetLoad menus = Catalogue.Current.Create("CanvasSJKYEntity" + form);
        yield return menus;
        AssetLoad bar = Catalogue.Current.Create("OlderPEWABottom" + form);
        yield return bar;
        // During the loads the view may have closed, the content may have changed, or a load may
        // have failed. Whatever did arrive is destroyed here, and leaving before ExitSJKY keeps a
        // topic opened meanwhile untouched.
        if (!OlderView.Current.IsOpen || content != PublicData.instance.kevrNoun || menus.Instance is null || bar.Instance is null)
        {
            menus.Instance?.Destroy();
            bar.Instance?.Destroy();
            yield break;
        }

        // The earlier topic has to close while its own UI is still the current one. InitALL
        // follows Begin because it marks the skin through the new UI, and the end of loading is
        // reported last.
        ExitSJKY();
        menus.Instance.Add<SJKYUICtrl>().Begin(bar.Instance);
        InitALL();
        SceneManagement.SendEndTitleMsg();
    }
}
