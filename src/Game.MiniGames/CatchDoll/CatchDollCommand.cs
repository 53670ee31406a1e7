/*
 * Carries out the claw machine's paid and rewarding actions. Execute picks one by the
 * notification's type and the kind of its body, and ignores a pair that fits no case. Paid actions
 * go through Offer, which asks the player, and then Buy, which checks the diamonds, delivers,
 * saves and charges in that order. Opening an egg costs nothing: it draws a reward, counts it,
 * hands it out and empties the house.
 */
using Dialog3D;
using Gloabal;
using QVFW;
using static CatchDollScene.ProConst.ConstValue;
using static CatchDollScene.ProConst.NotifyType;

namespace CatchDollScene;

/// <summary>All that the claw machine does with diamonds and rewards. The type names the action, and the body its house.</summary>
public sealed class CatchDollCommand : BaseCommand
{
    private const float DiamondsPerMinute = 22.5f;

    private static BagProxy Bag => ProxyCollection.bagProxy;

    private static CatchDollDataProxy Play => CatchDollDataProxy.Current;

    private static CatchDollArchiveProxy Archive => CatchDollArchiveProxy.Current;

    private static CatchDollSceneMain Machine => CatchDollSceneMain.Instance;

    /// <summary>
    /// Each started minute is charged, and the product is rounded up again. So 61 seconds are 2
    /// minutes and cost 45, 1 second costs 23 (from 22.5), and a time already past costs 0.
    /// </summary>
    public static long SpeedUpPrice(long secondsLeft) =>
        (long)MathF.Ceiling(MathF.Ceiling(Math.Max(0, secondsLeft) / 60f) * DiamondsPerMinute);

    public override void Execute(INotification notification)
    {
        Log.Info(nameof(CatchDollCommand));
        switch (notification.Type, notification.Body)
        {
            case (COMMAND_OpenEgg, int house):
                OpenEgg(house);
                break;
            case (COMMAND_HandSpeedUpOpenEgg, int house):
                SpeedUp(house);
                break;
            case (COMMAND_UnLockEgghouse, int house):
                Offer($"确定消耗{UnLockEgghouseCost}喵星石解锁", UnLockEgghouseCost, () => Play.UnLockAnEggHouse(house));
                break;
            // While the machine is busy this request matches no case and is dropped, so no
            // question appears.
            case (COMMAND_HandResetEggspool, _) when Machine.canClaw:
                OfferReset();
                break;
            // Needs no idle check here, as the refill itself waits until the claw is free.
            case (COMMAND_EggspoolTimeup, _):
                Machine.ReCreatEggs();
                break;
            case (COMMAND_SaveNewEgg, CatchEggHouseInfo house):
                Archive.SaveEggHourseData(house);
                break;
        }
    }

    private void OpenEgg(int house)
    {
        // A house without an egg yields the id -1. When the table has no row for the id, nothing
        // is drawn and the house is left as it is.
        if (CatchDollEggsDataProxy.Current.GetEggByTypeID($"{Play.GetEggByHouseID(house)?.eggTypeID}") is not { } row)
            return;

        if (CatchDollDataProxy.GetRandomEggReward(row.param2) is { } reward)
        {
            var saved = Archive.CatchDoll_Archive;
            string id = $"{reward.id}";
            // Money grows by one for each collection owned: a reward of 10 with 7 collections pays
            // 17. Other kinds keep their count.
            int bonus = reward.goodBigType == GoodsBigType.Money ? Bag.GetCollectionsCount() : 0;
            List<BigRewardOutput> rewards = [new() { type = reward.goodBigType, id = id, num = reward.count + bonus }];
            saved.beCatchTimes[id] = saved.GetBeCatchTimes(id) + 1;
            SendInstanceCommand<BigRewardCommand>(null, rewards);
            SendInstanceCommand<GetRewardDialogCommand>(null, rewards);
        }
        else
        {
            PopuInitDataCommand.Show("啥也没有");
        }

        // The house is emptied even when nothing was drawn. It belongs to the list shared with the
        // archive, so the save below stores both this and the new reward count.
        Play.OpenEgg(house);
        Archive.Save();
    }

    private void SpeedUp(int house)
    {
        var nest = Play.GetEggByHouseID(house)!;
        // The price is fixed when the question opens and does not fall while it stays open. If the
        // egg ripens meanwhile, the check at the end makes the purchase lapse.
        long price = SpeedUpPrice(nest.openTime - KVX.Rule.Time.current);
        Offer($"确定消耗{price}喵星石加速开启扭蛋", price, () =>
        {
            Play.SpeedUpOpenEgg(house);
            Play.CatchDollShowMainUIData(Play.CatchDoll_Data);
        }, isVain: () => nest.openTime <= KVX.Rule.Time.current);
    }

    /// <summary>Nobody pays for new eggs that have come, or are coming, while the question was open.</summary>
    private void OfferReset()
    {
        // Remembered for comparison: a different reset time on agreement means that a new pool has
        // arrived since.
        long shown = Play.CatchDoll_Data.lastResetTime;
        Offer($"消耗{ResetEggspoolCost}喵星石重置", ResetEggspoolCost, Machine.ReCreatEggs,
            isVain: () => Machine.IsRefilling || Play.CatchDoll_Data.lastResetTime != shown);
    }

    /// <param name="isVain">Asked when the player agrees: whether what is on offer has come by itself meanwhile.</param>
    private void Offer(string question, long price, Action deliver, Func<bool>? isVain = null) =>
        PopuInitDataCommand.Show(new PopuMessageViewData
        {
            msg = question,
            showMode = PopupMsgMode.LeftRightButton,
            leftTxt = "取消",
            rightTxt = "确定",
            Spends = MoneyType.Diamond,
            enableLeftClose = true,
            enableRightClose = true,
            leftNotify = () => Log.Info("取消"),
            rightNotify = () =>
            {
                // Without a check the result is null, which counts as not in vain, so unlocking a
                // house goes straight to Buy.
                if (isVain?.Invoke() != true)
                    Buy(price, deliver);
            },
        });

    private void Buy(long price, Action deliver)
    {
        Log.Info("确定");
        // Checked on agreement and not when asking, as the balance may change in between. Exactly
        // the price is enough.
        if (Bag.GetMoney(MoneyType.Diamond) < price)
        {
            PopupTip("喵星石不足");
            return;
        }

        deliver();
        Archive.Save();

        // Last, because the change of money also corrects the count on the form.
        Bag.UpdateMoney(MoneyType.Diamond, -price);
    }

    private static void PopupTip(string text) => Facade.GetInstance().SendInstanceCommand<ShowTipCommand>(
        TipDataProxy.ShowTip, new TipData(text, BgColorEnum.Dark, LineEnum.MultiLine));
}
