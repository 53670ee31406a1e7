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
    public GoodsBigType bigType;
    public bool show;
    public string description = "";
    public int unlockLevel = 1;
    public string sprite = "";
}
