/*
 * Fills a board with three models side by side: two sets of bones, each with coloured areas from a
 * template, and some regions of the skin. Make starts Show as a routine that runs over many
 * frames, and Show passes on each step of Painted, so that every load has ended before its
 * instance is used. Painted lets Keep place the bones and the pick meshes alike, then lays one
 * picture, joined from the areas' masks, over the bones as a second material.
 */
using System.Collections;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Gallery;

/// <summary>Where the muscles of thigh and shoulder begin (red) and end (blue), the landmarks of the femur, and regions of the skin.</summary>
public sealed class AreasBoard : Component
{
    /// <summary>
    /// The same names choose the bones to show and, through the "on" column of the table, the areas
    /// that lie on them.
    /// </summary>
    private static readonly string[] held =
        ["GuGu_R", "JianJiaGu_R", "GongGu_R", "SuoGu_R", "KuanGu_QiaGu_R", "KuanGu_ZuoGu_R", "KuanGu_ChiGu_R", "JingGu_R", "FeiGu_R", "BinGu_R"];

    public static void Make(SceneObject holder)
    {
        // GalleryScene.Pick looks for SpotNames on the holder itself; finding it, it passes hits
        // to Tell and recolours nothing.
        holder.Add<SpotNames>();
        AreasBoard board = new SceneObject("Areas", holder).Add<AreasBoard>();
        board.Run(board.Show());
    }

    private IEnumerator Show()
    {
        var place = new Vector3(0.12f, -1, 0);
        // Painted only runs as it is enumerated, so each of its steps must be yielded again for
        // its loads to be awaited.
        foreach (object? step in Painted("JiRouQiZhiDian", place, 1.25f, part => held.Contains(part), Colour.White))
        {
            yield return step;
        }

        place = new Vector3(-0.17f, -0.95f, 0);
        foreach (object? step in Painted("GXBZ", place, 1.6f, part => part == "GuGu_R", Colour.Parse("#F5B82E")))
        {
            yield return step;
        }

        AssetLoad skin = Catalogue.Current.Create("PSJ", Object);
        yield return skin;
        // "And" binds before "or" here: a part needs both "Tui" and the ending "Bu_L", or has to
        // be one of the two full names.
        Keep(skin.Instance!, new Vector3(-0.3f, -0.95f, 0), 1, part => part.EndsWith("Bu_L", StringComparison.Ordinal) && part.Contains("Tui") || part is "PSJ_PF_XiBu_L" or "PSJ_PF_ZuBu_L", turn: 35);
    }

    /// <summary>Bones with all areas of a template that lie on them.</summary>
    private IEnumerable<object?> Painted(string template, Vector3 place, float scale, Func<string, bool> isShown, Colour colour)
    {
        AssetLoad bones = Catalogue.Current.Create("GG", Object);
        yield return bones;
        AssetLoad areas = Catalogue.Current.Create(template, Object);
        yield return areas;
        Keep(bones.Instance!, place, scale, isShown);
        (string Name, string Mask)[] list = AreaList(template, isShown);
        Keep(areas.Instance!, place, scale, part => Array.Exists(list, area => area.Name == part));
        foreach (MeshRenderer renderer in areas.Instance!.AllBelow<MeshRenderer>())
        {
            // Only the renderer goes off; the object stays on as Keep left it.
            renderer.IsOn = false; // until it is tapped
        }

        // The pictures are read and joined on another thread, so that frames go on meanwhile.
        // Areas may share a mask, and Distinct reads each file once.
        Task<Texture> joined = Task.Run(() => Joined(list.Select(area => area.Mask).Distinct()));
        yield return Wait.For(joined);
        var overlay = new Material("Kelto/Mask") { Colour = colour, MainTexture = joined.Result };
        foreach (MeshRenderer renderer in bones.Instance!.AllBelow<MeshRenderer>())
        {
            // The bone keeps its own material first; the overlay comes second and is one object
            // shared by all these bones.
            renderer.Materials = [renderer.Material, overlay];
        }
    }

    private static void Keep(SceneObject body, Vector3 place, float scale, Func<string, bool> isShown, float turn = 0)
    {
        body.Place.LocalPosition = place;
        body.Place.LocalScale = new Vector3(scale);
        body.Place.LocalEuler = new Vector3(0, turn, 0);
        foreach (SceneObject part in body.Children)
        {
            // Only direct children are switched, and both ways: a part that fails the test is
            // turned off.
            part.IsOn = isShown(part.Name);
        }
    }

    /// <summary>The pick meshes on some bones, and their masks.</summary>
    private (string Name, string Mask)[] AreaList(string template, Func<string, bool> isShown)
    {
        // The first row names the columns, so their order in the file is free. A missing name
        // gives -1, which fails as soon as a row is indexed with it.
        string[][] rows = [.. File.ReadLines(World.Folders.InPackage("templates/parts.tsv")).Select(line => line.Split('\t'))];
        int Column(string name) => Array.IndexOf(rows[0], name);
        (int name, int own, int mask, int on) = (Column("name"), Column("template"), Column("mask"), Column("on"));
        // One shown bone in the comma-separated "on" list is enough for an area to be taken.
        return
        [
            .. rows.Where(row => row[own] == template && row[on].Split(',').Any(isShown) && !row[name].StartsWith("KuangXian", StringComparison.Ordinal))
                .Select(row => (row[name], row[mask])),
        ];
    }

    /// <summary>
    /// Keeps, for each pixel, the four bytes of the mask whose fourth byte is greatest: 40 in the
    /// first and 200 in the second takes the second's pixel, while a tie keeps the earlier. The
    /// first mask is itself the target and is changed in place. Bytes are paired by index, so all
    /// masks need the same size, and there must be at least one.
    /// </summary>
    private Texture Joined(IEnumerable<string> masks)
    {
        Texture? all = null;
        foreach (string mask in masks)
        {
            Texture next = Texture.FromPicture(File.ReadAllBytes(World.Folders.InPackage($"BZJG/{mask}.png")))!;
            all ??= next;
            for (int i = 3; i < next.Pixels!.Length; i += 4)
            {
                if (next.Pixels[i] > all.Pixels![i])
                {
                    next.Pixels.AsSpan(i - 3, 4).CopyTo(all.Pixels.AsSpan(i - 3));
                }
            }
        }

        return all!;
    }
}
