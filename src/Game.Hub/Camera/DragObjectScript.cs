/*
 * Shifts its object along local x by the pointer's step, once per physics tick, and stops the
 * object's tweens in each tick that has a touch.
 */
using System.Numerics;
using Engine;
using KVX;

namespace Davo3VScene;

/// <summary>Moves its object sideways with the finger, during the first touch only.</summary>
[PublicAPI]
public sealed class DragObjectScript : Component
{
    private const float MoveDistance = 0.18f;

    private bool isDraggable = true;

    protected override void PhysicsTick()
    {
        var touch = TouchUtil.GetTouchState();
        if (touch == TouchUtil.TouchState.None)
            return;

        Object.StopTweens();

        if (touch == TouchUtil.TouchState.Moved && isDraggable)
            Object.LocalPosition += new Vector3(TouchUtil.GetAxisX() * MoveDistance, 0, 0);

        // Once an Ended has cleared this, nothing sets it again.
        isDraggable &= touch != TouchUtil.TouchState.Ended;
    }
}
