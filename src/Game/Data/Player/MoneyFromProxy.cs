using KVX.Rule;
using QVFW;

namespace Gloabal;

/// <summary>Where diamonds came from.</summary>
[Serializable]
public class MoneyFromData
{
    public List<MoneyFromInfo> dataList = [];
}

/// <summary>Notes what the player earns, and where. Only diamonds are noted, though the record has room for each kind of money.</summary>
public class MoneyFromProxy() : FileDataProxy<MoneyFromData>(FILE_PATH)
{
    public const string FILE_PATH = "data/MoneyFrom.json";

    /// <summary>So many incomes are kept one by one, as all are written with each. Older ones stay as one sum at the front.</summary>
    private const int Details = 500;

    public void Record(MoneyType type, long amount, long last)
    {
        var info = data.dataList.Find(known => known.type == type);
        if (info == null)
            data.dataList.Add(info = new MoneyFromInfo { type = type });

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
