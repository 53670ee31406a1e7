using System.Collections;
using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;
using Task = KVX.Rule.Task;

namespace Davo3VScene;

/// <summary>
/// Tells the player of what they got without taking it. It is in the bag already, and on the counters. One box tells of all of it, as a
/// second box isn't shown while the first is open.
/// </summary>
/// <param name="missed">
/// What the player hadn't seen when the game was closed. Kept here, as a box that opens before this one may hold the same, and then the
/// save forgets it.
/// </param>
internal sealed class LateRewards(List<BigRewardOutput> missed)
{
    private static UIManager Forms => UIManager.GetInstance();

    public bool HasAny => missed.Count > 0 || ProxyCollection.taskProxy.data.lateRewards.Count > 0
        || ProxyCollection.playerProxy.Player_DataArchive!.lateGifts.Count > 0 || Balloon.IsLeftBehind;

    /// <summary>
    /// The box covers only dialogs that need it to be understood: the list of tasks, which loses at midnight what the box tells of, and the
    /// nap for which one of the rewards was a ticket.
    /// </summary>
    private static bool IsPlayerFree => !World.Current.Input.IsDown
        && (!Whereabouts.IsOccupied || (Forms.FrontPopup is TaskUI or NapDialog && GuideCommand.GetCurrentGuide() == GuideType.None));

    /// <summary>Opens the box. If the game is closed before the player has closed it, the next start tells of all again.</summary>
    public void Show()
    {
        using var together = new ZRK_Files.WriteGroup();
        var late = new List<BigRewardOutput>();
        var sources = new List<string>();
        string paidByRules = string.Join('和', Task.LateSources);
        Add(paidByRules, Task.TakeLateRewards());
        Add("店铺升级礼物", ShopUnlock.TakeLateGifts());
        Add("气球篮子里的奖励", Balloon.IsLeftBehind ? Balloon.Collect() : []);
        Unseen.Add(late);

        var notes = new List<string>();
        if (sources.Count > 0)
            notes.Add("之前没领的" + string.Join('和', sources));
        if (missed.Count > 0)
            notes.Add("上次离开前刚得到的");

        var all = RewardViews.Sum([.. missed, .. late]);
        missed = [];
        Facade.GetInstance().SendDisposableCommand<GetRewardDialogCommand>(all, string.Join("，还有", notes));

        void Add(string source, List<BigRewardOutput> goods)
        {
            if (goods.Count == 0)
                return;

            late.AddRange(goods);
            sources.Add(source);
        }
    }

    /// <summary>Tells of what is paid while the hub is open, as at midnight, once nothing else lies before the player.</summary>
    public IEnumerator Follow()
    {
        var hub = Forms.GetForm(Define.UI.YardUI);
        while (hub.Alive() != null)
        {
            if (HasAny && IsPlayerFree)
                Show();

            yield return null;
        }
    }
}
