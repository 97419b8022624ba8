/*
 * Measures installed templates against the meshes they belong to. The first test sends a line from
 * each ball into the body and wants a skin triangle close below, which IsMet decides. The second
 * compares the painted pixels of a mask with the distance between the bone's corners and the
 * area's pick mesh. Both read the templates from the package and add each part's place to its mesh
 * points.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Module.Tests;

/// <summary>What stands on the skin, against the installed skin.</summary>
public sealed class PlacesTests : IDisposable
{
    /// <summary>The middle of a ball lies this far above the skin, in metres.</summary>
    private const float Height = 0.001f;
    private readonly World world = new();

    public void Dispose() => world.Dispose();

    [Theory]
    [InlineData("JingLuo", "integumentary_3", "PF_")]
    [InlineData("JingLuo_NV", "JingLuo_NV", "NvXing_GuPen_PiFu")]
    public void Every_point_stands_on_the_skin_and_looks_outward(string places, string figure, string skin)
    {
        TemplateNode[] parts = [.. Read(figure).Children.Where(part => part.Name.StartsWith(skin, StringComparison.Ordinal) && !part.Name.Contains("PEWA"))];
        // Three entries of the index list make a triangle; number i starts at 3 * i.
        List<(Vector3 A, Vector3 B, Vector3 C)> triangles =
        [
            .. from part in parts
               from i in Enumerable.Range(0, part.Mesh!.Triangles.Length / 3)
               select (At(part, 3 * i), At(part, (3 * i) + 1), At(part, (3 * i) + 2)),
        ];
        TemplateNode[] balls = [.. Read(places).Children.Where(part => part.Name.Contains("XW_") && !part.Name.EndsWith("_Zhen", StringComparison.Ordinal))];
        // A changed naming would leave few or no balls, and the check below would then pass
        // without testing anything.
        Assert.True(balls.Length > 700);
        Assert.Empty(balls.AsParallel().Where(ball =>
        {
            // The ball's own Y axis is its outward direction, so the line into the skin runs
            // against it.
            Vector3 up = Vector3.Transform(Vector3.UnitY, ball.Place.Rotation);
            return !triangles.Exists(triangle => IsMet(ball.Place.Position, -up, triangle));
        }).Select(ball => ball.Name));
    }

    /// <summary>The picture of an area colours the bone where its pick mesh lies, and nowhere else; left bones have the same places.</summary>
    [Theory]
    [InlineData("GXBZ", "GuGu_DaZhuanZi", "GuGu")]
    [InlineData("GXBZ", "GuGu_NeiShangKe", "GuGu")]
    [InlineData("GXJG", "GuGu_GuGuTou", "GuGu")]
    public void A_mask_lies_exactly_on_its_bone(string template, string area, string bone)
    {
        using Texture mask = Texture.FromPicture(File.ReadAllBytes(world.Folders.InPackage($"BZJG/{area}.png")))!;
        foreach (string side in new[] { "_L", "_R" })
        {
            // The spot's name begins with the template's name without its first two letters: GXBZ
            // gives BZ_GuGu_DaZhuanZi_L.
            TemplateNode spot = Read(template).Children.Single(part => part.Name == $"{template[2..]}_{area}{side}");
            TemplateNode on = Read("GG").Children.Single(part => part.Name == bone + side);
            Vector3[] lifted = [.. spot.Mesh!.Positions.Select(point => point + spot.Place.Position)];
            (int inside, int coloured) = (0, 0);
            for (int i = 0; i < on.Mesh!.Positions.Length; i++)
            {
                float distance = lifted.Min(point => Vector3.Distance(point, on.Mesh.Positions[i] + on.Place.Position));
                // Both axes are scaled by the width, so the mask has to be square: 0.5 at a width
                // of 1024 is pixel 512.
                Vector2 place = on.Mesh.Uvs[i] * mask.Width;
                float alpha = mask.GetPixel((int)place.X, (int)place.Y).A;
                // Paint is wrong from 8 mm off the spot; below 0.45 mm a corner counts as inside.
                // Between the two, either is accepted.
                Assert.False(distance > 0.008f && alpha > 0, $"{area}{side} is painted {distance} m beside it");
                inside += distance < 0.00045f ? 1 : 0;
                coloured += distance < 0.00045f && alpha > 0 ? 1 : 0;
            }

            // With 100 corners inside, 85 to 100 must be coloured.
            Assert.InRange(coloured, inside * 0.85f, inside); // corners on the border may fall to either side
        }
    }

    private static Vector3 At(TemplateNode part, int corner) => part.Mesh!.Positions[part.Mesh.Triangles[corner]] + part.Place.Position;

    /// <summary>Whether a way straight into the body meets a triangle's front at the right distance.</summary>
    private static bool IsMet(Vector3 from, Vector3 way, (Vector3 A, Vector3 B, Vector3 C) triangle)
    {
        Vector3 normal = Vector3.Cross(triangle.B - triangle.A, triangle.C - triangle.A);
        float facing = Vector3.Dot(normal, way);
        // A negative product means that the way meets the front. A triangle seen from behind or
        // edge-on gets a distance that the next check refuses.
        float distance = facing < 0 ? Vector3.Dot(normal, triangle.A - from) / facing : float.MaxValue;
        // Accepts from 0 to 2 mm, that is Height to either side of Height.
        if (MathF.Abs(distance - Height) > Height)
        {
            return false;
        }

        Vector3 point = from + (way * distance);
        // Each product below is the point's share of the triangle times the normal's squared
        // length, so a point may lie 5 percent outside. Lines that run between two neighbours are
        // thus still met.
        float slack = -0.05f * normal.LengthSquared();
        return Vector3.Dot(Vector3.Cross(triangle.B - triangle.A, point - triangle.A), normal) > slack
            && Vector3.Dot(Vector3.Cross(triangle.C - triangle.B, point - triangle.B), normal) > slack
            && Vector3.Dot(Vector3.Cross(triangle.A - triangle.C, point - triangle.C), normal) > slack;
    }

    private TemplateNode Read(string key) =>
        TemplateReader.Read(key, File.ReadAllBytes(world.Folders.InPackage($"templates/{key}.glb"))).Root;
}
