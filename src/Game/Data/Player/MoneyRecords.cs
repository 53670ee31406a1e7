using System.Globalization;
using KVX.Define;
using KVX.Rule;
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

/// <summary>Spendings that the server has not heard of yet.</summary>
[Serializable]
public class MoneyConsumeData
{
    public List<MoneyConsumeOutput> records = [];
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

    public string ToText() => string.Create(CultureInfo.InvariantCulture,
        $"{timestamp},{modeType:D},{goodsType:D},{goodsId},{moneyType:D},{moneyNum},"
            + $"{ProxyCollection.playerProxy.Player_DataArchive!.shopLevel}");
}

public class MoneyConsumeProxy() : FileDataProxy<MoneyConsumeData>(FILE_PATH)
{
    public const string FILE_PATH = "data/MoneyConsumeRecord.json";

    public void Record(GoodsBigType bigType, GoodsType goodsType, MoneyType moneyType, long amount) =>
        Record(bigType, goodsType.ToString("D"), moneyType, amount);

    public void Record(GoodsBigType bigType, string goodsId, MoneyType moneyType, long amount) =>
        Add(MoneyConsumeType.BigType, bigType, goodsId, moneyType, amount);

    public void Record(MoneyConsumeType mode, MoneyType moneyType, long amount) => Add(mode, GoodsBigType.None, "", moneyType, amount);

    public string GetRecord(MoneyType moneyType) =>
        string.Concat(data!.records.Where(record => record.moneyType == moneyType).Select(record => record.ToText() + "|"));

    public void Clear()
    {
        data!.records.Clear();
        Save();
    }

    private void Add(MoneyConsumeType mode, GoodsBigType bigType, string goodsId, MoneyType moneyType, long amount)
    {
        data!.records.Add(new MoneyConsumeOutput
        {
            timestamp = Time.currentStamp,
            modeType = mode,
            goodsType = bigType,
            goodsId = goodsId,
            moneyType = moneyType,
            moneyNum = amount,
        });
        Save();
    }
}

/// <summary>Where diamonds came from.</summary>
[Serializable]
public class MoneyFromData
{
    public List<MoneyFromInfo> dataList = [];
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

public class MoneyFromProxy() : FileDataProxy<MoneyFromData>(FILE_PATH)
{
    public const string FILE_PATH = "data/MoneyFrom.json";

    /// <summary>So many incomes are kept one by one, as all are written with each. Older ones stay as one sum at the front.</summary>
    private const int Details = 500;

    public void Record(MoneyType type, long amount, long last)
    {
        var info = data!.dataList.Find(known => known.type == type);
        if (info == null)
        {
            data.dataList.Add(info = new MoneyFromInfo { type = type });
        }
        if (info.fromList.Count >= Details)
        {
            var sum = info.fromList[0];
            var next = info.fromList[1];
            sum.addTime = next.addTime;
            sum.addNum += next.addNum;
            sum.fromLink = "";
            info.fromList.RemoveAt(1);
        }
        var forms = UIManager.GetInstance().GetAllForms().Where(name => !name.Contains("WaitingDialog", StringComparison.Ordinal));
        info.fromList.Add(new MoneyFromDetail
        {
            addTime = Time.current,
            addNum = amount,
            lastNum = last,
            fromLink = string.Concat(forms.Select(name => name + ";")),
        });
        Save();
    }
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

public class ServerCountProxy() : FileDataProxy<ServerCountData>(FILE_PATH)
{
    public const string FILE_PATH = "data/ServerCount.json";

    public void Record(string address, string param)
    {
        if (data is not { } counts)
        {
            return;
        }
        var server = counts.dataList.Find(known => known.id == address);
        if (server == null)
        {
            counts.dataList.Add(server = new ServerAddressCount { id = address, param = param });
        }
        server.count++;
        Save();
    }
}
