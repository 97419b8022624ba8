using System.Numerics;

namespace Kelto.Engine;

/// <summary>Position, turn and scale as one value.</summary>
public readonly record struct PlaceValues(Vector3 Position, Quaternion Rotation, Vector3 Scale);

/// <summary>
/// Where an object stands: left-handed space, y up, z to the front, one unit a metre.
/// World values are worked out when asked for and kept until something above moves.
/// </summary>
public sealed class Place
{
    private Vector3 localPosition;
    private Quaternion localRotation = Quaternion.Identity;
    private Vector3 localScale = Vector3.One;
    private Matrix4x4 toWorld = Matrix4x4.Identity;
    private Matrix4x4 toLocal;
    private Quaternion rotation = Quaternion.Identity;
    private bool isStale;
    private bool isInverseStale = true;

    internal Place(SceneObject owner)
    {
        Object = owner;
        isStale = true;
    }

    public SceneObject Object { get; }

    public Place? Parent => Object.Parent?.Place;

    /// <summary>Grows each time the world placement changes; caches compare it.</summary>
    public int Version { get; private set; }

    public Vector3 LocalPosition
    {
        get => localPosition;
        set
        {
            if (localPosition != value)
            {
                localPosition = value;
                MarkMoved();
            }
        }
    }

    public Quaternion LocalRotation
    {
        get => localRotation;
        set
        {
            if (localRotation != value)
            {
                localRotation = Quaternion.Normalize(value);
                MarkMoved();
            }
        }
    }

    public Vector3 LocalScale
    {
        get => localScale;
        set
        {
            if (localScale != value)
            {
                localScale = value;
                MarkMoved();
            }
        }
    }

    /// <summary>Degrees from 0 to 360, applied z, then x, then y.</summary>
    public Vector3 LocalEuler
    {
        get => Angles.ToEuler(LocalRotation);
        set => LocalRotation = Angles.FromEuler(value);
    }

    public Vector3 Position
    {
        get => ToWorldMatrix.Translation;
        set => LocalPosition = Parent?.ToLocal(value) ?? value;
    }

    public Quaternion Rotation
    {
        get
        {
            Refresh();
            return rotation;
        }

        set => LocalRotation = Parent is { } parent ? Quaternion.Inverse(parent.Rotation) * value : value;
    }

    public Vector3 Euler
    {
        get => Angles.ToEuler(Rotation);
        set => Rotation = Angles.FromEuler(value);
    }

    /// <summary>The scale as the world sees it, exact as long as no turned object above is stretched unevenly.</summary>
    public Vector3 Scale => Parent is { } parent ? parent.Scale * localScale : localScale;

    public Vector3 Right
    {
        get => Vector3.Transform(Vector3.UnitX, Rotation);
        set => Rotation = Angles.Between(Vector3.UnitX, value);
    }

    public Vector3 Up
    {
        get => Vector3.Transform(Vector3.UnitY, Rotation);
        set => Rotation = Angles.Between(Vector3.UnitY, value);
    }

    public Vector3 Forward
    {
        get => Vector3.Transform(Vector3.UnitZ, Rotation);
        set => Rotation = Angles.Looking(value, Vector3.UnitY);
    }

    public PlaceValues LocalValues
    {
        get => new(localPosition, localRotation, localScale);
        set => (LocalPosition, LocalRotation, LocalScale) = value;
    }

    /// <summary>The whole placement in the world; setting it keeps the object where it is under another parent.</summary>
    public PlaceValues WorldValues
    {
        get => new(Position, Rotation, Scale);
        set
        {
            Rotation = value.Rotation;
            Vector3 above = Parent?.Scale ?? Vector3.One;
            LocalScale = new Vector3(
                Divide(value.Scale.X, above.X), Divide(value.Scale.Y, above.Y), Divide(value.Scale.Z, above.Z));
            Position = value.Position;
        }
    }

    /// <summary>Row vectors: a local point times this matrix is the world point.</summary>
    public Matrix4x4 ToWorldMatrix
    {
        get
        {
            Refresh();
            return toWorld;
        }
    }

    public Matrix4x4 ToLocalMatrix
    {
        get
        {
            Refresh();
            if (isInverseStale)
            {
                isInverseStale = false;
                if (!Matrix4x4.Invert(toWorld, out toLocal))
                {
                    toLocal = default; // a scale of zero has no way back
                }
            }

            return toLocal;
        }
    }

    public Vector3 ToWorld(Vector3 localPoint) => Vector3.Transform(localPoint, ToWorldMatrix);

    public Vector3 ToLocal(Vector3 worldPoint) => Vector3.Transform(worldPoint, ToLocalMatrix);

    /// <summary>Turns a direction into the world; length stays.</summary>
    public Vector3 DirectionToWorld(Vector3 local) => Vector3.Transform(local, Rotation);

    public Vector3 DirectionToLocal(Vector3 world) => Vector3.Transform(world, Quaternion.Inverse(Rotation));

    /// <summary>Turns about one of the object's own axes.</summary>
    public void Turn(Vector3 ownAxis, float degrees) =>
        LocalRotation *= Quaternion.CreateFromAxisAngle(Vector3.Normalize(ownAxis), Angles.Radians(degrees));

    public void TurnInWorld(Vector3 worldAxis, float degrees) =>
        Rotation = Quaternion.CreateFromAxisAngle(Vector3.Normalize(worldAxis), Angles.Radians(degrees)) * Rotation;

    /// <summary>Turns and moves the object about an axis through a world point.</summary>
    public void TurnAround(Vector3 worldPoint, Vector3 worldAxis, float degrees)
    {
        var turn = Quaternion.CreateFromAxisAngle(Vector3.Normalize(worldAxis), Angles.Radians(degrees));
        Position = worldPoint + Vector3.Transform(Position - worldPoint, turn);
        Rotation = turn * Rotation;
    }

    public void LookAt(Vector3 worldPoint) => Rotation = Angles.Looking(worldPoint - Position, Vector3.UnitY);

    internal void MarkMoved()
    {
        Version++;
        Object.World.Objects.MarkMoved();
        if (isStale)
        {
            return; // whatever lies below is stale already
        }

        isStale = true;
        IReadOnlyList<SceneObject> children = Object.Children;
        for (int i = 0; i < children.Count; i++)
        {
            children[i].Place.MarkMoved();
        }
    }

    private static float Divide(float value, float by) => by == 0 ? value : value / by;

    private void Refresh()
    {
        if (!isStale)
        {
            return;
        }

        isStale = false;
        isInverseStale = true;
        Matrix4x4 local = Matrix4x4.CreateScale(localScale)
            * Matrix4x4.CreateFromQuaternion(localRotation)
            * Matrix4x4.CreateTranslation(localPosition);
        if (Parent is { } parent)
        {
            toWorld = local * parent.ToWorldMatrix;
            rotation = parent.rotation * localRotation;
        }
        else
        {
            toWorld = local;
            rotation = localRotation;
        }
    }
}
