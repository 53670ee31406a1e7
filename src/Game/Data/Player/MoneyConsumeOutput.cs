using System.Globalization;

namespace Gloabal;

/// <summary>
/// One spending. As a text, "1767193200,1,3,5,1,20,9" is: at this second, for goods (1), namely snack (3) number 5, diamonds (1), 20 of
/// them, at shop level 9.
/// </summary>
[Serializable]
public class MoneyConsumeOutput
{
    public string timestamp = "";
    public MoneyConsumeType modeType;

    /// <summary>Only for goods. Otherwise the mode says all, and these are None and empty.</summary>
    public GoodsBigType goodsType;
    public string goodsId = "";

    public MoneyType moneyType;
    public long moneyNum;

    public string ToText() => string.Create(CultureInfo.InvariantCulture,
        $"{timestamp},{modeType:D},{goodsType:D},{goodsId},{moneyType:D},{moneyNum},"
            + $"{ProxyCollection.playerProxy.Player_DataArchive!.shopLevel}");
}
