/*
 * Reads a reward text, credits what it names to the bag and then shows the dialogs in turn. Run
 * hands a non-empty text to GetReward, which has Read and Number check all of it before Give
 * changes the bag. The bag is complete before the first dialog opens; Show only presents what was
 * given, as a coroutine that waits for each dialog to close.
 */
using System.Collections;
using System.Globalization;
using Dialog3D;
using KVX;
using QVFW;

namespace Gloabal;

/// <summary>
/// Gives the rewards of a guide and shows them one dialog after another. In the text, "|" parts the dialogs, "&amp;" the goods in one, and
/// each of these reads dialog-kind-id-count: "3-6-2-1|5-5-9-100" welcomes the cat 2, and then shows 100 gold.
/// </summary>
public sealed class ShowRewardCommand : LoggedCommand
{
    private static BagProxy Bag => ProxyCollection.bagProxy;
    private static UIManager Forms => UIManager.GetInstance();

    public enum PopType
    {
        None = 0,
        NewCustomer = 1,
        NewWaiter = 2,
        NewCat = 3,
        GetReward_Form = 4,
        GetRewardSmall_Form = 5,
    }

    private readonly record struct PopInfo(PopType popType, object? info);

    private readonly record struct Entry(PopType Type, GoodsBigType Kind, string Id, int Count);

    protected override void Run(INotification notification)
    {
        if (notification.Body is string { Length: > 0 } text)
            GetReward(text);
    }

    public void GetReward(string text)
    {
        // Read whole before anything is given, so that a broken text doesn't give half.
        Entry?[][] groups = [.. text.Split('|').Select(group => group.Split('&').Select(Read).ToArray())];
        // One unreadable entry rejects the whole text. A trailing "|" or "&" is enough, as it
        // leaves an empty entry that Read refuses.
        if (groups.Any(group => group.Contains(null)))
        {
            QVFW.Log.ShowDebugLog("Broken reward text: " + text, DebugLevel.Error, GetType());
            return;
        }

        var goods = new RewardViewData();
        var popInfoList = new List<PopInfo>();
        foreach (var group in groups)
        {
            object? info = null;
            // Give is called for its effect on the bag as well as for its result; an entry without
            // dialog data leaves the earlier data in place.
            foreach (var entry in group)
                info = Give(entry!.Value, goods) ?? info;

            // The last entry decides which dialog the group opens. There is one in each group,
            // since Split returns at least one part.
            popInfoList.Add(new PopInfo(group[^1]!.Value.Type, info));
        }

        // Show waits over many frames, so GetReward returns while the dialogs are still to come.
        VantorFunction.Instance.Run(Show(popInfoList));
    }

    /// <summary>
    /// Needs at least four parts and ignores further ones; the id stays text. "3-6-2-1" gives
    /// NewCat, kind 6, id "2" and count 1. A minus sign can't be written, because it parts the
    /// fields: "5-5-9--1" has an empty count and is refused. The numbers aren't checked against the
    /// enums.
    /// </summary>
    private static Entry? Read(string text)
    {
        string[] parts = text.Split('-');
        return parts.Length >= 4 && Number(parts[0]) is { } type && Number(parts[1]) is { } kind && Number(parts[3]) is { } count
            ? new Entry((PopType)type, (GoodsBigType)kind, parts[2], count)
            : null;
    }

    /// <summary>
    /// Null stands for text that is empty, not a whole number or too large for an int.
    /// </summary>
    private static int? Number(string text) => int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : null;

    /// <summary>Returns the data that the dialog is opened with.</summary>
    private static object? Give(Entry entry, RewardViewData goods)
    {
        switch (entry.Type)
        {
            // For a customer, waiter or cat only the id matters; kind and count are not used.
            case PopType.NewCustomer:
                Bag.BuyCustomer(entry.Id);
                return entry.Id;
            case PopType.NewWaiter:
                Bag.BuyWaiter(entry.Id);
                return entry.Id;
            case PopType.NewCat:
                Bag.BuyCat(entry.Id);
                return entry.Id;
            case PopType.GetReward_Form or PopType.GetRewardSmall_Form:
                if (entry.Kind == GoodsBigType.Money)
                    Bag.UpdateMoney(entry.Id, entry.Count);
                else
                    Bag.AddCount(entry.Kind, entry.Id, entry.Count);

                goods.list.Add(new RewardViewInfo { type = entry.Kind, id = entry.Id, count = entry.Count });
                return goods;
            default:
                return null;
        }
    }

    private static IEnumerator Show(List<PopInfo> dialogs)
    {
        foreach (var (type, info) in dialogs)
        {
            string? name = type switch
            {
                PopType.NewCustomer => Define.UIName.NewCustomer,
                PopType.NewWaiter => Define.UIName.NewWaiter,
                PopType.NewCat => Define.UIName.NewCat,
                PopType.GetReward_Form or PopType.GetRewardSmall_Form => nameof(GetRewardSmallUIForm),
                _ => null,
            };
            // None and unknown types have no dialog and are passed over, so the later ones still
            // show.
            if (name == null)
                continue;

            Facade.GetInstance().SendInstanceCommand<ShowDialogCommand>(name, info);

            // Looks once a frame whether the form is still there, which keeps the next dialog from
            // opening over it.
            while (Forms.HasUI(name))
                yield return CoroutineConst.waitForEndOfFrame;
        }
    }
}
