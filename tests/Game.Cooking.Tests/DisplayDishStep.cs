/*
 * Fills the display cabinet for a task, by making a coffee and carrying its photo back to the hub.
 * The step goes from the task to the cabinet, picks the first offer, borrows the cooking from the
 * development step and leaves by the photo's back button. The tests check the finished task, the
 * photo in the cabinet, and a dessert whose cooking runs past midnight.
 */
using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;

namespace Game.Tests.Cooking;

/// <summary>Makes the plainest coffee of the day for the cabinet, once the last one's time is over.</summary>
public sealed class DisplayDishStep : TaskStep
{
    public override bool Does(TaskOutput task) => KindOf(task) == TaskType.History_Put_Exhibition;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        player.GoToTask();
        player.Tap("cabinetButton");

        // An empty place offers one button and a place that can be refilled the other. With
        // neither to tap, the step is put off for eight hours.
        if (!player.TryTap("item1/FoodPanel/makeButton") && !player.TryTap("item1/FoodPanel/changeButton"))
        {
            player.ComeBackAfter(TimeSpan.FromHours(8));
            return;
        }

        player.Tap("item1/addBtn");
        // Only the cooking is shared, because this dish ends with a photo and a back button and
        // not with the unlock window.
        DevelopDishesStep.Cook(player);
        player.WaitUntil(() => player.Seen("backButton") != null, "the photo");
        player.Wait(1);
        player.Tap("backButton");
        player.WaitUntil(() => player.IsInHub, "the hub");
        player.Wait(2);
    }
}

public sealed class DisplayDishStepTests
{
    [Fact]
    public void A_coffee_made_for_the_task_stands_in_the_cabinet_as_its_photo()
    {
        using var hub = new HubStage(shopLevel: 18, online: true);
        PlayerProgress.FinishTasksBefore("87");
        KVX.Rule.Task.CheckNextBaseCount("");
        var player = new JourneyPlayer(hub.World);
        player.Settle();
        new DisplayDishStep().Work(player, KVX.Rule.Task.GetFirstMainTask());

        Assert.Equal("87", KVX.Rule.Task.GetFirstMainTask().id);
        Assert.Equal(TaskState.Completed, KVX.Rule.Task.GetFirstMainTask().state);
        Assert.Contains(Davo3VScene.Define.UI.DisplayCabinetDialog, hub.Dialogs);
        var shown = hub.Seen("item1/FoodPanel/foodImg").Get<Image>()!.Picture;
        Assert.NotNull(shown);
        // A picture alone isn't enough, since the food's ordinary icon would also be one.
        Assert.NotSame(Gloabal.Rule.LoadGoodsIcon(GoodsBigType.FoodMenu, DisplayCabinet.CheckDisplayCabinetData()[0]!.foodId), shown);
    }

    /// <summary>
    /// Places count from 0 and the names on the screen from 1, so place 1 is item2, and foodList[2]
    /// is the offer behind item3.
    /// </summary>
    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void A_dessert_cooked_across_midnight_goes_on_show(int place)
    {
        using var hub = new HubStage(shopLevel: 40, hour: 23);
        var player = new JourneyPlayer(hub.World);
        hub.Open(Davo3VScene.Define.UI.DisplayCabinetDialog);
        var offer = DisplayCabinet.CheckDisplayCabinetData()[place]!.foodList[2];
        player.Tap($"item{place + 1}/FoodPanel/makeButton");
        player.Tap("item3/addBtn", 1);
        // An hour from 23 o'clock reaches midnight after the offer was taken. Its food and coin,
        // read beforehand, must still be those on show.
        hub.Clock.Pass(3600);
        TakeoutStep.CookAndReturn(player);

        var shown = DisplayCabinet.CheckDisplayCabinetData()[place]!;
        Assert.Equal(offer.foodId, shown.foodId);
        Assert.Equal(offer.coin, shown.coin);
        Assert.Equal(DisplayCabinet.OnShow, shown.status);
    }
}
