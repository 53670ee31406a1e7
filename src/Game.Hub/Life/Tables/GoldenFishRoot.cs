using System.Numerics;
using Davo3VScene;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;

/// <summary>The fish that lie around the cats' toys. A tap on any of them collects all, and empties the box of fish.</summary>
public sealed partial class GoldenFishRoot : Component
{
    public const int fishNumMax = 20;

    internal const string Template = "3d/Prefab/Fishs/fish";
    private const float Distance = 2.5f;

    private readonly List<SceneObject> goldenFishs = [];

    public int fishNums => goldenFishs.Count;

    /// <summary>Lays a fish on the player's side of a toy.</summary>
    public void CreatGoldenFish(SceneObject ToyObj)
    {
        if (fishNums >= fishNumMax)
            return;

        float x = Person.Between(-Distance, Distance);
        int kind = Function.GetRandomNum(1, 3);
        var fish = World.Templates.Make(Template + kind, Object);
        fish.Name = kind.ToString();
        fish.LocalPosition = ToyObj.LocalPosition with { Y = 0.01f } + new Vector3(x, 0, -MathF.Sqrt((Distance * Distance) - (x * x)));
        fish.Add<BaseSpriteClickScript>().OnSpriteClick = ClickGolenFish;
        goldenFishs.Add(fish);
    }

    public void ClickGolenFish()
    {
        ClickGolenFishAnimation();
        goldenFishs.ForEach(fish => fish.Destroy());
        goldenFishs.Clear();
        KVX.Rule.Task.MakeStatistics(TaskType.Count_Harvest_DryFish, 1);
        World.Pointer.TookThing();
    }

    /// <summary>Pays the fish and flies them to their counter.</summary>
    public void ClickGolenFishAnimation()
    {
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Get_SmallFish);
        Collect(MainView.sceneViewHolder.smallDriedFishButton!.Object.Need<harvestfly>("harvest"));
    }

    private void Collect(harvestfly flight)
    {
        long amount = CalculateIncome.TakeFish();

        // This call must come first, because it brings the counter of fish onto the screen.
        AnimationUtil.FlyMoney(Vector3.Zero, MoneyType.SmallDriedFish, amount, startScale: 0.5f, endScale: 1, posMode: 2);
        var canvas = flight.Object.GetAbove<Canvas>()!.Object;
        var camera = MainView.sceneViewHolder.camera3D!;
        flight.playHarvest2(goldenFishs.ConvertAll(OnCanvas), goldenFishs.ConvertAll(MoneyOf), amount);

        Vector3 OnCanvas(SceneObject fish) =>
            canvas.ToWorld((camera.WorldToScreen(fish.Position) - new Vector3(World.Screen / 2, 0)) with { Z = 0 });
    }

    /// <summary>The kind of dried fish as which a golden fish flies to the counter.</summary>
    private static string MoneyOf(SceneObject fish) => ((int)MoneyType.SmallDriedFish + Cell.Number(fish.Name) - 1).ToString();
}
