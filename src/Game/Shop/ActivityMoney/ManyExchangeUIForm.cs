using Dialog3D;
using Engine;
using Gloabal;
using QVFW;
using Zodizi;

namespace Davo3VScene;

/// <summary>Asks how many of a gift the player wants. The takeout activity makes the exchange.</summary>
public sealed class ManyExchangeUIForm : BaseDialog<ManyExchangeUIFormMediator>
{
    public Image img { get; set; } = null!;

    public Text count { get; set; } = null!;

    public Slider slider { get; set; } = null!;

    public Text makeCount { get; set; } = null!;

    public Button btn_add { get; set; } = null!;

    public Button btn_subtract { get; set; } = null!;

    public Button btn_max { get; set; } = null!;

    public Button btn_ok { get; set; } = null!;

    public Text cost { get; set; } = null!;

    public Button closeBtn { get; set; } = null!;

    public PurseView top { get; set; } = null!;
}

public sealed class ManyExchangeUIFormMediator : BaseDialogMediator<ManyExchangeUIForm>
{
    private TakeoutActivityGiftViewData viewdata = new();

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        view.AddClickEvent(view.closeBtn, Dismiss);
        view.AddClickEvent(view.btn_ok, Confirm);
        view.AddClickEvent(view.btn_max, MaxSlider);
        view.AddDownEvent(view.btn_add, AddSlider);
        view.AddDownEvent(view.btn_subtract, SubtractSlider);
        view.slider.Changed.Add(SetSliderText);
        InitData((TakeoutActivityGiftViewData)data);
    }

    public void InitData(TakeoutActivityGiftViewData gift)
    {
        viewdata = gift;
        long affordable = gift.montyNeedCount > 0 ? gift.montyCount / gift.montyNeedCount : 0;
        view.img.Picture = Rule.LoadGoodsSpriteById(gift.giftType, gift.giftId);
        (view.slider.Min, view.slider.Max) = (1, Math.Max(1, Math.Min(affordable, gift.limitCount - gift.exchangeCount)));
        view.top.Show(MoneyType.ActivityMoney);
        SetSliderValue(1);
    }

    public void SetSliderValue(float value)
    {
        view.slider.Value = value;
        SetSliderText(view.slider.Value);
    }

    public void SetSliderText(float value)
    {
        viewdata.addCount = (int)value;
        view.makeCount.Text = $"{viewdata.addCount}";
        view.count.Text = "x" + (viewdata.giftCount * viewdata.addCount);
        view.cost.Text = MoneyCostOutput.ToText(viewdata.montyNeedCount * viewdata.addCount);
    }

    public void AddSlider() => SetSliderValue(Math.Min(view.slider.Max, view.slider.Value + 1));

    public void SubtractSlider() => SetSliderValue(Math.Max(view.slider.Min, view.slider.Value - 1));

    public void MaxSlider() => SetSliderValue(view.slider.Max);

    private void Confirm()
    {
        Dismiss();
        SendCommand(Define.Notify.TakeoutActivity_GetReward, viewdata);
    }
}
