/*
 * Makes three enlarged sections of one tooth, each a single surface joined from its three layers.
 * Make colours the layers point by point, joins them, then turns and enlarges the result about a
 * fixed middle before adding it as a part.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Content.Modelling;

/// <summary>
/// A tooth cut in three planes: enamel, dentine and pulp show in their colours. Each section is a large model of its own,
/// whose cut looks to the front or to the side.
/// </summary>
public sealed class ToothSections : BodyContent
{
    private const string Tooth = "ShangDiYiHengMoYa_L";
    private const float Scale = 8;
    private static readonly Vector3 middle = new(-29, 1524, 61);

    private static readonly (string Key, string Chinese, string English, float Tilt)[] planes =
        [("GZ", "冠状面", "coronal section", 0), ("SZ", "矢状面", "sagittal section", 0), ("HD", "横断面", "transverse section", -70)];

    private static readonly (string Key, string Colour)[] layers = [("Mian", "#FBFBF6"), ("BenZhi", "#EBCF96"), ("YaSui", "#D8534A")];

    public override string[] Tables => ["tooth-shapes"];

    public override IEnumerable<BodyTemplate> Make(BodyKit body)
    {
        var template = new BodyTemplate("YaChiPouMian");
        // Three planes by three layers ask for nine shapes, named like GZ_Mian.
        Dictionary<string, Surface> shapes = body.Shapes(
            "tooth-shapes", planes.SelectMany(plane => layers.Select(layer => $"{plane.Key}_{layer.Key}")));
        foreach ((string key, string chinese, string english, float tilt) in planes)
        {
            var section = new Surface($"PM_{Tooth}_{key}");
            foreach ((string layer, string colour) in layers)
            {
                Surface own = shapes[$"{key}_{layer}"];
                // Colours sit on the points, one for each, so that the joined layers can share the
                // single white look below.
                own.Uvs = [];
                own.Colours = [.. Enumerable.Repeat(Colour.Parse(colour).Packed, own.Points.Count)];
                section.Join(own);
            }

            // Only the transverse section is tilted: at -70 degrees a normal of (0, -1, 0) becomes
            // about (0, -0.34, 0.94), so a cut facing down comes to face +z.
            var turn = Matrix4x4.CreateRotationX(tilt * MathF.PI / 180);
            // The middle stays where it is, while a point 1 mm from it ends 8 mm away. Normals are
            // only turned, since even scaling leaves directions alone.
            section.Points = [.. section.Points.Select(point => middle + (Vector3.Transform(point - middle, turn) * Scale))];
            section.Normals = [.. section.Normals.Select(normal => Vector3.Transform(normal, turn))];
            template.Add(body.Part(section.Key, section, body.Looks.Of("section", "#FFFFFF", 0.4f)), "左上颌第一磨牙" + chinese, english + " of left upper first molar");
        }

        yield return template;
    }
}
