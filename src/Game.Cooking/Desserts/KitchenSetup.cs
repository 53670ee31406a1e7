using System.Numerics;

namespace CookingScene;

/// <summary>The numbers in which the dessert kitchens differ.</summary>
/// <param name="Wins">Reaches the kitchen's counter of won dishes in the save.</param>
/// <param name="CloseUpAt">The middle of the close-up.</param>
public sealed record KitchenSetup(DishJudge Judge, KitchenSetup.Counter Wins, Vector2 CloseUpAt)
{
    public delegate ref int Counter(CookingSaveData save);

    /// <summary>The close-up's share of the whole view.</summary>
    public float CloseUpShare { get; init; } = 0.15625f;

    /// <summary>Tools can't be taken while the camera moves.</summary>
    public bool ZoomLocksTools { get; init; } = true;

    /// <summary>The value of <c>CookingStep</c> once the dish stands on the cloth.</summary>
    public int ServedStep { get; init; } = 8;

    /// <summary>
    /// The steps that can become too late before the dish is served, in groups, each with the highest value of <c>CookingStep</c> at which
    /// they can still be done.
    /// </summary>
    public IReadOnlyList<(int Last, string[] Steps)> Order { get; init; } = [];

    /// <summary>The highest value of <c>CookingStep</c> at which nothing has been made yet.</summary>
    public int IdleStep { get; init; }

    /// <summary>The cloth's height in the decoration view.</summary>
    public float ClothHeight { get; init; } = -0.18f;

    /// <summary>The dish is served on a plate from the shelf, or on the tray of an order.</summary>
    public bool HasPlates { get; init; } = true;

    /// <summary>What a plate's tool id lacks to be its ingredient id.</summary>
    public int PlateIdOffset { get; init; } = 60;

    /// <summary>A test run only saves a picture of the dish, and goes on.</summary>
    public bool TestRunOnlySaves { get; init; }

    public bool HasResultSound { get; init; } = true;

    /// <summary>Members of a guild may share a won dish there.</summary>
    public bool OffersGuildShare { get; init; }
}
