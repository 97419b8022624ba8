/*
 * Builds a shader program from two embedded sources and finds its uniforms by name. The
 * constructor compiles both, links them and reads the active uniforms once, so that Place and the
 * Set methods need not ask the driver for a location. Set writes into the program in use, so Use
 * has to come first. A source that is missing, does not compile or does not link throws, with the
 * driver's log for the last two.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Kelto.Engine;

/// <summary>A compiled shader with the places of its inputs.</summary>
internal sealed unsafe class CardProgram : IDisposable
{
    private readonly GL gl;
    private readonly Dictionary<string, (int Place, UniformType Type)> inputs = [];

    public CardProgram(GL gl, int number, string vertexFile, string fragmentFile, string before = "", string defines = "")
    {
        this.gl = gl;
        Number = number;
        uint vertex = Compile(ShaderType.VertexShader, vertexFile, defines, "");
        uint fragment = Compile(ShaderType.FragmentShader, fragmentFile, defines, before.Length > 0 ? Read(before) : "");
        Id = gl.CreateProgram();
        gl.AttachShader(Id, vertex);
        gl.AttachShader(Id, fragment);
        gl.LinkProgram(Id);
        if (gl.GetProgram(Id, ProgramPropertyARB.LinkStatus) == 0)
        {
            throw new InvalidOperationException($"{fragmentFile}: {gl.GetProgramInfoLog(Id)}");
        }

        // A linked program keeps its code, and shaders still attached go when it is deleted.
        gl.DeleteShader(vertex);
        gl.DeleteShader(fragment);
        ReadInputs();
        // Needs ReadInputs first; without an input of that name it is -1.
        Part = Place("Part");
    }

    public uint Id { get; }

    public int Number { get; }

    /// <summary>Where the rows of a part's placement go.</summary>
    public int Part { get; }

    /// <summary>The camera picture whose values the program holds.</summary>
    public long View { get; set; }

    /// <summary>The inputs that a material fills: their names begin with a line.</summary>
    public IEnumerable<(string Name, int Place, UniformType Type)> MaterialInputs =>
        inputs.Where(input => input.Key[0] == '_').Select(input => (input.Key, input.Value.Place, input.Value.Type));

    /// <summary>
    /// Gives -1 also for inputs that the linker dropped as unused. OpenGL ignores writes to -1, so
    /// Set needs no check.
    /// </summary>
    public int Place(string name) => inputs.TryGetValue(name, out var input) ? input.Place : -1;

    public void Use() => gl.UseProgram(Id);

    public void Set(string name, float value) => gl.Uniform1(Place(name), value);

    public void Set(string name, int value) => gl.Uniform1(Place(name), value);

    public void Set(string name, Vector2 value) => gl.Uniform2(Place(name), value);

    public void Set(string name, Vector3 value) => gl.Uniform3(Place(name), value);

    public void Set(string name, Vector4 value) => gl.Uniform4(Place(name), value);

    public void Set(string name, in Matrix4x4 value)
    {
        // The rows of the matrix are handed over unturned and read as columns, so matrix times
        // vector in the shader equals vector times matrix here.
        fixed (Matrix4x4* at = &value)
        {
            gl.UniformMatrix4(Place(name), 1, false, (float*)at);
        }
    }

    public void Dispose() => gl.DeleteProgram(Id);

    private static string Read(string file)
    {
        using Stream stream = typeof(CardProgram).Assembly.GetManifestResourceStream(file)
            ?? throw new InvalidOperationException($"The shader {file} is missing.");
        using var reader = new StreamReader(stream);
        return reader.ReadToEnd();
    }

    private uint Compile(ShaderType type, string file, string defines, string before)
    {
        // The text "A B" becomes two define lines. They stand after the version line, which must
        // come first, and ahead of both texts, which can test them.
        string switches = string.Concat(defines.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(name => $"#define {name}\n"));
        uint shader = gl.CreateShader(type);
        gl.ShaderSource(shader, $"#version 330 core\n{switches}{before}\n{Read(file)}");
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
        {
            throw new InvalidOperationException($"{file}: {gl.GetShaderInfoLog(shader)}");
        }

        return shader;
    }

    private void ReadInputs()
    {
        int count = gl.GetProgram(Id, ProgramPropertyARB.ActiveUniforms);
        for (uint i = 0; i < count; i++)
        {
            // An array is reported as Name[0]; it is kept as Name, with the place of its first
            // element.
            string name = gl.GetActiveUniform(Id, i, out _, out UniformType type);
            inputs[name.Split('[')[0]] = (gl.GetUniformLocation(Id, name), type);
        }
    }
}
