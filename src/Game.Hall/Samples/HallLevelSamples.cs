using Engine;
using GameScene;

namespace Gallery;

/// <summary>The levels of the hall.</summary>
public static class HallLevelSamples
{
    private static GameVisitorController? visitor;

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

    /// <summary>Lets a visitor of the open level wait so many steps.</summary>
    public static void Visit(int steps)
    {
        var wish = new LevelVisitorInfo { visitOrder = 1, zodiziKind = 123, zodiziLevel = 4, waitingTime = 18, tipStep = 4 };
        List<VisitorInfomation> bar = [new() { index = 0, food = "12", level = 3 }, new() { index = 1, food = "123", level = 4 }, new() { index = 2, food = "13", level = 5 }, new() { index = 3, food = "3", level = 6 }];
        GameCanvasController.Instance.InitVisitorInfomationBar(bar);
        GameCanvasController.Instance.UpdateVisitorInfomationIndex(0, -1);
        visitor = new GameVisitorController();
        visitor.SetInfo(new GameVisitorInfo { visitorInfo = wish, currentStep = steps, tipStepCost = "30", tipStepCostBasic = "30" }, isCanSkip: false);
    }

    public static void Move() => visitor!.OnMoveStepEvent(1);

    public static void AddSteps() => visitor!.AddStep(5, new System.Numerics.Vector3(-3.5f, -7.5f, 0));

    public static void Announce() => World.Current.FindAll<ChangeSceneController>()[0].PlayChangeGameScene(1, "123", 4, 0);

    public static void ToCounter()
    {
        float delay = CamaraController.ShowCookingAsync(true);
        World.Current.FindAll<ChangeSceneController>()[0].PlayChangeCookingScene(delay);
    }
}
