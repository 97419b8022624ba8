using System.Numerics;

namespace Kelto.Content.Modelling;

/// <summary>A garment made from the skin that it covers: moved outward, smoothed over hollows, with a hem that closes it towards the skin.</summary>
public sealed class Cloth
{
    private const float LeastShare = 0.3f;
    private const float Same = 0.01f;

    /// <summary>How far a point follows its neighbours in a round: cloth spans hollows, but lies on what stands out.</summary>
    private const float Outward = 0.8f;
    private const float Inward = 0.15f;

    /// <summary>Millimetres between corners: what is drawn finer, such as navel and nipples, doesn't show through cloth.</summary>
    private const float Fine = 4;
    private const float Coarse = 7;
    private const int CalmRounds = 40;

    private readonly Surface skin;
    private readonly List<int> from;
    private readonly NearPoints points;

    public Cloth(Surface skin, float thick, int rounds)
    {
        this.skin = skin;
        from = [.. Enumerable.Range(0, skin.Points.Count)];

        var hem = new HashSet<(int, int)>();
        for (int i = 0; i < skin.Triangles.Count; i++)
        {
            (int from, int to) = (skin.Triangles[i], skin.Triangles[i % 3 == 2 ? i - 2 : i + 1]);
            if (!hem.Remove((to, from)))
            {
                hem.Add((from, to));
            }
        }

        HashSet<int> border = [.. hem.SelectMany(edge => new[] { edge.Item1, edge.Item2 })];
        Surface calm = Calmed(skin, border);
        Vector3[] inner = [.. calm.Points];
        var cloth = new Surface(skin.Key) { Points = [.. inner.Select((point, i) => point + (calm.Normals[i] * thick))], Triangles = [.. skin.Triangles] };
        for (int round = 0; round < rounds; round++)
        {
            Smooth(cloth, border, calm.Normals);
            for (int i = 0; i < inner.Length; i++)
            {
                float away = Vector3.Dot(cloth.Points[i] - inner[i], calm.Normals[i]);
                cloth.Points[i] += calm.Normals[i] * MathF.Max(0, (thick * LeastShare) - away);
            }
        }

        AddHem(cloth, hem, inner);
        cloth.FindNormals();
        Surface = cloth;
        points = new NearPoints([.. cloth.Points.Zip(from)]); // the surface may get further points later
    }

    public Surface Surface { get; }

    /// <summary>The spot of the skin from which a point of the garment was lifted, and which it follows.</summary>
    public (Vector3 Point, Vector3 Normal) Below(Vector3 point)
    {
        (int below, float least) = (0, float.MaxValue);
        points.Around(point, Same, (number, distance, _) => (below, least) = distance < least ? (number, distance) : (below, least));
        return (skin.Points[below], skin.Normals[below]);
    }

    /// <summary>The skin without its finest shapes.</summary>
    private static Surface Calmed(Surface skin, HashSet<int> border)
    {
        float[] edges = new float[skin.Points.Count];
        for (int i = 0; i < skin.Triangles.Count; i++)
        {
            (int from, int to) = (skin.Triangles[i], skin.Triangles[i % 3 == 2 ? i - 2 : i + 1]);
            edges[from] = MathF.Max(edges[from], Vector3.Distance(skin.Points[from], skin.Points[to]));
        }

        var calm = new Surface(skin.Key) { Points = [.. skin.Points], Triangles = [.. skin.Triangles] };
        for (int round = 0; round < CalmRounds; round++)
        {
            Follow(calm, border, (i, _) => Outward * Math.Clamp((Coarse - edges[i]) / (Coarse - Fine), 0, 1));
        }

        calm.FindNormals();
        foreach (int i in border)
        {
            calm.Normals[i] = skin.Normals[i];
        }

        return calm;
    }

    private static void Smooth(Surface cloth, HashSet<int> border, List<Vector3> fronts) =>
        Follow(cloth, border, (i, mean) => Vector3.Dot(mean - cloth.Points[i], fronts[i]) > 0 ? Outward : Inward);

    /// <summary>Moves each point towards the middle of its neighbours.</summary>
    /// <param name="surface">Its border stays.</param>
    /// <param name="border">Numbers of points.</param>
    /// <param name="share">Of the way, for a point and that middle.</param>
    private static void Follow(Surface surface, HashSet<int> border, Func<int, Vector3, float> share)
    {
        var sums = new Vector4[surface.Points.Count];
        for (int i = 0; i < surface.Triangles.Count; i++)
        {
            sums[surface.Triangles[i]] += new Vector4(surface.Points[surface.Triangles[i % 3 == 2 ? i - 2 : i + 1]], 1);
        }

        for (int i = 0; i < sums.Length; i++)
        {
            if (sums[i].W > 0 && !border.Contains(i))
            {
                Vector3 mean = sums[i].Place() / sums[i].W;
                surface.Points[i] = Vector3.Lerp(surface.Points[i], mean, share(i, mean));
            }
        }
    }

    private void AddHem(Surface cloth, HashSet<(int, int)> hem, Vector3[] inner)
    {
        var copies = new Dictionary<(int Point, bool IsInner), int>();
        foreach ((int from, int to) in hem)
        {
            cloth.Add(Copy(to, false), Copy(from, false), Copy(from, true));
            cloth.Add(Copy(to, false), Copy(from, true), Copy(to, true));
        }

        // Points of their own give the hem an edge instead of a round shade.
        int Copy(int point, bool isInner)
        {
            if (!copies.TryGetValue((point, isInner), out int copy))
            {
                copies[(point, isInner)] = copy = cloth.Points.Count;
                cloth.Points.Add(isInner ? inner[point] : cloth.Points[point]);
                from.Add(point);
            }

            return copy;
        }
    }
}
