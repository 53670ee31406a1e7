/*
 * Derives the list of staff bonuses from the bag and two waiter tables, and saves it. The list is
 * a snapshot: CheckData has to run again after a waiter starts or stops work or changes level.
 */
using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

[Serializable]
public class OwnedWaiterTagData : BaseData
{
    public List<OwnedWaiterTagInfo> tagList = [];
}

/// <summary>The bonuses of the staff at work.</summary>
public class OwnedWaiterTagDataProxy : BaseFileDataProxy<OwnedWaiterTagData>
{
    public const string FILE_PATH = "data/ownedWaiterTag.json";

    private static BagProxy Bag => ProxyCollection.bagProxy;
    private static WaiterSourceDataProxy WaiterTable => ProxyCollection.waiterSourceProxy;
    private WaiterLevelSourceDataProxy WaiterLevelTable => Facade.InstanceProxy<WaiterLevelSourceDataProxy>();

    public OwnedWaiterTagDataProxy() : base(FILE_PATH) => PlayerChange.Follow(Load);

    public void CheckData()
    {
        // Starts from an empty record, so bonuses of staff no longer at work drop out.
        var tags = new OwnedWaiterTagData();
        foreach (var waiter in Bag.data.ownedWaiter.datas.Where(waiter => waiter.isUsed))
        {
            string tag = WaiterTable.GetData(waiter.id)?.tag ?? "0";
            var level = WaiterLevelTable.GetInfoByWaiterIdLevel(waiter.id, waiter.level);
            if (tag != "0" && level != null)
            {
                // One entry per tag, all with the level's value: "3,1#5,2" at value 10 gives tags
                // 3 and 5 with 10 each. Equal tags of two waiters stay separate entries.
                tags.tagList.AddRange(ThisFunction.SplitTrim(tag, '#').Select(item =>
                    new OwnedWaiterTagInfo { tagId = Cell.Number(item.Split(',')[0]), addPercent = Cell.Number(level.value) }));
            }
        }

        data = tags;
        Save();
    }
}
