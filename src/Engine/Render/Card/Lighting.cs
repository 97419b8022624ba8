using System.Numerics;

namespace Kelto.Engine;

/// <summary>The scene's one light with what goes along with it: a gentle fill from the other side and a quiet shine.</summary>
internal sealed class Lighting
{
    private static readonly Vector3 usual = Vector3.Normalize(new Vector3(0.5f, 0.62f, 0.75f));
    private Vector3 toLight = usual;
    private Vector3 colour = Vector3.One;

    /// <summary>Reads the light; without one it shines from above, left of the viewer.</summary>
    public void Follow(List<Light> lights)
    {
        Light? light = lights.Count > 0 ? lights[0] : null;
        toLight = light is null ? usual : -light.Place.Forward;
        colour = light is null ? Vector3.One : new Vector3(light.Colour.R, light.Colour.G, light.Colour.B) * light.Strength;
    }

    public int Hash() => HashCode.Combine(toLight, colour);

    public void Apply(CardProgram program, Camera camera)
    {
        Vector3 toEye = -camera.Place.Forward;
        Vector3 side = camera.Place.Right * MathF.CopySign(0.8f, -Vector3.Dot(camera.Place.Right, toLight));
        program.Set("ToEye", toEye);
        program.Set("Key", toLight);
        program.Set("Fill", Vector3.Normalize((toEye * 0.6f) + side + (camera.Place.Up * 0.1f)));
        program.Set("Shine", Vector3.Normalize(toEye + toLight));
        program.Set("LightColour", colour);
    }
}
