/*
 * Builds the sign-in calendar for display and hands out its rewards. SignInInitCommand joins the
 * table's rows with the player's stored statuses and publishes them through SignInViewDataProxy.
 * ClickDayCommand changes those same statuses, saves them, pays the reward and ends by sending
 * SignIn_InitData.
 */
using Dialog3D;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace Davo3VScene;

/// <summary>A reward of the calendar.</summary>
/// <param name="isSpecail">It comes on top, once as many days have been taken as its own number says.</param>
public sealed record SignInViewInfo(int day, BigRewardOutput reward, int status, bool isSpecail)
{
    /// <summary>
    /// Locked has to stay 0, since a status missing from a list is read as 0.
    /// </summary>
    public const int Locked = 0, Waiting = 1, Taken = 2;

    public Rule.GoodsDetailInfo Detail => Rule.GetGoodsDetailInfo((int)reward.type, reward.id);
}

public sealed class SignInViewData
{
    public List<SignInViewInfo> signInList = [];
    public List<SignInViewInfo> signInSpecialList = [];
}

public sealed class SignInViewDataProxy : ViewDataProxy<SignInViewData>
{
    public void UpdateSignInViewData(SignInViewData shown, string notification) => Show(shown, notification);
}

/// <summary>Tells the calendar how its rewards stand.</summary>
public sealed class SignInInitCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        // Days that have been counted only begin to wait when somebody asks.
        CheckDot.IsSignIn();
        var owned = Facade.InstanceProxy<OwnedSignInDataProxy>().data!;
        var shown = new SignInViewData();
        // Zip ends with the shorter list, so a row without a stored status isn't shown.
        foreach (var (i, (row, status)) in Facade.InstanceProxy<SignInSourceDataProxy>().datas.Zip(owned.statusList).Index())
        {
            shown.signInList.Add(new SignInViewInfo(i + 1, BigRewardOutput.Parse($"{row.type},{row.reward}"), status, false));
            if (row.specialtype != 0)
            {
                // Special statuses are numbered by special, not by day: if days 7 and 14 have one,
                // they use entries 0 and 1.
                shown.signInSpecialList.Add(new SignInViewInfo(i + 1, BigRewardOutput.Parse($"{row.specialtype},{row.specialReward}"),
                    owned.specialStatusList.ElementAtOrDefault(shown.signInSpecialList.Count), true));
            }
        }
        Facade.InstanceProxy<SignInViewDataProxy>().UpdateSignInViewData(shown, Define.Notify.SignIn_InitData);
    }
}

/// <summary>Hands out the reward in the body, if it waits.</summary>
public sealed class ClickDayCommand : BaseCommand
{
    public override void Execute(INotification notification)
    {
        var day = (SignInViewInfo)notification.Body!;
        var calendar = Facade.InstanceProxy<OwnedSignInDataProxy>();
        var (days, specials) = (calendar.data!.statusList, calendar.data.specialStatusList);
        // Day 5 uses entry 4 of the ordinary list; a special uses the place of its number in
        // dayArray.
        var (list, index) = day.isSpecail ? (specials, Array.IndexOf(calendar.dayArray, day.day)) : (days, day.day - 1);
        // Asks the stored status, not the one in the body, so a second click on the same reward
        // gives nothing. An index of -1 reads as Locked and ends here too.
        if (list.ElementAtOrDefault(index) != SignInViewInfo.Waiting) return;
        list[index] = SignInViewInfo.Taken;
        // Counted after the mark above, so taking the 7th day at once releases a special that
        // needs 7.
        int taken = days.Count(status => status == SignInViewInfo.Taken);
        foreach (var (i, needed) in calendar.dayArray.Index())
        {
            if (specials[i] == SignInViewInfo.Locked && needed <= taken) specials[i] = SignInViewInfo.Waiting;
        }
        calendar.Save();
        BigRewardCommand.GetReward(day.reward, useUnlockMenu: true);
        SendInstanceCommand<CloseDialogCommand>(Define.UI.SignInDetailDialog);
        SendInstanceCommand<ShowDialogCommand>(nameof(GetRewardUIForm), RewardViews.Of([day.reward]));
        SendCommand(Define.Notify.SignIn_InitData);
    }
}
