using SkiaSharp;

namespace Kelto.Engine;

/// <summary>
/// One step of a picture. With a camera and no paint it draws that camera's view of the scene; with a paint it
/// lays a flat picture over what is there, in pixels of the target with the origin at the upper left.
/// </summary>
/// <param name="Camera">The camera to draw, or the one whose viewport clips the flat picture; none for the whole target.</param>
/// <param name="Paint">Draws the flat picture.</param>
/// <param name="Version">Stays the same as long as the flat picture does.</param>
public readonly record struct PictureStep(Camera? Camera, Action<SKCanvas>? Paint = null, long Version = 0);

/// <summary>
/// What is drawn, from back to front. The renderer only follows it. This one knows cameras alone; the user
/// interface puts its own in the place of this single and adds the flat pictures.
/// </summary>
public class PictureOrder
{
    /// <summary>The steps for the window (none) or for a texture that cameras draw into.</summary>
    public virtual IReadOnlyList<PictureStep> Steps(RenderTexture? target) =>
        [.. Cameras(target).Select(camera => new PictureStep(camera))];

    /// <summary>The working cameras of a target in the order in which they draw.</summary>
    protected static IEnumerable<Camera> Cameras(RenderTexture? target) =>
        World.Current.Objects.AllComponents<Camera>()
            .Where(camera => camera.IsWorking && camera.Target == target)
            .OrderBy(camera => camera.Order);
}
