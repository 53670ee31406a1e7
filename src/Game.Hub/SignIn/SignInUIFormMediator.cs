/*
 * Shows the calendar as two grids, one of plain and one of special rewards, under a count of the
 * plain ones taken. SignIn_InitData is used both ways: sent as a command it runs
 * SignInInitCommand, which answers with a notification of the same name that reaches Show. Show
 * hands the lists to the adapters and redraws them.
 */
using Dialog3D;
using Engine;
using KVX;
using KVX.Rule;
using QVFW;
using Zodizi;

namespace Davo3VScene;

/// <summary>The calendar of signing in. Each day gives something, and some give more.</summary>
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
        // The adapters are bound before this call, and the next line reads days.dataList, so Show
        // must have run by the time it returns.
        SendCommand(Define.Notify.SignIn_InitData);
        // Goes to the first day that is not taken: with days 1 to 4 taken, index 4. If all are
        // taken, FindIndex gives -1.
        view.days.GoTo(days.dataList!.FindIndex(day => day.status != SignInViewInfo.Taken), share: 0.5f);
    }

    public override void OnBroadcast(int what, object? obj)
    {
        // Running the command again also counts a new day, so its reward can unlock while the
        // calendar is open.
        if (what == DialogBroadcast.HourBegan)
            SendCommand(Define.Notify.SignIn_InitData);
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

/// <summary>
/// Adds name and rarity, then leaves the rest to the base class, so its cells need the nodes of
/// both.
/// </summary>
public sealed class SignInSpecialDayScrollAdapter : SignInDayScrollAdapter
{
    public override SceneObject GetView(int position, SceneObject itemView)
    {
        itemView.Need<Text>("name").Text = dataList![position].name;
        itemView.Need<Image>("quality").ShowQuality(dataList[position].level);
        return base.GetView(position, itemView);
    }
}
