/// <summary>The kinds of the hall's levels.</summary>
public enum GameTypeEnum
{
    None = 0,
    NormalLevel = 1,
    UnlockZodiziLevel = 2,
    ChallengeLevel = 3,
    HelpLevel = 4,
    CookingLevel = 5,
    GameAdvancedLevel = 6,
    GameMatchLevel = 7,
}
