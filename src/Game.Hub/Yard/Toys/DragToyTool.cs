using System.Numerics;
using Engine;
using KVX;

namespace Davo3VScene;

/// <summary>
/// Moves a toy with the pointer over a grid. The toy always follows; while it is inside a wall it is hidden, and its ghost shows where it
/// will land.
/// </summary>
public sealed class DragToyTool(Component owner, SceneObject ghost, Vector3 size)
{
    /// <summary>Cells to a unit of the world.</summary>
    public const float CELL_DRAG_STEP_X = 2, CELL_DRAG_STEP_Z = 1;

    /// <summary>The size of a cell of the grid.</summary>
    public static readonly Vector3 CellSize = new(1 / CELL_DRAG_STEP_X, 0, 1 / CELL_DRAG_STEP_Z);

    private const int X = 0, Z = 2;

    private readonly SceneObject toy = owner.Object;
    private readonly ToyWallBounds bounds = new(size);
    private readonly HashSet<Collider> walls = [];
    private readonly List<string> hiddenParts = [];
    private Vector3 mOldPosition = owner.Object.Position;

    /// <summary>For x and z the direction in which the toy is pressed against a wall; 0 where it is free.</summary>
    private Vector3 mLockedNormalized;

    /// <summary>Where the toy has touched a wall, moved out of it. While it is pressed against the wall, its ghost stays there.</summary>
    private Vector3 mLockedPosition;

    private CallVirtualMove? mCallVirtualMove;

    public delegate void CallVirtualMove(Vector3 position);

    public bool isTriggerCollision => walls.Count > 0;

    public bool IsHeld { get; private set; }

    /// <summary>Reports each new position of the ghost.</summary>
    public void OnMoveVirtual(CallVirtualMove callback) => mCallVirtualMove = callback;

    public void OnDragDown()
    {
        IsHeld = true;
        RayTouchWallPoint();
        ShowVirtualToy(isTriggerCollision);

        var drag = new DragUtil
        {
            use3DCamera = MainView.sceneViewHolder.camera3D, useCellDarg = true,
            cellDragNumX = CELL_DRAG_STEP_X, cellDragNumZ = CELL_DRAG_STEP_Z,
        };
        owner.Run(drag.DragMove3D(toy, to =>
        {
            RayTouchWallPoint();
            if (to != toy.Position)
                OnToyDragMove(to);
        }));
    }

    /// <summary>The toy takes its ghost's place, also where that touches a wall: cats play with the real one.</summary>
    public void OnDragRelease()
    {
        IsHeld = false;
        mOldPosition = ghost.Position;
        toy.Position = ghost.Position;
        ShowVirtualToy(false);
    }

    public void OnToyDragMove(Vector3 to)
    {
        mOldPosition = toy.Position;
        toy.Position = to;
        mCallVirtualMove?.Invoke(new Vector3(Hold(X, to.X), to.Y, Hold(Z, to.Z)));
    }

    public void OnWallEntered(Collider wall)
    {
        var previous = walls.Count > 0 ? mLockedNormalized : Vector3.Zero;
        walls.Add(wall);
        if (IsHeld)
            ShowVirtualToy(true);

        var way = toy.Position - mOldPosition;
        mLockedPosition = toy.Position;
        mLockedNormalized = new Vector3(
            previous.X != 0 ? previous.X : MathF.Sign(way.X), 0, previous.Z != 0 ? previous.Z : MathF.Sign(way.Z));

        // A toy that isn't being moved stays where it is, also when it touches a wall.
        if (way == Vector3.Zero)
            return;

        CorrectLockedPositionXByHitBound();
        CorrectLockedPositionZByHitBound();
        mCallVirtualMove?.Invoke(mLockedPosition);
    }

    public void OnWallLeft(Collider wall)
    {
        if (!walls.Remove(wall) || isTriggerCollision)
            return;

        mLockedNormalized = Vector3.Zero;
        ShowVirtualToy(false);

        // This is also called for toys that become solid while another one is dragged. They must not move the indicator.
        if (IsHeld)
            OnToyDragMove(toy.Position);
    }

    public void Clear()
    {
        walls.Clear();
        mLockedNormalized = Vector3.Zero;
    }

    /// <summary>
    /// Shows the ghost in place of the toy, or the toy again. Only visible parts are swapped, as a toy also has parts that appear when a
    /// cat plays.
    /// </summary>
    public void ShowVirtualToy(bool show)
    {
        if (show && hiddenParts.Count == 0)
        {
            var shown = toy.Children.Where(part => part.ActiveSelf && part.Name != GroundToy.NAME_INVALID);
            hiddenParts.AddRange(shown.Select(part => part.Name));
        }

        hiddenParts.ForEach(part =>
        {
            toy.Need(part).ActiveSelf = !show;
            ghost.Need(part).ActiveSelf = show;
        });
        if (!show)
            hiddenParts.Clear();
    }

    public void CorrectLockedPositionXByHitBound() => CorrectLockedPosition(X);

    public void CorrectLockedPositionZByHitBound() => CorrectLockedPosition(Z);

    public void RayTouchWallPoint() => bounds.RayTouchWallPoint(isTriggerCollision ? ghost : toy);

    private (float Low, float High) Range(int axis) => axis == X
        ? (bounds.GetBoundPositionX(right: false), bounds.GetBoundPositionX(right: true))
        : (bounds.GetBoundPositionZ(up: false), bounds.GetBoundPositionZ(up: true));

    /// <summary>The ghost's position on one axis.</summary>
    private float Hold(int axis, float wanted)
    {
        // The direction from the wall to the pointer. When it leads away from the wall, the toy is free again.
        int pushed = MathF.Sign(wanted - mLockedPosition[axis]);
        if (pushed != 0 && pushed != mLockedNormalized[axis])
            mLockedNormalized[axis] = 0;

        if (!isTriggerCollision)
            return wanted;

        if (pushed == 0 || mLockedNormalized[axis] == 0)
        {
            var (low, high) = Range(axis);
            return MathF.Min(MathF.Max(wanted, low), high);
        }

        CorrectLockedPosition(axis);
        return mLockedPosition[axis];
    }

    /// <summary>Keeps the locked position between the walls, and frees an axis on which it touches none.</summary>
    private void CorrectLockedPosition(int axis)
    {
        var (low, high) = Range(axis);

        // Zs are listed from the far wall to the near one.
        Log.Debug(axis == X ? $"Bound x:{low}|{high}" : $"Bound z:{high}|{low}");
        float at = mLockedPosition[axis] = MathF.Min(MathF.Max(mLockedPosition[axis], low), high);
        if (at > low && at < high)
            mLockedNormalized[axis] = 0;
    }
}
