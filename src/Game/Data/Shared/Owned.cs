using KVX.Define;

namespace Gloabal;

[Serializable]
public class BaseOwnedProperty : BaseProperty
{
    public int count;
}

/// <summary>One thing that a shop level opens.</summary>
[Serializable]
public class ShopUnlockProperty : BaseOwnedProperty
{
    /// <summary>What the id belongs to; None for what isn't goods, such as a place or a feature.</summary>
    public GoodsBigType bigType;

    /// <summary>Whether the lists of what a level brings have it.</summary>
    public bool show;

    public string description = "";
    public int unlockLevel = 1;
    public string sprite = "";
}
