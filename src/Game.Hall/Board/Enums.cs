// Board files and archives hold these as numbers.
namespace GameScene
{
    /// <summary>What lies on a place. Materials below 1000 have a level; those from 1000 on are special pieces.</summary>
    public enum MaterialEnum
    {
        None = 0,
        Zodizi = 1,
        Water = 2,
        Milk = 3,
        IceCube = 5,
        MilkFoam = 6,
        Tea = 8,
        WhiteEgg = 9,
        Universal = 1000,
        Bomb = 1001,
        Cookie = 1002,
        Cheese = 1003,
        RotatingOrgan = 1014,
        SuckOrgan = 1015,
        ColorBall = 1016,
        MaterialFactory = 1017,
        PauseOrgan = 1018,
        SpringBomb = 1020,
        ColorBallZodizi = 1021,
        ColorBallWater = 1022,
        ColorBallMilk = 1023,
        Leap = 1024,
        StorageBox = 1025,
        StorageBoxFull = 1026,
        SwapBall = 1027,
        BombA = 1028,
        CaramelCookies = 1029,
        ZodiziUniversal = 1030,
        WaterUniversal = 1031,
        MilkUniversal = 1032,
        LevelUniversal = 1033,
        Hungry = 2001,
        GoodMaterial = 2002,
    }

    /// <summary>What covers a material and hinders the player.</summary>
    public enum NegativeEffectEnum
    {
        None = 0,
        IceCreamAround = 101,
        IceCubeAround = 102,
        MilkFoamAround = 103,
        ChocolateAround = 104,
        TeaAround = 105,
        CheeseAround = 106,
        EggSkin = 107,
        ClearSame = 108,
        All = 10000,
    }

    /// <summary>The effect that a place of the board has itself, whatever lies on it.</summary>
    public enum MapNegativeEffectEnum
    {
        None = 0,
        Fan1 = 1,
        Fan2 = 2,
        Fan3 = 3,
        Fan4 = 4,
        Fan5 = 5,
        Fan6 = 6,
        Steaming = 7,
        Residue = 8,
        Leakage = 9,
        UnAddMaterial = 10,
        Resident = 11,
        Fountain = 12,
        AddPower = 13,
        TransportFan1 = 14,
        TransportFan2 = 15,
        TransportFan3 = 16,
        TransportFan4 = 17,
        TransportFan5 = 18,
        TransportFan6 = 19,
        HPUnAddMaterial = 20,
        RoundFountain = 21,
        BridgeShow = 22,
        UpgrateFountain = 23,
        BridgeHide = 24,
        StorageBox = 25,
        SplitMaterial = 26,
        RoundSplitMaterial = 27,
        StorageBoxB = 28,
        Empty = 10000,
    }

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
}

/// <summary>The item that the player has picked.</summary>
public enum PropertyEnum
{
    None = 0,
    AddStep = 1,
    FullPower = 2,
    Upgrade1Level = 3,
    ClearCell = 4,
    Swap2Cell = 5,
}
