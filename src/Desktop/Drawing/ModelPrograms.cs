using System.Numerics;
using Engine;
using Silk.NET.OpenGL;

namespace Desktop;

/// <summary>What the pixels of a surface need.</summary>
internal enum Finish
{
    /// <summary>Solid, and shadows fall on it.</summary>
    Shadowed,

    /// <summary>Solid, and takes no shadows.</summary>
    Bare,

    /// <summary>Transparent, and takes no shadows.</summary>
    Clear,

    /// <summary>Can do everything: a picture, baked light, transparency, shadows and being shown in part.</summary>
    Pictured,
}

/// <summary>
/// A program for each <see cref="Finish"/>. A processor that draws runs both sides of every branch, so with a single program each
/// pixel would pay for a picture and a shadow.
/// </summary>
internal sealed class ModelPrograms(GL gl, DrawingLevel level) : IDisposable
{
    /// <summary>The width of the soft border of shadows, in units.</summary>
    private const float SoftBorder = .3f;

    private readonly ShaderProgram[] programs =
        [.. Enum.GetValues<Finish>()
            .Select(finish => new ShaderProgram(gl, Shaders.Vertex(level, finish), Shaders.Fragment(level, finish)))];

    private ShaderProgram? current;

    /// <summary>Sets what holds for a whole picture.</summary>
    public void Begin(in CameraView camera, in Matrix4x4 matrix, ShadowMap shadow)
    {
        foreach (var program in programs)
        {
            (current = program).Use();
            program.Set("camera", matrix);
            program.Set("sunView", shadow.View);
            program.Set("toSun", camera.Light.ToSun);
            program.Set("sun", camera.Light.Sun);
            program.Set("sky", camera.Light.Sky);
            program.Set("ground", camera.Light.Floor);
            program.Set("ahead", new Vector3(camera.View.M13, camera.View.M23, camera.View.M33));
            program.Set("softness", SoftBorder / level.SoftTaps * shadow.UnitWidth);
            program.Set("shadows", 0);
            program.Set("picture", 1);
            program.Set("bakedLight", 2);
        }
    }

    /// <summary>Switches to the cheapest program that can draw a surface, and sets its material.</summary>
    public void Use(ModelInstance model, Material material)
    {
        var program = programs[(int)FinishOf(model, material)];
        if (program != current)
            (current = program).Use();

        program.SetMovers(model.Movers);
        program.Set("tint", material.Tint);
        program.Set("unlit", material.Unlit || model.BakedLight != null ? 1f : 0);
        program.Set("shines", material.Shines ? 1f : 0);
        program.Set("percent", material[Material.Percent]);
        program.Set("pictured", material.MainPicture != null ? 1 : 0);
        program.Set("baked", model.BakedLight != null ? 1 : 0);
        program.Set("bakedPlace", model.BakedLightPlace);
    }

    public void Dispose()
    {
        foreach (var program in programs)
            program.Dispose();
    }

    private Finish FinishOf(ModelInstance model, Material material)
    {
        if (material.MainPicture != null || model.BakedLight != null || material[Material.Percent] < 1)
            return Finish.Pictured;
        if (material.Transparent)
            return Finish.Clear;

        return material.Unlit || (model.IsLively && !level.MovingShadows) ? Finish.Bare : Finish.Shadowed;
    }
}
