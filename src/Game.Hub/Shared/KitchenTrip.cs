using CookingScene;
using Gloabal;
using KVX.Rule;

namespace Dialog3D;

/// <summary>Sends the player to a kitchen. The hub settles the run when it opens again.</summary>
internal static class KitchenTrip
{
    /// <summary>Opens the kitchen for a dish. Does nothing for a kind of dish that has no kitchen.</summary>
    /// <param name="recipe">The variant of the dish that an order or the cabinet asks for.</param>
    public static void Start(CookingType purpose, FoodExhibitType kind, string foodId, int? recipe = null, int? buyer = null)
    {
        if (KitchenOf(kind) is not { } scene)
            return;

        var proxy = Facade.GetInstance().InstanceProxy<CookingProxy>();
        var run = proxy.data;
        run.cookTimestamp = Time.currentStamp;
        run.gameState = GameState.Playing;
        run.win = false;
        run.type = purpose;
        run.sceneName = scene;
        run.foodId = foodId;
        run.childFoodId = recipe ?? run.childFoodId;
        run.buyerId = buyer ?? run.buyerId;
        proxy.Save();
        Yard.GoTo(scene);
    }

    private static string? KitchenOf(FoodExhibitType kind) => kind switch
    {
        FoodExhibitType.Zodizi => "cooking_zodizi",
        FoodExhibitType.Donut => "cooking_Fried",
        FoodExhibitType.CupCake => "cooking_baking",
        FoodExhibitType.IceCream => "cooking_Icecream",
        FoodExhibitType.Snow => "cooking_Popsicle",
        _ => null,
    };
}
