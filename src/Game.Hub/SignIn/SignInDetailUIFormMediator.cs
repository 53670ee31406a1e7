/*
 * Shows one reward in full and lets the player take it. Load keeps the reward in current and runs
 * SignInDetailInitCommand, whose notification comes back to Show, which fills the view. The button
 * sends current to ClickDayCommand. Follow listens to the calendar's own data, and loads the
 * reward again when its status there differs from the one held here.
 */
using Dialog3D;
using Engine;
using Gloabal;
using QVFW;
using Zodizi;

namespace Davo3VScene;

/// <summary>A day in the calendar of signing in, with its goods.</summary>
public sealed class SignInDetailUIFormMediator : BaseDialogMediator<SignInDetailUIForm>
{
    private SignInViewInfo current = null!;

    public override Dictionary<string, Type> ListCommand() => new() { [Define.Notify.SignIn_ClickDay] = typeof(ClickDayCommand) };

    public override Dictionary<string, Action<INotification>> ListNotification() => new()
    {
        [Define.Notify.SignInDetail_InitData] = told => Show((SignInDetailInitCommand.SignInOutput)told.Body!),
        [Define.Notify.SignIn_InitData] = told => Follow((SignInViewData)told.Body!),
    };

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        view.AddClickEvent(view.btn_close, Dismiss, SoundAudio3DEnum.Dialog_Close);
        // The lambda reads current at the tap, so a reward that Follow has loaded since is the one
        // sent.
        view.AddClickEvent(view.btn_get, () => SendCommand(Define.Notify.SignIn_ClickDay, current));
        Load((SignInViewInfo)data);
    }

    /// <summary>
    /// Loading the same reward again makes the command count the owned pieces afresh; the status
    /// stays that of current.
    /// </summary>
    public override void OnBroadcast(int what, object? obj)
    {
        if (DialogBroadcast.MayBringGoods(what))
            Load(current);
    }

    /// <summary>The day that is looked at may have come at midnight.</summary>
    private void Follow(SignInViewData calendar)
    {
        // A day number can occur in both lists, so the list has to be chosen before the day is
        // looked up.
        var days = current.isSpecail ? calendar.signInSpecialList : calendar.signInList;
        if (days.Find(day => day.day == current.day) is { } now && now.status != current.status)
            Load(now);
    }

    private void Load(SignInViewInfo day)
    {
        current = day;
        SendDisposableCommand<SignInDetailInitCommand>(day, Define.Notify.SignInDetail_InitData);
    }

    private void Show(SignInDetailInitCommand.SignInOutput shown)
    {
        var day = shown.signInData;
        view.card.ShowGoodsCard(day.type, shown.sourceInfo, day.count, shown.ownedNum);
        var cardTime = view.card.Need<Text>("slot/CardTime");
        cardTime.Object.ActiveSelf = shown.empty1 != null;
        // The time is written only if both values are boxed as int; a null empty1 has hidden its
        // text above.
        if (shown is { empty1: int seconds, empty2: int cargo })
            cardTime.ShowCardTime(seconds, (GoodsSmallType)cargo);

        view.btn_get.Object.ActiveSelf = day.status == SignInViewInfo.Waiting;
        view.state.Text = day.status switch
        {
            SignInViewInfo.Waiting => "",
            SignInViewInfo.Taken => "已经领过啦",
            _ => day.isSpecail ? $"签到满{day.day}天可以领取" : $"第{day.day}天来小馆时可以领取",
        };
    }
}
