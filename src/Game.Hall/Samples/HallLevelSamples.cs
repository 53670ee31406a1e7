namespace Gallery;

/// <summary>The levels of the hall.</summary>
public static class HallLevelSamples
{
    /// <summary>Begins a level, as the hall does before it opens the scene.</summary>
    public static void Level(GameTypeEnum type, int number)
    {
        var player = HallPlayer.Make();
        if (type == GameTypeEnum.NormalLevel) (player.day_progress, player.day_progress_display) = (number, number);
        Plan(type, number);
        GameManager.Instance.CurrentSceneName = GameManager.LevelSceneName;
        GameController.Instance.StartPlayGame(type, number, -1);
    }

    private static void Plan(GameTypeEnum type, int number)
    {
        switch (type)
        {
            case GameTypeEnum.NormalLevel: GameRule.Business.CheckDayBegin(1); break;
            case GameTypeEnum.UnlockZodiziLevel: GameRule.Business.CalculateZodiziLevel(GameRule.Business.GetZodiziIdByLevel(number)); break;
            case GameTypeEnum.ChallengeLevel: GameRule.Business.CalculateMasterLevel($"{number}"); break;
            case GameTypeEnum.CookingLevel: GameRule.Business.CalculateTakeout(); break;
        }
    }
}
