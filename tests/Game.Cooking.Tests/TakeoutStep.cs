/*
 * Plays the takeout board: collects pay, starts an open order, cooks it and returns to the hub.
 * The step does this once for a task, while the habit repeats it over whole boards, using adverts
 * for pay and new orders and opening the gift boxes at the end. Both rely on the same cooking
 * method, whose result tells whether an order was open. The tests cover delivery, a board that
 * expires during the cooking, and the guide that teaches takeout.
 */
using Davo3VScene;
using Dialog3D;
using Engine;
using Game.Tests.Desserts;
using Gloabal;

namespace Game.Tests.Cooking;

/// <summary>Takes the pay for what has arrived and cooks an open order; comes back later when there is none.</summary>
public sealed class TakeoutStep : TaskStep
{
    public override bool Does(TaskOutput task) => KindOf(task) == TaskType.Count_Reset_Join_Delivery;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        // The task's own data isn't needed, as any order will do. One call cooks at most one
        // order.
        if (!Cook(player))
            player.ComeBackAfter(TimeSpan.FromHours(4.1));
    }

    /// <summary>False when no order is open.</summary>
    public static bool Cook(JourneyPlayer player)
    {
        player.Tap("btn_delivery", 1);
        // Each finished order opens a card that has to be confirmed before the next one can be
        // tapped.
        while (player.TryTap("btn_finish"))
            player.Tap("card/btn_ok");

        // An order whose board changes at this moment is gone.
        const double Patience = 5;
        // A tap on an order may come to nothing, so it is repeated until the hub is left. Each try
        // waits up to 5 seconds in steps of 0.1, and after five failed tries the player counts as
        // stuck. When no order can be begun, the result is false and the board stays open, which
        // the habit makes use of.
        for (int tries = 0; player.IsInHub; tries++)
        {
            if (tries == 5)
                throw player.Stuck("the kitchen stays closed");
            if (!player.TryTap("btn_begin"))
                return false;

            for (double waited = 0; player.IsInHub && waited < Patience; waited += 0.1)
                player.Wait(0.1);
        }

        CookAndReturn(player);
        return true;
    }

    /// <summary>Begins on the way to a kitchen, and ends in the hub.</summary>
    public static void CookAndReturn(JourneyPlayer player)
    {
        player.WaitUntil(() => player.World.Scenes.Active.Name.StartsWith("cooking_", StringComparison.Ordinal), "the kitchen");
        player.Wait(1.5);

        if (player.World.FindAny<cooking_zodizi>() == null)
            DessertCook.For(player).Cook();
        else
            new Barista(player).Make();

        // The condition acts as well as asks: while the hub isn't there, each check tries the back
        // button. The next wait then covers the way from that tap to the hub.
        player.WaitUntil(() => player.IsInHub || player.TryTap("backButton"), "the way back");
        player.WaitUntil(() => player.IsInHub, "the hub");
        player.Wait(2);
    }
}

/// <summary>Cooks all that is ordered: nothing else pays so well. An advert brings the pay at once, and another one new orders.</summary>
public sealed class TakeoutHabit : Habit
{
    /// <summary>
    /// The boards cooked in one go by a player who isn't greedy.
    /// </summary>
    private const int UsualBoards = 2;

    public override void Indulge(JourneyPlayer player)
    {
        if (player.Seen("btn_delivery") == null)
            return;

        // For a greedy player the count is practically endless, and the loop ends through the
        // return below.
        for (int boards = player.IsGreedy ? int.MaxValue : UsualBoards; boards > 0; boards--)
        {
            var begun = player.Played;
            CookBoard(player);
            // The time that this board took is the estimate for the next. The order of the
            // conditions matters: an advert is only watched when another board is allowed and
            // there is time for it. With two boards, the second pass has boards = 1 and returns
            // without an advert.
            bool isNew = boards > 1 && player.HasTimeFor(player.Played - begun)
                && (player.TryAdvert("btn_refresh") || player.Seen("btn_begin") != null);
            if (!isNew)
                return;

            player.Settle();
        }
    }

    /// <summary>Looks for new orders once more.</summary>
    public override void EarnGold(JourneyPlayer player)
    {
        if (player.Seen("btn_delivery") == null)
            return;

        player.Tap("btn_delivery", 1);
        // The advert is tried first, and orders that are still open are enough without it.
        if (player.TryAdvert("btn_refresh") || player.Seen("btn_begin") != null)
        {
            player.Settle();
            CookBoard(player);
        }
    }

    /// <summary>
    /// Cooks until no order is open. The last call leaves the board on the screen, so the advert
    /// for immediate delivery, the pay that it brings and the boxes can be reached from there.
    /// </summary>
    private static void CookBoard(JourneyPlayer player)
    {
        while (TakeoutStep.Cook(player))
            player.Settle();

        if (player.TryAdvert("btn_send"))
        {
            while (player.TryTap("btn_finish"))
                player.Tap("card/btn_ok");
        }

        OpenBoxes(player);
    }

    private static void OpenBoxes(JourneyPlayer player)
    {
        // Only boxes whose animation is active can be opened. They are copied to an array because
        // opening one changes which are active.
        foreach (var box in player.World.FindAny<TakeoutUIForm>()!.boxes.Children.Where(box => box.Need("animation").Active).ToArray())
        {
            player.Tap(box, 2);
            // The rewards lie above the board. Going back until one dialog is left closes them and
            // keeps the board for the next box.
            while (player.Dialogs.Length > 1)
                player.PressBack();
        }
    }
}

public sealed class TakeoutStepTests
{
    /// <summary>
    /// Fetched anew at each use, so the tests see the data as it is after the cooking.
    /// </summary>
    private static OwnedTakeoutData Board => Facade.GetInstance().InstanceProxy<OwnedTakeoutDataProxy>().data;

    [Fact]
    public void The_first_board_is_cooked_delivered_and_paid_and_a_new_one_follows()
    {
        using var hub = new HubStage(shopLevel: 4);
        var player = new JourneyPlayer(hub.World);
        for (int round = 0; round < 5; round++)
        {
            // An empty task is enough, since the work doesn't look at it.
            new TakeoutStep().Work(player, new TaskOutput());
            player.Settle();
        }

        Assert.Equal(3, Board.makeCount);
        Assert.Single(Board.goodsList, order => order is { status: TakeoutStatus.OnItsWay, score: > 70 });
    }

    [Theory]
    [InlineData(FoodExhibitType.CupCake)]
    [InlineData(FoodExhibitType.IceCream)]
    [InlineData(FoodExhibitType.Snow)]
    public void An_order_leaves_with_its_photo_though_the_board_ran_out_during_the_cooking(FoodExhibitType kind)
    {
        using var hub = new HubStage(shopLevel: 30);
        var player = new JourneyPlayer(hub.World);
        var dish = Facade.GetInstance().InstanceProxy<TakeoutFoodDataProxy>().datas.First(row => row.cookType == (int)kind);
        // The order is rewritten before the board is opened, so that what is shown and begun is
        // the wanted kind of dish.
        var order = KVX.Rule.Takeout.CheckTakeOutData(true)[0];
        order.childFoodId = $"{dish.id}";
        order.foodId = $"{dish.cookingId}";
        order.exhibitType = kind;
        player.Tap("btn_delivery", 1);
        player.Tap("order1/state/btn_begin", 1);
        // Five hours pass between beginning the order and cooking it, so the board's time is over
        // when the photo comes back.
        hub.Clock.Pass(5 * 3600);
        TakeoutStep.CookAndReturn(player);

        Assert.True(Board.goodsList[0] is { status: TakeoutStatus.OnItsWay, score: > 70 });
        Assert.NotNull(hub.World.Platform.Files.Read(KVX.Rule.Takeout.PhotoOf(order.childFoodId)));
    }

    /// <summary>
    /// Whether the order is cooked or left alone, the guide must count as finished. Only the order
    /// tells the cases apart: finished when cooked, still open when not.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_guide_leads_through_the_kitchen_to_the_pay_and_lets_go_of_who_cooks_nothing(bool cooks)
    {
        // The other guides are finished before the hub opens, so that the takeout guide is the
        // only one to lead.
        using var hub = new HubStage(shopLevel: 4, guides: true, before: () => PlayerProgress.FinishGuides(but: GuideType.Takeout));
        var player = FollowGuideToFirstOrder(hub);
        if (cooks)
            TakeoutStep.CookAndReturn(player);

        player.Settle();

        Assert.Equal(cooks ? TakeoutStatus.Finished : TakeoutStatus.Open, Board.goodsList[0].status);
        Assert.Equal(GuideState.Finish, Facade.GetInstance().InstanceProxy<GuideArchiveProxy>().GetGuideState(GuideType.Takeout));
    }

    /// <summary>Who closes the game in the guide on some days finds other orders than those of a new player.</summary>
    [Fact]
    public void The_guide_leads_through_whichever_order_comes_first_by_then()
    {
        using var hub = new HubStage(shopLevel: 4, guides: true, before: () =>
        {
            PlayerProgress.FinishGuides(but: GuideType.Takeout);
            // The refreshing happens in the condition itself, hence the empty body. It repeats
            // until the board holds no order with the food 1005.
            while (KVX.Rule.Takeout.RefreshTakeoutData().Exists(order => order.childFoodId == "1005"))
            { }
        });
        var player = FollowGuideToFirstOrder(hub);
        TakeoutStep.CookAndReturn(player);
        player.Settle();
        Assert.Equal(TakeoutStatus.Finished, Board.goodsList[0].status);
    }

    /// <summary>The guide waits for the hub meanwhile. Who shares the photo of the dish gets a reward.</summary>
    [Fact]
    public void The_back_key_closes_a_reward_in_the_kitchen_to_which_the_guide_has_led()
    {
        using var hub = new HubStage(shopLevel: 4, guides: true, before: () => PlayerProgress.FinishGuides(but: GuideType.Takeout));
        var player = FollowGuideToFirstOrder(hub);
        player.WaitUntil(() => player.World.Scenes.Active.Name.StartsWith("cooking_", StringComparison.Ordinal), "the kitchen");
        player.Wait(1.5);
        // The reward is sent directly, which saves cooking the dish and sharing its photo, while
        // the guide is still under way.
        Facade.GetInstance().SendDisposableCommand<GetRewardDialogCommand>(KVX.Rule.Task.ParseRewards("5,1,20"));
        player.Wait(1);
        Assert.Contains(nameof(GetRewardUIForm), player.Dialogs);
        player.PressBack();
        Assert.DoesNotContain(nameof(GetRewardUIForm), player.Dialogs);
    }

    /// <summary>
    /// Waits for the guide to appear, taps the middle of the screen to get past its words and
    /// begins the first order. It returns right after that tap, so the caller has to wait for the
    /// kitchen.
    /// </summary>
    private static JourneyPlayer FollowGuideToFirstOrder(HubStage hub)
    {
        var player = new JourneyPlayer(hub.World);
        player.Wait(6);
        player.Tap(World.Screen / 2, 1);
        player.Tap("btn_delivery", 2);
        player.Tap("order1/state/btn_begin");
        return player;
    }
}
