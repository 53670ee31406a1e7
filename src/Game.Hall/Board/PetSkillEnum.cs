namespace GameScene;

/// <summary>What a skill cat can do.</summary>
public enum PetSkillEnum
{
    None = 0,
    MaterialLevel = 1,
    Bomb = 2,
    AddPower = 3,
    AddStep = 4,
    DoublePrice = 5,
    Compose = 6,

    /// <summary>Lays a universal on a free place.</summary>
    Universal = 7,

    /// <summary>Keeps the new materials of a step off.</summary>
    UnaddMaterial = 8,

    /// <summary>Removes an obstacle, or weakens it.</summary>
    RemoveNegativeEffect = 9,

    /// <summary>Lets the selected material float over others.</summary>
    Leap = 10,

    /// <summary>Lets the selected material change places with another one.</summary>
    Swap = 11,

    /// <summary>Makes a move free: it counts as no step.</summary>
    StopTime = 12,
    ClearSameLevel = 13,

    /// <summary>Lays a device that turns the materials around it by one place when it is tapped.</summary>
    RotatingOrgan = 14,

    /// <summary>Lays a device that takes in all of the most common material of the lowest level when it is tapped.</summary>
    SuckOrgan = 15,

    /// <summary>
    /// Lays a ball that gives its colour to the materials beside it. Taps choose the colour, and the next move lets it burst.
    /// </summary>
    ColorBall = 16,
    MaterialFactory = 17,

    /// <summary>Lays a bell that pauses the board for some moves when it is tapped.</summary>
    PauseOrgan = 18,

    /// <summary>Lays a box that takes in all materials of the selected kind when it is tapped.</summary>
    StorageBox = 19,

    /// <summary>Lays a device that should push away the materials beside it. At present a tap on it does nothing.</summary>
    SpringBomb = 20,
    Other = 100,
}
