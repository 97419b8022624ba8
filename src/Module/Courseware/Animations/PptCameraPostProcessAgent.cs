using Kelto.Engine;

namespace Kelto.Module.Courseware;

/// <summary>Draws what a camera sees, or another picture in its place, through a material. The picture stays its owner's.</summary>
public sealed class PptCameraPostProcessAgent : Component
{
    private Camera? camera;

    /// <param name="material">None shows the picture as it is.</param>
    /// <param name="picture">None for what the camera sees.</param>
    public void EnterPostProcess(Material? material, Texture? picture)
    {
        if (camera is not null)
        {
            (camera.Through, camera.ThroughPicture) = (material ?? Plain(), picture);
        }
    }

    public void ExitPostProcess()
    {
        if (camera is not null)
        {
            (camera.Through, camera.ThroughPicture) = (null, null);
        }
    }

    protected override void SwitchedOn() => camera = Object.Get<Camera>();

    protected override void SwitchedOff() => ExitPostProcess();

    private static Material Plain()
    {
        var plain = new Material("Transition/Fade");
        plain.SetFloat(ConstPostProcessMaterialProperty.Property_Process, 1);
        return plain;
    }
}
