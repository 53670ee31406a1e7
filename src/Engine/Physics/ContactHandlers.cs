namespace Engine;

/// <summary>
/// Is called when something touches a solid collider of its object: one on the object itself or, if the object has a body, any that
/// belongs to the body. The calls come after the step, when anything may be changed.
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
