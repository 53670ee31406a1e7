using System.Numerics;
using Engine;

namespace Davo3VScene;

/// <summary>
/// Lets a cat look at the player while it rests, on top of what its clips do. Whatever else it is about takes its eyes away. Its ears
/// turn to where the player taps.
/// </summary>
public sealed class CatGaze : Component
{
    /// <summary>States in which the head has nothing else to do.</summary>
    private static readonly HashSet<string> restful = ["zhanli", "sit_1", "sit_2", "sit_4", "sit_13"];

    /// <summary>How much of the way the head turns: the rest keeps it moving as the clip wants.</summary>
    private const float Attention = 0.85f;

    private const float TurnTime = 0.4f;
    private const float ListeningTime = 1.2f, EarTime = 0.08f, EarTurn = 45;

    private float attention;
    private float ears;
    private double heardAt = double.MinValue;
    private float heardFrom;

    /// <summary>Whom it looks at.</summary>
    [NotASetting] public SceneObject? Viewer { get; set; }

    private SceneObject Head => field ??= Object.FindDeep("Head_M")!;

    private SceneObject LeftEar => field ??= Head.Need("Ear L");

    private SceneObject RightEar => field ??= Head.Need("Ear R");

    protected override void LateTick()
    {
        Look();
        Listen();
    }

    private void Look()
    {
        bool isFree = Viewer.Alive() != null && restful.Contains(Get<Animator>()!.State);
        attention = Approach(attention, isFree ? Attention : 0, TurnTime);
        if (Viewer.Alive() is not { } viewer)
            return;

        // A head that is tilted stays so while it looks.
        var byClip = Head.LocalRotation;
        var tilt = new Quaternion(0, 0, byClip.Z, byClip.W);
        Head.LookAt(viewer.Position);
        Head.LocalRotation *= Quaternion.Normalize(tilt);
        Head.LocalRotation = Quaternion.Slerp(byClip, Head.LocalRotation, attention);
    }

    private void Listen()
    {
        if (World.Input.IsPressed)
        {
            heardAt = World.Time.Now;
            heardFrom = Math.Clamp(World.Input.Position.X / World.Screen.X * 2 - 1, -1, 1);
        }

        ears = Approach(ears, World.Time.Now - heardAt < ListeningTime ? heardFrom : 0, EarTime);
        var turn = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(-ears * EarTurn));
        LeftEar.LocalRotation *= turn;
        RightEar.LocalRotation *= turn;
    }

    private float Approach(float from, float to, float time) => float.Lerp(from, to, 1 - MathF.Exp(-World.Time.Delta / time));
}
