using System.Collections;
using System.Numerics;
using Engine;

namespace KVX;

/// <summary>Objects that follow the pointer.</summary>
public static partial class Function
{
    public static partial class Vantor
    {
        public delegate void CallDragMove(Vector3 position);

        /// <summary>
        /// A routine that lets an object follow the pointer until it is released, along one axis or two.
        /// A border of 0 is none; along one axis the object stops at it, along two it stays where it was.
        /// </summary>
        [PublicAPI]
        public static IEnumerator DragMove(
            SceneObject? target, bool pOneAxis, bool pAxis_X, float pBorderSize_x, float pBorderSize_y, CallDragMove? pCallback)
        {
            if (target == null)
                yield break;

            var offset = target.Position - PointerInWorld();
            while (true)
            {
                yield return null;
                if (!World.Current.Input.IsDown || target.IsDestroyed)
                    yield break;

                var now = target.Position;
                var wanted = PointerInWorld() + offset;
                target.Position = !pOneAxis ? DragBorders.OnPlane(now, wanted, pBorderSize_x, pBorderSize_y)
                    : pAxis_X ? DragBorders.OnAxis(now, wanted, 0, pBorderSize_x)
                    : DragBorders.OnAxis(now, wanted, 1, pBorderSize_y);
                pCallback?.Invoke(target.Position);
            }
        }

        [PublicAPI]
        private static Vector3 PointerInWorld() => VantorFunction.MainCamera.ScreenToWorld(World.Current.Input.Position);
    }
}
