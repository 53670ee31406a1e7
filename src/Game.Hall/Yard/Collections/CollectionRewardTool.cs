using ClientDefine.Editor;
using Engine;
using static KVX.ResourceManager;

/// <summary>Lists the groups of keepsakes, and pays for complete ones. Rows aren't sorted again while the list is open.</summary>
public sealed class CollectionRewardTool(ListView list)
{
    private List<RewardItem> groups = [];

    /// <summary>
    /// A group's reward: taken, ready to be taken, not ready as some keepsakes are missing, or as all are. The list hides the sum of the
    /// last kind.
    /// </summary>
    public enum RewardType { Already, Could, Only, None }

    /// <summary>The sign that a reward can be taken.</summary>
    public required SceneObject NewSignTransform { private get; init; }

    public required Text CoinTextTransform { private get; init; }

    /// <summary>Whether a complete group hasn't paid yet.</summary>
    public static bool HasRewardToTake => Groups().Exists(item => item.Type == RewardType.Could);

    private static ClientDefine.Store.Player Player => Instance.PlayerData!;

    public void OnStart()
    {
        GenerateCollectionData();
        list.Show(groups.Count, SetItemData);
        ShowTotals();
    }

    /// <summary>Sorts the groups: first those with a reward to take, last those whose reward was taken.</summary>
    public void GenerateCollectionData() => groups = Groups();

    private static List<RewardItem> Groups()
    {
        var owned = Player.bag.ownedCollections.Select(item => item.id).ToHashSet();
        var members = Instance.CatCollectionsEditData!.datas.ToLookup(row => $"{row.group}",
            row => new CollectionItem(row, owned.Contains(row.id)));
        return
        [
            .. Instance.CatCollectionsGroupEditData!.datas.Where(group => members.Contains(group.id))
                .Select(group => new RewardItem(group, [.. members[group.id].OrderByDescending(item => item.isHave)]))
                .OrderBy(item => item.Type == RewardType.Already).ThenBy(item => item.Type),
        ];
    }

    private void ShowTotals()
    {
        NewSignTransform.ActiveSelf = groups.Exists(item => item.Type == RewardType.Could);
        CoinTextTransform.Text = $"{Player.allIncome}";
    }

    private void SetItemData(ListRow row)
    {
        var item = groups[row.Index];
        var reward = row.Object.Need("rewardCoin");
        row.Object.Need<Text>("title").Text = item.group.name;
        reward.Need<Text>("text").Text = item.Type == RewardType.None ? "???" : $"{item.group.reward}";
        reward.Need("btn_reward").ActiveSelf = reward.Need("icon_could").ActiveSelf = item.Type == RewardType.Could;
        reward.Need("icon_already").ActiveSelf = item.Type == RewardType.Already;
        if (row.IsNew)
            reward.Need<Button>("btn_reward").AddClickMethod(() => Take(groups[row.Index].group), system: false);

        var toys = row.Object.Need("toys");
        while (toys.Children.Count < item.itemList.Count)
            GenerateCollectionToyItem(toys);

        foreach (var (place, cell) in toys.Children.Index())
        {
            cell.ActiveSelf = place < item.itemList.Count;
            if (!cell.ActiveSelf)
                continue;

            var (collection, isHave) = item.itemList[place];
            CollectionDisplayTool.ShowCollectionPicture(cell, collection.id, isHave);
        }
    }

    private static SceneObject GenerateCollectionToyItem(SceneObject parent) =>
        parent.World.Templates.Make("Prefabs/Yard/Collection/Toy", parent);

    private void Take(CatCollectionsGroupProperty group)
    {
        Player.bag.ownedCollectionGroup.Add(group.id);
        ClientDefineFunction.AddCoin(Player, group.reward, autosave: true);
        DialogManager.Instance.ShowCollectionRewardDialog().SetValue(group.reward);
        list.Refresh();
        ShowTotals();
    }

    public readonly record struct CollectionItem(CatCollectionsProperty collection, bool isHave);

    public sealed record RewardItem(CatCollectionsGroupProperty group, List<CollectionItem> itemList)
    {
        public int haveCount => itemList.Count(item => item.isHave);

        public RewardType Type =>
            haveCount == 0 ? RewardType.None
            : haveCount < itemList.Count ? RewardType.Only
            : Player.bag.ownedCollectionGroup.Contains(group.id) ? RewardType.Already
            : RewardType.Could;
    }
}
