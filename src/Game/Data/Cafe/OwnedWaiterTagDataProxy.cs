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

    public OwnedWaiterTagDataProxy() : base(FILE_PATH) => PlayerChange.Follow(Load);

    public void CheckData()
    {
        var tags = new OwnedWaiterTagData();
        foreach (var waiter in ProxyCollection.bagProxy.data!.ownedWaiter.datas.Where(waiter => waiter.isUsed))
        {
            string tag = ProxyCollection.waiterSourceProxy.GetData(waiter.id)?.tag ?? "0";
            var level = Facade.InstanceProxy<WaiterLevelSourceDataProxy>().GetInfoByWaiterIdLevel(waiter.id, waiter.level);
            if (tag != "0" && level != null)
            {
                tags.tagList.AddRange(ThisFunction.SplitTrim(tag, '#').Select(item =>
                    new OwnedWaiterTagInfo { tagId = Cell.Number(item.Split(',')[0]), addPercent = Cell.Number(level.value) }));
            }
        }

        data = tags;
        Save();
    }
}
