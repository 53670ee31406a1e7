using Engine;
using GameScene;

namespace Game.Tests.Hall.Counter;

/// <summary>The counter in the level's scene with a visitor who waits for a drink.</summary>
public abstract class CounterStage : PopupStage
{
    protected static CookingController Counter => CookingController.Instance;

    private protected CounterHand Hand => new(World);

    private protected VisitorController Visitor { get; private set; } = null!;

    protected AccountController Register => Counter.Account!.Get<AccountController>()!;

    protected void Open(GameTypeEnum type = GameTypeEnum.NormalLevel, int shopLevel = 30)
    {
        Gallery.HallLevelSamples.Level(type, 12);
        Player.shopLevel = shopLevel;
        World.Scenes.LoadNow(GameManager.LevelSceneName);
        World.Advance(1.5);
        CamaraController.ShowCookingAsync(false);
    }

    /// <summary>Opens the counter with somebody who has ordered.</summary>
    protected void Serve(int cups = 1)
    {
        Open();
        var visitors = VisitorsController.Instance;
        visitors.cookCustomerList.RemoveRange(1, visitors.cookCustomerList.Count - 1);
        var info = visitors.cookCustomerList[0];
        info.gameState = VisitorStateEnum.MakingZodizi;
        info.visitorInfo.foodCount = cups;
        visitors.ShowCookVisitor(true);
        Visitor = visitors.cookVisitor!;
        World.Advance(2);

        // The day would begin with the choice of cats, and popups keep hands off the counter.
        foreach (var choice in World.FindAll<Review.CatSelectionDialog3>())
            choice.Dismiss();

        World.Advance(0.3);
    }

    protected SceneObject At(string path) => Hand.At(path);

    protected SceneObject Mat(int number) => At($"OperatorStation/CupMat{number}");

    protected CookingCup? CupOn(int mat) => Mat(mat).GetBelow<CookingCup>();

    protected void Put(SceneObject what, SceneObject on) => Hand.Put(what, on.Position);

    protected void Pour(SceneObject tool, int mat, double seconds) => Hand.Pour(tool, Mat(mat), seconds);
}
