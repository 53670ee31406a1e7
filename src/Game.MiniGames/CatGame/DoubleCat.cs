namespace CatGameScene;

/// <summary>Two cats must be caught, and the first must stay in the tank meanwhile.</summary>
public sealed class DoubleCat : LevelBase
{
    public DoubleCat() => targetCount = 2;

    public override void StartLevel(int level)
    {
        base.StartLevel(level);
        Log.Info($"打开关卡时已经接住：{catCount}");
    }

    public override void EndLevel()
    {
        Log.Info($"结束时已经接住：{catCount}");
        base.EndLevel();
    }

    public override void catchedCatEvent(object? argument)
    {
        Log.Info($"双猫关卡 接住猫事件：{catCount}");
        CountCatch();
    }
}
