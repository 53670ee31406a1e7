namespace Gallery;

/// <summary>The levels of the hall.</summary>
public static class HallLevelSamples
{
    /// <summary>Begins a level, as the hall does before it opens the scene.</summary>
    public static void Level(GameTypeEnum type, int number)
    {
        var player = HallPlayer.Make();
        if (type == GameTypeEnum.NormalLevel) (player.day_progress, player.day_progress_display) = (number, number);
        GameManager.Instance.CurrentSceneName = GameManager.LevelSceneName;
        GameController.Instance.StartPlayGame(type, number, -1);
    }
}
