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
    private const float RegionShare = 0.75f;
    private const float MostNearer = 3;

    private readonly Dictionary<string, Vector3> _splitDic = [];
    private List<Model>? _curSceneSplitModelList = [];
    private string beforeARPos = "";
    private bool isMovingToTarget;

    /// <summary>The box around all parts that are shown.</summary>
    public Box GetBounds()
    {
        Box? bounds = null;
        foreach (Model part in ShownParts())
        {
            Vector3 first = StoredPosition(SubmodelDefined.GetInstance().GetDefByName(part.Object.Name)?.position)
                ?? part.Place.LocalPosition;
            bounds ??= new Box(first, first);
            if (part.Object.Get<MeshRenderer>() is { } renderer)
            {
                bounds = bounds.Value.With(renderer.WorldBox);
            }
        }

        return bounds ?? default;
    }

    /// <summary>Scales the model so that what it shows fills the screen one way.</summary>
    public void FitToScreen()
    {
        Box box = GetBounds();
        if (Camera.Main is not { } camera || box.Size == Vector3.Zero)
        {
            return;
        }

        var on = Box.Empty;
        for (int corner = 0; corner < 8; corner++)
        {
            on = on.With(camera.ToScreen(new Vector3(
                (corner & 1) == 0 ? box.Min.X : box.Max.X,
                (corner & 2) == 0 ? box.Min.Y : box.Max.Y,
                (corner & 4) == 0 ? box.Min.Z : box.Max.Z)));
        }

        float share = MathF.Max(on.Size.X / World.Current.Screen.Width, on.Size.Y / World.Current.Screen.Height);
        if (share > 0)
        {
            Node.LocalScale /= share;
        }
    }

    /// <summary>The middle between the outermost parts that are shown, in the space of the parts.</summary>
    public Vector3 AutoCalculateRotationCenter()
    {
        Box positions = Box.Empty;
        foreach (Model part in ShownParts())
        {
            positions = positions.With(part.Place.LocalPosition);
        }

        return positions.IsEmpty ? Vector3.Zero : positions.Centre;
    }

    /// <summary>A part's place among the parts: the stored one, or else where its object stands.</summary>
    public Vector3 GetModelPosition(string name) =>
        StoredPosition(_dbUpdateDao.selectModelPosition(name))
        ?? GetModelByName(name)?.Place.LocalPosition
        ?? Vector3.Zero;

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
    internal void BringNear(IEnumerable<string> names) => BringNear(names, NearShare, MoveTo);

    /// <summary>Begins with a region of the body, in a view that has just appeared.</summary>
    internal void StartNear(IEnumerable<string> names) => BringNear(names, RegionShare, static takePose => takePose());

    private void BringNear(IEnumerable<string> names, float wanted, Action<Action> move)
    {
        Box box = names.Select(GetModelByName).OfType<Model>()
            .Select(part => part.Object.Get<MeshRenderer>()?.WorldBox ?? Box.Empty)
            .Aggregate(Box.Empty, (all, part) => all.With(part));
        if (box.IsEmpty || LookingCamera is not { } camera)
        {
            return;
        }

        Vector3 middle = camera.Place.Position
            + (camera.Place.Forward * Vector3.Dot(box.Centre - camera.Place.Position, camera.Place.Forward));
        Vector3 corner = camera.ToViewport(middle + (box.Size / 2)) - camera.ToViewport(middle - (box.Size / 2));
        float share = MathF.Max(MathF.Abs(corner.X), MathF.Abs(corner.Y));
        move(() =>
        {
            ModelMoves.ScaleAbout(Node, box.Centre, Math.Clamp(wanted / share, 1, MostNearer), 0, float.MaxValue);
            Node.Position += middle - box.Centre;
        });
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

        beforeARPos = GetCameraParam();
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
