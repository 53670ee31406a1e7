using Engine;
using Gloabal;
using KVX;
using QVFW;

namespace Dialog3D;

public sealed record CollectionsData(string id, CollectionsSourceInfo info, bool gained);

/// <param name="collectionsData">All items, by ascending id.</param>
public sealed record CollectionsUIData(List<CollectionsData> collectionsData, CollectionsSkillSourceProxy skillProxy);

public sealed class InitCollectionsCommand : LoggedCommand
{
    protected override void Run(INotification notification)
    {
        var owned = ProxyCollection.bagProxy.data!.ownedCollections;
        var items = ProxyCollection.collectionsSourceProxy.data!.datas
            .Select(row => new CollectionsData(row.id, row, owned.GetData(row.id) != null)).OrderBy(item => Cell.Number(item.id));
        SendNotification(Define.Notify.Collections_Init, new CollectionsUIData([.. items], ProxyCollection.collectionsSkillSourceProxy));
    }
}

public sealed class ToggleCollectionsCommand : BaseCommand
{
    public override void Execute(INotification notification) => SendNotification(Define.Notify.Collections_ChangePage, notification.Body);
}

/// <summary>The tabs of the pages. A tab's name is the number of its page, from "1" on.</summary>
public sealed class CollectionsToggleAdapter : ToggleAdapter
{
    private int mSelectedTag;

    public CollectionsToggleAdapter(ToggleGroup tabs) : base(tabs) => UpdateData();

    public void SwitchTagMenu(int page) => SendCommand(Define.Command.Collections_TogglePage, page);

    public override void UpdateData() => SwitchTagMenu(mSelectedTag);

    public override void OnToggleChanged(ToggleGroup group, Toggle toggle, bool isOn)
    {
        if (!isOn)
            return;

        if (int.TryParse(toggle.Name, out int number))
            mSelectedTag = number - 1;

        UpdateData();
    }
}
