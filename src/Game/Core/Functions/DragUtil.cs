using System.Collections;
using System.Numerics;
using Engine;

namespace KVX;

/// <summary>
/// Turns a drag of the pointer into places for an object, which the callback moves. Each way to drag is a routine that ends when the
/// pointer is released, or when the object has come to rest after a flick.
/// </summary>
public sealed partial class DragUtil : ComponentBase
{
    private const float RayLength = 1000;
    private const string Ground = "ground";

    private readonly List<VolumeHit> hits = [];

    public delegate void CallDragMove(Vector3 position);

    /// <summary>Sees the objects that are dragged; without one, the main camera does.</summary>
    public Camera? use3DCamera { get; set; }

    /// <summary>Lets drags over the ground stop only at the cells of a grid.</summary>
    public bool useCellDarg { get; set; }

    /// <summary>Cells to a unit of the world.</summary>
    public float cellDragNumX { get; set; } = 2;

    public float cellDragNumZ { get; set; } = 1;

    private static Input Pointer => World.Current.Input;

    private Camera Eye => use3DCamera ?? VantorFunction.MainCamera;

    /// <summary>Drags along one axis, up to a border on both sides; 0 is none. A flick goes on for a while.</summary>
    /// <param name="elastic">Lets a flick run out at the border, too, instead of ending there.</param>
    public IEnumerator DragMove(SceneObject gameObj, bool pAxis_X, float pBorderSize, CallDragMove? pCallback, bool elastic)
    {
        int axis = pAxis_X ? 0 : 1;
        return _Drag(gameObj, axis, pBorderSize,
            to => DragBorders.OnAxis(gameObj.Position, to, axis, pBorderSize), pCallback, elastic);
    }

    /// <summary>
    /// Drags along both axes. A wish beyond an axis's border leaves the object where it is on that axis; a flick goes on along x.
    /// </summary>
    /// <inheritdoc cref="DragMove(SceneObject, bool, float, CallDragMove?, bool)"/>
    public IEnumerator DragMove(SceneObject gameObj, float pBorderSize_x, float pBorderSize_y, CallDragMove? pCallback, bool elastic) =>
        _Drag(gameObj, 0, pBorderSize_x,
            to => DragBorders.OnPlane(gameObj.Position, to, pBorderSize_x, pBorderSize_y), pCallback, elastic);

    /// <summary>Drags over the object "ground" of the 3D scene. The height stays.</summary>
    public IEnumerator DragMove3D(SceneObject gameObj, CallDragMove? pCallback)
    {
        var last = FindGround() ?? gameObj.Position;
        var offset = gameObj.Position - last;
        while (Pointer.IsDown && !gameObj.IsDestroyed)
        {
            // Beside the ground the object waits where it was.
            if (FindGround() is { } at && at != last)
            {
                last = at;
                var to = (at + offset) with { Y = gameObj.Position.Y };
                pCallback?.Invoke(useCellDarg ? new Vector3(Snap(to.X, cellDragNumX), to.Y, Snap(to.Z, cellDragNumZ)) : to);
            }

            yield return null;
        }
    }

    private static float Snap(float value, float cells) => MathF.Round(value * cells, MidpointRounding.AwayFromZero) / cells;

    private static float DepthOf(SceneObject o, Camera camera) => camera.WorldToScreen(o.Position).Z;

    private static Vector3 _GetTouchDownWorldPosition(Camera camera, float depth) => camera.ScreenToWorld(Pointer.Position, depth);

    /// <param name="axis">The axis of the flick.</param>
    /// <param name="within">Where the object may go when it is wanted somewhere.</param>
    private IEnumerator _Drag(SceneObject gameObj, int axis, float border,
        Func<Vector3, Vector3> within, CallDragMove? callback, bool elastic)
    {
        float depth = DepthOf(gameObj, Eye);
        Log.Debug("3DCameraPosZ Direction:" + (gameObj.Position - Eye.Object.Position));
        Log.Debug("3DCameraPosZ:" + depth);

        var at = _GetTouchDownWorldPosition(Eye, depth);
        var last = at;
        var offset = gameObj.Position - at;
        var flick = new Flick(at[axis]);
        while (Pointer.IsDown && !gameObj.IsDestroyed)
        {
            at = _GetTouchDownWorldPosition(Eye, depth);
            flick.Follow(at[axis]);

            if (at != last)
            {
                last = at;
                callback?.Invoke(within(at + offset));
            }

            yield return null;
        }

        Log.Debug("dis:" + flick.Distance);
        var goal = gameObj.IsDestroyed ? default : gameObj.Position;
        float speed = flick.Speed;
        float brake = 0;
        while (speed != 0 && !Pointer.IsDown && !gameObj.IsDestroyed)
        {
            (speed, brake) = Flick.SlowDown(speed, brake);
            goal[axis] += speed * Flick.Way;
            var to = within(goal);
            callback?.Invoke(to);

            if (!elastic && MathF.Abs(to[axis]) == border)
                break;

            yield return null;
        }
    }

    private Vector3? FindGround(string name = Ground)
    {
        World.Current.Physics.Volumes.Cast(Eye.RayAt(Pointer.Position), RayLength, hits, layers: 1);
        int found = hits.FindLastIndex(hit => hit.Volume.Collider?.Object.Name == name);
        return found < 0 ? null : hits[found].Point;
    }

    /// <summary>
    /// Measures how fast the pointer went before it was released, along one axis. A turn or a rest begins a new flick, so that only the
    /// last movement counts.
    /// </summary>
    private sealed class Flick(float start)
    {
        /// <summary>How far a speed of 1 carries the object in a tick.</summary>
        public const float Way = 0.03f;

        /// <summary>Slower than this, the object has come to rest.</summary>
        public const float Rest = 0.01f;

        private const float Fastest = 20;
        private const int TicksOfRest = 1;

        // A jerk so fast that its first tick is also its last has no length yet, but still gives a little push.
        private const float Jerk = 50;
        private const float JerkSpeed = 5;

        private float last = start;
        private float first = start;

        /// <summary>The speed in the last tick alone.</summary>
        private float speedNow;
        private int direction;
        private long begun = World.Current.Time.Ticks;
        private long moved = World.Current.Time.Ticks;

        public float Distance => last - first;

        /// <summary>Units a second, no faster than the pointer went in its last tick.</summary>
        public float Speed
        {
            get
            {
                float seconds = Math.Max(1, World.Current.Time.Ticks - begun) * Clock.Step;
                float speed = Distance / seconds;
                speed = MathF.Abs(speedNow) < MathF.Abs(speed) ? speedNow : speed;
                if (speed == 0 && MathF.Abs(speedNow) > Jerk)
                    speed = MathF.CopySign(JerkSpeed, speedNow);

                return Math.Clamp(speed, -Fastest, Fastest);
            }
        }

        /// <summary>The next tick's speed. The brake takes hold little by little.</summary>
        public static (float Speed, float Brake) SlowDown(float speed, float brake)
        {
            speed = float.Lerp(speed, 0, Math.Min(1, brake));
            return (MathF.Abs(speed) < Rest ? 0 : speed, (Clock.Step * 0.8f) + (brake * 0.86f));
        }

        public void Follow(float at)
        {
            long now = World.Current.Time.Ticks;
            if (at == last)
            {
                if (now - moved > TicksOfRest)
                {
                    first = at;
                    begun = now;
                    speedNow = 0;
                }

                return;
            }

            speedNow = (at - last) / Clock.Step;
            int turn = MathF.Sign(speedNow);
            if (direction != 0 && turn != direction)
            {
                first = at;
                begun = now;
            }

            direction = turn;
            last = at;
            moved = now;
        }
    }
}
