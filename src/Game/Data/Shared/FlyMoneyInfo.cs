using System.Numerics;

namespace Dialog3D;

/// <summary>Sent to the hub's main view, which lets coins fly to the counter of their kind.</summary>
public sealed class FlyMoneyInfo
{
    public MoneyCostOutput money { get; set; } = new();

    public Vector3 fromPosition { get; set; }

    public int posMode { get; set; }

    public float startScale { get; set; } = 1;

    public float endScale { get; set; } = 1;

    public float randomSize { get; set; } = 1;

    public int startNum { get; set; } = 10;
}
