/*
 * Turns what an older view shows into a record and back. SaveShot and SavePPTShot each gather the
 * changed parts by their own test, and Save adds the pose, menu, selection and small figure. Both
 * forms of RevertShot go through Revert, which resets the current parts first and then applies the
 * entries of the record, so a part without an entry keeps its first state. GetModelPosition and
 * changeModelPosition read and set the pose, for records as well as for the main view's slot.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Saves what an older view shows, and puts it back: as a record, or in one slot while a detail is open.</summary>
public sealed partial class ShotManager : Component
{
    public static ShotManager? instance => ScenePlaced.Find<ShotManager>();

    private static ModelControll Registry => ScenePlaced.Of<ModelControll>();

    private static RightMenuUIcontroll? Menu => RightMenuUIcontroll.instance;

    private static CameraSynchronization? Figure => CameraSynchronization.instance;

    /// <summary>The parts that differ from how the content begins.</summary>
    public allMarkCompress SaveShot()
    {
        var states = new List<modelState>();
        foreach ((string name, int code) in Registry._currentModelData)
        {
            if (Registry.currentModelData.GetValueOrDefault(name).Alive() is { } part && !IsAsAtFirst(part, code))
            {
                // Loc is a world position, and Apply uses it only when the record's isSpliteMode
                // is set.
                states.Add(new modelState { N = name, T = FlagsOf(part), Loc = new vector3(part.Place.Position) });
            }
        }

        return Save(states);
    }

    /// <summary>The parts whose state has changed; where they stand doesn't count.</summary>
    public allMarkCompress SavePPTShot() => Save(
    [
        .. Registry.currentModelData.Keys
            .Select(name => Registry.allModelData.GetValueOrDefault(name).Alive())
            .OfType<Model>()
            .Where(part => part.state_index != part.current_state_index)
            .Select(part => new modelState { N = Registry.NameOf(part), T = FlagsOf(part) }),
    ]);

    public void RevertShot(allMarkCompress record) => Revert(record, () =>
    {
        if (record.mdatas is null)
        {
            // The return leaves only this step: Revert still restores the selection and the small
            // figure.
            kelto_log.error_log("changeModelState param is null");
            return;
        }

        record.mdatas.ForEach(state => Apply(state, record.isSpliteMode));
    });

    public void RevertShot(allMark record) => Revert(record, () => record.mdatas?.ForEach(Apply));

    public touch_params GetModelPosition()
    {
        Place? root = TouchController.root?.Place;
        Place? parts = LoadTemplate.instance.modelParent?.Place;
        // Here axis_ is the touch root and parent_ the parent of the parts, whereas in
        // camera_params parent_ is the root. Without a root the scale becomes 1, 1, 1, because
        // changeModelPosition refuses a scale of zeros.
        return new touch_params
        {
            parent_rot = new vector3(parts?.Euler ?? default),
            parent_pos = new vector3(parts?.Position ?? default),
            axis_rot = new vector3(root?.Euler ?? default),
            axis_pos = new vector3(root?.Position ?? default),
            axis_scale = new vector3(root?.LocalScale ?? Vector3.One),
            cam_pos = new vector3(Camera.Main?.Place.Position ?? default),
        };
    }

    /// <summary>A pose with a missing member would shrink the model to nothing: it is refused.</summary>
    public void changeModelPosition(touch_params? pose)
    {
        // The whole pose is checked before anything moves, so a refused one changes nothing. A
        // scale is refused only when x, y and z are all 0. cam_pos may be missing; the camera then
        // stays where it is.
        if (pose is not { axis_rot: not null, axis_pos: not null, parent_pos: not null, parent_rot: not null, axis_scale: { } and not { x: 0, y: 0, z: 0 } })
        {
            kelto_log.error_log("touch_params is null !");
            return;
        }

        OlderFocus.Stop();
        if (TouchController.root?.Place is { } root)
        {
            root.Position = PublicTools.vector2Vecotor(pose.axis_pos);
            root.Euler = PublicTools.vector2Vecotor(pose.axis_rot);
            root.LocalScale = PublicTools.vector2Vecotor(pose.axis_scale);
        }

        // These are world values, so they are set after the root: if the parent hangs below it,
        // moving the root later would carry the parts away from the saved place.
        if (LoadTemplate.instance.modelParent?.Place is { } parts)
        {
            parts.Position = PublicTools.vector2Vecotor(pose.parent_pos);
            parts.Euler = PublicTools.vector2Vecotor(pose.parent_rot);
        }

        if (Camera.Main is { } camera && pose.cam_pos is { } eye)
        {
            camera.Place.Position = PublicTools.vector2Vecotor(eye);
        }

        Figure?.SynchronousLittleModel();
    }

    /// <summary>
    /// Any code but 0 counts as shown. With code 2, a shown part without other flags needs no
    /// entry, but the same part hidden gets one with "0,0,0,0".
    /// </summary>
    private static bool IsAsAtFirst(Model part, int code) =>
        part.isActive == (code != 0) && !part.isSeleted && !part.isCut && !part.isTranslucent;

    /// <summary>
    /// Apply reads the flags by their place, so the order must stay the same in both. A part that
    /// is shown and translucent gives "1,0,0,1".
    /// </summary>
    private static string FlagsOf(Model part) => string.Join(
        ',', ((bool[])[part.isActive, part.isSeleted, part.isCut, part.isTranslucent]).Select(flag => flag ? 1 : 0));

    private allMarkCompress Save(List<modelState> states) => new()
    {
        touch_Params = GetModelPosition(),
        mdatas = states,
        is_multi_Mode = Registry.is_multi_Mode,
        right_layer = Menu?.GetRMState() ?? "",
        noneName = PublicData.instance.kevrNoun?.nounNo,
        selection = Registry.get_selection_list(),
        littleModels = Figure?.GetLittleMapState() ?? [],
    };

    private void Revert<TPart>(SavedView<TPart> record, Action applyParts)
    {
        double start = World.Clock.RealTime;
        Registry.ResetAllModels(true);
        Menu?.ReciveRMState(record.right_layer, false, "", false);
        changeModelPosition(record.touch_Params);
        // Comes after the reset, which would undo it, and after the pose, since a split part is
        // put at a world position that moving its parent would shift.
        applyParts();
        Registry.Recovery_shot_selection_list(record.selection);
        Figure?.SetLittleMapState(true, record.littleModels);
        kelto_log.kelto_write_log($"RevertShot complete{(float)(World.Clock.RealTime - start)}");
    }

    /// <summary>Unknown parts are passed over. Each part comes back for itself: its siblings have entries of their own.</summary>
    private static void Apply(modelState state, bool isSplit)
    {
        if (Registry.allModelData.GetValueOrDefault(state.N ?? "").Alive() is not { } part)
        {
            return;
        }

        // An unreadable flag becomes -1, and an empty text gives a single -1. Either way the entry
        // is refused before its part is touched.
        int[] flags = [.. (state.T ?? "").Split(',').Select(flag => int.TryParse(flag, out int value) ? value : -1)];
        if (flags.Length != 4 || flags.Contains(-1))
        {
            kelto_log.error_log($"{state.N}: \"{state.T}\" is no state of a part.");
            return;
        }

        // Shown and normal is the base on which the flags build, so a look left from before
        // doesn't mix with the saved one.
        part.BecomeSingleDisplay();
        part.BecomeNormal();
        if (flags[1] == 1)
        {
            part.BecomeHight();
            TouchController.instance.SetChangeRotateCenter(part);
        }

        if (flags[3] == 1)
        {
            part.BecomeTranslucent();
        }

        if (flags[0] == 0)
        {
            part.BecomeSingleHide(); // last, since a translucent look shows its part
        }

        // Entries made by SavePPTShot have no Loc; such a part stays where it stands.
        if (isSplit && state.Loc is { } place)
        {
            part.Place.Position = PublicTools.vector2Vecotor(place);
        }
    }

    /// <summary>
    /// The older form has plain flags, so there is no text to check, and it holds no place for the
    /// part. Hiding comes last here too, for the same reason as in the newer form.
    /// </summary>
    private static void Apply(modelData state)
    {
        if (Registry.allModelData.GetValueOrDefault(state.name ?? "").Alive() is not { } part)
        {
            return;
        }

        part.BecomeSingleDisplay();
        part.BecomeNormal();
        if (state.isselect)
        {
            part.BecomeHight();
        }

        if (state.isTrans)
        {
            part.BecomeTranslucent();
        }

        if (!state.isActive)
        {
            part.BecomeSingleHide();
        }
    }
}
