using Gloabal;
using KVX.Define;

namespace Dialog3D;

/// <summary>What watching an advert brings.</summary>
[Serializable]
public class TvAdOutput : BaseProperty
{
    public string title = "";
    public BigRewardOutput reward = new();
    public int limit; // plays a day
    public int limitNo; // the slot that counts them
    public ShopType shopType = ShopType.Zodizi;
}

[Serializable]
public class TvAdLimitInfo
{
    public int playedNum;
    public long lastPlayTime;
}
