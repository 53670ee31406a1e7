using Engine;

namespace Gloabal;

/// <summary>Hands on what touches the trigger of its object, be it a flat one or one of the 3D scene.</summary>
public sealed class GameObjectCollider : Component, ITriggerHandler, IStayHandler, IOverlapHandler
{
    private readonly List<Collider> inside = [];

    public delegate void GameObjectOnTrigger(Collider other);

    public delegate void GameObjectOnTrigger2D(Collider2D other);

    [NotASetting]
    public GameObjectOnTrigger? GameObjectOnTriggerEnter { get; set; }

    /// <summary>Called with each physics step while something stays inside.</summary>
    [NotASetting]
    public GameObjectOnTrigger? GameObjectOnTriggerStay { get; set; }

    [NotASetting]
    public GameObjectOnTrigger? GameObjectOnTriggerExit { get; set; }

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
            Tell(GameObjectOnTriggerStay2D, contact);
    }

    public void OverlapEntered(Collider other)
    {
        inside.Add(other);
        GameObjectOnTriggerEnter?.Invoke(other);
    }

    public void OverlapLeft(Collider other)
    {
        inside.Remove(other);
        GameObjectOnTriggerExit?.Invoke(other);
    }

    // Nobody tells a hidden trigger what leaves it. When it is shown again, it hears anew of what is there.
    protected override void Disabled() => inside.Clear();

    protected override void PhysicsTick()
    {
        // A callback may take things away.
        for (int i = inside.Count - 1; i >= 0 && GameObjectOnTriggerStay != null; i--)
        {
            if (i < inside.Count)
                GameObjectOnTriggerStay(inside[i]);
        }
    }

    private static void Tell(GameObjectOnTrigger2D? callback, in Contact contact)
    {
        if (contact.Other.Collider is { } other)
            callback?.Invoke(other);
    }
}
