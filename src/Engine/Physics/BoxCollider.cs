/*
 * Remembers the box's size while hidden and hands it to the volume whenever one exists.
 */
using System.Numerics;

namespace Engine;

public sealed class BoxCollider : Collider
{
    public Vector3 Size
    {
        get;
        set
        {
            field = value;
            Volume?.Size = value;
        }
    } = Vector3.One;

    private protected override void GiveExtent(Volume volume) => volume.Size = Size;
}
