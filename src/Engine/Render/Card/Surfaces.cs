using System.Runtime.CompilerServices;
using Silk.NET.OpenGL;

namespace Kelto.Engine;

/// <summary>Finds or makes the ready form of each material, and the program that it needs.</summary>
internal sealed class Surfaces(GL gl) : IDisposable
{
    private readonly ConditionalWeakTable<Material, Surface> known = [];
    private readonly Dictionary<string, CardProgram> programs = [];
    private int count;

    public Surface Get(Material material)
    {
        if (known.TryGetValue(material, out Surface? surface) && surface.Version == material.Version)
        {
            return surface;
        }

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
        string defines = (material.GetTexture("_MainTex") is null ? "" : "TEXTURE ")
            + (material.GetFloat("_Fibres") > 0 ? "FIBRES " : "")
            + (material.Has("_Mode") && material.GetFloat("_Mode") == 1 ? "CUTOUT " : "")
            + (material.IsSeeThrough ? "SEE_THROUGH" : "");
        string key = material.Shader.File + " " + defines;
        if (!programs.TryGetValue(key, out CardProgram? program))
        {
            program = new CardProgram(gl, programs.Count, "part.vert", material.Shader.File + ".frag", defines);
            programs[key] = program;
        }

        return program;
    }
}
