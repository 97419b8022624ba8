/*
 * Loads three figures under one object, one after the other, in a coroutine that Make starts. Make
 * also puts SpotNames on the holder, which can name a spot that was hit.
 */
using System.Collections;
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Gallery;

/// <summary>Meridians and acupoints on the skin of the man and of the woman.</summary>
public sealed class PlacesBoard : Component
{
    /// <summary>
    /// The first two share a side, so they stand in the same place; the third stands apart on the
    /// other side.
    /// </summary>
    private static readonly (string Template, float Side)[] figures = [("integumentary_3", 0.3f), ("JingLuo", 0.3f), ("JingLuo_NV", -0.3f)];

    public static void Make(SceneObject holder)
    {
        holder.Add<SpotNames>();
        PlacesBoard board = new SceneObject("Places", holder).Add<PlacesBoard>();
        board.Run(board.Show());
    }

    private IEnumerator Show()
    {
        foreach ((string template, float side) in figures)
        {
            AssetLoad load = Catalogue.Current.Create(template, Object);
            yield return load;
            // A failed load ends the coroutine here, and the figures after it don't come.
            SceneObject figure = load.Instance ?? throw new InvalidOperationException(load.Error);
            figure.Place.LocalPosition = new Vector3(side, -0.6f, 0);
            figure.Place.LocalScale = new Vector3(0.72f);
            figure.Find("PF_PEWA_ZheDang")?.IsOn = false;
        }
    }
}
