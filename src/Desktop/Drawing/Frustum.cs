using System.Numerics;
using Engine;

namespace Desktop;

/// <summary>Tells what lies outside a camera's picture, so that it needn't be drawn.</summary>
internal static class Frustum
{
    /// <summary>Whether any part of a box may lie within what a camera's matrix shows.</summary>
    public static bool Sees(in Matrix4x4 camera, Bounds box)
    {
        if (box.IsEmpty)
            return false;

        int left = 0, right = 0, below = 0, above = 0, behind = 0;
        for (int i = 0; i < 8; i++)
        {
            var corner = new Vector3(
                (i & 1) == 0 ? box.Min.X : box.Max.X, (i & 2) == 0 ? box.Min.Y : box.Max.Y, (i & 4) == 0 ? box.Min.Z : box.Max.Z);
            var place = Vector4.Transform(corner, camera);
            left += place.X < -place.W ? 1 : 0;
            right += place.X > place.W ? 1 : 0;
            below += place.Y < -place.W ? 1 : 0;
            above += place.Y > place.W ? 1 : 0;
            behind += place.W < 0 ? 1 : 0;
        }

        return left < 8 && right < 8 && below < 8 && above < 8 && behind < 8;
    }
}
