using System.Numerics;

namespace Gallery;

/// <summary>The levels of the hall.</summary>
public static class HallLevelSamples
{
    private static VisitorsController Visitors => VisitorsController.Instance;

    /// <summary>Starts a level as the hall does, before its scene opens.</summary>
    public static void Level(GameTypeEnum type, int number)
    {
        HallPlayer.Make();
        if (type == GameTypeEnum.NormalLevel)
            HallPlayer.Reach(number);

        Plan(type, number);
        GameRule.Common.Day.InGame = true;
        GameManager.Instance.CurrentSceneName = GameManager.LevelSceneName;
        GameController.Instance.StartPlayGame(type, number, -1);
    }

    /// <summary>Serves the visitor at the board, whatever lies there.</summary>
    public static void Serve()
    {
        Visitors.UpdateGameVisitor();
        Visitors.Run(Visitors.ShowNextGameVisitor(0));
    }

    public static void AddSteps(int steps) => Visitors.AddStep4CurrentVisitor(steps, new Vector3(-3.5f, -7.5f, 0));

    /// <summary>Uses up steps without a move.</summary>
    public static void TakeSteps(int steps)
    {
        for (int i = 0; i < steps; i++)
            HexGrid.TellMoveStep(1);
    }

    /// <summary>Uses up all steps that the visitor at the board waits.</summary>
    public static void RunOut()
    {
        TakeSteps(Visitors.GetGameVisitorStep());
        HexGrid.Instance.Run(HexGrid.Instance.SetGameFailedIfNeededAsync(0));
    }

    private static void Plan(GameTypeEnum type, int number)
    {
        switch (type)
        {
            case GameTypeEnum.NormalLevel:
                GameRule.Business.CheckDayBegin(1);
                break;
            case GameTypeEnum.UnlockZodiziLevel:
                GameRule.Business.CalculateZodiziLevel(GameRule.Business.GetZodiziIdByLevel(number));
                break;
            case GameTypeEnum.ChallengeLevel:
                GameRule.Business.CalculateMasterLevel($"{number}");
                break;
            case GameTypeEnum.CookingLevel:
                GameRule.Business.CalculateTakeout();
                break;
        }
    }
}
