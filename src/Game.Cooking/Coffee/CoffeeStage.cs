namespace CookingScene.Coffee;

/// <summary>How far a drink has come.</summary>
public enum CoffeeStage
{
    NoCup = 0,
    OnCounter = 1,
    UnderMachine = 2,
    Inspection = 5,
    OnMat = 8,
    LatteArt = 9,
}
