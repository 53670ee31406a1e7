/*
 * Moves two banks of clouds from their resting places across the map and back, in opposite
 * directions. Created notes where they rest, and each PlayAnimate starts from there.
 */
using System.Numerics;
using Engine;

namespace LevelScene;

/// <summary>Two banks of clouds that close over the map while it changes, and part again.</summary>
public sealed class SelectMapAnimate : Component
{
    /// <summary>
    /// The time of one way. The map is redrawn after it, and the form closes after twice as long,
    /// so both follow a change here.
    /// </summary>
    public const float SelectMapAnimateTime = 1;
    public const float OffsetX = 3000;
    public const float OffsetY = 800;

    private SceneObject leftTrans = null!;
    private SceneObject rightTrans = null!;
    private Vector3 leftOrgPosition;
    private Vector3 rightOrgPosition;

    public void PlayAnimate()
    {
        Sweep(leftTrans, leftOrgPosition, new Vector3(OffsetX, -OffsetY, 0));
        Sweep(rightTrans, rightOrgPosition, new Vector3(-OffsetX, OffsetY, 0));
    }

    protected override void Created()
    {
        leftTrans = Object.Part("Left");
        rightTrans = Object.Part("Right");
        leftOrgPosition = leftTrans.LocalPosition;
        rightOrgPosition = rightTrans.LocalPosition;
    }

    private static void Sweep(SceneObject clouds, Vector3 rest, Vector3 across)
    {
        const float Time = SelectMapAnimateTime;
        // A sweep may still be running; its moves and fade would pull against the new ones.
        clouds.StopTweens();
        clouds.LocalPosition = rest;
        clouds.FadeTo(1, 0);
        clouds.MoveLocalTo(across, Time).Ease(Ease.OutQuad);
        // Starts when the way across ends: closing fills second 0 to 1, parting and fading fill 1
        // to 2.
        clouds.MoveLocalTo(rest, Time).After(Time).Ease(Ease.InQuad);
        clouds.FadeTo(0, Time).After(Time).Ease(Ease.OutQuad);
    }
}
