using KVX;
using Review;

namespace ZodiziHouseScene;

/// <summary>
/// The cat that minds the shop. Its corner of the house shows how far its present hour is. For full hours the player is paid when the house
/// opens.
/// </summary>
internal sealed class ShopCat(MainViewMediator house)
{
    private readonly HangupTimerTool hour = new();

    private MainView View => house.view;

    public void Start() => hour.OnTick(ShowHour);

    public void Stop() => hour.StopTimer();

    /// <summary>Lets the cats take turns at the desk, and shows the present hour.</summary>
    public void Check()
    {
        bool isOn = house.CheckTool.CheckHungup();

        // The cat that now minds the shop isn't in the room any more.
        house.ShowRoom();
        long passed = CheckDataTool.GetHangupPassedTime();
        if (!isOn || passed < 0)
            return;

        int fullHours = CheckDataTool.GetHangupPowerNumber(passed);
        int left = fullHours > 0 ? -1 : CheckDataTool.GetHangupLeftTime(passed, fullHours);
        View.ShowHangupProgress(left);
        if (left > 0)
            hour.StartTimer(left, thisUpdate: true);
    }

    /// <param name="left">The seconds left of the hour.</param>
    public void ShowHour(int left)
    {
        View.ShowHangupProgress(left);
        if (left > 0)
            return;

        hour.StopTimer();
        Log.Info($"hangup each complete time:{left}");
    }

    /// <summary>Explains how the cat earns money.</summary>
    public void Explain()
    {
        var popup = DialogManager.Instance.ShowHangUpDialog();
        popup.InitData(hour);
        popup.OnDismiss(TakeHourBack);
    }

    /// <summary>Pays for full hours; null when there are none.</summary>
    public HangUpDialog4? Pay()
    {
        long passed = CheckDataTool.GetHangupPassedTime();
        int fullHours = passed < 0 ? 0 : CheckDataTool.GetHangupPowerNumber(passed);
        if (fullHours < 1)
            return null;

        var popup = DialogManager.Instance.ShowHangUpDialog();
        popup.InitData(hour, fullHours);
        popup.OnDismiss(() =>
        {
            View.FlyHangupCoin(popup.AllCoin, () => MainViewMediator.Send(MainViewMediator.MSG_KEY_UPDATE_COIN));
            TakeHourBack();
        });
        return popup;
    }

    /// <summary>The popup has shown the hour itself, in place of the corner.</summary>
    private void TakeHourBack()
    {
        Start();
        Check();
    }
}
