using System.Numerics;
using Engine;

namespace Davo3VScene;

/// <summary>Lets a clock on the wall show the player's own time.</summary>
public sealed class ClockHands : Component
{
    private SceneObject Hour => field ??= FindJoint("hour");

    private SceneObject Minute => field ??= FindJoint("minute");

    // After the clip of the pendulum, which brings all joints into its pose.
    protected override void LateTick()
    {
        double hours = KVX.Rule.Time.currentTime.TimeOfDay.TotalHours;
        Turn(Hour, hours / 12);
        Turn(Minute, hours);
    }

    private static void Turn(SceneObject hand, double rounds) =>
        hand.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitZ, (float)(-rounds % 1 * Math.Tau));

    private SceneObject FindJoint(string name)
    {
        var view = Get<ModelView>()!;
        return view.Joints[view.Instance!.Model.Find(name)];
    }
}
