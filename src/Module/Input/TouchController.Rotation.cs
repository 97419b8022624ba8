/*
 * Turns the root by the steps of a drag and decides what it turns about. A centre can be named by
 * the caller, come from the selected part or its stored place, or be the point picked by
 * SelectRotationCenter. Those methods only note the choice in fields; roration asks PivotOf at
 * every step, so a change counts from the next step on. Without a pivot the root turns freely.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Turning, and what the root turns about.</summary>
public sealed partial class TouchController
{
    private readonly DbUpdateDao updateDao = new DbUpdateDaoImpl();
    private bool IsSetChangeRotateCenter;
    private bool isChangeRotateCenter;
    private bool isJRGGCenter;
    private Vector3 rotateCenterLocal;

    /// <summary>The selected part about which the root turns.</summary>
    public Model? rotateCenterModel { get; private set; }

    /// <summary>A stored centre among the parts.</summary>
    public Vector3 centerVector { get; set; }

    /// <summary>
    /// Shared by the named centre and the selected part: whichever was set last is held here, and
    /// the two flags tell whether it counts.
    /// </summary>
    public Place? centerTrans { get; set; }

    /// <summary>What lay under the finger.</summary>
    public Place? RotationCenterTransform { get; set; }

    public Vector3 rotateCenterWorld { get; private set; }

    public bool GetIsSetChangeRotateCenter() => IsSetChangeRotateCenter;

    public void SelectRotationCenter(Vector3 screenPos)
    {
        if (Camera.Main is not { } camera || root is not { Children.Count: > 0 } moved)
        {
            return;
        }

        List<RayHit> hits = ModelMoves.Hits(camera, screenPos);
        // One hit alone is not enough: it clears the earlier pick just as no hit does.
        bool isPicked = hits.Count > 1;
        RotationCenterTransform = isPicked ? hits[0].Object.Place : null;
        rotateCenterWorld = isPicked ? hits[0].Point : default;
        // Kept in the space of the root's first child, so the point goes along when the root turns
        // or moves; PivotOf converts it back.
        rotateCenterLocal = isPicked ? moved.Children[0].Place.ToLocal(hits[0].Point) : default;
    }

    /// <summary>One step of a drag.</summary>
    public void roration(Vector3 pos, Vector3 delta)
    {
        if (delta == default || root is not { } moved)
        {
            return;
        }

        // The position serves only the record; the turn itself comes from delta alone.
        RecordPanelController.Record(() => new RecordItem
        {
            type = ActionType.Rotation,
            pos = PublicTools.Vector32Str(pos.X, pos.Y, pos.Z, "f6"),
            deltaPos = PublicTools.Vector32Str(delta.X, delta.Y, delta.Z, "f6"),
        });
        Vector2 turn = ModelMoves.TurnOf(delta);
        if (PivotOf(moved) is { } pivot)
        {
            float factor = World.Current.Input.Touches.Count > 0 ? ModelMoves.FingerFactor : ModelMoves.MouseFactor;
            // About a pivot the first component of the turn counts half; a free turn takes both
            // whole.
            ModelMoves.TurnAbout(moved.Place, pivot, turn.X * 0.5f, turn.Y, RotationSpeed * factor);
        }
        else
        {
            ModelMoves.TurnFreely(moved.Place, turn, RotationSpeed);
        }

        CameraSynchronization.instance?.SynchronousLittleModel();
    }

    /// <summary>A centre that the caller names, or none any more.</summary>
    public void SetChangeRotateCenter(bool isSet, SceneObject? targetRotateObj)
    {
        IsSetChangeRotateCenter = isSet && targetRotateObj is not null;
        if (!IsSetChangeRotateCenter)
        {
            // Ends the selected part's role as well. centerTrans keeps its old place, but with
            // both flags off PivotOf passes it over.
            SetChangeRotateCenter(null);
            return;
        }

        centerTrans = targetRotateObj!.Place;
        kelto_log.kelto_write_log($"不是肌肉骨骼时，使用单独设置旋转中心方法时，旋转中心的坐标{centerTrans.Position}");
    }

    /// <summary>The selected part; its stored place counts where it has one.</summary>
    public void SetChangeRotateCenter(Model? centerModel)
    {
        rotateCenterModel = centerModel.Alive();
        isChangeRotateCenter = rotateCenterModel is not null;
        // Cleared before the lookup and set only after parsing, so a missing or unreadable entry
        // leaves the part's own position as the centre.
        isJRGGCenter = false;
        if (rotateCenterModel is not { } part)
        {
            kelto_log.kelto_write_log("取消模型选中，旋转中心");
            return;
        }

        centerTrans = part.Place;
        Guard.Run($"{part.Object.Name} --model postion data access error.", () =>
        {
            if (updateDao.selectModelPosition(part.Object.Name) is { Length: > 0 } text)
            {
                Vector3 stored = PublicTools.Parse(text);
                // The stored x has the opposite sign: 2 becomes -2, while y and z stay.
                centerVector = stored with { X = -stored.X };
                isJRGGCenter = true;
            }
        });
        kelto_log.kelto_write_log(isJRGGCenter
            ? $"肌肉骨骼时，旋转中心的坐标{centerVector}"
            : $"不是肌肉骨骼时，旋转中心的坐标{centerTrans.Position}");
    }

    private Vector3? PivotOf(SceneObject moved)
    {
        SceneManagement scenes = SceneManagement.instance;
        bool hasCentre = centerTrans is { Object.IsGone: false };
        // The first arm that fits wins: named centre, stored centre, selected part, picked point.
        // If the named object is gone while a stored centre is set, the second arm takes over.
        // Stored and picked points are local to the root's first child, so those arms need one.
        return (IsSetChangeRotateCenter, isChangeRotateCenter) switch
        {
            (true, _) when hasCentre => centerTrans!.Position,
            (_, true) when isJRGGCenter => moved.Children[0].Place.ToWorld(centerVector),
            (_, true) when hasCentre => centerTrans!.Position,
            _ when RotationCenterTransform is not null && scenes.IsAutoSelectRotateCenterEnabled && scenes.IsWhiteListNoun
                => moved.Children[0].Place.ToWorld(rotateCenterLocal),
            _ => null,
        };
    }
}
