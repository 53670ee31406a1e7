public enum GameStateEnum
{
    /// <summary>The level was left, or none has begun.</summary>
    None = 0,

    /// <summary>The player chooses cats, or the first visitor is on the way.</summary>
    PreparePlaying = 1,

    /// <summary>At the board.</summary>
    Playing = 2,
    Win = 3,
    Failed = 4,

    /// <summary>At the counter.</summary>
    Cooking = 5,
}
