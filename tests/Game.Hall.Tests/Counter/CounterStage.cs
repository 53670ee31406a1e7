using System.Numerics;
using Engine;
using GameScene;
using KVX;

namespace Game.Tests.Hall.Counter;

/// <summary>The counter in the level's scene with a visitor who waits for a drink, and what a hand does there.</summary>
public abstract class CounterStage : IDisposable
{
    private readonly LogCapture log = Log.Capture();
    private readonly FormStage stage = new(GameContent.Index);

    protected World World => stage.World;

    protected static CookingController Counter => CookingController.Instance;

    private protected VisitorController Visitor { get; private set; } = null!;

    protected AccountController Register => Counter.Account!.Get<AccountController>()!;

    public void Dispose()
    {
        stage.Dispose();
        log.Dispose();
        GC.SuppressFinalize(this);
    }

    protected void Open(GameTypeEnum type = GameTypeEnum.NormalLevel, int shopLevel = 30)
    {
        Gallery.Samples.MakePlayer();
        Gallery.HallLevelSamples.Level(type, 12);
        ResourceManager.Instance.PlayerData!.shopLevel = shopLevel;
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
        (info.gameState, info.visitorInfo.foodCount) = (VisitorStateEnum.MakingZodizi, cups);
        visitors.ShowCookVisitor(true);
        Visitor = visitors.cookVisitor!;
        World.Advance(2);
        // The day would begin with the choice of cats, and popups keep hands off the counter.
        foreach (var choice in World.FindAll<Review.CatSelectionDialog3>()) choice.Dismiss();
    }

    protected SceneObject At(string path) => World.Find("CookingArea/" + path)!;

    protected SceneObject Mat(int number) => At($"OperatorStation/CupMat{number}");

    protected CookingCup? CupOn(int mat) => Mat(mat).GetBelow<CookingCup>();

    /// <summary>Presses something for long, drags it to a place of the world and holds it there.</summary>
    protected void Drag(SceneObject what, Vector3 to, double hold = 0.1)
    {
        var from = GameUtility.WorldPoint2ScreenPoint(what.Position);
        var goal = GameUtility.WorldPoint2ScreenPoint(to);
        World.Input.Press(from.X, from.Y);
        World.Advance(0.6);
        for (int step = 1; step <= 10; step++)
        {
            var at = Vector3.Lerp(from, goal, step / 10f);
            World.Input.Move(at.X, at.Y);
            World.Tick();
        }
        World.Advance(hold);
    }

    protected void LetGo()
    {
        World.Input.Release(World.Input.Position.X, World.Input.Position.Y);
        World.Advance(1);
    }

    protected void Put(SceneObject what, SceneObject on)
    {
        Drag(what, on.Position + new Vector3(0, 0.3f, 0));
        LetGo();
    }

    /// <summary>Holds a tool over the cup of a mat.</summary>
    protected void Pour(SceneObject tool, int mat, double seconds)
    {
        // The mouth is where it pours, not where it is held.
        var mouth = tool.Find("Mouth")?.LocalPosition ?? Vector3.Zero;
        Drag(tool, Mat(mat).Position + new Vector3(-mouth.X, 3.6f, 0), seconds);
        LetGo();
    }
}
