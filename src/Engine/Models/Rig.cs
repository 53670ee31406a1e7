using System.Numerics;

namespace Engine;

/// <summary>Which joints move a corner: a chain of them, each taking over softly around its own pivot.</summary>
/// <param name="Joints">Joint numbers from the chain's root on.</param>
/// <param name="Pivots">For each joint after the first: its pivot in the model.</param>
/// <param name="Reaches">For each joint after the first: the direction of the limb, as long as one over the width of the bend.</param>
public sealed record Rig(int[] Joints, Vector3[] Pivots, Vector3[] Reaches)
{
    internal uint Weigh(Vector3 place)
    {
        float along = 0f;
        for (int i = 0; i < Pivots.Length; i++)
        {
            float t = Math.Clamp(Vector3.Dot(place - Pivots[i], Reaches[i]) / 2 + .5f, 0, 1);
            along += t * t * (3 - 2 * t);
        }

        int first = Math.Min((int)along, Joints.Length - 1);
        int second = Math.Min(first + 1, Joints.Length - 1);
        return (uint)Joints[first] | (uint)Joints[second] << 8 | (uint)((along - first) * 255) << 16;
    }
}
