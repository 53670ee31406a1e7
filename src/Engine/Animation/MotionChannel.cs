namespace Engine;

/// <summary>What a motion of a timeline changes of an object.</summary>
public enum MotionChannel
{
    /// <summary>Moves an object: its way from the place at rest, in the parent's units.</summary>
    Move,

    /// <summary>Turns an object: degrees that are added to its turn at rest.</summary>
    Turn,

    /// <summary>Makes an object larger or smaller: a factor for its scale at rest.</summary>
    Scale,

    /// <summary>Sets the size of an object's rectangle.</summary>
    Size,

    /// <summary>Fades the object with all below it.</summary>
    Alpha,
    Tint,
    Fill,
    Active,
    Picture,
    Text,

    /// <summary>Plays a clip of the object's model from the time of the key on.</summary>
    Clip,

    /// <summary>Particles: play, stop or a number to throw out at once.</summary>
    Particles,
    Sound,

    /// <summary>Calls an operation by name, with an optional number.</summary>
    Event,
}
