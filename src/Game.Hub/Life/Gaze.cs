using System.Numerics;
using Engine;

namespace Davo3VScene;

/// <summary>
/// Turns a person's head partly towards the viewer, on top of what the clips do. Seats and places at the bar show people from the
/// side and from behind, so that one would hardly ever see a face.
/// </summary>
public sealed class Gaze : Component
{
    private const float Usual = 40, OverShoulder = 85;
    private const float Period = 9, Glance = 4;
    private const float Ease = 0.06f;

    private Vector3 lastPlace;
    private float turn;

    private SceneObject Joint => field ??= FindJoint();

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
        var ahead = Vector3.TransformNormal(Vector3.UnitZ, Object.Matrix);
        float toViewer = float.RadiansToDegrees(MathF.Atan2(ahead.X + 0.02f, -ahead.Z));

        // The position shifts the rhythm, so that neighbours don't look round at the same time.
        bool glances = (World.Time.Now + MathF.Abs(place.X * 1.7f)) % Period < Glance;
        float most = MathF.Abs(toViewer) > 110 && glances ? OverShoulder : Usual;
        return MathF.Abs(toViewer) > 160 && !glances ? 0 : Math.Clamp(toViewer * 0.6f, -most, most);
    }

    private SceneObject FindJoint()
    {
        var view = Get<ModelView>()!;
        return view.Joints[view.Instance!.Model.Find("Gaze")];
    }
}
