using Engine;
using KVX;

namespace GameScene;

/// <summary>The bar of items.</summary>
public sealed partial class PropertyController : SingletonMonoScene<PropertyController>, IBoardItems
{
    private static readonly PerWorld<PropertyEnum> picked = new(() => PropertyEnum.None);

    /// <summary>The item that the player has picked.</summary>
    public static PropertyEnum CurrentProperty
    {
        get => picked.Value;
        set => picked.Value = value;
    }

    public PropertyEnum Picked => CurrentProperty;

    [NotASetting]
    public int SwapCellIndex { get; set; } = -1;

    /// <summary>Explains an item that is new to the player.</summary>
    public void ShowIntroductionDialogIfNeeded() { }
}
