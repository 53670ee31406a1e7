using System.Numerics;

namespace Dialog3D;

/// <summary>Sent to the hub's main view, which lets coins fly to the counter of their kind.</summary>
public sealed class FlyMoneyInfo
{
    public MoneyCostOutput money { get; set; } = new();

    public Vector3 fromPosition { get; set; }

    /// <summary>What fromPosition means: 1 a place in the world, 2 one on the canvas of the forms, from its middle.</summary>
    public int posMode { get; set; }

    public float startScale { get; set; } = 1;

    public float endScale { get; set; } = 1;

    /// <summary>How far the coins scatter before they fly; 1 is usual.</summary>
    public float randomSize { get; set; } = 1;

    /// <summary>How many coins are seen to fly, whatever the amount is.</summary>
    public int startNum { get; set; } = 10;
}
