using System.Numerics;
using Engine;

namespace CatGameScene;

/// <summary>One attempt at a level. The catch that completes the target wins it, the first fall loses it.</summary>
public class LevelBase
{
    private static readonly Vector3 tankStart = new(0, -6, 0);

    protected SceneObject sceneObj = null!;
    protected SceneObject catObj = null!;
    protected int catCount;
    protected int targetCount = 1;

    private static Main Root => Main.Instance;

    public int CatchedCount => catCount;

    public int TargetCatCount => targetCount;

    public bool IsDecided { get; private set; }

    /// <summary>Also those that have not appeared yet.</summary>
    public Cat[] Cats { get; private set; } = [];

    protected static Random Dice => World.Current.Random;

    protected static float Delta => World.Current.Time.Delta;

    public static string PathOf(int level) => $"CatGameScene/Levels/level{level}Scene";

    /// <exception cref="InvalidOperationException">The template is missing, or lacks something that the level needs.</exception>
    public virtual void StartLevel(int level)
    {
        Root.Tank.Position = tankStart;
        sceneObj = Root.World.Templates.Get(PathOf(level))?.Clone(Root.Object) ?? throw new InvalidOperationException("No template");
        Cats = [.. sceneObj.GetAllBelow<Cat>()];
        if (Cats.Length < targetCount)
            throw new InvalidOperationException("Too few cats");

        catObj = sceneObj.Need("Cat");
        EventCenter.Instance.AddEventListener(EventName.CATCH_CAT, catchedCatEvent);
        EventCenter.Instance.AddEventListener(EventName.CAT_FALL, fallCatEvent);
    }

    /// <summary>Runs every tick, unless the game is paused.</summary>
    public virtual void UpdateLevel() { }

    public virtual void EndLevel()
    {
        EventCenter.Instance.Clear();
        Root.Physics.Enabled = false;
        catCount = 0;
        sceneObj.Alive()?.DestroyNow();
    }

    public virtual void catchedCatEvent(object? argument)
    {
        Log.Info("基类接住猫事件");
        CountCatch();
    }

    public void fallCatEvent(object? argument) => Decide(isWon: false);

    protected static float Between(float low, float high) => float.Lerp(low, high, Dice.NextSingle());

    /// <summary>Shows an object that the template keeps hidden, at a place of the level's choosing.</summary>
    protected static void Put(SceneObject hidden, float x, float y)
    {
        hidden.Position = new Vector3(x, y, 0);
        hidden.ActiveSelf = true;
    }

    /// <summary>Three balloons that are numbered in a row.</summary>
    protected Balloon[] FindBalloons(int first) =>
        [.. Enumerable.Range(first, 3).Select(number => sceneObj.Need<Balloon>($"Balloon{number}"))];

    protected void CountCatch()
    {
        Root.dragTank.bCollision = false;
        if (++catCount >= targetCount)
            Decide(isWon: true);
    }

    private void Decide(bool isWon)
    {
        if (IsDecided)
            return;

        IsDecided = true;
        Root.Physics.Enabled = false;
        CatGameDataProxy.Current.isSucess = isWon;
        Facade.GetInstance().SendCommand(ProConst.Notify.COMMAND_ShowFinish);
    }
}
