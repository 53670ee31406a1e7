public enum GuideEnum
{
    None = 0,

    /// <summary>The lesson at the board.</summary>
    Game = 1,

    /// <summary>The lesson at the counter.</summary>
    Cooking = 2,
}
