/*
 * Walks through the recipes in the running game to see which can be cooked when the hand shakes.
 * Run makes one CoffeeRun and one FaultList for the whole walk, and Enter loads the kitchen anew
 * before each dish, so that a spoilt dish doesn't carry over. Drinks go to the run's barista and
 * other dishes to a DessertCook, both with the same shake.
 */
using System.Globalization;
using CookingScene;
using Gallery;
using Game.Tests.Cooking;
using Game.Tests.Desserts;

namespace Game.Tests;

/// <summary>Cooks every dish with real drawing and a hand that strays by so many pixels: PIXELS [first dish] [every how many].</summary>
internal static class KitchenPlay
{
    public static void Run(string[] words)
    {
        float shake = float.Parse(words[0], CultureInfo.InvariantCulture);
        int first = int.Parse(words.ElementAtOrDefault(1) ?? "0", CultureInfo.InvariantCulture);
        int step = int.Parse(words.ElementAtOrDefault(2) ?? "1", CultureInfo.InvariantCulture);
        using var screen = new Screen(ticksPerPicture: 2);
        using var run = new CoffeeRun(() => CoffeeSamples.Develop("2"), shake);
        using var faults = new FaultList();
        screen.Show(run.Hub.World);
        run.Hub.World.Strict = false;

        // Some decorations are for sale.
        ProxyCollection.bagProxy.UpdateMoney(Gloabal.MoneyType.Diamond, 100_000);
        int cooked = 0;
        // Places are counted after the filter by id but before dishes without a scene are skipped:
        // with first 10 and step 3, the 1st, 4th and 7th recipe from id 10 on are taken. A step of
        // 0 fails on the remainder.
        foreach (var recipe in Recipes.All.Where(recipe => recipe.id >= first).Where((_, i) => i % step == 0))
        {
            bool isDrink = recipe.steps.StartsWith("选杯子", StringComparison.Ordinal);
            string scene = isDrink ? "cooking_zodizi" : DessertStage.SceneOf(recipe.id);
            if (scene == "")
                continue;

            faults.Note($"dish {recipe.id}");
            Enter(run, scene, recipe.id, isDrink);

            // Enter stands outside, so a kitchen that doesn't load ends the run, while a dish gone
            // astray is merely not counted.
            try
            {
                if (isDrink)
                    run.Barista.Make();
                else
                    DessertCook.For(run.Player, shake, faults.Note).Cook();

                cooked++;
            }
            catch (Exception astray) when (astray is InvalidOperationException or Xunit.Sdk.XunitException)
            {
                // Whoever strays so far may miss a tool. The next dish begins anew.
                run.Hub.World.Input.Release(0, 0);
            }

            run.Player.Wait(2);
        }

        Console.WriteLine($"{cooked} dishes cooked, {faults.Count} faults");
    }

    /// <summary>
    /// The dish is chosen before its scene is loaded.
    /// </summary>
    private static void Enter(CoffeeRun run, string scene, int dish, bool isDrink)
    {
        if (isDrink)
            CoffeeSamples.Develop($"{dish}");
        else
            DessertSamples.Run(scene, CookingType.FoodDevelop, dish, 6);

        QVFW.UIManager.GetInstance().InitUIManager("LoadingScene1");
        run.Hub.World.Scenes.LoadNow(scene);
        run.Player.Wait(1);
    }
}
