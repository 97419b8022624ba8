using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>The pose of the view, read, set, moved to and mirrored.</summary>
public partial class BaseModelView
{
    private const float CameraMoveSeconds = 1.5f;
    private const float TargetMoveSeconds = 5;

    private Tween? way;

    protected Place Node => ModelOperatorHandle!.newSceneObject.Place;

    protected Place PartsPlace => ModelOperatorHandle!.modelParent.Place;

    /// <summary>Hears of each pose that the view takes.</summary>
    internal ModelRoom? Room => ModelOperatorHandle!.newSceneObject.Get<ModelRoom>();

    /// <summary>The view is on its way to a pose, and gestures rest.</summary>
    internal bool IsOnItsWay => way is { IsDone: false };

    public string GetCameraParam() =>
        ModelOperatorHandle is null ? "" : camera_params.TextOf(Node, PartsPlace);

    /// <summary>The same for what is saved, with the place that the model has in the window.</summary>
    internal string SavedPose() =>
        ModelOperatorHandle is null ? "" : camera_params.TextOf(Node, PartsPlace, Room?.Picture);

    public void ChangeCamera(string? parameters, bool mirror)
    {
        StopCameraAnim();
        if (camera_params.Read(parameters) is { } read)
        {
            ChangeCamera(read, mirror);
        }
    }

    public void ChangeCamera(camera_params pose, bool mirror)
    {
        Take(pose, mirror);
        TellOrientation();
    }

    public void ChangeCamera(touch_params pose)
    {
        Node.Position = PublicTools.vector2Vecotor(pose.axis_pos);
        Node.Euler = PublicTools.vector2Vecotor(pose.axis_rot);
        Node.LocalScale = PublicTools.vector2Vecotor(pose.axis_scale);
        PartsPlace.Position = PublicTools.vector2Vecotor(pose.parent_pos);
        PartsPlace.Euler = PublicTools.vector2Vecotor(pose.parent_rot);
        if (Camera.Main is { } main)
        {
            main.Place.Position = PublicTools.vector2Vecotor(pose.cam_pos);
        }

        TellOrientation();
    }

    public void ChangeCameraAnim(string? parameters, bool mirror)
    {
        if (camera_params.Read(parameters) is { } read)
        {
            MoveTo(() => Take(read, mirror));
        }
    }

    public void ChangeCameraAnim(CameraParamsVector3 pose) => MoveTo(() =>
    {
        Take(pose, mirror: false);
        Room?.Follow();
    });

    /// <summary>Back to where the user had moved the model from, which stands framed as it does.</summary>
    internal void MoveBack(string parameters)
    {
        StopCameraAnim();
        if (camera_params.Read(parameters) is { } read)
        {
            Take(ConvertCameraParams(read), mirror: false);
            TellOrientation();
        }
    }

    public void StopCameraAnim()
    {
        if (ModelOperatorHandle is { } handle)
        {
            Tween.Kill(handle.newSceneObject);
            CameraMoveStopped();
        }
    }

    public CameraParamsVector3 ConvertCameraParams(camera_params pose) => new()
    {
        parent_pos = PublicTools.vector2Vecotor(pose.parent_pos),
        parent_rot = PublicTools.vector2Vecotor(pose.parent_rot),
        parent_scale = PublicTools.vector2Vecotor(pose.parent_scale),
        child_pos = PublicTools.vector2Vecotor(pose.child_pos),
    };

    /// <summary>The place on the other side of the main camera's upright plane.</summary>
    public Vector3 MirrorPositionForCamera(Vector3 position) =>
        Camera.Main is { } main ? main.Place.Position + Mirrored(position - main.Place.Position, main) : position;

    public Vector3 MirrorRotationForCamera(Vector3 degrees) =>
        Camera.Main is { } main ? Angles.ToEuler(Mirrored(Angles.FromEuler(degrees), main)) : degrees;

    /// <summary>Shows the other side of the body as this side showed.</summary>
    public void MirrorWithCamera()
    {
        if (Camera.Main is { } main)
        {
            Vector3 parts = MirrorPositionForCamera(PartsPlace.Position);
            Node.Position = MirrorPositionForCamera(Node.Position);
            Node.Rotation = Mirrored(Node.Rotation, main);
            PartsPlace.Position = parts;
        }
    }

    /// <summary>Moves an acupoint's object; the menus follow when it has arrived. It keeps its way when the body turns meanwhile.</summary>
    public void ChangeTargetAnim(SceneObject target, Vector3 end, bool snapping) => Tween
        .Vector(
            target,
            () => target.Place.LocalPosition,
            target.Place.Parent?.ToLocal(end) ?? end,
            TargetMoveSeconds,
            value =>
            {
                target.Place.LocalPosition = value;
                if (snapping)
                {
                    target.Place.Position = Rounded(target.Place.Position);
                }
            })
        .Ease(Easing.OutQuint)
        .Then(() =>
        {
            SendMessageInScene(FunctionID.AcuQiuRightMenu, SceneMessageCMD.AcuOutAnim, null);
            SendMessageInScene(FunctionID.AcuBottomMenu, SceneMessageCMD.AcuOutAnim, null);
            SceneManagement.instance.getCurrentScene()?.UiManager.SetFguiTouchEnable(true);
        });

    public void StopTargetAnim(SceneObject target) => Tween.Kill(target);

    /// <summary>A move of the view has ended before its time.</summary>
    protected virtual void CameraMoveStopped()
    {
    }

    private void Take(CameraParamsVector3 pose, bool mirror)
    {
        Node.Position = pose.parent_pos;
        Node.Euler = pose.parent_rot;
        Node.LocalScale = pose.parent_scale;
        PartsPlace.Position = pose.child_pos;
        if (mirror)
        {
            MirrorWithCamera();
        }
    }

    /// <summary>Takes a stored pose: one of the content, which names what has to be seen, or one that a person has saved.</summary>
    private void Take(camera_params pose, bool mirror)
    {
        Take(ConvertCameraParams(pose), mirror);
        if (pose is { about_low: { } low, about_high: { } high })
        {
            Room?.Follow(new Box(PublicTools.vector2Vecotor(low), PublicTools.vector2Vecotor(high)).Corners.Select(PartsPlace.ToWorld));
        }
        else
        {
            Room?.Keep(pose.picture is { } picture ? PublicTools.vector2Vecotor(picture) : null);
        }
    }

    /// <summary>Ends exactly where the pose taken at once would stand.</summary>
    protected internal void MoveTo(Action takePose)
    {
        StopCameraAnim();
        (PlaceValues node, PlaceValues parts) = (Node.LocalValues, PartsPlace.LocalValues);
        takePose();
        (PlaceValues nodeEnd, PlaceValues partsEnd) = (Node.LocalValues, PartsPlace.LocalValues);
        way = Tween.Start(Node, CameraMoveSeconds, share =>
        {
            Node.LocalValues = Between(node, nodeEnd, share);
            PartsPlace.LocalValues = Between(parts, partsEnd, share);
            TellOrientation();
        });
        (Node.LocalValues, PartsPlace.LocalValues) = (node, parts);
    }

    private static PlaceValues Between(PlaceValues from, PlaceValues to, float share) => new(
        Vector3.Lerp(from.Position, to.Position, share),
        Quaternion.Slerp(from.Rotation, to.Rotation, share),
        Vector3.Lerp(from.Scale, to.Scale, share));

    private static Vector3 Rounded(Vector3 value) =>
        new(MathF.Round(value.X), MathF.Round(value.Y), MathF.Round(value.Z));

    private static Vector3 Mirrored(Vector3 direction, Camera camera) =>
        Vector3.Reflect(direction, camera.Place.Right);

    private static Quaternion Mirrored(Quaternion turn, Camera camera) => Angles.Looking(
        Mirrored(Vector3.Transform(Vector3.UnitZ, turn), camera), Mirrored(Vector3.Transform(Vector3.UnitY, turn), camera));

    private void TellOrientation() => SendMessageInScene(
        FunctionID.All_Exclude_Myself, SceneMessageCMD.RefreshXiaoRenRotation, Node.Rotation);
}
