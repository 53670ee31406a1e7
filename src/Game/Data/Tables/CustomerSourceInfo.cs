using KVX.Define;

namespace Gloabal;

/// <summary>A guest, as the table describes them.</summary>
[Serializable]
public class CustomerSourceInfo : BaseProperty
{
    public string name = "";
    public string work = "";
    public int rarityLevel;
    public string unlockTalk = "";
    public string description = "";
    public string label = "";
    public string action = "";
    public string catId = "";
    public string drinkId = "";
    public string cakeId = "";
    public int baseTip;
    public string groupUpTip = ""; // a decimal number
    public int baseHeart;
    public string groupUpHeart = ""; // a decimal number
    public string Sprite = "";
    public ShopType shopType = ShopType.Zodizi;
}
