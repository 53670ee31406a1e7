using CookingScene;

namespace Gallery;

/// <summary>Writes the cooking record for a run in a dessert kitchen.</summary>
public static class DessertSamples
{
    /// <param name="wins">The dishes won so far in every kitchen; they decide how much the hand helps.</param>
    public static void Run(string scene, CookingType type, int product, int wins)
    {
        CookingRun.WriteProgress(save => save.FriedCount = save.bakingCount = save.IcecreamCount = save.PopsicleCount = wins);
        CookingRun.Write(run =>
        {
            run.sceneName = scene;
            run.type = type;
            run.foodId = $"{product}";
            run.childFoodId = product;
            run.cookTimestamp = KVX.Rule.Time.currentStamp;
            run.gameState = GameState.Playing;
            run.win = false;
            run.score = 0;
            run.comment = type == CookingType.Challenge ? "森林里的朋友" : "";
            run.tips = type == CookingType.Challenge ? "做一只你最喜欢的小动物吧！" : "";
        });
    }
}
