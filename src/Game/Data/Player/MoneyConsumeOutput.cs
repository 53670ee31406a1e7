using System.Globalization;

namespace Gloabal;

[Serializable]
public class MoneyConsumeOutput
{
    public string timestamp = "";
    public MoneyConsumeType modeType;
    public GoodsBigType goodsType;
    public string goodsId = "";
    public MoneyType moneyType;
    public long moneyNum;

    public string ToText() => string.Create(CultureInfo.InvariantCulture,
        $"{timestamp},{modeType:D},{goodsType:D},{goodsId},{moneyType:D},{moneyNum},"
            + $"{ProxyCollection.playerProxy.Player_DataArchive!.shopLevel}");
}
