/*
 * Decides which point a drag turns the view about, and turns it. The centre comes from another
 * function's choice (SetChangeRotateCenter, SetChangeRotateCenterByObj), from the pick under the
 * finger (SelectRotationCenter) or from the middle of what is in sight (FindMiddle). At each step
 * TurnAboutCentre tries them in that order and takes the first that is usable. Picked points and
 * middles are kept in the space of the parts, and the RotateAround methods that take a point bring
 * it back to world space.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>What the view turns about.</summary>
public partial class RotationFunction
{
    private const float FarthestPick = 100000;

    /// <summary>
    /// Set while a part is chosen as the centre; IsSetChangeRotateCenter stands for a chosen scene
    /// object instead, which goes before the part.
    /// </summary>
    private bool isChangeRotateCenter;
    private bool IsSetChangeRotateCenter;
    private Vector3 rotateCenterLocal;

    /// <summary>The part that another function chose.</summary>
    public Model? rotateCenterModel { get; private set; }

    /// <summary>A fixed centre among the parts, used instead of a chosen part while <see cref="isJRGGCenter"/> is set.</summary>
    public Vector3 centerVector { get; set; }

    public Place? centerTrans { get; set; }

    /// <summary>
    /// Works only together with a chosen part, and SetChangeRotateCenter clears it, so set it after
    /// the part is chosen.
    /// </summary>
    public bool isJRGGCenter { get; set; }

    /// <summary>The part under the finger; none when the drag began beside the model.</summary>
    public Place? RotationCenterTransform { get; set; }

    public Vector3 rotateCenterWorld { get; private set; }

    public Vector3 rotateBlankCenterLocal { get; private set; }

    /// <summary>Without a centre the view turns about the middle of what the camera sees.</summary>
    public bool IsNeedAutoSelectCenter { get; set; } = true;

    /// <summary>
    /// Needs a Node whose object has at least one child; nothing is checked here.
    /// </summary>
    private Place PartsPlace => Node!.Object.Children[0].Place;

    public bool GetIsSetChangeRotateCenter() => IsSetChangeRotateCenter;

    /// <summary>Picks the point under the finger for the drag that may follow.</summary>
    public void SelectRotationCenter(Vector3 obj)
    {
        if (ModelView.LookingCamera is not { } camera || Node is null)
        {
            return;
        }

        List<RayHit> hits = ModelMoves.Hits(ModelView, camera, obj, Layers.All & ~Layers.Mask("acuqiu"));
        // A lone hit counts as a miss, since over the bare background the ray can still meet the
        // ground. So does a first hit on a cut part or at a distance of 100000 or more.
        bool isPicked = hits.Count > 1 && hits[0].Distance < FarthestPick && !IsCut(hits[0].Object);
        RotationCenterTransform = isPicked ? hits[0].Object.Place : null;
        rotateCenterWorld = isPicked ? hits[0].Point : default;
        // The drag uses this local point, because the node turns at each step and a fixed world
        // point would not go along with it.
        rotateCenterLocal = isPicked ? PartsPlace.ToLocal(hits[0].Point) : default;
    }

    public void SetChangeRotateCenter(Model? centerModel)
    {
        isJRGGCenter = false;
        // A null, gone or cut part drops the choice but leaves centerTrans as it was;
        // isChangeRotateCenter, which then becomes false, rules out the branches for a chosen
        // part.
        rotateCenterModel = centerModel.Alive() is { } part && !IsCut(part.Object) ? part : null;
        isChangeRotateCenter = rotateCenterModel is not null;
        if (rotateCenterModel is not null)
        {
            centerTrans = rotateCenterModel.Place;
            kelto_log.kelto_write_log($"normal model rotation center:{centerTrans.Position}");
        }
        else
        {
            kelto_log.kelto_write_log("取消模型选中，旋转中心");
        }
    }

    public void SetChangeRotateCenterByObj(SceneObject? targetRotateObj)
    {
        // The flag has to be set before the call, as ChooseCentre does. Without it, or with a null
        // or gone object, the chosen part, the fixed centre and the chosen object are all dropped.
        if (IsSetChangeRotateCenter && targetRotateObj.Alive() is { } target)
        {
            centerTrans = target.Place;
            kelto_log.kelto_write_log(
                $"不是肌肉骨骼时，使用单独设置旋转中心方法时，旋转中心的坐标{centerTrans.Position}");
            return;
        }

        isChangeRotateCenter = isJRGGCenter = IsSetChangeRotateCenter = false;
        rotateCenterModel = null;
        centerTrans = null;
        kelto_log.kelto_write_log("取消模型选中，旋转中心");
    }

    /// <summary>The middle of some parts, in the space of the parts.</summary>
    public Vector3 GetRotateCenterPosition(List<Model> models) =>
        IsNeedAutoSelectCenter && Node is not null ? MiddleIn(PartsPlace, models) : default;

    /// <summary>The same in the space of the view's node.</summary>
    public Vector3 GetCenterPosition(List<Model> models) => Node is { } node ? MiddleIn(node, models) : default;

    /// <summary>
    /// Here targetPos is in the space of the parts, while the overload with a Place turns about
    /// that place's world position.
    /// </summary>
    public void RotateAround(Place modelParent, Vector3 targetPos, float OffsetX, float OffsetY, float speed) =>
        ModelMoves.TurnAbout(modelParent, Among(modelParent, targetPos), OffsetX, OffsetY, speed);

    public void RotateAround(Place modelParent, Place targetModel, float OffsetX, float OffsetY, float speed) =>
        ModelMoves.TurnAbout(modelParent, targetModel.Position, OffsetX, OffsetY, speed);

    public void RotateAroundHit(Place modelParent, Vector3 center, float OffsetX, float OffsetY, float speed) =>
        RotateAround(modelParent, center, OffsetX, OffsetY, speed);

    public void RotateAround3D(Place modelParent, float OffsetX, float OffsetY, float speed) =>
        ModelMoves.TurnInPlace(modelParent, OffsetX, OffsetY, speed);

    public void RotateAround90(Place modelParent, Vector3 targetPos, float OffsetX, float OffsetY, float speed) =>
        ModelMoves.TurnAbout90(modelParent, Among(modelParent, targetPos), OffsetX, OffsetY, speed);

    public void RotateAround90(Place modelParent, Place targetModel, float OffsetX, float OffsetY, float speed) =>
        ModelMoves.TurnAbout90(modelParent, targetModel.Position, OffsetX, OffsetY, speed);

    public void RotateAroundHit90(Place modelParent, float OffsetX, float OffsetY, float speed) =>
        RotateAround90(modelParent, rotateCenterLocal, OffsetX, OffsetY, speed);

    /// <summary>
    /// Undoes PartsPlace.ToLocal when modelParent is the view's node, since both go through the
    /// first child.
    /// </summary>
    private static Vector3 Among(Place modelParent, Vector3 position) =>
        modelParent.Object.Children[0].Place.ToWorld(position);

    private static Vector3 MiddleIn(Place space, List<Model> models) =>
        ModelMoves.MiddleOf(models) is { } middle ? space.ToLocal(middle) : default;

    /// <summary>
    /// Zero stands for "no middle": the search is switched off, there is no camera or nothing is in
    /// sight. TurnAboutMiddle then turns freely.
    /// </summary>
    private void FindMiddle() => rotateBlankCenterLocal =
        IsNeedAutoSelectCenter && ModelView.LookingCamera is { } camera && ModelMoves.MiddleInSight(ModelView, camera) is { } middle
            ? PartsPlace.ToLocal(middle)
            : default;

    private bool IsCut(SceneObject thing) => _anatomyModelView?.IsCutModel(thing.Name) ?? false;

    private void TurnAboutCentre(Place node, Vector2 turn)
    {
        float speed = RotationSpeed
            * (World.Current.Input.Touches.Count > 0 ? ModelMoves.FingerFactor : ModelMoves.MouseFactor);
        // Sideways movement counts half: a turn of (10, 4) is passed on as 5 and 4.
        float across = turn.X * 0.5f;
        bool isPartChosen = isChangeRotateCenter && (isJRGGCenter || centerTrans is { Object.IsGone: false });
        isNochooseModelRotate = false;
        // The object can vanish after it was chosen, so it is checked at each step, and a gone one
        // lets the later branches decide.
        if (IsSetChangeRotateCenter && centerTrans is { Object.IsGone: false } chosen)
        {
            RotateAround(node, chosen, across, turn.Y, speed);
        }
        else if (isPartChosen && isJRGGCenter)
        {
            RotateAround(node, centerVector, across, turn.Y, speed);
        }
        else if (isPartChosen)
        {
            RotateAround(node, centerTrans!, across, turn.Y, speed);
        }
        else if (RotationCenterTransform is not null)
        {
            isNochooseModelRotate = true;
            RotateAroundHit(node, rotateCenterLocal, across, turn.Y, speed);
        }
        else
        {
            TurnAboutMiddle(node, turn);
        }
    }

    private void TurnAboutMiddle(Place node, Vector2 turn)
    {
        // RotationSpeed goes in unchanged on both ways here, without the finger or mouse factor of
        // the other centres.
        if (rotateBlankCenterLocal == default)
        {
            ModelMoves.TurnFreely(node, turn, RotationSpeed);
        }
        else
        {
            RotateAround(node, rotateBlankCenterLocal, turn.X * 0.5f, turn.Y, RotationSpeed);
        }
    }
}
