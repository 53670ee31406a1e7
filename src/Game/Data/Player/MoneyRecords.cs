/*
 * Holds the saved records of spendings and incomes, and counts calls per server address. A
 * spending turns itself into a comma-separated text through ToText. ServerCountProxy finds or adds
 * the entry of an address, raises its count and saves.
 */
using System.Globalization;
using KVX.Define;
using QVFW;

namespace Gloabal;

public enum MoneyConsumeType
{
    BigType = 1,
    LuckBox = 2,
    Wheel = 3,
    FruitMachine = 4,
    FruitMachineRefresh = 5,
    FishAndPlant = 6,
    TreviFountain = 7,
    WheelShop = 8,
    LoveActivity = 9,
    BlowBalloon = 10,
    Takeout = 11,
}

[Serializable]
public class MoneyConsumeOutput
{
    public string timestamp = "";
    public MoneyConsumeType modeType;
    public GoodsBigType goodsType;
    public string goodsId = "";
    public MoneyType moneyType;
    public long moneyNum;

    /// <summary>
    /// The D format writes enums as numbers, so renumbering a member changes the text. The shop
    /// level is that of the moment of writing, not of spending, and the player's archive must be
    /// there by then.
    /// </summary>
    public string ToText() => string.Create(CultureInfo.InvariantCulture,
        $"{timestamp},{modeType:D},{goodsType:D},{goodsId},{moneyType:D},{moneyNum},"
            + $"{ProxyCollection.playerProxy.Player_DataArchive!.shopLevel}");
}

[Serializable]
public class MoneyFromInfo
{
    public MoneyType type;
    public List<MoneyFromDetail> fromList = [];
}

[Serializable]
public class MoneyFromDetail
{
    public long addTime;
    public long addNum;
    public long lastNum; // what there was before
    public string fromLink = ""; // the forms that were open, each with ";" after it
}

/// <summary>How often each server was asked.</summary>
[Serializable]
public class ServerCountData
{
    public List<ServerAddressCount> dataList = [];
}

[Serializable]
public class ServerAddressCount : BaseProperty
{
    public string param = "";
    public int count;
}

/// <summary>Counts the calls to each of the servers.</summary>
public class ServerCountProxy() : FileDataProxy<ServerCountData>(FILE_PATH)
{
    public const string FILE_PATH = "data/ServerCount.json";

    [PublicAPI]
    public void Record(string address, string param)
    {
        // Without data the call goes uncounted.
        if (data is not { } counts)
        {
            return;
        }

        var server = counts.dataList.Find(known => known.id == address);
        // Only the first call for an address stores param; three calls leave one entry with a
        // count of 3.
        if (server == null)
            counts.dataList.Add(server = new ServerAddressCount { id = address, param = param });

        server.count++;
        Save();
    }
}
