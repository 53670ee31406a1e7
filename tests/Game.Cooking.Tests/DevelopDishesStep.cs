using Dialog3D;
using Gloabal;

namespace Game.Tests.Cooking;

/// <summary>Plays one kitchen for the journey, which finds each such class by itself.</summary>
public interface IDishCook
{
    /// <summary>The name of the kitchen's scene.</summary>
    string Scene { get; }

    /// <summary>Makes the dish of the run that has just opened, until the verdict is given.</summary>
    void Cook(JourneyPlayer player);
}

/// <summary>Develops the first recipe that waits in the catalogue of dishes, in whichever kitchen it is made.</summary>
public sealed class DevelopDishesStep : TaskStep
{
    private static readonly IDishCook[] cooks =
    [
        .. typeof(IDishCook).Assembly.GetTypes().Where(type => type.IsAssignableTo(typeof(IDishCook)) && !type.IsAbstract)
            .Select(type => (IDishCook)Activator.CreateInstance(type)!),
    ];

    public override bool Does(TaskOutput task) => KindOf(task) == TaskType.History_Reset_FoodDevelop;

    public override void Work(JourneyPlayer player, TaskOutput task)
    {
        player.Tap("btn_Food", 1);
        foreach (var shop in player.Seen("shopToggleGroup")!.Children.Where(tab => tab.Active).ToArray())
        {
            if (player.Seen("developButton") != null) break;
            player.Tap(shop);
        }
        var buttons = player.World.FindAll<Engine.Button>().Select(button => button.Object);
        player.Tap(buttons.FirstOrDefault(button => button is { Name: "developButton", Active: true })
            ?? throw player.Stuck("no recipe waits to be developed"));
        CookAndReturn(player);
    }

    /// <summary>Begins on the way to a kitchen, and ends in the hub.</summary>
    public static void CookAndReturn(JourneyPlayer player)
    {
        player.WaitUntil(() => player.World.Scenes.Active.Name.StartsWith("cooking_", StringComparison.Ordinal), "the kitchen");
        player.Wait(1.5);
        string scene = player.World.Scenes.Active.Name;
        (Array.Find(cooks, cook => cook.Scene == scene) ?? throw player.Stuck($"nobody cooks in {scene}")).Cook(player);
        player.WaitUntil(() => player.Dialogs.Contains(Dialog3D.Define.UIName.NewFoodMenu_Unlock), "the new dish");
        player.Wait(2);
        // A guide may have the last word.
        for (int taps = 0; taps < 5 && player.World.Scenes.Active.Name == scene; taps++) player.TryTap("UI/btn", 1.5);
        player.WaitUntil(() => player.IsInHub, "the hub");
        player.Wait(2);
    }
}
