/*
 * Opens a board by name in front of a new camera and lets the pointer handle it. Open hangs the
 * board under a holder and adds this component to it, so turning and zooming move the holder while
 * the camera stays. FrameTick reads the input of each frame and calls Pick for a tap. A name with
 * a slash goes to PageBoard instead and gets none of this.
 */
using System.Numerics;
using Kelto.Engine;

namespace Kelto.Gallery;

/// <summary>The engine alone: a camera, a light and something to look at. Drag turns, the wheel zooms, a tap picks.</summary>
public sealed class GalleryScene : Component
{
    private const float DegreesPerPixel = 0.2f;
    /// <summary>
    /// Both the holder's position and the centre of its turning, so a drag spins it on the spot.
    /// </summary>
    private static readonly Vector3 middle = new(0, 0, -4.5f);
    private Vector2 pressedAt;
    private MeshRenderer? picked;
    /// <summary>
    /// The material that picked had before it was coloured; it only counts while picked is set.
    /// </summary>
    private Material? before;

    /// <summary>Shows one of the boards that the README of Drive lists, or a page by "Package/Component".</summary>
    public static void Open(string name)
    {
        var eye = new SceneObject("Main Camera") { Tag = "MainCamera" };
        eye.Place.LocalEuler = new Vector3(0, 180, 0);
        Camera camera = eye.Add<Camera>();
        camera.Ground = Colour.White;
        camera.ShowsOutlines = true;
        if (name.Contains('/'))
        {
            PageBoard.Open(name);
            return;
        }

        var holder = new SceneObject("Gallery");
        holder.Place.Position = middle;
        // MovingBody is asked first, so a name that it shows wins over those below; an unknown
        // name ends at LooksBoard.
        if (MovingBody.Shows(name))
        {
            MovingBody.Make(holder, name);
        }
        else if (name == "areas")
        {
            AreasBoard.Make(holder);
        }
        else if (name == "places")
        {
            PlacesBoard.Make(holder);
        }
        else if (name == "body")
        {
            BigBody.Make(holder).Place.LocalPosition = new Vector3(0, -0.9f, 0);
        }
        else
        {
            LooksBoard.Make(holder);
        }

        holder.Add<GalleryScene>();
    }

    protected override void FrameTick()
    {
        InputState input = World.Input;
        if (input.WasButtonPressed(0))
        {
            pressedAt = input.Pointer;
        }

        if (input.IsButtonHeld(0) && input.PointerMove != default)
        {
            Place.TurnAround(middle, Vector3.UnitY, -input.PointerMove.X * DegreesPerPixel);
        }

        if (input.Wheel != 0)
        {
            // Equal turns multiply equally, so one back undoes one forth and the scale stays above
            // 0: two turns give 1.21.
            Place.LocalScale *= MathF.Pow(1.1f, input.Wheel);
        }

        // Only the two end points count, so a drag that comes back to within 5 of its start is a
        // tap too.
        if (input.WasButtonReleased(0) && Vector2.Distance(pressedAt, input.Pointer) < 5)
        {
            Pick(input.Pointer);
        }
    }

    private void Pick(Vector2 point)
    {
        // The old pick is undone before anything else: a tap beside everything clears it, and a
        // second tap on the same part stores its true material, not the blue copy.
        if (picked is not null)
        {
            picked.Material = before;
            picked = null;
        }

        Object.GetBelow<MovingBody>()?.Halt();
        bool isHit = RaySpace.Nearest(Camera.Main!.RayThrough(point), out RayHit hit);
        if (Object.Get<SpotNames>() is { } names)
        {
            if (isHit)
            {
                names.Tell(hit);
            }

            return;
        }

        if (isHit && hit.Object.Components.OfType<MeshRenderer>().FirstOrDefault(renderer => renderer.IsOn) is { } part)
        {
            (picked, before) = (part, part.Material);
            // Parts may share one material, as those of BigBody do; colouring it without a copy
            // would turn them all blue.
            Material chosen = part.Material!.Copy();
            chosen.Colour = Colour.Parse("#0094E5");
            part.Material = chosen;
            Log.Info($"picked {hit.Object.Name}");
        }
    }
}
