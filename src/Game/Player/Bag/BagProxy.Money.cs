using System.Globalization;
using QVFW;
using Task = KVX.Rule.Task;

namespace Gloabal;

/// <summary>The player's money of all kinds, and what is told when it changes.</summary>
public partial class BagProxy
{
    private static MoneyConsumeProxy Consumption => ProxyCollection.moneyConsumptionProxy;

    public long GetMoney(MoneyType type) => GetCount(GoodsBigType.Money, IdOf((int)type));

    public bool UpdateMoney(MoneyType type, long change, bool pNotifyText = true) => UpdateMoney(IdOf((int)type), change, pNotifyText);

    /// <summary>Pays if there is enough, and notes for the server what it was for.</summary>
    public bool Spend(MoneyConsumeType purpose, MoneyType type, long amount)
    {
        if (!UpdateMoney(type, -amount))
            return false;

        Consumption.Record(purpose, type, amount);
        return true;
    }

    /// <summary>Earns or spends. False, and nothing happens, when there is too little.</summary>
    /// <param name="pNotifyText">Whether the shown amount follows at once; it may wait for coins in flight.</param>
    public bool UpdateMoney(string id, long change, bool pNotifyText = true)
    {
        if (change == 0)
            return true;

        var type = (MoneyType)Cell.Number(id);
        id = IdOf((int)type);
        var entry = MoneyEntry(id, out _);
        long last = entry.count;
        if (change < 0 && last + change < 0)
            return false;

        long now = last > long.MaxValue - Math.Max(0, change) ? long.MaxValue : last + change;
        entry.count = now;
        Save(GoodsBigType.Money);
        Record(type, change, last);
        SendNotification("Modified_Bag_Money", change, id);
        SendNotification("Update_Bag_Money", now, id);

        if (pNotifyText)
            SendNotification("Update_Bag_MoneyText", now, id);

        VelmoraLogMoney(type, change, now);
        return true;
    }

    /// <summary>Sends all amounts to the screens again.</summary>
    public void UpdateMoney()
    {
        bool isAnyNew = false;
        foreach (var type in Enum.GetValues<MoneyType>().Where(type => type != MoneyType.None))
        {
            string id = IdOf((int)type);
            var entry = MoneyEntry(id, out bool isNew);
            isAnyNew |= isNew;
            SendNotification("Update_Bag_Money", entry.count, id);
            SendNotification("Update_Bag_MoneyText", entry.count, id);
        }

        SaveIf(isAnyNew, GoodsBigType.Money);
    }

    private static string IdOf(int number) => number.ToString(CultureInfo.InvariantCulture);

    private static void Record(MoneyType type, long change, long last)
    {
        if (type == MoneyType.Diamond && change < 0)
            Task.MakeStatistics(TaskType.Count_Reset_TotalConsume, -change);
        else if (type == MoneyType.Diamond)
            ProxyCollection.moneyFromProxy.Record(type, change, last);
        else if (type == MoneyType.Gold && change > 0)
            Player.AddHistoryMoney(change);
    }

    private OwnedProperty MoneyEntry(string id, out bool isNew)
    {
        var moneys = Bag.ownedMoneys;
        var entry = moneys.GetData(id);
        isNew = entry == null;

        if (entry == null)
            moneys.datas.Add(entry = new OwnedProperty { id = id });

        return entry;
    }

    private static void VelmoraLogMoney(MoneyType type, long change, long left) => VelmoraCommand.Report(
        VelmoraCommand.EventName.VelmoraCommand_moneyflow, json =>
        {
            json["moneytype"] = type == MoneyType.Diamond ? 0 : 1;
            json["moneyid"] = (int)type;
            json["moneyname"] = Rule.GetGoodsDetailInfo((int)GoodsBigType.Money, IdOf((int)type)).name;
            json["addorreduce"] = change > 0 ? 1 : 0;
            json["mchange"] = change;
            json["moneyleft"] = left;
            json["reason"] = "UpdateMoney";
        });
}
