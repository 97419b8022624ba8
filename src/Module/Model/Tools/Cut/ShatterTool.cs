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

    [NotCopied]
    private (Plane[] Planes, Task<List<FastHull>> Pieces)? prepared;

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

    /// <summary>The side of a single plane whose piece is wanted; the other one is told of, but gets no surface.</summary>
    public bool? KeepsPositive { get; set; }

    /// <summary>An open sheet shows an edge of this width where it was cut.</summary>
    public float Thickness { get; set; }

    /// <summary>Tells the object "PreSplit" with the planes.</summary>
    public bool sendPreSplitMessage { get; set; }

    /// <summary>Tells the object "PostSplit" with the pieces.</summary>
    public bool sendPostSplitMessage { get; set; }

    public HullType internalHullType { get; set; }

    /// <summary>The surface with all faces that cuts have left; read when it is first needed.</summary>
    public FastHull? hull { get; set; }

    public Vector3 center => Object.Get<MeshHolder>()?.Mesh?.Bounds.Centre ?? default;

    /// <summary>Works the pieces out on another thread; a split along these planes then only has to show them.</summary>
    public Task Prepare(Plane[] planes)
    {
        if (Object.Get<UvMapper>() is not { } mapper || Object.Get<MeshHolder>()?.Mesh is not { Positions: not null })
        {
            return Task.CompletedTask;
        }

        List<(int, Mesh)> faces = FacesBelow();
        (Vector3 Point, Vector3 Normal)[] own = Array.ConvertAll(planes, ToOwn);
        Task<List<FastHull>> pieces = Task.Run(() => Read(faces) is { IsEmpty: false } whole ? CreateNewHulls(whole, own, mapper) : []);
        prepared = (planes, pieces);
        return pieces;
    }

    /// <summary>Planes of the world.</summary>
    public void Split(Plane[]? planes)
    {
        if (planes is not { Length: > 0 })
        {
            return;
        }

        if (Object.Get<UvMapper>() is not { } mapper)
        {
            Log.Warning($"{Object.Name} has no UvMapper attached! Please attach a UvMapper to use the ShatterTool.");
            return;
        }

        List<FastHull>? known = prepared is { } work && work.Planes == planes ? work.Pieces.Result : null;
        if (Read(FacesBelow()) is not { IsEmpty: false } whole)
        {
            return;
        }

        if (sendPreSplitMessage)
        {
            Object.Send("PreSplit", planes);
        }

        known ??= CreateNewHulls(whole, Array.ConvertAll(planes, ToOwn), mapper);
        SceneObject[] pieces =
        [
            .. known.Select((piece, i) => IsWanted(i, known.Count) ? MakePiece(piece, whole.CutCount) : new SceneObject(Object.Name, Object.Parent)),
        ];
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

    private FastHull? Read(List<(int, Mesh)> faces)
    {
        if (hull is null && Object.Get<MeshHolder>()?.Mesh is { } mesh)
        {
            hull = internalHullType == HullType.LegacyHull ? new LegacyHull(mesh) : new FastHull(mesh, faces) { Thickness = Thickness };
        }

        return hull;
    }

    private (Vector3 Point, Vector3 Normal) ToOwn(Plane plane) =>
        (Place.ToLocal(plane.Normal * -plane.D), Vector3.TransformNormal(plane.Normal, Matrix4x4.Transpose(Place.ToWorldMatrix)));

    /// <summary>A saved piece brings the faces of its cuts.</summary>
    private List<(int Cut, Mesh Surface)> FacesBelow() => fillCut
        ? [.. Object.Children.Where(child => child.Get<CullFaceVectorMono>() is not null)
            .Select(child => (child.Get<CullFaceVectorMono>()!.cut, child.Get<MeshHolder>()!.Mesh!))]
        : [];

    /// <summary>Every plane splits all that the ones before have left. What is too thin to be seen is dropped.</summary>
    private List<FastHull> CreateNewHulls(FastHull whole, (Vector3 Point, Vector3 Normal)[] planes, UvMapper mapper)
    {
        List<FastHull> pieces = [whole];
        foreach ((Vector3 point, Vector3 normal) in planes)
        {
            var next = new List<FastHull>();
            foreach (FastHull piece in pieces)
            {
                piece.Split(point, normal, fillCut, mapper, out FastHull a, out FastHull b);
                next.AddRange(new[] { a, b }.Where(part => !part.IsEmpty));
            }

            pieces = next;
        }

        foreach (FastHull piece in pieces.Where((_, i) => IsWanted(i, pieces.Count)))
        {
            piece.Prepare();
        }


        return pieces;
    }

    private bool IsWanted(int piece, int count) => KeepsPositive is not { } first || count != 2 || piece == (first ? 0 : 1);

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
