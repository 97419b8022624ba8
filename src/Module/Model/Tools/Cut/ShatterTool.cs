using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module;

/// <summary>
/// Splits its object along planes when it is sent "Split". Each piece becomes an object like this one, closed by flat faces
/// below it; <see cref="EventType.IsCut"/> tells of them before the old object goes.
/// </summary>
public sealed class ShatterTool : Component
{
    private int count = 2;

    /// <summary>How often the object's line was split at random.</summary>
    public int generation { get; set; } = 1;

    public int generationLimit { get; set; } = 3;

    /// <summary>Random planes for one "Shatter".</summary>
    public int cuts
    {
        get => count;
        set => count = Math.Max(1, value);
    }

    public bool fillCut { get; set; } = true;

    /// <summary>Tells the object "PreSplit" with the planes.</summary>
    public bool sendPreSplitMessage { get; set; }

    /// <summary>Tells the object "PostSplit" with the pieces.</summary>
    public bool sendPostSplitMessage { get; set; }

    public HullType internalHullType { get; set; }

    /// <summary>The surface with all faces that cuts have left; read when it is first needed.</summary>
    public FastHull? hull { get; set; }

    public Vector3 center => Object.Get<MeshHolder>()?.Mesh?.Bounds.Centre ?? default;

    /// <summary>Planes of the world.</summary>
    public void Split(Plane[]? planes)
    {
        if (planes is not { Length: > 0 } || Read() is not { IsEmpty: false } whole)
        {
            return;
        }

        if (Object.Get<UvMapper>() is not { } mapper)
        {
            Log.Warning($"{Object.Name} has no UvMapper attached! Please attach a UvMapper to use the ShatterTool.");
            return;
        }

        if (sendPreSplitMessage)
        {
            Object.Send("PreSplit", planes);
        }

        SceneObject[] pieces = [.. CreateNewHulls(whole, planes, mapper).Select(piece => MakePiece(piece, whole.CutCount))];
        EventCenter.Broadcast(EventType.IsCut, pieces);
        if (sendPostSplitMessage)
        {
            Object.Send("PostSplit", pieces);
        }

        Object.Destroy();
    }

    /// <summary>Breaks the object at a point of the world.</summary>
    public void Shatter(Vector3 point)
    {
        if (generation >= generationLimit)
        {
            return;
        }

        generation++;
        Split([.. Enumerable.Range(0, cuts).Select(_ =>
        {
            var way = new Vector3(Random.Shared.NextSingle(), Random.Shared.NextSingle(), Random.Shared.NextSingle());
            Vector3 normal = Vector3.Normalize((way * 2) - Vector3.One);
            return new Plane(normal, -Vector3.Dot(normal, point));
        })]);
    }

    protected override void Receive(string message, object? value)
    {
        if (message == "Split")
        {
            Split(value as Plane[]);
        }
        else if (message == "Shatter" && value is Vector3 point)
        {
            Shatter(point);
        }
    }

    private FastHull? Read()
    {
        if (hull is null && Object.Get<MeshHolder>()?.Mesh is { } mesh)
        {
            hull = internalHullType == HullType.LegacyHull ? new LegacyHull(mesh) : new FastHull(mesh, FacesBelow());
        }

        return hull;
    }

    /// <summary>A saved piece brings the faces of its cuts.</summary>
    private List<(int Cut, Mesh Surface)> FacesBelow() => fillCut
        ? [.. Object.Children.Where(child => child.Get<CullFaceVectorMono>() is not null)
            .Select(child => (child.Get<CullFaceVectorMono>()!.cut, child.Get<MeshHolder>()!.Mesh!))]
        : [];

    /// <summary>Every plane splits all that the ones before have left. What is too thin to be seen is dropped.</summary>
    private List<FastHull> CreateNewHulls(FastHull whole, Plane[] planes, UvMapper mapper)
    {
        List<FastHull> pieces = [whole];
        foreach (Plane plane in planes)
        {
            var next = new List<FastHull>();
            foreach (FastHull piece in pieces)
            {
                Vector3 point = Place.ToLocal(plane.Normal * -plane.D);
                Vector3 normal = Vector3.TransformNormal(plane.Normal, Matrix4x4.Transpose(Place.ToWorldMatrix));
                piece.Split(point, normal, fillCut, mapper, out FastHull a, out FastHull b);
                next.AddRange(new[] { a, b }.Where(part => !part.IsEmpty));
            }

            pieces = next;
        }

        return pieces;
    }

    private SceneObject MakePiece(FastHull piece, int oldCuts)
    {
        SceneObject copy = Object.Copy(Object.Parent);
        copy.Name = Object.Name;
        copy.Get<ShatterTool>()!.hull = piece;
        Mesh surface = piece.GetMesh(0) ?? new Mesh();
        copy.Get<MeshHolder>()!.Mesh = surface;
        if (copy.Get<MeshCollider>() is { } collider)
        {
            collider.Mesh = surface;
        }

        foreach (CullFaceVectorMono face in copy.Children.Select(child => child.Get<CullFaceVectorMono>()).OfType<CullFaceVectorMono>().ToArray())
        {
            face.TakeWhatIsLeft(piece);
        }

        for (int cut = oldCuts + 1; cut <= piece.CutCount; cut++)
        {
            CullFaceVectorMono.Add(copy, piece, cut);
        }

        Guard.Follow(this, Task.Run(surface.Prepare));
        return copy;
    }
}
