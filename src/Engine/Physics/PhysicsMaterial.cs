namespace Engine;

/// <summary>How a surface rubs and bounces. May be shared by many shapes and changed during play.</summary>
public sealed class PhysicsMaterial
{
    /// <summary>What shapes without a material of their own are made of.</summary>
    public static PhysicsMaterial Default { get; } = new();

    public float Friction { get; set; } = 0.4f;

    /// <summary>0 stays where it lands, 1 keeps all its speed.</summary>
    public float Bounce { get; set; }
}
