/*
 * Keeps a snapshot of a material, taken for one program, so that drawing needn't look values up by
 * name. ReadValues fills the two lists from the program's inputs, and Apply sends them to the
 * card. A change of the material doesn't reach the snapshot; Surfaces compares Version and makes a
 * new one.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Kelto.Engine;

/// <summary>A material made ready for the graphics card: its program, its values and how it mixes with what lies below.</summary>
internal sealed class Surface(CardProgram program, Material material, int number)
{
    private readonly List<(int Place, UniformType Type, Vector4 Value)> values = [];
    private readonly List<(int Place, Texture? Texture)> textures = [];

    public int Number { get; } = number;

    public CardProgram Program { get; } = program;

    public int Version { get; } = material.Version;

    public int Queue { get; } = material.Queue;

    public bool IsSeeThrough { get; } = material.IsSeeThrough;

    /// <summary>Nothing can be seen behind it.</summary>
    public bool IsSolid { get; } = material.GetFloat("_Mode") < 1 && material.GetVector("_PlaneNormal") == default;

    /// <summary>Nothing of it would be seen.</summary>
    public bool IsClear { get; } = material.IsSeeThrough && material.Colour.A <= 0;

    /// <summary>
    /// Has keeps a material without the value from counting as two-sided, whatever GetFloat gives
    /// for it.
    /// </summary>
    public bool IsTwoSided { get; } = material.GetFloat("_Cull") == 0 && material.Has("_Cull");

    /// <summary>Grows when one of its pictures was drawn anew.</summary>
    public int PicturesVersion
    {
        get
        {
            // Missing textures count as 0. Versions 3 and 5 give 8, and 9 once one of them moves
            // on by one.
            int sum = 0;
            foreach ((_, Texture? texture) in textures)
            {
                sum += texture?.Version ?? 0;
            }

            return sum;
        }
    }

    public void ReadValues()
    {
        // Adds to the lists without emptying them, so it must run just once for each surface.
        foreach ((string name, int place, UniformType type) in Program.MaterialInputs)
        {
            switch (type)
            {
                case UniformType.Sampler2D:
                    textures.Add((place, material.GetTexture(name)));
                    break;
                case UniformType.FloatVec4:
                    values.Add((place, type, material.GetVectorOrColour(name)));
                    break;
                default:
                    // Repeats the number in all four parts; Apply sends only X.
                    values.Add((place, type, new Vector4(material.GetFloat(name))));
                    break;
            }
        }
    }

    /// <summary>Gives the program this material's values.</summary>
    public void Apply(GL gl, CardTextures store)
    {
        // The program must be in use already, as uniforms go to the current one. Materials can
        // share a program, so all values are sent each time.
        foreach ((int place, UniformType type, Vector4 value) in values)
        {
            if (type == UniformType.FloatVec4)
            {
                gl.Uniform4(place, value);
            }
            else
            {
                gl.Uniform1(place, value.X);
            }
        }

        for (int unit = 0; unit < textures.Count; unit++)
        {
            // A texture's index in the list is its unit.
            gl.Uniform1(textures[unit].Place, unit);
            store.Bind(unit, textures[unit].Texture);
        }
    }
}
