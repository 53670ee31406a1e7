/*
 * Plays the claw machine through its screen: steering, grabbing, hatching, paying and leaving,
 * with the saved archive as the witness. Each test gets a new GameStage from the constructor,
 * which returns only when the claw can be used. Catch is built from Steer and Grab, and Reopen
 * leaves and enters again to show what was really saved. Time moves in two ways: the world is
 * advanced for what is animated, while Pass makes the clock jump for hatching and for the half
 * hour of the pool.
 */
using System.Numerics;
using CatchDollScene;
using Engine;
using Gloabal;
using MiniGames;

namespace Game.MiniGames.Tests.CatchDoll;

public sealed class ClawMachineTests : IDisposable
{
    private const string Scene = "CatchDollScene";

    private readonly GameStage stage = new(Scene, tickets: 5);

    public ClawMachineTests() => WaitUntilIdle();

    private static CatchDollSceneMain Machine => CatchDollSceneMain.Instance;

    private static CatchDollDataArchive Saved => CatchDollArchiveProxy.Current.CatchDoll_Archive;

    /// <summary>
    /// A copy of the names at this moment, so that an older pool can be compared with a later one.
    /// Names differ from egg to egg and from pool to pool, which the Except checks rely on.
    /// </summary>
    private static string[] Pool => [.. Machine.eggsPool.Select(egg => egg.Name)];

    private static long Diamonds
    {
        get => ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond);
        set => PlayerProgress.SetMoney(MoneyType.Diamond, value);
    }

    public void Dispose() => stage.Dispose();

    [Fact]
    public void ACaughtEggHatchesInItsHouseAndGivesItsReward()
    {
        Catch("获得一颗蛋");
        // The egg was caught just now and is not hatched, so this tap must open nothing.
        stage.Hub.TapSeen("EggHouse0/mask/egg");
        Assert.Empty(Saved.beCatchTimes);

        Steer(aside: 0);
        Grab();
        stage.World.Advance(6.5);
        // The only free house is still taken, so the second egg goes back: 15 eggs less the first
        // one leaves 14.
        Assert.Contains("没有位置", stage.Hub.Words);
        Assert.False(Machine.canClaw);
        stage.Hub.TapSeen("btn_center", wait: 1.5);
        Assert.True(Machine.canClaw);
        Assert.Equal(14, Pool.Length);
        Assert.All(Machine.eggsPool, egg => Assert.InRange(egg.Position.Y, -0.5f, 5));

        Pass(1800);
        WaitUntilIdle();
        // Leaves 0.2 seconds into the opening. The egg must then be neither counted nor lost, so
        // that the tap after the return can still open it.
        stage.Hub.TapSeen("EggHouse0/mask/egg", wait: 0.2);
        Reopen(after: 0);
        Assert.Empty(Saved.beCatchTimes);

        WaitUntilIdle();
        stage.Hub.TapSeen("EggHouse0/mask/egg");
        Assert.Equal(1, Saved.beCatchTimes.Values.Single());
        Assert.Equal(CatchEggHouseInfo.NoEgg, Saved.eggHouseInfo[0].eggTypeID);
        // Something besides the game's own form has to be open, which is the prize being shown.
        Assert.NotEqual([CatchDollScene.ProConst.UIForm.CatchDollUIForm], stage.Hub.Dialogs);
    }

    [Fact]
    public void TwoEggsBurstOneAfterTheOtherSoThatBothPrizesAreSeen()
    {
        foreach (var house in Saved.eggHouseInfo.Take(2))
        {
            house.bLock = false;
            house.eggTypeID = Saved.eggPoolInfo[0].eggTypeID;
        }

        CatchDollArchiveProxy.Current.Save();
        Reopen(after: 0);

        // The second of two hasty taps presses the egg while it bursts.
        stage.Hub.TapSeen("EggHouse0/mask/egg", wait: 0.1);
        stage.Hub.TapSeen("EggHouse0/mask/egg", wait: 0.1);
        stage.Hub.TapSeen("EggHouse1/mask/egg", wait: 1);
        // Only the egg of the first house is counted. The tap on the second house came while the
        // first was still bursting, so its egg has to stay.
        Assert.Equal(1, Saved.beCatchTimes.Values.Sum());
        Assert.NotEqual(CatchEggHouseInfo.NoEgg, Saved.eggHouseInfo[1].eggTypeID);
    }

    [Fact]
    public void AnEggThatHangsInTheClawBelongsToWhoLeavesNow()
    {
        Steer(aside: 0);
        Grab();
        // hasCaught turns true while the claw is still on its way, which is the moment to leave.
        // The egg must by then be in the house, out of the pool and counted for the task.
        stage.WaitFor(() => Saved.hasCaught);
        Assert.False(Machine.canClaw);
        Reopen(after: 0);
        Assert.Equal(14, Pool.Length);
        Assert.NotEqual(CatchEggHouseInfo.NoEgg, Saved.eggHouseInfo[0].eggTypeID);
        Assert.Equal(1, ProxyCollection.taskProxy.GetStatisticsData(TaskType.Count_CatchDoll).count);
    }

    [Fact]
    public void DiamondsUnlockSpeedUpAndResetAndTooFewBuyNothing()
    {
        // One diamond less than the 200 that the third house costs, to try both sides of the
        // limit.
        Diamonds = 199;
        stage.Hub.TapSeen("EggHouse2/lock");
        stage.Hub.TapSeen("btn_right", wait: 0.5);
        Assert.Contains("喵星石不足", stage.Hub.Words);
        Assert.True(Saved.eggHouseInfo[2].bLock);
        Assert.Equal(199, Diamonds);
        stage.World.Advance(2);
        Diamonds = 200;
        Buy("EggHouse2/lock");
        Assert.False(Saved.eggHouseInfo[2].bLock);
        Assert.Equal(0, Diamonds);

        Catch("获得一颗蛋");
        // Exactly 50 are left after the speed-up, which is the price of the reset further down.
        // The price depends on the seconds still to wait, so it is worked out just before buying.
        Diamonds = 50 + CatchDollCommand.SpeedUpPrice(Saved.eggHouseInfo[0].openTime - KVX.Rule.Time.current);
        Buy("EggHouse0/speedUpBtn");
        Assert.Equal("打开", stage.Hub.Seen("EggHouse0/lockTimeText").Get<Text>()!.Text);
        Assert.Equal("50", stage.Hub.Read("currencyText1"));

        string[] old = Pool;
        Buy("resetBtn");
        WaitUntilIdle();
        // All 15 names are new, so the reset replaces the whole pool and does not merely add the
        // egg that was caught.
        Assert.Equal(15, Pool.Except(old).Count());
        Assert.Equal(0, Diamonds);
        Assert.All(Machine.eggsPool, egg => Assert.InRange(egg.Position.Y, -0.5f, 5));

        stage.Hub.TapSeen("collectionBtn");
        Assert.Contains("CollectionsDialog", stage.Hub.Dialogs);
    }

    [Fact]
    public void NobodyPaysForAnEggThatHatchesWhileTheQuestionIsOpen()
    {
        Catch("获得一颗蛋");
        Diamonds = 1000;
        stage.Hub.TapSeen("EggHouse0/speedUpBtn");
        // The egg hatches behind the open question. The yes that follows must take none of the
        // 1000 diamonds.
        Pass(300);
        stage.Hub.TapSeen("btn_right", wait: 2);
        Assert.Equal(1000, Diamonds);
        Assert.Equal("打开", stage.Hub.Seen("EggHouse0/lockTimeText").Get<Text>()!.Text);
    }

    [Theory]
    [InlineData(0.5)]
    [InlineData(10)]
    public void NobodyPaysForNewEggsThatComeWhileTheQuestionIsOpen(double answeredAfter)
    {
        Diamonds = 50;
        stage.Hub.TapSeen("resetBtn");
        // The half hour ends behind the open question, so new eggs come for nothing. The answer is
        // given once soon after that and once much later, and neither may cost the 50 diamonds.
        Pass(1800);
        stage.World.Advance(answeredAfter);
        stage.Hub.TapSeen("btn_right", wait: 2);
        Assert.Equal(50, Diamonds);
    }

    [Fact]
    public void EveryEggCanBeReachedAndTheEmptyMachineFillsAgain()
    {
        for (int caught = 0; caught < 15; caught++)
        {
            Assert.Equal(15 - caught, Pool.Length);
            // Frees the house by hand, since an egg that hatches there would turn the next catch
            // away.
            Saved.eggHouseInfo[0].Empty();
            Catch("获得一颗蛋");
        }

        WaitUntilIdle();
        Assert.Equal(15, Pool.Length);
    }

    [Fact]
    public void ThePoolOutlivesAVisitButNotItsHalfHourNorUnknownEggs()
    {
        string[] first = Pool;
        Reopen(after: 1700);
        Assert.Equal(first, Pool);
        // 1700 and 100 seconds make up the 1800 after which the pool is renewed. The first return
        // alone stays below it and must find the same eggs.
        Reopen(after: 100);
        Assert.Equal(15, Pool.Except(first).Count());

        Saved.eggPoolInfo.ForEach(egg => egg.eggTypeID = 999);
        CatchDollArchiveProxy.Current.Save();
        Reopen(after: 0);
        Assert.Equal(15, Pool.Length);
        // The stage began with 5 tickets, so neither opening nor reopening this game takes one.
        Assert.Equal(5, Tickets.Owned);
    }

    [Fact]
    public void TheEggsHoldEachCollectionOnceAndNoneThatIsOwned()
    {
        var rows = CatchDollEggsDataProxy.Current.CatchDollEggs_Data.datas;
        var collections = rows.SelectMany(row => EggReward.ParseAll(row.param2))
            .Where(reward => reward.goodBigType == GoodsBigType.Collections);
        Assert.Equal(Enumerable.Range(1, 90), collections.Select(reward => reward.id).Order());
        // With all 90 collections owned, a single row is still on offer.
        Assert.Single(rows, row => CatchDollEggsDataProxy.IsOffered(row, collections: 90, Saved));

        // Makes the player own the collection that both strings below contain. The first draw can
        // then only give money, although the collection's last number is 999 against 1, and the
        // second has nothing left to give.
        Dialog3D.BigRewardCommand.GetReward(Dialog3D.BigRewardOutput.Parse("21,2,1"));
        Assert.Equal(GoodsBigType.Money, CatchDollDataProxy.GetRandomEggReward("5,2,100,1#21,2,1,999")?.goodBigType);
        Assert.Null(CatchDollDataProxy.GetRandomEggReward("21,2,1,10"));
        // Each minute begun is paid in full: 90 and 120 seconds both cost 45, while 121 already
        // cost 68.
        Assert.Equal([23, 45, 45, 68], new long[] { 30, 90, 120, 121 }.Select(CatchDollCommand.SpeedUpPrice));
    }

    [Fact]
    public void AHouseThatIsHandedInIsSavedAndTakesItsEggFromThePool()
    {
        var house = new CatchEggHouseInfo(0) { bLock = false, eggTypeID = Saved.eggPoolInfo[0].eggTypeID };
        Facade.GetInstance().SendCommand("CatchDoll", house, "SaveNewEgg");
        // Only what was saved survives this, so the checks below do not merely see objects in
        // memory.
        Reopen(after: 0);
        Assert.Equal(14, Pool.Length);
        Assert.Equal("打开", stage.Hub.Seen("EggHouse0/lockTimeText").Get<Text>()!.Text);
    }

    /// <summary>
    /// Measures how often a slightly wrong aim still brings an egg up. Of 240 drops, 132 to 192
    /// must succeed, so the claw neither forgives everything nor punishes small errors too hard.
    /// </summary>
    [Fact]
    public void ADropBesideAnEggComesUpEmpty()
    {
        int caught = 0;
        const int Drops = 240;
        for (int drop = 0; drop < Drops; drop++)
        {
            if (Machine.eggsPool.Count < 8)
                Machine.ReCreatEggs();

            WaitUntilIdle();
            Saved.eggHouseInfo[0].Empty();

            // A hand that aims well is half an egg off now and then.
            Steer(aside: 1.5f * (drop % 10 - 4.5f) / 9);
            Grab();
            stage.World.Advance(6.5);
            // After a catch the claw is blocked until the popup is answered, so a usable claw
            // means that the drop came up empty.
            if (Machine.canClaw)
                continue;

            caught++;
            stage.Hub.TapSeen("btn_center", wait: 1.5);
        }

        Assert.InRange((float)caught / Drops, 0.55f, 0.8f);
    }

    private void WaitUntilIdle() => stage.WaitFor(() => Machine.canClaw);

    /// <summary>
    /// Moves the clock at once without playing the time between, then runs the world for 1.1
    /// seconds so that the game can notice the new time.
    /// </summary>
    private void Pass(double seconds)
    {
        ((ManualClock)stage.World.Time.Host).Pass(seconds);
        stage.World.Advance(1.1);
    }

    /// <summary>
    /// The given seconds pass while the game is closed. Even with 0 the world runs for 1.1 seconds
    /// before it is opened again.
    /// </summary>
    private void Reopen(double after)
    {
        stage.Hub.PressBack();
        Assert.False(stage.IsOpen);
        Pass(after);
        stage.Open(Scene);
        WaitUntilIdle();
    }

    private void Buy(string button)
    {
        stage.Hub.TapSeen(button);
        stage.Hub.TapSeen("btn_right", wait: 2);
    }

    /// <summary>Steers over the highest egg with the joystick, grabs, and answers the popup.</summary>
    private void Catch(string expected)
    {
        Steer(aside: 0);
        Grab();
        stage.World.Advance(6.5);
        Assert.Contains(expected, stage.Hub.Words);
        Assert.Contains("CatchDollScene/Textures/egg", stage.Hub.Seen("Frame/picture").Get<Image>()!.Picture!.Name);
        stage.Hub.TapSeen("btn_center", wait: 1.5);
    }

    private void Steer(float aside)
    {
        var world = stage.World;
        var claw = ShakingZhuaZi.Instance.Object;
        var stick = stage.OnScreen(new Vector2(-3.1f, -2));

        // The signed way still to go. It is worked out anew on each call, because the claw moves
        // and the highest egg may become another one.
        float Way() => Machine.eggsPool.MaxBy(egg => egg.Position.Y)!.Position.X + aside - claw.Position.X;

        world.Input.Press(stick.X, stick.Y);

        // Stops within 0.15 of the goal, or after 180 ticks if the claw cannot get there, so a
        // goal out of reach does not hang the test.
        for (int tick = 0; tick < 180 && MathF.Abs(Way()) > 0.15f; tick++)
        {
            world.Input.Move(stick.X + MathF.CopySign(100, Way()), stick.Y);
            world.Tick();
        }

        world.Input.Release(stick.X, stick.Y);
        // Lets the world see the release before anything else is pressed.
        world.Tick();
    }

    private void Grab()
    {
        var button = stage.OnScreen(new Vector2(3.2f, -2.2f));
        stage.World.Input.Press(button.X, button.Y);
        stage.World.Input.Release(button.X, button.Y);
        stage.World.Advance(1);
    }
}
