/*
 * Compiles and links a vertex and a fragment shader, then hands values to the program by name.
 * Construction does all the building and throws with the driver's log if a step fails. The setters
 * write to whichever program is in use, so call Use before them. All of them find their target
 * through Place, which asks the driver once for each name.
 */
using System.Numerics;
using Silk.NET.OpenGL;

namespace Desktop;

/// <summary>A linked program with its values by name.</summary>
internal sealed unsafe class ShaderProgram : IDisposable
{
    private readonly GL gl;
    private readonly uint program;
    private readonly Dictionary<string, int> places = [];
    /// <summary>
    /// Reused by each SetMovers call, so that drawing a model allocates nothing. Its 60 * 3 = 180
    /// entries match the length of "movers" in the shader.
    /// </summary>
    private readonly Vector4[] rows = new Vector4[Shaders.MostMovers * 3];

    public ShaderProgram(GL gl, string vertex, string fragment)
    {
        this.gl = gl;
        program = gl.CreateProgram();
        uint[] parts = [Compile(ShaderType.VertexShader, vertex), Compile(ShaderType.FragmentShader, fragment)];
        foreach (uint part in parts)
            gl.AttachShader(program, part);

        gl.LinkProgram(program);
        if (gl.GetProgram(program, ProgramPropertyARB.LinkStatus) == 0)
            throw new InvalidOperationException(gl.GetProgramInfoLog(program));

        // Attached shaders are only marked here; the driver frees them together with the program.
        foreach (uint part in parts)
            gl.DeleteShader(part);
    }

    public void Use() => gl.UseProgram(program);

    public void Set(string name, float value) => gl.Uniform1(Place(name), value);

    public void Set(string name, int value) => gl.Uniform1(Place(name), value);

    public void Set(string name, Vector3 value) => gl.Uniform3(Place(name), value);

    public void Set(string name, Vector4 value) => gl.Uniform4(Place(name), value);

    /// <summary>
    /// Needs no transposing: the rows lie in memory where GLSL expects columns, so row vectors here
    /// become "camera * place" there.
    /// </summary>
    public void Set(string name, Matrix4x4 value) => gl.UniformMatrix4(Place(name), 1, false, (float*)&value);

    /// <summary>
    /// Movers beyond MostMovers are dropped. Mover 2 fills entries 6 to 8, which the shader finds
    /// as joint * 3.
    /// </summary>
    public void SetMovers(ReadOnlySpan<Matrix4x4> movers)
    {
        int count = Math.Min(movers.Length, Shaders.MostMovers);
        for (int i = 0; i < count; i++)
        {
            ref readonly var m = ref movers[i];
            // The translation (M41 to M43) ends up in W, where a dot product with (place, 1) adds
            // it. The fourth column is left out, so movers must be affine.
            rows[i * 3] = new Vector4(m.M11, m.M21, m.M31, m.M41);
            rows[i * 3 + 1] = new Vector4(m.M12, m.M22, m.M32, m.M42);
            rows[i * 3 + 2] = new Vector4(m.M13, m.M23, m.M33, m.M43);
        }

        fixed (Vector4* first = rows)
            gl.Uniform4(Place("movers"), (uint)count * 3, (float*)first);
    }

    public void Dispose() => gl.DeleteProgram(program);

    private int Place(string name)
    {
        // A name that the linked program lacks gives -1, which is kept too; OpenGL ignores values
        // set there.
        if (!places.TryGetValue(name, out int place))
            places[name] = place = gl.GetUniformLocation(program, name);

        return place;
    }

    private uint Compile(ShaderType type, string source)
    {
        uint shader = gl.CreateShader(type);
        gl.ShaderSource(shader, source);
        gl.CompileShader(shader);
        if (gl.GetShader(shader, ShaderParameterName.CompileStatus) == 0)
            throw new InvalidOperationException(gl.GetShaderInfoLog(shader));

        return shader;
    }
}
