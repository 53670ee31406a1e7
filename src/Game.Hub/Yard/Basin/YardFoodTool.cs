using System.Numerics;
using Engine;
using Gloabal;
using KVX;

namespace Davo3VScene;

/// <summary>Shows the cats' basin in the yard: the model that the player uses, and how full it is.</summary>
public sealed class YardFoodTool
{
    internal const string Basins = "3d/Prefab/Prop/maoshipen";
    private const int Layers = 5, UnitsOfPile = 20;

    private readonly SceneObject root;
    private readonly SceneObject food;
    private readonly SceneObject empty;
    private bool isUnlocked = true;

    public YardFoodTool(SceneObject ground)
    {
        root = ground.Need("cat_food");
        food = root.Need("food");
        empty = root.Need("empty");
        StartConsumeTimer();
        SwitchBasinBox();
        foreach (var touched in new[] { food, empty })
            touched.GetOrAdd<BaseSpriteClickScript>().OnSpriteClick = () => YardMediator.Send(YardMediator.MsgKey.OnClick_Basin);
    }

    public CatFoodConsumeTimerTool basinTimer { get; } = new();

    public Vector3 transformPosition => food.Position;

    /// <summary>Whether the bowls are empty and the player has something to fill them with.</summary>
    public bool AwaitsFood => root.ActiveSelf && empty.ActiveSelf && ProxyCollection.bagProxy.GetCount(GoodsBigType.CatFood) > 0;

    public void Show(bool show)
    {
        isUnlocked = show;
        UpdateBasinFood();
    }

    public void EnableAllClick(bool enable, int uselock)
    {
        VantorFunction.Widget.EnableClick(food, enable, uselock);
        VantorFunction.Widget.EnableClick(empty, enable, uselock);
    }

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

    /// <summary>Each of the basin's two bowls has several piles of food, which tell when it will soon be empty.</summary>
    public void UpdateBasinFood()
    {
        root.ActiveSelf = isUnlocked && food.Children.Count > 0;
        int units = ProxyCollection.feedProxy.data.foodNum;
        for (int pile = 0; pile < 2 * Layers; pile++)
            root.Find($"f{pile + 1}")?.ActiveSelf = units > pile % Layers * UnitsOfPile;

        ShowWhetherEmpty(units == 0);
    }

    /// <summary>A bag of food floats over empty bowls. Without it nobody would notice them among the toys.</summary>
    private void ShowWhetherEmpty(bool isEmpty)
    {
        if (empty.ActiveSelf == isEmpty)
            return;

        empty.ActiveSelf = isEmpty;
        if (isEmpty)
            empty.Get<starAC>()!.starplay();
    }
}
