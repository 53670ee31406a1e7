/*
 * Checks how the fish pond and the flower box fill with time, how a harvest or a bought hour is
 * paid, and how the crops on display follow. Time is moved in three ways: the saved harvest stamp
 * is set back before the hub opens, Pass and Advance move a running hub on, and SetClock places
 * the clock at an exact second. Tests that close and reopen the game hand the same
 * MemoryPlayerFiles to several HubStages, one after the other, so that only what was saved carries
 * over.
 */
using Davo3VScene;
using Engine;
using Gloabal;
using KVX.Rule;
using static Game.Tests.Hub.YardStage;

namespace Game.Tests.Hub;

public sealed class PondAndFlowerBoxTests
{
    private const string PondTouch = "Fishing/fishTouch";
    /// <summary>
    /// An hour's output of 8 spread over 3600 seconds, which is the pace of both places in a new
    /// game.
    /// </summary>
    private const int SecondsAFish = 450;

    /// <summary>
    /// Only whole intervals count: 1345 seconds hold two of 450, and 1350 hold three. A day would
    /// bring 192 but ends at the capacity of 20, and a stamp that lies in the future brings none.
    /// </summary>
    [Theory]
    [InlineData((3 * SecondsAFish) - 5, 2)]
    [InlineData(3 * SecondsAFish, 3)]
    [InlineData(86400, 20)]
    [InlineData(-86400, 0)]
    public void Both_fill_while_the_game_is_closed(int secondsAway, int ready)
    {
        using var hub = new HubStage(before: () => Pond.harvestTimestamp = Box.harvestTimestamp = $"{Time.current - secondsAway}");
        Assert.Equal(ready, Pond.rewards.Count);
        Assert.Equal(ready, Box.rewards.Count);
        Assert.Equal(ready, Box.randomIndex);
    }

    [Theory]
    [InlineData("Pan", 1)]
    [InlineData("Fishing", 2)]
    [InlineData("Plant", 3)]
    public void A_name_plate_promises_an_upgrade_until_the_last_one_is_bought(string building, int type)
    {
        using var hub = new HubStage(50, () =>
        {
            // Leaves each building one level short of its top, so a single purchase has to change
            // the plate. The shop's level of 50 and the huge sum of gold keep both other limits
            // out of the way.
            Gallery.BackyardSamples.RaiseBuildings(belowTop: 1);
            PlayerProgress.SetMoney(MoneyType.Gold, 1_000_000_000_000);
        });
        var plate = hub.World.Find($"ground/{building}/label/plate")!.Get<Sprite>()!;
        Assert.Equal("Yard/label", plate.Source);
        hub.Open(Define.UI.BuildingUpgradeDialog, type);
        hub.TapSeen("btn_upgrade");
        Assert.Equal("Yard/FullLabel", plate.Source);
    }

    /// <summary>It goes for the flower box, too, whose own bonus counts only for what grows.</summary>
    [Fact]
    public void A_clerk_who_knows_about_fish_raises_a_bought_hour()
    {
        using var hub = new HubStage();
        var yard = YardGroundTool.Current!;
        // Taken from the flower box, yet it also serves as the measure for the pond, because both
        // begin with the same output. With 8 an hour, the bonus of 50 percent makes 12.
        int plain = yard.Plant.HourlyOutput;
        Facade.GetInstance().InstanceProxy<OwnedWaiterTagDataProxy>().data.tagList
            .Add(new OwnedWaiterTagInfo { tagId = (int)WaiterTag.Add_Fish_Output, addPercent = 50 });
        Assert.Equal(plain * 3 / 2, yard.Fishing.HourlyOutput);
        Assert.Equal(plain, yard.Plant.HourlyOutput);
        // The clerk leaves the box's displayed output alone and counts only when an hour is drawn
        // at once.
        Assert.Equal(plain * 3 / 2, yard.Plant.DrawOneHour().Count);
    }

    /// <summary>Fish and crops are whole, so an hour may bring half of one more or less than the percentage says.</summary>
    [Fact]
    public void Each_clerk_for_harvests_is_felt_at_any_size_of_pond_and_flower_box()
    {
        using var stage = new PlayerStage();
        var rows = ProxyCollection.GetFacade().InstanceProxy<WaiterLevelSourceDataProxy>().datas;
        var talents = ProxyCollection.GetFacade().InstanceProxy<OwnedWaiterTagDataProxy>().data.tagList;
        var outputs = ProxyCollection.GetFacade().InstanceProxy<BuildingLevelSourceDataProxy>().datas
            .Where(row => row.buildingId != $"{YardBuilding.PanType}").Select(row => row.addProp).Distinct().ToList();
        int asked = 0;
        foreach (var kind in new[] { HarvestKind.Pond, HarvestKind.FlowerBox })
        {
            // A clerk's tags are joined by '#', and the D format turns the enum into its number,
            // so whole tags are compared and 1 doesn't match 11.
            var clerks = ProxyCollection.waiterSourceProxy.data.datas.FindAll(clerk => clerk.tag.Split('#').Contains($"{kind.Bonus:D}"));
            foreach (var row in rows.Where(row => clerks.Exists(clerk => clerk.id == row.waiterId)))
            {
                int percent = QVFW.Cell.Number(row.value);
                talents.Add(new OwnedWaiterTagInfo { tagId = (int)kind.Bonus, addPercent = percent });
                foreach (int output in outputs)
                {
                    int more = kind.HourlyOf(output) - output;
                    Assert.True(more > 0, $"Clerk {row.waiterId} {row.level} adds nothing to {output} an hour");
                    // Rounding to whole pieces may shift the gain by up to a half; the extra 0.001
                    // absorbs the inexactness of floating point.
                    Assert.Equal(percent / 100.0 * output, more, 0.501);
                    asked++;
                }

                // The next row must be measured alone, as bonuses left in the list would be added
                // to it.
                talents.Clear();
            }
        }

        // The checks sit inside filtered loops. If no clerk matched, they would pass without
        // having compared anything.
        Assert.NotEqual(0, asked);
    }

    [Fact]
    public void A_fish_comes_at_its_second()
    {
        using var hub = new HubStage();
        hub.Pass(long.Parse(Pond.harvestTimestamp) + SecondsAFish - 3 - Time.current);
        Assert.Empty(Pond.rewards);
        hub.World.Advance(3);
        Assert.Single(Pond.rewards);
    }

    /// <summary>Eleven an hour don't divide into whole seconds: the fifth is due after 1636.4.</summary>
    [Theory]
    [InlineData(1636, 4)]
    [InlineData(1637, 5)]
    public void Closing_the_game_and_turning_the_clock_back_cost_no_second(int seconds, int ready)
    {
        var files = new MemoryPlayerFiles();
        long begin = 0;
        // Opened only to be closed again: it starts both places empty at 11 an hour and leaves
        // that state in the shared files.
        using (new HubStage(files: files, before: () =>
        {
            Pond.output = 11;
            Box.output = 11;
            begin = Time.current;
            ProxyCollection.GetFacade().InstanceProxy<OwnedFishingDataProxy>().CleanReward();
            ProxyCollection.GetFacade().InstanceProxy<OwnedPlantDataProxy>().CleanReward();
        }))
        {
        }

        // Each visit loads, settles the time since the last one and saves again. The odd lengths
        // leave part of an interval over every time, and the jump back by a day must not lose or
        // repeat any of it.
        foreach (int after in (int[])[700, -86400, 1400, 600])
        {
            using var visit = new HubStage(files: files, before: () => SetClock(begin + after));
        }

        using var hub = new HubStage(files: files, before: () => SetClock(begin + 1500));
        SetClock(begin + seconds);
        // SetClock only moves the clock, so the ticks that credit the fish and crops are called by
        // hand. That way no further second slips in between 1636 and 1637.
        YardGroundTool.Current!.Fishing.OnTimerTick(0);
        YardGroundTool.Current.Plant.OnTimerTick(0);
        Assert.Equal(ready, Pond.rewards.Count);
        Assert.Equal(ready, Box.rewards.Count);
    }

    [Fact]
    public void A_bought_hour_outlasts_closing_the_game_and_is_paid_once()
    {
        var files = new MemoryPlayerFiles();
        long before;
        // The game closes right after the purchase, before the eight fish are collected.
        using (var hub = new HubStage(files: files, before: () => Pond.isDefault = false))
        {
            before = Materials;
            hub.TapInYard(PondTouch);
            hub.TapSeen("FinishButton");
        }

        for (int visits = 0; visits < 2; visits++)
        {
            using var hub = new HubStage(files: files, hour: 20);
            // The bought fish are paid on the first return, without touching the 20 that have
            // grown meanwhile. The second visit must find neither a further payment nor the
            // message.
            Assert.Equal(before + 8, Materials);
            Assert.Equal(20, Pond.rewards.Count);
            Assert.Equal(visits == 0, hub.Words.Contains("恭喜你收获了8条鱼"));
        }
    }

    [Fact]
    public void A_harvest_is_paid_once_and_begins_the_pause()
    {
        using var hub = new HubStage();
        hub.Pass(86400);
        long before = Materials;
        hub.TapInYard(PondTouch);
        // Copies the list before the tap, since the harvest empties the pond. Sending the same
        // fish again afterwards imitates a second request and must pay nothing.
        var request = new GetFishAndPlantInputData { rewardList = [.. Pond.rewards] };
        hub.TapSeen("FinishButton", 0.1);
        ProxyCollection.GetFacade().SendCommand(Define.Notify.GetFishAndPlant_Reward, request);
        Assert.Contains("恭喜你收获了20条鱼", hub.Words);
        Assert.Equal(before + 20, Materials);
        hub.World.Advance(3);

        hub.TapInYard(PondTouch);
        Assert.Equal([Define.UI.GetFishAndPlantUIFormNew], hub.Dialogs);
        // The pause takes an hour, so its window has nothing left to count down and has to close
        // by itself.
        hub.Pass(3700);
        hub.World.Advance(1);
        Assert.Empty(hub.Dialogs);
    }

    [Fact]
    public void An_advert_doubles_the_harvest_and_fruit_turns_back_to_seed()
    {
        using var hub = new HubStage();
        hub.Pass(86400);
        Assert.Equal("3,1,1,1,3,1,3,3,3", Box.plantStatusArray);
        long before = Materials;
        hub.TapInYard("Plant/Box/cropTouch");
        hub.TapSeen("ADButton");
        hub.TapSeen("btn_play");
        hub.WatchAdvert(6);
        // Twenty crops have grown and the advert doubles them to 40. Ripe places, shown as 3, must
        // then all return to an earlier stage.
        Assert.Equal(before + 40, Materials);
        Assert.Equal(2, Box.doubleAdCount);
        Assert.DoesNotContain('3', Box.plantStatusArray);
        Assert.True(hub.World.Find("ground/Plant/Box/crop/p1")!.Children[0].Find("1")!.Active);
    }

    /// <summary>
    /// The price is 36 diamonds. One less must buy nothing and leave the 35 untouched, while a
    /// purchase is paid out even if the player leaves with the back key.
    /// </summary>
    [Theory]
    [InlineData(36, 8, 0)]
    [InlineData(35, 0, 35)]
    public void An_hour_for_diamonds_is_collected_also_by_the_back_key(int diamonds, int fish, int left)
    {
        using var hub = new HubStage(before: () => Pond.isDefault = false);
        PlayerProgress.SetMoney(MoneyType.Diamond, diamonds);
        long before = Materials;
        hub.TapInYard(PondTouch);
        hub.TapSeen("FinishButton");
        hub.PressBack();
        Assert.Equal(before + fish, Materials);
        Assert.Equal(left, Bag.GetMoney(MoneyType.Diamond));
        Assert.Empty(Pond.boughtRewards);
    }

    [Fact]
    public void An_advert_that_outlasts_the_countdown_still_pays()
    {
        using var hub = new HubStage(before: () =>
        {
            Pond.isDefault = false;
            // Six seconds of the pause remain, and the advert runs for nine, so the countdown ends
            // while it is still playing.
            Pond.harvestTimestamp = $"{Time.current - 3594}";
        });
        hub.TapInYard(PondTouch);
        hub.TapSeen("ADButton");
        hub.TapSeen("btn_play");
        hub.WatchAdvert(9);
        Assert.Equal([Define.UI.GetFishAndPlantUIForm], hub.Dialogs);
        Assert.Equal(2, Pond.oneHourAdCount);
    }

    [Fact]
    public void Fish_leap_again_after_a_harvest()
    {
        using var hub = new HubStage();
        hub.Pass(86400);

        for (int harvests = 0; harvests < 3; harvests++)
        {
            hub.World.Advance(1);
            YardGroundTool.Current!.Fishing.GetReward([], isDouble: false);
            hub.World.Advance(4);
            hub.Pass(86400);
            new JourneyPlayer(hub.World).WaitUntil(() => hub.World.Find("ground/fishpond/jump")!.Get<Timeline>()!.IsPlaying, "a leap", 6);
        }
    }

    [Fact]
    public void The_crop_that_is_ready_next_is_the_one_that_shoots_up()
    {
        // The queue decides what grows next. With 3002 at its head only the second place may move:
        // it shows 2 after 360 of the 450 seconds and 3 after 495, when the crop is ready.
        using var hub = new HubStage(before: () => Box.randomRewards = ["3002", "3003", "3002", .. Box.randomRewards]);
        hub.Pass(SecondsAFish * 0.8);
        Assert.Equal("1,2,1,1,1,1,1,1,1", Box.plantStatusArray);
        hub.Pass(SecondsAFish * 0.3);
        Assert.Equal("1,3,1,1,1,1,1,1,1", Box.plantStatusArray);
    }

    /// <summary>
    /// The share is multiplied by the number of places: 0.9 of three is 2.7, so two are ripe and
    /// the third is well on its way. A small share still shows one ripe plant, as 0.1 of three
    /// does, and 0.5 of two is exactly one.
    /// </summary>
    [Theory]
    [InlineData(0.1f, 3, "3,1,1")]
    [InlineData(0.2f, 3, "3,2,1")]
    [InlineData(0.7f, 3, "3,3,1")]
    [InlineData(0.9f, 3, "3,3,2")]
    [InlineData(0.5f, 2, "3,1")]
    [InlineData(1f, 2, "3,3")]
    public void Plants_show_the_share_that_is_ready(float share, int places, string statuses) =>
        Assert.Equal(statuses, PlantCaculateScript.GetStatus(share, places));
}
