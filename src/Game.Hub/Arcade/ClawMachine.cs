using Engine;
using Gloabal;
using KVX.Rule;

namespace MiniGames;

/// <summary>The claw machine in the cafe. It appears from a certain shop level on, and has a red dot while something waits in it.</summary>
public sealed class ClawMachine : Component
{
    public const string SceneName = "CatchDollScene";

    private const double SecondsBetweenLooks = 1;

    private double nextLook;
    private bool wasPlayed;
    private long newsTime;

    /// <summary>The visible part, hidden until the claw machine is unlocked.</summary>
    public SceneObject Body { get; set; } = null!;

    public SceneObject Dot { get; set; } = null!;

    /// <summary>The claw machine of the open shop.</summary>
    public static SceneObject? Current => Davo3VScene.MainView.sceneViewHolder.shopTrans?.Find("zhuawaji");

    /// <summary>Each shop has its own claw machine for the same eggs. The player may have been at the other one.</summary>
    protected override void Enabled() => wasPlayed = true;

    protected override void Tick()
    {
        if (World.Time.Now < nextLook)
            return;

        nextLook = World.Time.Now + SecondsBetweenLooks;
        Body.ActiveSelf = ShopUnlock.IsEntrancenOpened(UnlockEntranceType.ClawMachine);
        Dot.ActiveSelf = Body.ActiveSelf && NewsTime() <= Time.current;
    }

    /// <summary>When something next waits in the machine. The game's save is only read after a visit, as nothing else changes it.</summary>
    private long NewsTime()
    {
        bool isPlayed = SmallGameMgr.Instance.IsOpen;
        bool isVisitOver = wasPlayed && !isPlayed;
        wasPlayed = isPlayed;
        if (isVisitOver)
            newsTime = MiniGame.WithScene(SceneName)?.NewsTime ?? long.MaxValue;

        return newsTime;
    }
}
