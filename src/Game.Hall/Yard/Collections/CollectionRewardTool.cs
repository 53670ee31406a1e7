using ClientDefine.Editor;
using Engine;
using QVFW;
using static KVX.ResourceManager;

/// <summary>Lists the groups of keepsakes and pays for those that are complete. A row keeps its place while the list is open.</summary>
public sealed class CollectionRewardTool(ListView list, SceneObject newSign, Text coins)
{
    private List<RewardItem> groups = [];

    public enum RewardType { Already, Could, Only, None }

    private static ClientDefine.Store.Player Player => Instance.PlayerData!;

    public void OnStart()
    {
        var members = Instance.CatCollectionsEditData!.datas.ToLookup(row => $"{row.group}", row => row.id);
        groups = [.. Instance.CatCollectionsGroupEditData!.datas.Where(group => members.Contains(group.id))
            .Select(group => new RewardItem(group, [.. members[group.id].OrderByDescending(IsOwned)]))
            .OrderBy(item => item.Type == RewardType.Already).ThenBy(item => item.Type)];
        list.Show(groups.Count, SetItemData);
        ShowTotals();
    }

    private static bool IsOwned(string id) => Player.bag.ownedCollections.Exists(owned => owned.id == id);

    private void ShowTotals()
    {
        newSign.ActiveSelf = groups.Exists(item => item.Type == RewardType.Could);
        coins.Text = $"{Player.allIncome}";
    }

    private void SetItemData(ListRow row)
    {
        var (item, reward) = (groups[row.Index], row.Object.Need("rewardCoin"));
        row.Object.Need<Text>("title").Text = item.group.name;
        reward.Need<Text>("text").Text = item.Type == RewardType.None ? "???" : $"{item.group.reward}";
        reward.Need("btn_reward").ActiveSelf = reward.Need("icon_could").ActiveSelf = item.Type == RewardType.Could;
        reward.Need("icon_already").ActiveSelf = item.Type == RewardType.Already;
        if (row.IsNew) reward.Need<Button>("btn_reward").AddClickMethod(() => Take(groups[row.Index].group), system: false);
        var toys = row.Object.Need("toys");
        while (toys.Children.Count < item.itemList.Count) row.World.Templates.Make("Prefabs/Yard/Collection/Toy", toys);
        foreach (var (place, cell) in toys.Children.Index())
        {
            cell.ActiveSelf = place < item.itemList.Count;
            if (cell.ActiveSelf) CollectionDisplayTool.ShowCollectionPicture(cell, item.itemList[place], IsOwned(item.itemList[place]));
        }
    }

    private void Take(CatCollectionsGroupProperty group)
    {
        Player.bag.ownedCollectionGroup.Add(group.id);
        ClientDefineFunction.AddCoin(Player, group.reward, autosave: true);
        DialogManager.Instance.ShowCollectionRewardDialog().SetValue(group.reward);
        list.Refresh();
        ShowTotals();
    }

    private sealed record RewardItem(CatCollectionsGroupProperty group, List<string> itemList)
    {
        public RewardType Type =>
            !itemList.Exists(IsOwned) ? RewardType.None
            : !itemList.TrueForAll(IsOwned) ? RewardType.Only
            : Player.bag.ownedCollectionGroup.Contains(group.id) ? RewardType.Already : RewardType.Could;
    }
}
