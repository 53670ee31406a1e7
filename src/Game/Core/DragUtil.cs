using System.Collections;
using System.Numerics;
using Engine;

namespace KVX;

/// <summary>
/// Turns a drag of the pointer into places for an object, which the callback moves. Each way to drag is a routine that ends when the
/// pointer is released, or when the object has come to rest after a flick.
/// </summary>
public sealed class DragUtil
{
    private const float GroundDistance = 1000;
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
        float depth = DepthOf(gameObj, Eye);
        float at = PointAt(Eye, depth)[axis], offset = gameObj.Position[axis] - at;
        var flick = new Flick(at);
        while (Pointer.IsDown && !gameObj.IsDestroyed)
        {
            at = PointAt(Eye, depth)[axis];
            if (flick.Follow(at))
            {
                Move(at + offset);
            }
            yield return null;
        }
        float goal = gameObj.IsDestroyed ? 0 : gameObj.Position[axis];
        for (float speed = flick.Speed, brake = 0; speed != 0 && !Pointer.IsDown && !gameObj.IsDestroyed;)
        {
            goal += speed * Flick.Way;
            bool isAtBorder = Move(goal);
            if (isAtBorder && !elastic)
            {
                break;
            }
            yield return null;
            (speed, brake) = Flick.SlowDown(speed, brake);
        }

        bool Move(float to)
        {
            bool isOver = pBorderSize > 0 && MathF.Abs(to) >= pBorderSize;
            pCallback?.Invoke(gameObj.Position.WithElement(axis, isOver ? MathF.CopySign(pBorderSize, to) : to));
            return isOver;
        }
    }

    /// <summary>Lets an object follow the pointer at its distance from a camera.</summary>
    public IEnumerator DragMove(SceneObject gameObj, CallDragMove? pCallback, Camera? pCamera = null)
    {
        var camera = pCamera ?? VantorFunction.MainCamera;
        float depth = DepthOf(gameObj, camera);
        var last = PointAt(camera, depth);
        var offset = gameObj.Position - last;
        while (Pointer.IsDown && !gameObj.IsDestroyed)
        {
            var at = PointAt(camera, depth);
            if (at != last)
            {
                last = at;
                pCallback?.Invoke((at + offset) with { Z = gameObj.Position.Z });
            }
            yield return null;
        }
    }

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

    private static Vector3 PointAt(Camera camera, float depth) => camera.ScreenToWorld(Pointer.Position, depth);

    private Vector3? FindGround()
    {
        World.Current.Physics.Volumes.Cast(Eye.RayAt(Pointer.Position), GroundDistance, hits, layers: 1);
        int found = hits.FindLastIndex(hit => hit.Volume.Collider?.Object.Name == Ground);
        return found < 0 ? null : hits[found].Point;
    }

    /// <summary>How fast the pointer went at last. A turn or a rest begins a new flick.</summary>
    private sealed class Flick(float start)
    {
        public const float Way = 0.03f;

        private const float Fastest = 20;
        private const float Rest = 0.01f;
        private const int TicksOfRest = 1;

        private float last = start;
        private float first = start;
        private float speedNow;
        private int direction;
        private long begun = World.Current.Time.Ticks;
        private long moved = World.Current.Time.Ticks;

        /// <summary>Units a second, no faster than the pointer went in its last tick.</summary>
        public float Speed
        {
            get
            {
                float seconds = Math.Max(1, World.Current.Time.Ticks - begun) * Clock.Step;
                float speed = (last - first) / seconds;
                speed = MathF.Abs(speedNow) < MathF.Abs(speed) ? speedNow : speed;
                return Math.Clamp(speed, -Fastest, Fastest);
            }
        }

        public static (float Speed, float Brake) SlowDown(float speed, float brake)
        {
            speed = float.Lerp(speed, 0, Math.Min(1, brake));
            return (MathF.Abs(speed) < Rest ? 0 : speed, (Clock.Step * 0.8f) + (brake * 0.86f));
        }

        /// <summary>False when the pointer rests.</summary>
        public bool Follow(float at)
        {
            long now = World.Current.Time.Ticks;
            if (at == last)
            {
                if (now - moved > TicksOfRest)
                {
                    (first, begun, speedNow) = (at, now, 0);
                }
                return false;
            }
            speedNow = (at - last) / Clock.Step;
            if (MathF.Sign(speedNow) != direction)
            {
                (direction, first, begun) = (MathF.Sign(speedNow), last, moved);
            }
            (last, moved) = (at, now);
            return true;
        }
    }
}
