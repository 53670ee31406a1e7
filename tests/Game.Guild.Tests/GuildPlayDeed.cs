/*
 * Sets up a guild play paid with diamonds, reports the moment before the payment, and can start
 * the game again on files that the caller hands over, to see what outlived a break.
 */
using Engine;
using Gloabal;

namespace Game.Guild.Tests;

/// <summary>A play of the guild's match for diamonds, after some moves.</summary>
public sealed class GuildPlayDeed : PaidDeed
{
    private readonly ManualClock clock = new() { Now = GuildMatchStage.FirstDay };

    public override string Name => "play for the guild";

    public override IDisposable Begin(MemoryPlayerFiles files, Action beforePaying)
    {
        var stage = new GuildMatchStage(played: 2, files: files, clock: clock);
        PlayerProgress.SetMoney(MoneyType.Diamond, Dialog3D.GuildMatchProxy.JOINCOST);
        beforePaying();
        stage.Tap("BtnStart");
        stage.Tap("btn_right");
        // If no payment went through there is no board to move on.
        if (GuildMatchStage.Match.PaidForPlay > 0)
            stage.Play(1);

        return stage;
    }

    public override IDisposable StartAgain(MemoryPlayerFiles files)
    {
        var hub = new HubStage(online: true, files: files, clock: clock);
        hub.World.Advance(1);
        return hub;
    }
}
