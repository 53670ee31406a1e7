using Engine;

namespace Davo3VScene;

/// <summary>Holds a tool for each thing in the yard, and lets them all take taps or none.</summary>
public sealed class YardGroundTool
{
    private static readonly PerWorld<YardGroundTool?> current = new(() => null);
    private static readonly PerWorld<(Terrain? Terrain, float HalfWidth, float Up, float Down)> limits = new(() => default);

    private readonly BoxCollider mGroundCollider;
    private readonly SceneObject walls;

    public YardGroundTool(SceneObject ground)
    {
        mGroundCollider = ground.Get<BoxCollider>()!;
        walls = ground.Need("walls");
        var lawn = ground.Need<Terrain>("terrain");
        var half = lawn.size / 2;
        float z = lawn.Object.LocalPosition.Z;
        limits.Value = (lawn, half.X, half.Y - z, -(half.Y + z));
        Toy = new YardToyTool(ground);
        Cat = new YardCatTool(ground);
        Basin = new YardFoodTool(ground);
        Plant = new YardPlantTool(ground);
        Pan = new YardPanTool(ground);
        TV = new YardTVTool(ground);
        Fishing = new YardFishingTool(ground);
        StarGrass = new YardStarGrassTool(ground);
        EnableGroundCollider(false);
        current.Value = this;
    }

    /// <summary>The tools of the open hub; null while no hub is open.</summary>
    public static YardGroundTool? Current => current.Value;

    public static Terrain? terrain => limits.Value.Terrain;

    /// <summary>Toys stay within this distance of the middle in x.</summary>
    public static float terrainW => limits.Value.HalfWidth;

    /// <summary>The far limit of toys in z.</summary>
    public static float terrainUp => limits.Value.Up;

    public static float terrainDown => limits.Value.Down;

    public YardToyTool Toy { get; }

    public YardCatTool Cat { get; }

    public YardFoodTool Basin { get; }

    public YardPlantTool Plant { get; }

    public YardPanTool Pan { get; }

    public YardTVTool TV { get; }

    public YardFishingTool Fishing { get; }

    public YardStarGrassTool StarGrass { get; }

    public YardDeliveryTool Deliverty { get; } = new();

    public YardPurchaseTool Purchase { get; } = new();

    public HouseGameBoxTool GameBox { get; } = new();

    /// <summary>
    /// The dots of what the arrow to a place tells of, in the order in which they lead the eye, and the pictures of these things.
    /// </summary>
    public IEnumerable<(SceneObject? Dot, string Picture)> DotsBehindArrowTo(DragCameraScript.PlaceType place) =>
        place == DragCameraScript.PlaceType.Yard
            ? [(Fishing.RipeDot, "Yard/fish"), (Plant.RipeDot, "Yard/carrot")]
            :
            [
                (Purchase.reddotTrans, "Icon/truck"), (GameBox.reddotTrans, "Icon/games"),
                (MiniGames.ClawMachine.Current?.Need("redpoint"), "Furniture/Cold/youxiji1"),
            ];

    /// <summary>
    /// Switches the colliders of ground and walls. They are only needed while toys are dragged, and would catch other touches.
    /// </summary>
    public void EnableGroundCollider(bool enable) => mGroundCollider.IsOn = walls.ActiveSelf = enable;

    /// <param name="enable">Whether taps are taken.</param>
    /// <param name="uselock">As for <see cref="KVX.VantorFunction.Widget.EnableClick"/>.</param>
    public void EnablAllClick(bool enable, int uselock)
    {
        Plant.EnableAllClick(enable, uselock);
        Fishing.EnableAllClick(enable, uselock);
        Pan.EnableAllClick(enable, uselock);
        Basin.EnableAllClick(enable, uselock);
        TV.EnableYardAllClick(enable, uselock);
        GameBox.EnableAllClick(enable, uselock);
    }

    /// <inheritdoc cref="EnablAllClick"/>
    public void EnableHouseClick(bool enable, int uselock)
    {
        YardTVTool.EnableHouseClick(enable, uselock);
        GameBox.EnableAllClick(enable, uselock);
    }

    public void OnRemove()
    {
        Basin.StopConsumeTimer();
        Plant.OnRemove();
        Fishing.OnRemove();
        Cat.OnRemove();
        if (Current == this)
            current.Value = null;
    }
}

/// <summary>The star grass that grows in the yard.</summary>
public sealed class YardStarGrassTool(SceneObject ground)
{
    public SceneObject GrassTrans { get; } = ground.Need("Grass");
}
