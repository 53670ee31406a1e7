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

    /// <summary>Rises with each change.</summary>
    public int Version { get; private set; }

    /// <summary>A colour that the colours of the mesh's corners are multiplied with.</summary>
    public Vector4 Tint { get; set => Change(ref field, value); } = Vector4.One;

    /// <summary>A picture laid over the surface, where its shapes have room for one.</summary>
    public SKImage? MainPicture { get; set => Change(ref field, value); }

    /// <summary>Whether one sees through the surface. It is then drawn last, and throws no shadow.</summary>
    public bool Transparent { get; set => Change(ref field, value); }

    /// <summary>Whether the surface keeps its colours in sun and shade.</summary>
    public bool Unlit { get; set => Change(ref field, value); }

    /// <summary>
    /// Whether it falls as light on what lies behind it, which gets brighter and keeps its own colours. It is transparent and unlit then.
    /// </summary>
    public bool Shines { get; set => Change(ref field, value); }

    /// <summary>A value by name. <see cref="Percent"/> says how much of a bar is shown, from 0 to 1.</summary>
    public float this[string name]
    {
        get => values != null && values.TryGetValue(name, out float value) ? value : name == Percent ? 1 : 0;
        set
        {
            if (this[name] == value)
                return;

            (values ??= [])[name] = value;
            Version++;
        }
    }

    public Material Copy() => new(Name)
    {
        Tint = Tint, MainPicture = MainPicture, Transparent = Transparent, Unlit = Unlit, Shines = Shines,
        values = values == null ? null : new(values),
    };

    private void Change<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;

        field = value;
        Version++;
    }
}
