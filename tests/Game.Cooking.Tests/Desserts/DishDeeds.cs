/*
 * Cooks part of a cupcake as a paid deed, either as a new dish or as a contest design, which
 * differ in name and cooking type. Begin stocks the bag, calls beforePaying and only then opens
 * the kitchen, so the purchases come before that call and the cooking after it. The caller owns
 * the returned stage.
 */
using CookingScene;
using Engine;
using Gloabal;

namespace Game.Tests.Desserts;

/// <summary>A new dish in the kitchen, for which materials were bought.</summary>
public sealed class NewDishDeed : DishDeed
{
    public override string Name => "new dish";

    protected override CookingType Purpose => CookingType.FoodDevelop;
}

/// <summary>A design for the contest.</summary>
public sealed class DesignDeed : DishDeed
{
    public override string Name => "design for the contest";

    protected override CookingType Purpose => CookingType.Challenge;
}

public abstract class DishDeed : PaidDeed
{
    private const int Cupcake = 23;

    protected abstract CookingType Purpose { get; }

    public override IDisposable Begin(MemoryPlayerFiles files, Action beforePaying)
    {
        var stage = new DessertStage(files);
        var bag = ProxyCollection.bagProxy;
        bag.BuyGoods(GoodsType.Degin_Tickect, 10);
        foreach (string material in ThisFunction.SplitComma(ProxyCollection.foodSourceProxy.GetData($"{Cupcake}")!.makeRule))
            bag.Buy(GoodsBigType.FoodMaterial, material, 1, false);

        beforePaying();
        stage.Open(Cupcake, Purpose);
        // The shortened steps end at the batter, while the tools are those of the full recipe.
        DessertCook.For(stage.Player).Cook(new Recipe { steps = "选纸杯,面糊", tools = Recipes.Find(Cupcake)!.tools });
        return stage;
    }
}
