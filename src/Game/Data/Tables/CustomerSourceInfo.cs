using KVX.Define;

namespace Gloabal;

/// <summary>A guest, as the table describes them.</summary>
[Serializable]
public class CustomerSourceInfo : BaseProperty
{
    public string name = "";
    public string work = "";
    public int rarityLevel;

    /// <summary>Not in use, as are label and action.</summary>
    public string unlockTalk = "";

    public string description = "";
    public string label = "";
    public string action = "";

    /// <summary>The favourites: a cat, a drink and something to eat.</summary>
    public string catId = "";
    public string drinkId = "";
    public string cakeId = "";

    /// <summary>The tip of the first level. Each further one multiplies it by groupUpTip; so it is with hearts.</summary>
    public int baseTip;

    public string groupUpTip = ""; // a decimal number
    public int baseHeart;
    public string groupUpHeart = ""; // a decimal number
    public string Sprite = "";
    public ShopType shopType = ShopType.Zodizi;
}
