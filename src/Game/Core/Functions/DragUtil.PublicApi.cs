using System.Collections;
using System.Numerics;
using Engine;

namespace KVX;

public sealed partial class DragUtil
{
    /// <summary>Lets an object follow the pointer at its distance from a camera.</summary>
    [PublicAPI]
    public IEnumerator DragMove(SceneObject gameObj, CallDragMove? pCallback, Camera? pCamera = null)
    {
        var camera = pCamera ?? VantorFunction.MainCamera;
        float depth = DepthOf(gameObj, camera);
        Log.Debug("objPosZ Direction:" + (gameObj.Position - camera.Object.Position));
        Log.Debug("objPosZ:" + depth);

        var last = _GetTouchDownWorldPosition(camera, depth);
        var offset = gameObj.Position - last;
        while (Pointer.IsDown && !gameObj.IsDestroyed)
        {
            var at = _GetTouchDownWorldPosition(camera, depth);
            if (at != last)
            {
                last = at;
                pCallback?.Invoke((at + offset) with { Z = gameObj.Position.Z });
            }

            yield return null;
        }
    }

    /// <summary>The pointer as a point of the world that is as far from the camera as another point.</summary>
    [PublicAPI]
    public Vector3 _GetTouchToWorldPoint(Vector3 position) =>
        _GetTouchDownWorldPosition(VantorFunction.MainCamera, Eye.WorldToScreen(position).Z);

    /// <summary>The point of the ground below the pointer, for a ground of any name; zero beside it.</summary>
    [PublicAPI]
    public Vector3 _GetTouchGroundRayPoint(string name) => FindGround(name) ?? Vector3.Zero;

    /// <summary>Looks from an object to its four sides, and logs the first thing with a tag that stands there.</summary>
    [PublicAPI]
    public void _GetTouchWallRayPoint(SceneObject gameObj, string tag)
    {
        foreach (var side in (Vector3[])[-Vector3.UnitX, Vector3.UnitZ, Vector3.UnitX, -Vector3.UnitZ])
        {
            World.Current.Physics.Volumes.Cast(new Ray(gameObj.Position, side), RayLength, hits, layers: 1);
            if (hits.FirstOrDefault(hit => hit.Volume.Collider?.Object.Tag == tag).Volume?.Collider is { } wall)
            {
                Log.Info("hit name:" + wall.Object.Name);
                return;
            }
        }
    }

    /// <summary>Puts an object at the corner of a square on the ground, at its own height. That never counts as meeting a border.</summary>
    [PublicAPI]
    public bool _DragMove_CheckBorder(SceneObject gameObj, float pBorderSize, out Vector3 newPos)
    {
        newPos = new Vector3(pBorderSize, gameObj.Position.Y, pBorderSize);
        return false;
    }

    /// <summary>Brings a speed nearer to that of the last movement; a movement too small to see ends it.</summary>
    [PublicAPI]
    public Vector3 _CalculateVelocity(Vector3 velocity, Vector3 displacement)
    {
        float seconds = World.Current.Time.Delta;
        return MathF.Abs(displacement.X) < Flick.Rest
            ? Vector3.Zero
            : Vector3.Lerp(velocity, displacement / seconds, MathF.Min(1, seconds * 10));
    }
}
