using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>Fades all below it, and can switch off the pointer there.</summary>
public sealed class Group : Component
{
    public float Alpha { get; set; } = 1;

    /// <summary>Whether controls below answer.</summary>
    public bool Interactive { get; set; } = true;

    /// <summary>Whether visuals below catch the pointer.</summary>
    public bool CatchesPointer { get; set; } = true;
}

/// <summary>Shows what is below it only inside its rectangle.</summary>
public sealed class Mask : Component, INeedsRect
{
    public float Radius { get; set; }

    internal SKRect Area
    {
        get
        {
            var rect = Object.Rect!;
            return SKRect.Create(rect.Min.X, -rect.Max.Y, rect.Width, rect.Height);
        }
    }

    internal Matrix4x4 DrawingToWorld => Matrix4x4.CreateScale(1, -1, 1) * Object.Matrix;
}
