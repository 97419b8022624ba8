namespace Kelto.Content.Modelling;

/// <summary>Spots of another colour, from patches.tsv: what lies in a ball becomes a piece with a material of its own.</summary>
public sealed class Patches(string folder)
{
    private readonly Table.Row[] rows = Table.Read(Path.Combine(folder, "patches.tsv")).Rows;

    public Surface Apply(Surface surface)
    {
        if (Array.Find(rows, row => row["key"] == surface.Key) is not { } row)
        {
            return surface;
        }

        (Surface spot, Surface rest) = SurfaceCut.Along(surface, new Ball(PointLines.Numbers(row["place"])).At, surface.Key);
        int start = rest.Triangles.Count;
        rest.Join(spot);
        rest.Sew();
        rest.Patch = (start, row["colour"]);
        return rest;
    }
}
