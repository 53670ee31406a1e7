using System.Numerics;
using Engine;

namespace Davo3VScene;

/// <summary>The size of a ground in x and z. The ground begins at the object's own place.</summary>
public sealed class Terrain : Component
{
    public Vector2 size { get; set; }
}
