/*
 * Keeps a saved list of spendings until the server has been told of them. The Record overloads end
 * in Add, which stamps the time and saves at once. GetRecord turns one currency's entries into
 * text, and Clear empties the list.
 */
using KVX.Rule;
using QVFW;

namespace Gloabal;

/// <summary>Spendings that the server has not heard of yet.</summary>
[Serializable]
public class MoneyConsumeData
{
    public List<MoneyConsumeOutput> records = [];
}

/// <summary>What the player has spent since the server was last told.</summary>
public class MoneyConsumeProxy() : FileDataProxy<MoneyConsumeData>(FILE_PATH)
{
    public const string FILE_PATH = "data/MoneyConsumeRecord.json";

    /// <summary>
    /// The enum's number becomes the id: a member of value 5 is stored as "5".
    /// </summary>
    public void Record(GoodsBigType bigType, GoodsType goodsType, MoneyType moneyType, long amount) =>
        Record(bigType, goodsType.ToString("D"), moneyType, amount);

    public void Record(GoodsBigType bigType, string goodsId, MoneyType moneyType, long amount) =>
        Add(MoneyConsumeType.BigType, bigType, goodsId, moneyType, amount);

    public void Record(MoneyConsumeType mode, MoneyType moneyType, long amount) => Add(mode, GoodsBigType.None, "", moneyType, amount);

    /// <summary>
    /// Each record ends in "|", the last one too. Reading removes nothing.
    /// </summary>
    public string GetRecord(MoneyType moneyType) =>
        string.Concat(data.records.Where(record => record.moneyType == moneyType).Select(record => record.ToText() + "|"));

    /// <summary>
    /// Drops the records of all currencies, so fetch each one's text first.
    /// </summary>
    public void Clear()
    {
        data.records.Clear();
        Save();
    }

    private void Add(MoneyConsumeType mode, GoodsBigType bigType, string goodsId, MoneyType moneyType, long amount)
    {
        data.records.Add(new MoneyConsumeOutput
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
