/*
 * Keeps two groups of muscles for the open motion, one lit as lengthening and one as shortening,
 * and at most one picked model. TakeMuscles fills the groups and starts listening for taps;
 * ForgetMuscles undoes this when the motion ends. Every change of look goes through GiveLook,
 * which works out the look from the two lit flags, so a muscle that is let go returns to the
 * colour of its group.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The muscles of a pelvic motion: lit in groups, picked by a tap, hidden alone or all but one; and its three planes.</summary>
public sealed partial class PelvicRecoverTimelineCtrl
{
    private const string TapName = "AnimOccupyFun";
    private const int Muscle = 3;

    /// <summary>
    /// Whether each plane is shown, by name. A missing name counts as not shown, so the first press
    /// shows the plane.
    /// </summary>
    private readonly Dictionary<string, bool> planes = [];
    private List<Model> yanchangJRList = [];
    private List<Model> suoduanJRList = [];
    private bool isYanChangLit;
    private bool isSuoduanLit;
    private Model? picked;

    private static EventController Input => EventController.Instance;

    /// <summary>
    /// A muscle may stand in both groups, hence Distinct; models destroyed in the meantime are left
    /// out.
    /// </summary>
    private IEnumerable<Model> Muscles => yanchangJRList.Concat(suoduanJRList).Where(part => part.Alive() is not null).Distinct();

    public bool LightLengthening()
    {
        // Flipped before Light, because GiveLook reads the flag to choose the look.
        isYanChangLit = !isYanChangLit;
        Light(yanchangJRList);
        return isYanChangLit;
    }

    public bool LightShortening()
    {
        isSuoduanLit = !isSuoduanLit;
        Light(suoduanJRList);
        return isSuoduanLit;
    }

    /// <summary>Does nothing while no muscle is picked.</summary>
    public void HideSelected(bool isHidden) => Show(picked, !isHidden);

    /// <summary>
    /// Reaches only the two groups; a picked model need not belong to either, and then all of their
    /// muscles are hidden.
    /// </summary>
    public void HideOther(bool isHidden)
    {
        foreach (Model part in Muscles.Where(part => part != picked))
        {
            Show(part, !isHidden);
        }
    }

    /// <summary>Whether the plane is shown now; one that the view lacks stays away.</summary>
    public bool TogglePlane(string name)
    {
        if (ModelControll.instance?.currentModelData.GetValueOrDefault(name).Alive() is not { } plane)
        {
            return false;
        }

        bool isShown = planes[name] = !planes.GetValueOrDefault(name);
        Show(plane, isShown);
        return isShown;
    }

    private static void Show(Model? part, bool isShown) => ModelControll.instance?.SetSingleModelVisible(part, isShown);

    private void TakeMuscles(kevr_gupen_animation row)
    {
        (isYanChangLit, isSuoduanLit) = (false, false);
        (yanchangJRList, suoduanJRList) = (Find(row.yanchangji_list), Find(row.suoduanji_list));
        // ForgetMuscles must take away both the controller and the filter under this same name, or
        // taps would still arrive after the motion has closed.
        Input.oneClickEventQueue.addController(TapName, Tap, WINDOWS_MODE.IN_MODEL_WIN);
        Input.oneClickEventQueue.addFilter(TapName);
    }

    private void ForgetMuscles()
    {
        Input.oneClickEventQueue.removeFilter(TapName);
        Input.oneClickEventQueue.removeController(TapName, Tap);
        yanchangJRList.Clear();
        suoduanJRList.Clear();
        planes.Clear();
        picked = null;
    }

    /// <summary>The view may know them under the names of its figures.</summary>
    private static List<Model> Find(string names)
    {
        // Prefixes are stripped here and from the registry's keys, so the two match whichever side
        // carries one. Empty entries are dropped: "a,,b" asks for a and b.
        var wanted = names.Split(',', StringSplitOptions.RemoveEmptyEntries).Select(PublicTools.GetModelNameWithNoPrefix).ToHashSet();
        return [.. (ModelControll.instance?.currentModelData ?? []).Where(part => wanted.Contains(PublicTools.GetModelNameWithNoPrefix(part.Key))).Select(part => part.Value)];
    }

    private void Light(List<Model> group)
    {
        foreach (Model part in group.Where(part => part.Alive() is not null))
        {
            part.BecomeSingleDisplay();
            GiveLook(part);
        }
    }

    /// <summary>Back to that of its group.</summary>
    private void GiveLook(Model part)
    {
        // Starts from the normal look, so a group that has just been switched off loses its
        // colour. A muscle in both groups shows as lengthening while both are lit, and as
        // shortening once only that one is.
        part.BecomeNormal();
        if (isYanChangLit && yanchangJRList.Contains(part))
        {
            part.BecomeYCHigh();
        }
        else if (isSuoduanLit && suoduanJRList.Contains(part))
        {
            part.BecomeSDHigh();
        }
    }

    /// <summary>A tap while a muscle is picked only lets it go.</summary>
    private void Tap(Vector3 point)
    {
        // A picked model that has been destroyed counts as none, so the tap goes on to pick a new
        // one.
        if (picked.Alive() is { } before)
        {
            GiveLook(before);
            picked = null;
            panel.Alive()?.ShowMuscle("");
            return;
        }

        if (ModelClickController.instance?.findClickModel(point)?.Get<Model>() is not { } part)
        {
            return;
        }

        string name = PublicTools.GetModelNameWithNoPrefix(part.Object.Name);
        // Taps on models of any other type change nothing.
        if (new DbUpdateDaoImpl().GetModelType(name) == Muscle)
        {
            picked = part;
            part.BecomeHight();
            // A muscle without a row gets an empty name, with which the panel keeps its hide
            // buttons off.
            string chinese = SubmodelDefined.GetInstance().GetDefByName(name)?.sm_ch_name ?? "";
            panel.Alive()?.ShowMuscle(chinese);
            EngineMessageManager.SendMessageToRn(SceneInnerMessage.jrAnimChinese, Kelto_DirFiles.ToSixteen(chinese) ?? "");
        }
    }

    /// <summary>Costs little: a surface is bent when a tap comes near.</summary>
    private void FollowColliders()
    {
        // Called after the timeline has been evaluated, so that taps meet the muscles where they
        // stand now. Those without a skin or a collider are passed over.
        foreach (Model part in Muscles)
        {
            if (part.Object.Get<SkinnedRenderer>() is { } skin && part.Object.Get<MeshCollider>() is { } collider)
            {
                collider.Mesh = skin.TakePose();
            }
        }
    }
}
