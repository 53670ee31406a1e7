using CookingScene;
using Engine;

#pragma warning disable CS8981 // Scenes name it so.
/// <summary>The developers' way into each kitchen. Its children are the buttons, in the order of their numbers.</summary>
public sealed class cookingmenu : Component
{
    private const int Practised = 5;

    private static readonly (string Food, string Scene)[] runs =
    [
        ("5", Define.Scene.Zodizi), ("15", Define.Scene.Fried), ("25", Define.Scene.Baking), ("58", Define.Scene.Popsicle),
        ("51", Define.Scene.Icecream),
    ];

    /// <summary>Starts the test run of a kitchen, 1 to 5.</summary>
    public void load(int id)
    {
        if (id < 1 || id > runs.Length)
            return;

        var (food, scene) = runs[id - 1];
        CookingRun.Write(run =>
        {
            run.type = CookingType.Test;
            run.foodId = food;
            run.sceneName = scene;
        });
        World.Scenes.Load(scene);
    }

    protected override void Started()
    {
        CookingRun.WriteProgress(won =>
            won.zodiziCount = won.FriedCount = won.bakingCount = won.PopsicleCount = won.IcecreamCount = Practised);
        foreach (var button in Object.GetAllBelow<Button>())
            button.Clicked.Add(() => load(button.Object.Index + 1));
    }
}
