using System.Numerics;
using Engine;

namespace Gloabal;

/// <summary>
/// Stands on an area in which a guide lets the player act. The guide then frames only what is needed next there, or nothing, but never the
/// whole area.
/// </summary>
public sealed class GuideFocus : Component
{
    /// <summary>Where in the world each thing lies. A place without a picture of its own gets a frame of the usual size.</summary>
    [NotASetting]
    public IReadOnlyList<(Vector2 Place, SceneObject? Thing)> Things { get; set; } = [];
}
