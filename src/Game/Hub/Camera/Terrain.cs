using System.Numerics;
using Engine;

namespace Davo3VScene;

/// <summary>Tells how large a ground is, in x and z; it begins at the object's own place.</summary>
public sealed class Terrain : Component
{
    public Vector2 size { get; set; }
}
