namespace GameScene
{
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

        /// <summary>An eggshell. Each composition beside it takes off a layer.</summary>
        EggSkin = 107,

        /// <summary>A spell on a place, and no cover: the material that comes there is composed with all like it on the board.</summary>
        ClearSame = 108,
        All = 10000,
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
