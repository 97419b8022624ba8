/*
 * Caches a surface for each material and a program for each mix of shader file and defines. Get
 * returns the stored surface while the material's version is unchanged, and otherwise builds
 * another and chooses its program again, since a change can alter the defines. The programs are
 * shared between surfaces and belong to this class.
 */
using System.Runtime.CompilerServices;
using Silk.NET.OpenGL;

namespace Kelto.Engine;

/// <summary>Finds or makes the ready form of each material, and the program that it needs.</summary>
internal sealed class Surfaces(GL gl) : IDisposable
{
    /// <summary>
    /// Doesn't keep materials alive: an entry goes with its material, even though the surface
    /// refers back to it.
    /// </summary>
    private readonly ConditionalWeakTable<Material, Surface> known = [];
    private readonly Dictionary<string, CardProgram> programs = [];
    private int count;

    public Surface Get(Material material)
    {
        if (known.TryGetValue(material, out Surface? surface) && surface.Version == material.Version)
        {
            return surface;
        }

        // A changed material keeps its number; a new one gets the next, starting at 1.
        surface = new Surface(Program(material), material, surface?.Number ?? ++count);
        surface.ReadValues();
        known.AddOrUpdate(material, surface);
        return surface;
    }

    public void Dispose()
    {
        foreach (CardProgram program in programs.Values)
        {
            program.Dispose();
        }
    }

    private CardProgram Program(Material material)
    {
        if (material.Shader.DrawsPictures)
        {
            return Program(material.Shader.File, "sheet.vert", "picture.glsl", "SAME_ROWS");
        }

        // The fixed order gives equal features equal text: a cutout with a texture always yields
        // "TEXTURE CUTOUT ".
        string defines = (material.GetTexture("_MainTex") is null ? "" : "TEXTURE ")
            + (material.GetFloat("_Fibres") > 0 ? "FIBRES " : "")
            + (material.Has("_Mode") && material.GetFloat("_Mode") == 1 ? "CUTOUT " : "")
            + (material.Has("_PlaneNormal") && material.GetVector("_PlaneNormal") != default ? "CLIPPED " : "")
            + (material.IsSeeThrough ? "SEE_THROUGH" : "");
        return Program(material.Shader.File, "part.vert", "light.glsl", defines);
    }

    private CardProgram Program(string file, string vertexFile, string before, string defines)
    {
        // The vertex file and the included file can stay out of the key, since SAME_ROWS comes
        // only from materials that draw pictures.
        string key = file + " " + defines;
        if (!programs.TryGetValue(key, out CardProgram? program))
        {
            program = new CardProgram(gl, programs.Count, vertexFile, file + ".frag", before, defines);
            programs[key] = program;
        }

        return program;
    }
}
