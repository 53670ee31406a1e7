namespace Davo3VScene;

/// <summary>
/// What is heard of the life in cafe and yard. Each has several clips in content/Sounds/Life.sound.xml, whose names begin with its own.
/// </summary>
public enum LifeSound
{
    /// <summary>The bell over the door.</summary>
    Bell,
    Chair,
    Cup,
    Plate,
    Spoon,
    Coins,

    /// <summary>The coffee machine.</summary>
    Coffee,

    /// <summary>Dough that is stirred.</summary>
    Dough,
    IceCream,
    Popsicle,
    Meow,
    Purr,
    Bird,
}
