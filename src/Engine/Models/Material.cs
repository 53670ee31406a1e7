using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>How a surface looks beyond the colours of its corners. All values may change at any time.</summary>
public sealed class Material
{
    public const string Percent = "_Percent";

    private Dictionary<string, float>? values;

    public Material(string name = "")
    {
        Name = name;
    }

    public string Name { get; }

    /// <summary>Multiplied with the colours of the corners.</summary>
    public Vector4 Tint { get; set; } = Vector4.One;

    /// <summary>A picture laid over the surface, where its shapes have room for one.</summary>
    public SKImage? MainPicture { get; set; }

    /// <summary>Mixed with what lies behind; drawn last and without a shadow.</summary>
    public bool Transparent { get; set; }

    /// <summary>Keeps its colours in sun and shade.</summary>
    public bool Unlit { get; set; }

    /// <summary>A value by name. <see cref="Percent"/> says how much of a bar is shown, from 0 to 1.</summary>
    public float this[string name]
    {
        get => values != null && values.TryGetValue(name, out var value) ? value : name == Percent ? 1 : 0;
        set => (values ??= [])[name] = value;
    }

    public Material Copy() => new(Name)
    {
        Tint = Tint, MainPicture = MainPicture, Transparent = Transparent, Unlit = Unlit, values = values == null ? null : new(values),
    };
}
