/*
 * Checks when leaving, restarting or closing the window asks first, and when it goes ahead at
 * once. The tests bring a dish to a certain state with a cook, then use the exit button, the
 * reload button, the back key or the window's closing, and look for the question among the open
 * dialogs. A begun dish is guarded, while a merely chosen cup, a burnt cake and a finished dish
 * are not. Time in the oven and the arrival of the helping hand are covered too.
 */
using CookingScene;
using Game.Tests.Desserts;
using QVFW;

namespace Game.Tests.Cooking;

/// <summary>Nobody throws a dish away by mistake.</summary>
public sealed class LeavingTests : IDisposable
{
    private const string Question = "MessageAdaptDialog";

    private readonly DessertStage stage = new();

    private DessertKitchen Kitchen => stage.Kitchen;

    private bool IsAsked => stage.Player.Dialogs.Contains(Question);

    public void Dispose() => stage.Dispose();

    [Theory]
    [InlineData(11, "油炸")]
    [InlineData(23, "选纸杯,面糊")]
    [InlineData(46, "选餐具,奶油")]
    [InlineData(59, "奶油")]
    public void A_dish_that_was_begun_is_only_left_after_a_question(int dish, string steps)
    {
        var cook = DessertCook.For(stage.Open(dish).Player);
        cook.Cook(new Recipe { steps = steps, tools = Recipes.Find(dish)!.tools });
        // Remembered so that declining the question can be shown to have kept the work.
        int made = Kitchen.CookingStep;

        foreach (string button in (string[])["exitButton", "reload"])
        {
            stage.Player.Tap(button);
            Assert.True(IsAsked);
            // The right button declines and the left one, further down, confirms. Declining has to
            // close the question, or the next round would find the old one.
            stage.Player.Tap("btn_right", 1);
            Assert.True(Kitchen.CookingStep >= made);
        }

        stage.Player.PressBack();
        Assert.True(IsAsked);
        stage.Player.Tap("btn_left");
        stage.Player.WaitUntil(() => stage.Player.IsInHub, "the hub");
        // A dish that was given up must not be recorded as won.
        Assert.False(CookingRun.Record.win);
    }

    [Theory]
    [InlineData(23, "选纸杯")]
    [InlineData(46, "选餐具")]
    public void Who_has_only_chosen_a_cup_leaves_without_a_question(int dish, string steps)
    {
        DessertCook.For(stage.Open(dish).Player).Cook(new Recipe { steps = steps, tools = Recipes.Find(dish)!.tools });
        stage.Player.PressBack();
        stage.Player.WaitUntil(() => stage.Player.IsInHub, "the hub");
    }

    /// <summary>The hand comes a second after the kitchen has opened. In a strict world its fault would end the test.</summary>
    [Theory]
    [InlineData(11)]
    [InlineData(23)]
    public void The_hand_that_is_about_to_help_stumbles_over_nobody_who_leaves(int dish)
    {
        // Each round opens the kitchen anew and leaves one tick later, from 20 to 27, as the fault
        // could only show close to the hand's arrival.
        for (int ticks = 20; ticks < 28; ticks++)
        {
            stage.Open(dish, wins: 1);
            for (int i = 0; i < ticks; i++)
                stage.World.Tick();

            stage.Player.PressBack();
            stage.Player.WaitUntil(() => stage.Player.IsInHub, "the hub");
        }
    }

    [Fact]
    public void The_back_key_leaves_a_close_up_first_and_a_finished_dish_without_a_question()
    {
        var cook = DessertCook.For(stage.Open(29).Player);
        var recipe = Recipes.Find(29)!;
        cook.Cook(new Recipe { steps = "选纸杯,面糊,烤制", tools = recipe.tools });
        // Picking up this tool brings the close-up, which the first press of the back key must end
        // without asking about the dish.
        cook.Tap(Kitchen.AllTool.GetAllBelow<ToolScript>().Single(tool => tool.toolid == 102).Object);
        Assert.True(Kitchen.CloseUp.iszoom);
        stage.Player.PressBack();
        stage.Player.Wait(1);
        Assert.False(Kitchen.CloseUp.iszoom);
        Assert.False(IsAsked);

        // Goes on with the recipe from the cream to its end. The step has to occur in the recipe,
        // since an index of -1 would make the range throw.
        cook.Cook(new Recipe { steps = recipe.steps[recipe.steps.IndexOf("奶油", StringComparison.Ordinal)..], tools = recipe.tools });
        Assert.True(Kitchen.win);
        Assert.False(ClosingWindow.HasToWait());
        stage.Player.WaitUntil(() => Kitchen.goback.Active, "the way back");
        stage.Player.PressBack();
        stage.Player.WaitUntil(() => stage.Player.IsInHub, "the hub");
    }

    [Fact]
    public void A_cake_does_not_burn_while_the_player_reads_the_question()
    {
        var cook = DessertCook.For(stage.Open(23).Player);
        cook.Cook(new Recipe { steps = "选纸杯,面糊", tools = Recipes.Find(23)!.tools });
        var kitchen = (cooking_baking)Kitchen;
        // This drag carries the cake into the oven, whose seconds then begin to run.
        cook.Drag(new(-0.5f, -2.5f), new(-2.36f, 2.2f));
        stage.Player.WaitUntil(() => kitchen.oven.Seconds > 2.5f, "some heat");
        stage.Player.Tap("exitButton");
        // Read once the question is open, so ten seconds of waiting must leave exactly the same
        // value.
        float baked = kitchen.oven.Seconds;
        stage.Player.Wait(10);
        Assert.Equal(baked, kitchen.oven.Seconds);

        // The back key closes the question here, and the baking goes on from where it stopped.
        // Half a second of waiting must add between 0.2 and 1.5, which also rules out that the ten
        // seconds are made up for.
        stage.Player.PressBack();
        stage.Player.Wait(0.5);
        Assert.InRange(kitchen.oven.Seconds, baked + 0.2f, baked + 1.5f);
    }

    [Fact]
    public void A_burnt_cake_is_thrown_away_without_a_question()
    {
        var cook = DessertCook.For(stage.Open(23).Player);
        cook.Cook(new Recipe { steps = "选纸杯,面糊", tools = Recipes.Find(23)!.tools });
        cook.Drag(new(-0.5f, -2.5f), new(-2.36f, 2.2f));
        // The cake is left in the oven until it burns. From then on there is nothing to lose, so
        // reloading clears the kitchen directly.
        stage.Player.WaitUntil(() => Kitchen.IsBurnt, "a burnt cake");
        stage.Player.Wait(1);

        stage.Player.Tap("reload");
        Assert.False(IsAsked);
        stage.Player.WaitUntil(() => !Kitchen.IsBurnt && !Kitchen.HasUnfinishedDish, "a clean kitchen");
    }

    [Fact]
    public void The_window_waits_once_for_a_dish_that_was_begun()
    {
        // Asked before a dish is opened, to show that the check also copes with no kitchen at all.
        Assert.False(ClosingWindow.HasToWait());
        var cook = DessertCook.For(stage.Open(59).Player);
        Assert.False(ClosingWindow.HasToWait());
        cook.Cook(new Recipe { steps = "奶油", tools = Recipes.Find(59)!.tools });

        // This call does more than answer: it also brings up the question. The second call below
        // returns false, so someone who insists on closing isn't held back again. The order of
        // these lines therefore matters.
        Assert.True(ClosingWindow.HasToWait());
        stage.Player.Wait(0.5);
        Assert.True(IsAsked);
        Assert.False(ClosingWindow.HasToWait());
        stage.Player.Tap("btn_left");
        Assert.True(stage.World.QuitRequested);
    }
}
