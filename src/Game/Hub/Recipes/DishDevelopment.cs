/*
 * Records a development run in the cooking proxy's data and then switches to the kitchen scene
 * that fits the dish's kind.
 */
using CookingScene;
using Gloabal;
using KVX.Rule;

namespace Dialog3D;

/// <summary>Sends the player to the kitchen to develop a dish. The hub settles the run when it opens again.</summary>
internal static class DishDevelopment
{
    public static void Start(string foodId, FoodExhibitType kind)
    {
        // A kind without a kitchen ends here, before the stored run is touched, so nothing is
        // saved and no scene changes.
        if (KitchenOf(kind) is not { } scene) return;
        var proxy = Facade.GetInstance().InstanceProxy<CookingProxy>();
        var run = proxy.data!;
        (run.cookTimestamp, run.sceneName, run.foodId) = (Time.currentStamp, scene, foodId);
        (run.gameState, run.win, run.type) = (GameState.Playing, false, CookingType.FoodDevelop);
        // Saved before the switch is sent, so the stored run already names this dish and its
        // scene.
        proxy.Save();
        Facade.GetInstance().SendDisposableCommand<SwitchSceneCommand>(Yard.SwitchTo(scene), SwitchSceneCommand.SwitchToScene);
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
