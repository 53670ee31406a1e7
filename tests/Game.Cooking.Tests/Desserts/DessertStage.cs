/*
 * Puts a player in a hub world and opens dessert kitchens from there. Open records a run, loads
 * its scene and lets 0.6 seconds pass; Kitchen and Board look into the loaded world, so they are
 * of use only after it. Open can be called again on the same stage, and disposing the stage
 * disposes the hub.
 */
using CookingScene;
using Engine;
using Gloabal;

namespace Game.Tests.Desserts;

/// <summary>A player in the hub, from where runs in the dessert kitchens are started.</summary>
public sealed class DessertStage : IDisposable
{
    public DessertStage(PlayerFiles? files = null)
    {
        Hub = new HubStage(files: files, before: () => ProxyCollection.bagProxy.UpdateMoney(MoneyType.Diamond, 5000));
        Player = new JourneyPlayer(Hub.World);
    }

    public HubStage Hub { get; }

    public JourneyPlayer Player { get; }

    public World World => Hub.World;

    public DessertKitchen Kitchen => World.FindAny<DessertKitchen>()!;

    /// <summary>What the result board says.</summary>
    public string Board => string.Join(" ", Kitchen.cloth.GetAllBelow<WorldText>(hidden: false).Select(text => text.Text));

    /// <summary>
    /// The first step of a recipe picks its kitchen, so steps that begin with "油炸" lead to
    /// cooking_Fried. A recipe with another first step gets no scene name.
    /// </summary>
    public static string SceneOf(int product) => Recipes.Find(product)!.steps.Split(',')[0] switch
    {
        "油炸" => "cooking_Fried",
        "选纸杯" => "cooking_baking",
        "选餐具" => "cooking_Icecream",
        "奶油" => "cooking_Popsicle",
        _ => "",
    };

    public void Dispose() => Hub.Dispose();

    /// <param name="wins">From six on the hand doesn't help.</param>
    public DessertStage Open(int product, CookingType type = CookingType.FoodDevelop, int wins = 6, string? scene = null)
    {
        Gallery.DessertSamples.Run(scene ??= SceneOf(product), type, product, wins);
        QVFW.UIManager.GetInstance().InitUIManager("LoadingScene1");
        World.Scenes.LoadNow(scene);
        World.Advance(0.6);
        return this;
    }
}
