namespace Engine;

/// <summary>
/// A component that hears when solid colliders meet its object: those on the object itself, and for an object with a body
/// all that belong to the body. Told after the step; anything may be changed then.
/// </summary>
public interface IContactHandler
{
    void ContactEntered(in Contact contact);

    void ContactLeft(in Contact contact) { }
}

/// <summary>Hears what enters and leaves when its collider or the other one is a trigger.</summary>
public interface ITriggerHandler
{
    void TriggerEntered(in Contact contact);

    void TriggerLeft(in Contact contact) { }
}

/// <summary>Hears after every step what still touches.</summary>
public interface IStayHandler
{
    void Staying(in Contact contact);
}
