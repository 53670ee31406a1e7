using CatGameScene;
using Engine;

namespace Gallery;

/// <summary>The cat game beyond its welcome. Called while the game is open.</summary>
public static class CatGameSamples
{
    /// <summary>Starts that level, as the start button does with the player's next one.</summary>
    public static void Level(int number)
    {
        World.Current.FindAny<CatMainUIForm>()!.BtnStart.ActiveSelf = false;
        Main.Instance.currentLevelIdx = number;
        Main.Instance.GameStart();
    }
}
