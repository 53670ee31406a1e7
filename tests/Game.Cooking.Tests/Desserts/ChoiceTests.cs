/*
 * Cooks dishes with other cups, amounts, toppings or times than their recipes ask for, and checks
 * which steps are ticked and what stays on the dish. Each test writes its own Recipe, with steps
 * parted by commas and tools as pairs of id and amount, so ",11,1" is one piece of 11, and lets a
 * DessertCook carry it out. One cook may be given several recipes in turn, which go on with the
 * same dish.
 */
using System.Numerics;
using CookingScene;
using Engine;

namespace Game.Tests.Desserts;

/// <summary>A kitchen takes whatever the player chooses, and ticks a step once it is done, well or not. Only the judge compares.</summary>
public sealed class ChoiceTests : IDisposable
{
    private static readonly Vector2 board = new(-0.5f, -2.5f), cloth = new(4, -2.8f);

    private readonly DessertStage stage = new();

    private DessertKitchen Kitchen => stage.Kitchen;

    private Vector2 Dish => Kitchen.Dish.Position.AsVector2();

    public void Dispose() => stage.Dispose();

    /// <summary>Each dish is made in another way than its recipe says.</summary>
    [Theory]
    [InlineData(29, "选纸杯,面糊,烤制", ",11,1", 2)]
    [InlineData(29, "选纸杯,面糊,烤制,奶油,彩糖,树莓,芒果,选盘子", ",13,1,2,700,31,19,22,1,25,3,70,1", 4)]
    [InlineData(16, "油炸,蘸酱料,选盘子,选垫纸", ",80,1,11,1,15,1", 1)]
    [InlineData(37, "油炸,蘸酱料", ",80,1", 5.5f)]
    [InlineData(46, "选餐具,奶油", ",1,1,411,7", 0)]
    [InlineData(60, "奶油,雪糕棒,冷冻", ",15,1,25,1,31,1,41,1,52,1,62,1", 0)]
    public void A_step_is_ticked_whatever_it_was_done_with(int dish, string steps, string tools, float seconds)
    {
        var player = stage.Open(dish).Player;
        // Only the fryer and the oven have a time to vary, so seconds counts for doughnuts and
        // cupcakes and is ignored in the other rows.
        var cook = Kitchen switch
        {
            cooking_Fried => new DoughnutCook(player) { Seconds = seconds },
            cooking_baking => new CupcakeCook(player) { Seconds = seconds },
            _ => DessertCook.For(player),
        };
        cook.Cook(new Recipe { steps = steps, tools = tools });

        Assert.DoesNotContain(steps.Split(','), Kitchen.Steps.IsOpen);
        // Another kind or amount for a step of the recipe is no error here. A topping that the
        // recipe lacks is one, as the next test shows.
        Assert.False(Kitchen.Steps.CookingErr);
    }

    [Theory]
    [InlineData(20, "油炸,蘸酱料", "蜂蜜", ",81,1,5,60", "彩糖")]
    [InlineData(30, "选纸杯,面糊,烤制,奶油,压平", "彩糖", ",31,15", "坚果")]
    [InlineData(50, "选餐具,奶油", "坚果", ",308,16", "彩糖")]
    [InlineData(59, "奶油,雪糕棒,冷冻", "坚果", ",308,24", "彩糖")]
    public void A_topping_that_the_recipe_lacks_stays_on_the_dish(int dish, string before, string topping, string wrong, string right)
    {
        string tools = Recipes.Find(dish)!.tools;
        var cook = DessertCook.For(stage.Open(dish).Player);
        // Two calls are needed, because each reads the amounts of its own recipe: the right ones
        // up to here, and the wrong ones for the topping.
        cook.Cook(new Recipe { steps = before, tools = tools });
        cook.Cook(new Recipe { steps = topping, tools = wrong });
        Assert.True(Kitchen.Steps.CookingErr);
        // Not every dish has the right topping among its steps, and a cook can only do what the
        // list allows.
        if (Kitchen.Steps.ListStr.Contains(right))
            cook.Cook(new Recipe { steps = right, tools = tools });

        cook.Drag(Dish, cloth);
        Kitchen.Measure();
        // The topping stands last in wrong, so ",31,15" leads to ingredient 31. The wide range
        // asks only that some of it is still there, not how much.
        int ingredient = DishJudge.ReadAmounts(wrong).Keys.Last();
        Assert.InRange(Kitchen.volume[ingredient], 1, 5000);
    }

    /// <summary>Only half of the amount is asked for, but all of it in one go.</summary>
    [Theory]
    [InlineData(26, "选纸杯,面糊,烤制,奶油", "芒果", ",25,1", ",25,2")]
    [InlineData(30, "选纸杯,面糊,烤制,奶油,压平", "坚果", ",30,4", ",30,15")]
    [InlineData(20, "油炸,蘸酱料", "彩糖", ",6,6", ",6,20")]
    public void More_than_half_of_a_topping_ticks_its_step_if_it_comes_in_one_go(
        int dish, string before, string topping, string aBit, string enough)
    {
        var cook = DessertCook.For(stage.Open(dish).Player);
        cook.Cook(new Recipe { steps = before, tools = Recipes.Find(dish)!.tools });
        // In the first row three goes of 1 plan more than the single go of 2 that follows, yet the
        // step stays open: goes are not added up.
        for (int go = 0; go < 3; go++)
            cook.Cook(new Recipe { steps = topping, tools = aBit });

        Assert.True(Kitchen.Steps.IsOpen(topping));
        cook.Cook(new Recipe { steps = topping, tools = enough });
        Assert.False(Kitchen.Steps.IsOpen(topping));
    }

    /// <summary>What has been chosen stays, and another thing of its kind goes back.</summary>
    [Theory]
    [InlineData(29, "选纸杯", ",11,1", "纸杯", 112)]
    [InlineData(46, "选餐具", ",5,1", "容器", 2)]
    public void A_cup_is_chosen_once(int dish, string step, string chosen, string name, int other)
    {
        var cook = DessertCook.For(stage.Open(dish).Player);
        cook.Cook(new Recipe { steps = step, tools = chosen });
        var place = Dish;
        // Ids are not unique across all kinds of things, so the name is compared too.
        var cup = Kitchen.AllTool.GetAllBelow<FaceData>().Single(one => one.Name == name && one.id == other).Object;
        cook.Drag(cup.Position.AsVector2(), board);

        // A hand with tool 0 holds nothing, so the second cup has gone back and not stuck to the
        // pointer.
        Assert.Equal(0, Kitchen.Hand.ToolID);
        Assert.InRange(Vector2.Distance(place, Dish), 0, 0.05f);
    }

    [Fact]
    public void A_doughnut_is_dipped_once_and_lies_on_the_first_plate_and_paper()
    {
        var cook = DessertCook.For(stage.Open(16).Player);
        cook.Cook(new Recipe { steps = "油炸,蘸酱料,选盘子,选垫纸", tools = ",80,1,10,1,14,1" });
        var bowl = Kitchen.AllTool.GetAllBelow<FaceData>().Single(one => one.id == 3).Object;
        // Bowl 3 would add ingredient 82, since bowls are numbered 79 below their sauces. The next
        // two drags would add plate 11 and paper 15.
        cook.Drag(Dish, bowl.Position.AsVector2());
        cook.Drag(PlaceOf(11), cloth);
        cook.Drag(PlaceOf(15), cloth);

        // Only the first sauce, plate and paper may appear, each once.
        Assert.Equal(",10,1,14,1,80,1", DishJudge.WriteAmounts(Kitchen.volume));
        Assert.Equal(0, Kitchen.Hand.ToolID);
    }

    private Vector2 PlaceOf(int tool)
    {
        var thing = Kitchen.AllTool.GetAllBelow<ToolScript>().Single(one => one.toolid == tool).Object;
        // Aims at the middle of the collider, which need not be the object's own position.
        return thing.ToWorld(new Vector3(thing.Get<Collider2D>()!.Centre, 0)).AsVector2();
    }
}
