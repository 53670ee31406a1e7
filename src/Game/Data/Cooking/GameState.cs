/*
 * Tells how a cooking run stands; CookingData.IsWon accepts only Over_Normal, and
 * CookingProxy.Clear returns to None.
 */
namespace CookingScene;

public enum GameState
{
    None = 0,
    Playing = 1,
    Over_Normal = 2,
    Over_Back = 3,
}
