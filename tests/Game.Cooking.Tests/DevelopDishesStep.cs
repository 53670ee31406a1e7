/*
 * Plays the development of a new dish from the hub's food menu through the kitchen and back. The
 * step finds the recipe's button by switching shops and scrolling, then hands over to the cooking
 * methods, which choose a player for desserts or coffee by the kitchen that has opened. Cooking
 * alone can also be called by others whose way back is different. The tests below check the first
 * lesson and several tasks that name a dish.
 */
using Dialog3D;
using Engine;
using Game.Tests.Desserts;
using Gloabal;

namespace Game.Tests.Cooking;

/// <summary>Develops the dish that a task names, or else any whose recipe waits, in whichever kitchen it is made.</summary>
public sealed class DevelopDishesStep : TaskStep
{
    public override bool Does(TaskOutput task) => KindOf(task) == TaskType.History_Reset_FoodDevelop;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        // The food id is the last piece between commas, or the whole text when there is no comma.
        // If no food has that id, the name is null and any waiting recipe will do.
        string id = ProxyCollection.taskSourceProxy.GetShopTask(task.id)!.param2.Split(',')[^1];
        string? name = ProxyCollection.foodSourceProxy.GetData(id)?.name;
        player.Tap("btn_Food", 1);

        // The tabs are copied to an array first, since tapping and scrolling go on while they are
        // walked through. A tab without the recipe leads on to the next.
        foreach (var shop in player.Seen("shopToggleGroup")!.Children.Where(tab => tab.Active).ToArray())
        {
            player.Tap(shop);
            if (ScrollTo(player, name) is not { } button)
                continue;

            player.Tap(button);
            CookAndReturn(player);
            return;
        }

        throw player.Stuck($"the recipe {name} is not there to be developed");
    }

    /// <summary>Begins on the way to a kitchen, and ends in the hub.</summary>
    public static void CookAndReturn(JourneyPlayer player)
    {
        string scene = Cook(player);
        player.WaitUntil(() => IsUnlocked() || IsSpokenTo(), "the new dish");
        // Talk may come before the unlock window. At most five taps follow it, so that a guide
        // that doesn't end fails at the wait below and not in an endless loop.
        for (int taps = 0; taps < 5 && IsSpokenTo(); taps++)
            player.FollowGuide();

        player.WaitUntil(IsUnlocked, "the new dish");
        player.Wait(2);
        // The closing button may need several taps, so it is tried until the kitchen's scene is
        // gone, five times at most.
        for (int taps = 0; taps < 5 && player.World.Scenes.Active.Name == scene; taps++)
            player.TryTap("UI/btn", 1.5);

        player.WaitUntil(() => player.IsInHub, "the hub");
        player.Wait(2);

        bool IsUnlocked() => player.Dialogs.Contains(Dialog3D.Define.UIName.NewFoodMenu_Unlock);

        bool IsSpokenTo() => player.Words.Contains("点一点继续", StringComparison.Ordinal);
    }

    /// <summary>Waits for the kitchen and makes its dish. Returns the name of its scene.</summary>
    public static string Cook(JourneyPlayer player)
    {
        player.WaitUntil(() => player.World.Scenes.Active.Name.StartsWith("cooking_", StringComparison.Ordinal), "the kitchen");
        player.Wait(1.5);
        string scene = player.World.Scenes.Active.Name;

        // Only the coffee kitchen has this component, so its absence means a dessert. A lesson
        // that compels its help must be followed hand by hand instead of being brewed freely.
        if (player.World.FindAny<cooking_zodizi>() is not { } coffee)
            DessertCook.For(player).Cook();
        else if (coffee.Lesson.CompelHelp)
            new Barista(player).FollowLesson();
        else
            new Barista(player).Make();

        return scene;
    }

    /// <summary>
    /// Looks through up to 15 pages and returns null if the button is on none. A null dish accepts
    /// the first active button in view.
    /// </summary>
    private static SceneObject? ScrollTo(JourneyPlayer player, string? dish)
    {
        for (int page = 0; page < 15; page++)
        {
            // A button counts only with its centre between 260 and 1560, so one at the edge of the
            // list is passed over until a drag brings it in. The dish's name must equal a text
            // somewhere below the button's grandparent.
            var button = player.World.FindAll<Button>().Select(button => button.Object).FirstOrDefault(button =>
                button is { Name: "developButton", Active: true }
                && player.World.DrawOrder.CenterOnScreen(button) is { Y: > 260 and < 1560 }
                && (dish == null || button.Parent!.Parent!.GetAllBelow<Text>().Exists(text => text.Text == dish)));
            if (button != null)
                return button;

            player.Drag(new(540, 500), new(540, 1400));
            player.Wait(0.3);
        }

        return null;
    }
}

public sealed class DevelopDishesStepTests
{
    [Fact]
    public void A_new_players_first_recipe_is_the_one_that_the_lesson_teaches()
    {
        using var hub = new HubStage(shopLevel: 3);
        var player = new JourneyPlayer(hub.World);
        player.Tap("btn_Food", 1);
        // "First" is the leftmost on the screen, as the order in which the world finds buttons
        // need not be the order in which they are shown.
        var first = player.World.FindAll<Button>().Where(button => button.Object is { Name: "developButton", Active: true })
            .MinBy(button => player.PlaceOf(button.Object).X)!;
        player.Tap(first.Object, 0.1);
        QVFW.SysConfig.GuideOn = true;
        player.WaitUntil(() => player.World.FindAny<cooking_zodizi>() is { Lesson.CompelHelp: true }, "the lesson");
    }

    [Theory]
    [InlineData("8", 9)]
    [InlineData("25", 9)]
    [InlineData("30", 9)]
    [InlineData("125", 25)]
    [InlineData("139", 27)]
    public void The_dish_that_a_task_names_is_developed_from_the_hub(string id, int level)
    {
        using var hub = new HubStage(shopLevel: level);
        PlayerProgress.FinishTasksBefore(id);
        KVX.Rule.Task.CheckNextBaseCount("");
        // Makes sure that the prepared progress really puts this task first and unfinished, or the
        // journey would prove nothing about it.
        Assert.Equal(id, KVX.Rule.Task.GetFirstMainTask().id);
        Assert.Equal(TaskState.None, KVX.Rule.Task.GetFirstMainTask().state);
        Journey.Finish(new JourneyPlayer(hub.World), new DevelopDishesStep());
    }
}
