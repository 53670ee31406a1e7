using System.Numerics;
using Engine;

namespace Davo3VScene;

/// <summary>
/// Turns a person's head partly towards the viewer, on top of what the clips do. Seats and places at the bar show people from the
/// side and from behind, so that one would hardly ever see a face.
/// </summary>
public sealed class Gaze : Component
{
    /// <summary>The most degrees by which a head turns, usually and in a glance over the shoulder.</summary>
    private const float Usual = 40, OverShoulder = 85;

    /// <summary>
    /// The degrees between the body's direction and the viewer from which on a glance goes over the shoulder, and from which on somebody
    /// only turns their head for a glance.
    /// </summary>
    private const float Sideways = 110, TurnedAway = 160;

    /// <summary>The share of the angle to the viewer by which the head turns.</summary>
    private const float Partly = 0.6f;

    /// <summary>
    /// The most degrees with a hand at the head, and to the left with a phone at that ear. The hand stays where it is while the head turns,
    /// and would come to lie on the face.
    /// </summary>
    private const float WithHandAtHead = 28, TowardsPhone = 18;

    /// <summary>The pose in which the hands lie behind the head.</summary>
    private const string LeaningBack = "eat11";

    /// <summary>Seconds from one glance to the next, and seconds that it takes.</summary>
    private const float Period = 9, Glance = 4;

    /// <summary>The share of the missing turn that is made in each frame.</summary>
    private const float Ease = 0.06f;

    private Vector3 lastPlace;
    private float turn;

    private SceneObject Joint => field ??= FindJoint();

    /// <summary>Whose head it is; null above a board, where visitors face the viewer.</summary>
    private Person? Person => field ??= Object.GetAbove<Person>();

    protected override void LateTick()
    {
        var place = Object.Position;
        bool isWalking = Vector3.DistanceSquared(place, lastPlace) > 1e-4f;
        lastPlace = place;
        turn = float.Lerp(turn, isWalking ? 0 : WantedTurn(place), Ease);
        Joint.LocalRotation = Quaternion.CreateFromAxisAngle(Vector3.UnitY, float.DegreesToRadians(turn));
    }

    private float WantedTurn(Vector3 place)
    {
        // Somebody who looks straight away from the viewer could turn to either side. The small addition always chooses the same.
        const float Preference = 0.02f;
        var ahead = Vector3.TransformNormal(Vector3.UnitZ, Object.Matrix);
        float toViewer = float.RadiansToDegrees(MathF.Atan2(ahead.X + Preference, -ahead.Z));

        // The position shifts the rhythm, so that neighbours don't look round at the same time.
        bool glances = (World.Time.Now + MathF.Abs(place.X * 1.7f)) % Period < Glance;
        if (MathF.Abs(toViewer) > TurnedAway && !glances)
            return 0;

        float most = MathF.Abs(toViewer) > Sideways && glances ? OverShoulder : Usual;
        bool isCalling = Person is { Hands.IsCalling: true };
        if (isCalling || Person is { Body.State: LeaningBack })
            most = WithHandAtHead;

        float mostToLeft = isCalling ? TowardsPhone : most;
        return Math.Clamp(toViewer * Partly, -mostToLeft, most);
    }

    private SceneObject FindJoint()
    {
        var view = Get<ModelView>()!;
        return view.Joints[view.Instance!.Model.Find("Gaze")];
    }
}
