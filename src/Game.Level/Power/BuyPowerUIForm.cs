using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;

namespace LevelScene;

/// <summary>Offers power for an advert or for diamonds.</summary>
public sealed class BuyPowerUIForm : PowerForm
{
    public Action? AdButtonAction { get; set; }

    public Action? BuyButtonAction { get; set; }

    public void ShowView(BuyPowerData data)
    {
        int limit = BuyPowerCommand.DailyLimit;
        Object.Write("AD/Image/CountText", $"x{data.adPowerCount}");
        Object.Write("Buy/Image/CountText", $"x{data.buyPowerCount}");
        Object.Write("Buy/BuyButton/Image/Price/PriceCount", $"{data.costStarCount}");

        int left = limit - data.restoreTimes;
        Object.Write("RestoreTimesText", $"今日剩余恢复次数 {left}/{limit}" + (left > 0 ? "" : $"\n{OtherWay}"));
        Part("ADButton").Get<Button>()!.Interactive = Part("BuyButton").Get<Button>()!.Interactive = left > 0;
    }

    /// <summary>What helps when the day's purchases are used up.</summary>
    private static string OtherWay
    {
        get
        {
            const string Rest = "会员卡里的「休息一下」能领体力";
            if (!ShopUnlock.IsEntrancenOpened(UnlockEntranceType.VIPCard))
                return "体力会自己慢慢恢复，明天又能补";

            long wait = ProxyCollection.rmbShopProxy.GetSpecialCardRemainTime_Play(isVip: false);
            return wait < 0 ? Rest : $"再过{(wait / 60) + 1}分钟，{Rest}";
        }
    }

    /// <summary>Lets power fly from an offer to the widget, which counts up when it arrives.</summary>
    public void ShowMoneyFly(string card, int power, int addCount)
    {
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.Add_Power);
        var target = Part("PowerButton/Button/PowerImage");
        flymoney.At(Part($"Bottom/{card}/Image/Image")).PlayFly(target.Get<Image>()!.Picture, $"+{addCount}", target.Position, 1, 1, 1, 10);
        var text = powerComponent.PowerText;
        text.Object.GetOrAdd<numberAdd>().playAdd(power, power + addCount, false, $"/{ProConst.ConstValue.MaxPower}", 1.5f, 30, text, 1);
    }

    protected override void InitForm()
    {
        StandAsPage();
        Own<Gloabal.ADCommand>(Gloabal.ProConst.Notify.COMMAND_AD);
        Own(new BuyPowerUIFormMediator(this));
        Own(new BuyPowerDataProxy());
        AtEachDay(BuyPowerCommand.ShowOffers);
        OnClick("CloseButton", CloseSound, () => CloseUIForm());
        OnClick("ADButton", OpenSound, () => AdButtonAction?.Invoke());
        OnClick("BuyButton", OpenSound, () => BuyButtonAction?.Invoke());
    }
}
