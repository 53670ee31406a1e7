using Engine;

/// <summary>Gives a touchable thing a number: the kind of a cup, a place on a page, a decoration.</summary>
public sealed class FaceData : Component
{
    public int id { get; set; }
}

/// <summary>Marks the mould of a popsicle.</summary>
[PublicAPI]
public sealed class popsicleDie : Component;
