using Engine;
using Gloabal;
using KVX.Rule;

namespace MiniGames;

/// <summary>The claw machine in the cafe. It comes with a shop level of its own, and a dot says that something waits in it.</summary>
public sealed class ClawMachine : Component
{
    public const string SceneName = "CatchDollScene";

    private const double SecondsBetweenLooks = 1;

    private double nextLook;
    private bool wasPlayed = true;
    private long newsTime;

    /// <summary>What is seen of it.</summary>
    public SceneObject Body { get; set; } = null!;

    public SceneObject Dot { get; set; } = null!;

    /// <summary>That of the open shop.</summary>
    public static SceneObject? Current => Davo3VScene.MainView.sceneViewHolder.shopTrans?.Find("zhuawaji");

    protected override void Tick()
    {
        if (World.Time.Now < nextLook) return;
        nextLook = World.Time.Now + SecondsBetweenLooks;
        Body.ActiveSelf = ShopUnlock.IsEntrancenOpened(UnlockEntranceType.ClawMachine);
        Dot.ActiveSelf = Body.ActiveSelf && NewsTime() <= Time.current;
    }

    /// <summary>Asks the game's save only after a visit, as nothing changes it meanwhile.</summary>
    private long NewsTime()
    {
        bool isPlayed = SmallGameMgr.Instance.IsOpen;
        if (wasPlayed && !isPlayed) newsTime = MiniGame.WithScene(SceneName)?.NewsTime ?? long.MaxValue;
        wasPlayed = isPlayed;
        return newsTime;
    }
}
