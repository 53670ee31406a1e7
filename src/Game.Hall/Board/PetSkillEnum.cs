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
    Universal = 7,
    UnaddMaterial = 8,
    RemoveNegativeEffect = 9,
    Leap = 10,
    Swap = 11,
    StopTime = 12,
    ClearSameLevel = 13,
    RotatingOrgan = 14,
    SuckOrgan = 15,
    ColorBall = 16,
    MaterialFactory = 17,
    PauseOrgan = 18,
    StorageBox = 19,
    SpringBomb = 20,
    Other = 100,
}
