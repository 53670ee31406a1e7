using System.Numerics;
using Engine;

namespace Gloabal;

/// <summary>Leaves a hole in an element: over its target touches reach what is behind.</summary>
public sealed class EventPenetrate : Component, IHitFilter
{
    public SceneObject? target { get; set; }

    public void SetTarget(SceneObject? target) => this.target = target;

    public bool Catches(Vector2 screenPoint, Camera camera) =>
        target.Alive() is not { Rect: { } hole } open || !hole.Contains(camera.PointOn(open, screenPoint));
}

/// <summary>Hands on what touches the flat trigger of its object.</summary>
public sealed class GameObjectCollider : Component, ITriggerHandler, IStayHandler
{
    public delegate void GameObjectOnTrigger2D(Collider2D other);

    [NotASetting]
    public GameObjectOnTrigger2D? GameObjectOnTriggerEnter2D { get; set; }

    [NotASetting]
    public GameObjectOnTrigger2D? GameObjectOnTriggerStay2D { get; set; }

    [NotASetting]
    public GameObjectOnTrigger2D? GameObjectOnTriggerExit2D { get; set; }

    public void TriggerEntered(in Contact contact) => Tell(GameObjectOnTriggerEnter2D, contact);

    public void TriggerLeft(in Contact contact) => Tell(GameObjectOnTriggerExit2D, contact);

    public void Staying(in Contact contact)
    {
        if (contact.IsTrigger)
        {
            Tell(GameObjectOnTriggerStay2D, contact);
        }
    }

    private static void Tell(GameObjectOnTrigger2D? callback, in Contact contact)
    {
        if (contact.Other.Collider is { } other)
        {
            callback?.Invoke(other);
        }
    }
}
