/*
 * Throws on each touch by setting the other body's velocity outright, so the speed of arrival
 * doesn't matter. Unaimed springs draw their speed once, from 18 to 22.
 */
using System.Numerics;
using Engine;

namespace CatGameScene;

/// <summary>A spring. It throws the body that touches it towards <see cref="dir"/>, or else straight up.</summary>
public sealed class CollisionEvent : Component
{
    private const float AimedSpeed = 30;

    public SceneObject? dir;

    private float force;
    private double quietUntil;

    protected override void Started()
    {
        force = 18 + 4 * World.Random.NextSingle();
        Get<Body2D>()!.Touching += Throw;
    }

    private bool Throw(in Contact contact)
    {
        contact.Other.Body.Velocity =
            dir == null ? Vector2.UnitY * force : Vector2.Normalize((dir.Position - Object.Position).AsVector2()) * AimedSpeed;
        // Only the squash and the sound are held back for 0.4 seconds; the throw above still
        // happens.
        if (World.Time.Now < quietUntil)
            return true;

        quietUntil = World.Time.Now + 0.4;
        Object.Find("cushion")?.PunchScale(new Vector3(0.15f, -0.35f, 0), 0.35f);
        CatGameAudioMgr.Instance.PlayMusic(MusicType.Fly);
        return true;
    }
}
