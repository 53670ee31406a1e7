using Dialog3D;
using Engine;
using QVFW;
using Zodizi;

namespace Davo3VScene;

/// <summary>Shows how long pond or flower boxes still take, and offers an hour's harvest for an advert.</summary>
public sealed class GetFishAndPlantUIFormMediatorNew : BaseDialogMediator<GetFishAndPlantUIFormNew>
{
    private const int LongestShown = (100 * KVX.Rule.Time.TIME_ONE_HOUR) - 1;

    private readonly TimerTool countdown = new();
    private HarvestKind kind = HarvestKind.Pond;

    public override Dictionary<string, Type> ListCommand() => new()
    {
        [Define.Notify.GetFishAndPlantNew_Reward] = typeof(GetFishAndPlantRewardNewCommand),
        [Define.Notify.GetFishAndPlantNew_ADReward] = typeof(GetFishAndPlantADRewardNewCommand),
    };

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        var input = (GetFishAndPlantInputData)data;
        kind = HarvestKind.Of(input.type);
        view.Show(kind, input.adCount);
        view.timelbl.Text = kind.WaitLabel;
        view.popText.Text = kind.WaitNote;
        view.diamondText.Text = MoneyCostOutput.ToText(input.ownedMoney);
        view.OnClick(view.FinishButton, () => Buy(input));
        view.OnClick(view.closeBtn, Dismiss);
        view.OnClick(view.ADButton, () =>
            AdTipInput.Offer(kind.OneHourAdvert, () => SendCommand(Define.Notify.GetFishAndPlantNew_ADReward, input.type)));
        countdown.OnTick(ShowTime);
        countdown.StartTimer((int)input.refreshTime, thisUpdate: true);
    }

    /// <summary>A new day brings new adverts.</summary>
    public override void OnBroadcast(int what, object? obj)
    {
        if (what == DialogBroadcast.HourBegan && kind.Tool is { } tool)
            view.ShowAdverts(tool.OneHourAdvertsLeft);
    }

    public override void OnRemove()
    {
        countdown.StopTimer();
        base.OnRemove();
    }

    private void Buy(GetFishAndPlantInputData input)
    {
        long left = input.ownedMoney - GetFishAndPlantRewardNewCommand.Diamonds;
        if (left >= 0)
            view.diamondText.Text = MoneyCostOutput.ToText(left);

        SendCommand(Define.Notify.GetFishAndPlantNew_Reward, input.type);
    }

    private void ShowTime(int seconds)
    {
        string digits = TimeHelper.GetSecondString(Math.Clamp(seconds, 0, LongestShown)).Replace(":", "");
        Text[] tiles = [view.Hour1Text, view.Hour2Text, view.Minute1Text, view.Minute2Text, view.Second1Text, view.Second2Text];
        foreach (var (tile, digit) in tiles.Zip(digits))
            tile.Text = $"{digit}";

        // The dialog stays open while an advert is offered or running, because its command gives the reward.
        if (seconds <= 0 && !UIManager.GetInstance().HasUI(Dialog3D.Define.UIName.AdTip))
            view.After(0, Dismiss);
    }
}
