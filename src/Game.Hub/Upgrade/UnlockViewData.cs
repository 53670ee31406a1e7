using Engine;
using Gloabal;

namespace Davo3VScene;

/// <summary>Something that a level of the shop unlocks, as the dialogs list it.</summary>
public sealed record UnlockViewData(string name, string lockId, Picture? img)
{
    /// <summary>"餐品：美式咖啡" has a line for the kind and one for the name.</summary>
    public string nameInLines => name.Replace('：', '\n');

    public static UnlockViewData Of(ShopUnlockProperty unlock) =>
        new(unlock.description, unlock.id, Rule.Load(@"Gloabal\Textures\Goods\Unlock\", unlock.sprite));
}
