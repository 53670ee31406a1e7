/*
 * Plays the covers by calling their managers directly. Win and Lose go through GameController, as
 * the end of a level does, so they need a level that was started before; the others only call a
 * cover and pass null as its last argument.
 */
namespace Gallery;

/// <summary>The covers between the hall's scenes.</summary>
public static class CoverSamples
{
    /// <summary>Wins the level that is being played.</summary>
    public static void Win()
    {
        GameController.Instance.SetGameState(GameStateEnum.Cooking);
        // The results are handed over before WinGame, so that the win is shown with these numbers.
        GameController.Instance.UpdateWinResults(new() { roleId = "A01", coin = 60, tip = 20 }, income: 380, cost: 60);
        GameController.Instance.WinGame();
    }

    public static void Lose()
    {
        // The state is set first here as well, but to Playing, where Win uses Cooking.
        GameController.Instance.SetGameState(GameStateEnum.Playing);
        GameController.Instance.FailedGame(GameController.NoSteps);
    }

    public static void Won() => LoadingSwitchManager3.Instance.GameScene_AnimSwitchUI(null);

    public static void Story() => LoadingSwitchManager3.Instance.GameScene_ShowStoryDialogueUI(null);

    public static void Rising() => LoadingSwitchManager.Instance.GameScene_AnimSwitchUI(true, "3", null);

    public static void Sideways() => LoadingSwitchManager2.Instance.GameScene_AnimSwitchUI("", null);
}
