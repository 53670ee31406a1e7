using System.Numerics;
using Engine;
using KVX;

namespace Davo3VScene;

/// <summary>Shows the cats' basin in the yard: the model that the player uses, and how full it is.</summary>
public sealed class YardFoodTool
{
    private const string Basins = "3d/Prefab/Prop/maoshipen";
    private const int Layers = 5;

    private readonly SceneObject root;
    private readonly SceneObject food;
    private bool isUnlocked = true;

    public YardFoodTool(SceneObject ground)
    {
        root = ground.Need("cat_food");
        food = root.Need("food");
        StartConsumeTimer();
        SwitchBasinBox();
        food.GetOrAdd<BaseSpriteClickScript>().OnSpriteClick = () => YardMediator.Send(YardMediator.MsgKey.OnClick_Basin);
    }

    public CatFoodConsumeTimerTool basinTimer { get; } = new();

    public Vector3 transformPosition => food.Position;

    public void Show(bool show)
    {
        isUnlocked = show;
        UpdateBasinFood();
    }

    public void EnableAllClick(bool enable, int uselock) => VantorFunction.Widget.EnableClick(food, enable, uselock);

    public void StartConsumeTimer() => basinTimer.Start();

    public void StopConsumeTimer() => basinTimer.StopTimer();

    public void SwitchBasinBox()
    {
        food.Children.ToList().ForEach(old => old.DestroyNow());
        if (ProxyCollection.bagProxy.GetUsedBasin().id is { Length: > 0 } basin)
            food.World.Templates.Make(Basins + basin, food);

        UpdateBasinFood();
    }

    /// <summary>Shows how food falls into the bowls from above.</summary>
    public void Pour()
    {
        root.Need<Particles>("pour1").Play();
        root.Need<Particles>("pour2").Play();
    }

    /// <summary>Shows how full the basin is. Each of its two bowls has several piles of food, which all show when it is full.</summary>
    public void UpdateBasinFood()
    {
        root.ActiveSelf = isUnlocked && food.Children.Count > 0;
        var basin = CatBasinOutput.OfUsedBasin();
        for (int pile = 0; pile < 2 * Layers; pile++)
            root.Find($"f{pile + 1}")?.ActiveSelf = basin.basinFoodNum * Layers > pile % Layers * basin.basinCapacity;
    }
}
