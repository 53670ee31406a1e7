using Engine;
using KVX;

namespace GameScene;

/// <summary>The bar of items. As it stands here, it holds none.</summary>
public sealed class PropertyController : SingletonMonoScene<PropertyController>
{
    /// <summary>The item that the player has picked.</summary>
    public static PropertyEnum CurrentProperty => PropertyEnum.None;

    /// <summary>Explains an item that is new to the player.</summary>
    public void ShowIntroductionDialogIfNeeded() { }
}
