using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using KVX.Rule;
using QVFW;
using Zodizi;

namespace Davo3VScene;

/// <summary>The calendar of the first thirty days on which the player comes.</summary>
public sealed class SignInUIForm : BaseDialog<SignInUIFormMediator>
{
    public Button btn_close { get; set; } = null!;

    public SceneObject progress { get; set; } = null!;

    public GridView days { get; set; } = null!;

    public GridView specialDays { get; set; } = null!;
}

public sealed class SignInUIFormMediator : BaseDialogMediator<SignInUIForm>
{
    private readonly SignInDayScrollAdapter days = new();
    private readonly SignInSpecialDayScrollAdapter specialDays = new();

    public override Dictionary<string, Type> ListCommand() => new() { [Define.Notify.SignIn_InitData] = typeof(SignInInitCommand) };

    public override Dictionary<string, Action<INotification>> ListNotification() =>
        new() { [Define.Notify.SignIn_InitData] = told => Show((SignInViewData)told.Body!) };

    public override void OnRegister()
    {
        base.OnRegister();
        view.AddGridAdapter(view.days.Object, days);
        view.AddGridAdapter(view.specialDays.Object, specialDays);
        view.AddClickEvent(view.btn_close, Dismiss, SoundAudio3DEnum.Dialog_Close);
        SendCommand(Define.Notify.SignIn_InitData);
        view.days.GoTo(days.dataList!.FindIndex(day => day.status != SignInViewInfo.Taken), share: 0.5f);
    }

    public override void OnBroadcast(int what, object? obj)
    {
        if (what == DialogBroadcast.HourBegan) SendCommand(Define.Notify.SignIn_InitData);
    }

    public override void Dismiss()
    {
        Broadcast.Send(RedDot.Refresh, RedDot.DesktopPlace.SignIn);
        base.Dismiss();
    }

    private void Show(SignInViewData shown)
    {
        int taken = shown.signInList.Count(day => day.status == SignInViewInfo.Taken);
        view.progress.ShowProgress(taken, shown.signInList.Count, $"登陆天数  {taken}/{shown.signInList.Count}");
        days.dataList = shown.signInList;
        specialDays.dataList = shown.signInSpecialList;
        days.NotifyDataChanged();
        specialDays.NotifyDataChanged();
    }
}

public class SignInDayScrollAdapter : Adapter<SignInViewInfo>
{
    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var day = dataList![position];
        itemView.Need<Text>("day").Text = day.isSpecail ? $"第{day.day:00}天" : $"{day.day}";
        itemView.Need("goods").ShowGoods(day.type, day.rewardId, day.count);
        itemView.Need("taken").ActiveSelf = day.status == SignInViewInfo.Taken;
        itemView.Need("redPoint").ActiveSelf = itemView.Need("waiting").ActiveSelf = day.status == SignInViewInfo.Waiting;
        SelfFunction.AddClickListener(itemView.Get<Button>(),
            () => SendInstanceCommand<ShowDialogCommand>(Define.UI.SignInDetailDialog, day));
        return itemView;
    }
}

public sealed class SignInSpecialDayScrollAdapter : SignInDayScrollAdapter
{
    public override SceneObject GetView(int position, SceneObject itemView)
    {
        itemView.Need<Text>("name").Text = dataList![position].name;
        itemView.Need<Image>("quality").ShowQuality(dataList[position].level);
        return base.GetView(position, itemView);
    }
}

/// <summary>One reward of the calendar, and the button that takes it. A tap anywhere else closes it.</summary>
public sealed class SignInDetailUIForm : BaseDialog<SignInDetailUIFormMediator>
{
    public SceneObject card { get; set; } = null!;

    /// <summary>Shown in place of the button, when there is nothing to take.</summary>
    public Text state { get; set; } = null!;

    public Button btn_get { get; set; } = null!;

    public Button btn_close { get; set; } = null!;

    protected override void OnDialogStart() => CurrentUIType.EnableTapEvent = CurrentUIType.EnableTapAutoDestroy = true;
}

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
        view.AddClickEvent(view.btn_get, () => SendCommand(Define.Notify.SignIn_ClickDay, current));
        Load((SignInViewInfo)data);
    }

    public override void OnBroadcast(int what, object? obj)
    {
        if (DialogBroadcast.MayBringGoods(what)) Load(current);
    }

    /// <summary>The day that is looked at may have come at midnight.</summary>
    private void Follow(SignInViewData calendar)
    {
        var days = current.isSpecail ? calendar.signInSpecialList : calendar.signInList;
        if (days.Find(day => day.day == current.day) is { } now && now.status != current.status) Load(now);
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
        if (shown is { empty1: int seconds, empty2: int cargo }) cardTime.ShowCardTime(seconds, (GoodsSmallType)cargo);
        view.btn_get.Object.ActiveSelf = day.status == SignInViewInfo.Waiting;
        view.state.Text = day.status switch
        {
            SignInViewInfo.Waiting => "",
            SignInViewInfo.Taken => "已经领过啦",
            _ => day.isSpecail ? $"签到满{day.day}天可以领取" : $"第{day.day}天来小馆时可以领取",
        };
    }
}
