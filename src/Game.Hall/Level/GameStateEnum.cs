public enum GameStateEnum
{
    None = 0,
    PreparePlaying = 1,
    Playing = 2,
    Win = 3,
    Failed = 4,
    Cooking = 5,
}
