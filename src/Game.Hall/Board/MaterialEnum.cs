namespace GameScene;

/// <summary>What lies on a place. Materials below 1000 have a level; those from 1000 on are special pieces.</summary>
public enum MaterialEnum
{
    None = 0,

    /// <summary>Coffee.</summary>
    Zodizi = 1,
    Water = 2,
    Milk = 3,

    /// <summary>Covers the materials beside it with ice in each step.</summary>
    IceCube = 5,
    MilkFoam = 6,

    /// <summary>Drinks the water on the board. Its level says how many levels of water it still takes in.</summary>
    Tea = 8,

    /// <summary>Composes like the materials of drinks, but has no levels.</summary>
    WhiteEgg = 9,

    /// <summary>Stands for any material in a composition, while the coloured universals below stand for one each.</summary>
    Universal = 1000,

    /// <summary>Helps the player: when it explodes, the materials beside it rise by a level.</summary>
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

    /// <summary>Changes places with the material that is moved here.</summary>
    SwapBall = 1027,

    /// <summary>Leaves a hole in the board when it explodes. A composition beside it removes it before that.</summary>
    BombA = 1028,

    /// <summary>Hardens in each step without a composition. Compositions beside it take it away.</summary>
    CaramelCookies = 1029,
    ZodiziUniversal = 1030,
    WaterUniversal = 1031,
    MilkUniversal = 1032,
    LevelUniversal = 1033,

    /// <summary>Never lies on the board: the talent cat shows it when it can take away an obstacle.</summary>
    Hungry = 2001,

    /// <summary>Never lies on the board: the talent cat shows it when it can bring something useful.</summary>
    GoodMaterial = 2002,
}
