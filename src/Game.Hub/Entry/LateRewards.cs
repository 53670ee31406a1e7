using System.Collections;
using Dialog3D;
using Engine;
using KVX.Rule;
using QVFW;
using Task = KVX.Rule.Task;

namespace Davo3VScene;

/// <summary>
/// Tells the player of what they got without taking it: from tasks and levels that an update has changed, and from a balloon whose days
/// have ended. One box tells of all of it, as a second box isn't shown while the first is open.
/// </summary>
internal static class LateRewards
{
    private static bool IsPlayerFree => !World.Current.Input.IsDown && !Whereabouts.IsOccupied;

    public static bool HasAny => ProxyCollection.taskProxy.data.lateRewards.Count > 0
        || ProxyCollection.playerProxy.Player_DataArchive!.lateGifts.Count > 0 || Balloon.IsLeftBehind;

    /// <summary>Opens the box as soon as nothing else lies before the player.</summary>
    public static IEnumerator Tell()
    {
        while (Whereabouts.IsInHub && !IsPlayerFree)
            yield return null;

        if (Whereabouts.IsInHub && HasAny)
            Show();
    }

    private static void Show()
    {
        using var together = new ZRK_Files.WriteGroup();
        var late = new List<BigRewardOutput>();
        var sources = new List<string>();
        Add("任务奖励", Task.TakeLateRewards());
        Add("店铺升级礼物", ShopUnlock.TakeLateGifts());
        Add("气球篮子里的奖励", Balloon.IsLeftBehind ? Balloon.Collect() : []);
        Facade.GetInstance().SendDisposableCommand<GetRewardDialogCommand>(RewardViews.Sum(late), "之前没领的" + string.Join('和', sources));

        void Add(string source, List<BigRewardOutput> goods)
        {
            if (goods.Count == 0)
                return;

            late.AddRange(goods);
            sources.Add(source);
        }
    }
}
