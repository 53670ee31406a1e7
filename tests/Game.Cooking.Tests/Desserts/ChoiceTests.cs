using System.Numerics;
using CookingScene;
using Engine;

namespace Game.Tests.Desserts;

/// <summary>Whatever would cost a dessert is asked about before it is done, and the right thing takes the place of a wrong one.</summary>
public sealed class ChoiceTests : IDisposable
{
    private static readonly Vector2 cloth = new(4, -2.8f);

    private readonly DessertStage stage = new();

    private DessertKitchen Kitchen => stage.Kitchen;

    private string Made
    {
        get
        {
            stage.Player.WaitUntil(() => !Kitchen.IsBusy, "the kitchen to rest");
            if (Kitchen.CookingStep > 0)
                Kitchen.Measure();

            return DishJudge.WriteAmounts(Kitchen.volume);
        }
    }

    public void Dispose() => stage.Dispose();

    /// <summary>Tries every thing that the recipe lacks, before each step of the recipe.</summary>
    [Theory]
    [InlineData(20)]
    [InlineData(11)]
    [InlineData(29)]
    [InlineData(50)]
    [InlineData(45)]
    [InlineData(58)]
    public void Nothing_that_would_fail_the_dish_is_taken_at_once(int dish)
    {
        var recipe = Recipes.Find(dish)!;
        string[] steps = recipe.steps.Split(',');
        int questions = 0;
        for (int done = 0; steps[done] is not ("装饰" or "完成"); done++)
        {
            var cook = DessertCook.For(stage.Open(dish).Player);
            if (done > 0)
                cook.Cook(new Recipe { steps = string.Join(',', steps.Take(done)), tools = recipe.tools });

            foreach (var thing in Kitchen.AllTool.GetAllBelow<Collider2D>(hidden: false).Select(one => one.Object).ToList())
            {
                if (IngredientOf(thing) is not { } ingredient || Kitchen.Wanted.ContainsKey(ingredient))
                    continue;

                string before = Made;
                Kitchen.Say("");
                Try(cook, thing);
                string where = $"{thing.Name} {ingredient} before {steps[done]}";
                Assert.True(before == Made, $"{where} makes {Made} of {before}");
                Assert.False(Kitchen.CloseUp.iszoom, where);
                Assert.False(Kitchen.Steps.CookingErr, where);
                questions += Kitchen.Ui(DessertUi.MessageBox).GetBelow<Text>()!.Text.Contains("真要") ? 1 : 0;
            }
        }

        Assert.InRange(questions, 10, 200);
    }

    /// <summary>Brings the thing to the dish, or the dish to what doesn't leave its place.</summary>
    private void Try(DessertCook cook, SceneObject thing)
    {
        var place = thing.ToWorld(new Vector3(thing.Get<Collider2D>()!.Centre, 0)).AsVector2();
        bool isOutOfSight = MathF.Abs(Kitchen.Dish.Position.X) > 50;
        var dish = isOutOfSight ? new Vector2(-0.4f, -2.6f) : Kitchen.Dish.Position.AsVector2();
        if (thing.Name is "蘸料" or "冰淇淋机嘴")
            cook.Drag(dish, place);
        else if (thing.Name is ServingTable.PlateName or ServingTable.PaperName)
            cook.Drag(place, cloth);
        else
            cook.Drag(place, dish);
    }

    /// <summary>What the thing would add to the dish; null for what adds nothing.</summary>
    private int? IngredientOf(SceneObject thing)
    {
        if (thing.Get<FaceData>()?.id is { } number)
        {
            return thing.Name switch
            {
                "纸杯" => number % 100,
                "容器" => number,
                "奶油" => 410 + number,
                "冰淇淋机嘴" => 416 + number,
                _ => 79 + number,
            };
        }

        return thing.Get<ToolScript>() is not { } tool ? null : tool.Kind switch
        {
            ToolKind.Plate => tool.toolid + Kitchen.Setup.PlateIdOffset,
            ToolKind.Paper or ToolKind.Jar or ToolKind.IceSpoon => tool.toolid,
            ToolKind.CakeBag or ToolKind.CakeSpoon or ToolKind.FruitBowl or ToolKind.Press => tool.toolid % 100,
            ToolKind.IceBag => 10 * Math.Min(((cooking_Popsicle)Kitchen).Mould.CreamLayer + 1, PopsicleMould.Layers) + tool.toolid - 301,
            _ => null,
        };
    }

    /// <summary>Insists on a wrong cup, sauce, cream, plate and paper, and then cooks on with the right ones.</summary>
    [Theory]
    [InlineData(16, "油炸,蘸酱料,选盘子,选垫纸", ",80,1,12,1,15,1")]
    [InlineData(29, "选纸杯", ",11,1")]
    [InlineData(29, "选盘子", ",70,1")]
    [InlineData(46, "选餐具", ",5,1")]
    [InlineData(58, "选盘子,选垫纸", ",70,1,311,1")]
    public void The_right_thing_takes_the_place_of_a_wrong_one(int dish, string steps, string wrong)
    {
        var recipe = Recipes.Find(dish)!;
        var cook = DessertCook.For(stage.Open(dish).Player);
        cook.Cook(new Recipe { steps = steps, tools = wrong });
        string last = steps.Split(',')[^1];
        Assert.True(Kitchen.Steps.IsOpen(last), $"{last} is ticked");
        Assert.True(cook.Questions > 0, "Nothing was asked");

        int asked = cook.Questions;
        cook.Cook(new Recipe { steps = recipe.steps.Replace("油炸,蘸酱料", "蘸酱料"), tools = recipe.tools, faces = recipe.faces });
        Assert.Equal(asked, cook.Questions);
        Assert.True(Kitchen.win, stage.Board);
    }

    [Fact]
    public void Cream_of_the_right_colour_takes_the_place_of_a_wrong_one()
    {
        var recipe = Recipes.Find(29)!;
        int right = DishJudge.ReadAmounts(recipe.tools).Keys.Single(id => id <= 6);
        var cook = DessertCook.For(stage.Open(29).Player);
        cook.Cook(new Recipe { steps = "选纸杯,面糊,烤制", tools = recipe.tools });
        cook.Cook(new Recipe { steps = "奶油", tools = $",{right % 6 + 1},700" });
        Assert.True(Kitchen.Steps.IsOpen("奶油"));

        cook.Cook(new Recipe { steps = recipe.steps.Replace("选纸杯,面糊,烤制,", ""), tools = recipe.tools, faces = recipe.faces });
        Assert.True(Kitchen.win, stage.Board);
    }

    /// <summary>A cup that is let go beside the board, or only tapped, takes nothing away from there.</summary>
    [Theory]
    [InlineData(29, "选纸杯", ",11,1", "纸杯")]
    [InlineData(46, "选餐具", ",5,1", "容器")]
    public void A_wrong_cup_stays_until_another_stands_there(int dish, string step, string wrong, string name)
    {
        var cook = DessertCook.For(stage.Open(dish).Player);
        cook.Cook(new Recipe { steps = step, tools = wrong });
        var place = Kitchen.Dish.Position;
        string made = Made;
        foreach (var cup in Kitchen.AllTool.GetAllBelow<FaceData>().Where(one => one.Name == name).Select(one => one.Object))
        {
            cook.Tap(cup);
            stage.Player.Wait(0.5);
            cook.Drag(cup.Position.AsVector2(), new Vector2(0, 8));
            stage.Player.Wait(0.5);
            Assert.Equal(made, Made);
            Assert.InRange(Vector3.Distance(place, Kitchen.Dish.Position), 0, 0.05f);
        }
    }
}
