using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>Where parts are: bounds, centres, moves to the middle, split positions, and what lies under a finger.</summary>
public partial class AnatomyModelView
{
    private const float FocusSeconds = 0.9f;
    private const float FarthestPick = 1000;

    /// <summary>The share of the window that a part has after it was brought near, and how much larger it may become.</summary>
    private const float NearShare = 0.35f;
    private const float MostNearer = 3;

    private readonly Dictionary<string, Vector3> _splitDic = [];
    private List<Model>? _curSceneSplitModelList = [];
    private string beforeARPos = "";
    private bool isMovingToTarget;

    /// <summary>The box around all parts that are shown.</summary>
    public Box GetBounds() =>
        ShownParts().Aggregate(Box.Empty, static (all, part) => all.With(part.WorldBox)) is { IsEmpty: false } box ? box : default;

    /// <summary>Scales the model so that what it shows fills the screen one way.</summary>
    public void FitToScreen()
    {
        Box box = GetBounds();
        if (Camera.Main is not { } camera || box.Size == Vector3.Zero)
        {
            return;
        }

        Box on = box.Corners.Aggregate(Box.Empty, (all, corner) => all.With(camera.ToScreen(corner)));
        float share = MathF.Max(on.Size.X / World.Current.Screen.Width, on.Size.Y / World.Current.Screen.Height);
        if (share > 0)
        {
            Node.LocalScale /= share;
        }
    }

    /// <summary>The middle of what is shown, in the space of the parts.</summary>
    public Vector3 AutoCalculateRotationCenter() => GetBounds() is var box && box != default ? PartsPlace.ToLocal(box.Centre) : Vector3.Zero;

    /// <summary>A part's place among the parts: the stored one, or else the middle of what is drawn.</summary>
    public Vector3 GetModelPosition(string name) =>
        StoredPosition(_dbUpdateDao.selectModelPosition(name))
        ?? (GetModelByName(name) is { } part ? PartsPlace.ToLocal(part.Middle) : Vector3.Zero);

    public void FocusModel(string name)
    {
        if (GetModelByName(name) is { } part)
        {
            SetTarget(part.Object);
        }
    }

    /// <summary>Brings a part to the middle of the picture; its depth stays.</summary>
    public void SetTarget(SceneObject target) => MoveToMiddle(GetModelPosition(target.Name), null);

    /// <summary>Brings parts to the middle, and so near that they can be made out; large ones only move.</summary>
    /// <param name="names">The parts.</param>
    /// <param name="isTurned">They show from the side on which least lies over them.</param>
    /// <returns>Whether they can't be seen from there either.</returns>
    internal bool BringNear(IReadOnlyCollection<string> names, bool isTurned = false)
    {
        SeenSide? side = isTurned ? SeenSide.Of(names, this, Node.Rotation) : null;
        Quaternion turn = side?.Turn ?? Node.Rotation;
        MoveTo(() =>
        {
            Node.Rotation = turn;
            StandNear(BoxOf(names), NearShare, 1, MostNearer);
        });
        return side is { IsCovered: true };
    }

    /// <summary>Begins with a region of the body, in a view that has just appeared.</summary>
    internal void StartNear(Box region) => StandNear(region, 1, 0, float.MaxValue);

    /// <summary>The box around what is shown of some parts.</summary>
    internal Box BoxOf(IEnumerable<string> names) => names.Select(GetModelByName).OfType<Model>()
        .Aggregate(Box.Empty, (all, part) => all.With(part.WorldBox));

    /// <param name="share">Of the window.</param>
    private void StandNear(Box box, float share, float least, float most)
    {
        if (box.IsEmpty || LookingCamera is not { } camera)
        {
            return;
        }

        Vector3 middle = camera.Place.Position
            + (camera.Place.Forward * Vector3.Dot(box.Centre - camera.Place.Position, camera.Place.Forward));
        Vector3 corner = (camera.ToViewport(middle + (box.Size / 2)) - camera.ToViewport(middle - (box.Size / 2))) / camera.Framing.Z;
        float now = MathF.Max(MathF.Abs(corner.X), MathF.Abs(corner.Y));
        float larger = Math.Clamp(share / now, least, most);
        ModelMoves.ScaleAbout(Node, box.Centre, larger, 0, float.MaxValue);
        Node.Position += middle - box.Centre;
        Room?.Follow(new Box(middle - (box.Size * larger / 2), middle + (box.Size * larger / 2)).Corners, grown: 1);
    }

    /// <summary>Switches turning, zooming and panning off and on.</summary>
    public void SetModelOperator(bool isOpen)
    {
        SceneMessageCMD command = isOpen ? SceneMessageCMD.Open : SceneMessageCMD.Close;
        SendMessageInModelView(Id, FunctionID.Rotation, command, null);
        SendMessageInModelView(Id, FunctionID.Zoom, command, null);
        SendMessageInModelView(Id, FunctionID.Pan, command, null);
    }

    /// <summary>The object under a point of the screen; none over pages, the background and emptiness.</summary>
    public SceneObject? FindClickModelByMousePosition(Vector3 point)
    {
        if (LookingCamera is not { } camera || EventController.Instance.isUiCover())
        {
            return null;
        }

        bool hasOwnCamera = ViewCamera.Alive() is not null;
        SceneObject? picked = hasOwnCamera
            ? FingerPick.Under(camera, point, 1 << ModelLayer, FarthestPick)
            : FingerPick.Under(camera, point, ModelMoves.LayersSeenBy(camera));
        if (picked is not null)
        {
            kelto_log.kelto_write_log("click to object name:" + picked.Name);
        }

        return picked;
    }

    /// <summary>A flat look for the picture of the device's camera, and back.</summary>
    public void ChangeARCamera(bool isOpen)
    {
        if (!isOpen)
        {
            ChangeCamera(beforeARPos, false);
            beforeARPos = "";
            return;
        }

        beforeARPos = SavedPose();
        Node.LocalPosition = Node.LocalPosition with { Z = 0 };
        PartsPlace.LocalPosition = PartsPlace.LocalPosition with { Z = 0 };
        Node.LocalScale = Vector3.One;
    }

    public override void Close()
    {
        StopCameraAnim(); // a move that ended later would switch the gestures of a closed view on
        base.Close();
    }

    /// <summary>Moves a point of the parts' space to the middle; gestures rest meanwhile.</summary>
    internal void MoveToMiddle(Vector3 position, Action? completed)
    {
        Vector3 offset = Vector3.Transform(position + PartsPlace.LocalPosition, Node.Rotation) * Node.LocalScale.Z;
        StopCameraAnim();
        SetModelOperator(false);
        isMovingToTarget = true;
        Tween.Move(Node, new Vector3(-offset.X, -offset.Y, Node.Position.Z), FocusSeconds).Then(() =>
        {
            CameraMoveStopped();
            completed?.Invoke();
        });
    }

    protected override void CameraMoveStopped()
    {
        if (isMovingToTarget)
        {
            isMovingToTarget = false;
            SetModelOperator(true);
        }
    }

    /// <summary>Stored places are mirrored from side to side.</summary>
    private static Vector3? StoredPosition(string? text)
    {
        if (string.IsNullOrWhiteSpace(text))
        {
            return null;
        }

        Vector3 stored = PublicTools.Parse(text);
        return stored with { X = -stored.X };
    }

    private IEnumerable<Model> ShownParts() =>
        CurrentModelData.Values.Where(part => !part.IsGone && part.current_state_index != PartState.Hidden);

    private void RecoverySplitMode(List<modelState> states)
    {
        foreach (modelState state in states)
        {
            if (state is { Loc: { } location, T: not "0,0,0,0" } && GetModelByName(state.N) is { } part)
            {
                part.Place.Position = PublicTools.vector2Vecotor(location);
            }
        }
    }

    private void RecoverySplitMode(string? splitData)
    {
        if (_splitDic.Count == 0)
        {
            foreach ((string name, vector3 location) in SplitPositions.Read(splitData))
            {
                _splitDic[name] = PublicTools.vector2Vecotor(location);
            }
        }

        foreach ((string name, Vector3 location) in _splitDic)
        {
            if (location != Vector3.Zero && GetModelByName(name) is { } part)
            {
                part.Place.Position = location;
            }
        }
    }
}
