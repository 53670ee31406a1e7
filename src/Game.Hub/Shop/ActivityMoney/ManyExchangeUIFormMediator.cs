using Dialog3D;
using Gloabal;
using Zodizi;

namespace Davo3VScene;

/// <summary>Exchanges several of the same reward at once, as many as a slider says.</summary>
public sealed class ManyExchangeUIFormMediator : BaseDialogMediator<ManyExchangeUIForm>
{
    private TakeoutActivityGiftViewData viewdata = new();

    private ManyExchangeUIForm.ViewHolder holder => view.viewHolder;

    public override Dictionary<string, Action<INotification>> ListNotification() =>
        new() { [ProConst.Notify.Notify_UpdateMoney] = _ => holder.top.Refresh() };

    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        view.AddClickEvent(holder.closeBtn, Dismiss);
        view.AddClickEvent(holder.btn_ok, Confirm);
        view.AddClickEvent(holder.btn_max, MaxSlider);
        view.AddDownEvent(holder.btn_add, AddSlider);
        view.AddDownEvent(holder.btn_subtract, SubtractSlider);
        holder.slider.Changed.Add(SetSliderText);
        InitData((TakeoutActivityGiftViewData)data);
    }

    public void InitData(TakeoutActivityGiftViewData gift)
    {
        viewdata = gift;
        long affordable = gift.montyNeedCount > 0 ? gift.montyCount / gift.montyNeedCount : 0;
        holder.img.Picture = Rule.LoadGoodsSpriteById(gift.giftType, gift.giftId);
        holder.slider.Min = 1;
        holder.slider.Max = Math.Max(1, Math.Min(affordable, gift.limitCount - gift.exchangeCount));
        holder.top.Show(MoneyType.ActivityMoney);
        SetSliderValue(1);
    }

    public void SetSliderValue(float value)
    {
        holder.slider.Value = value;
        SetSliderText(holder.slider.Value);
    }

    public void SetSliderText(float value)
    {
        viewdata.addCount = (int)value;
        holder.makeCount.Text = $"{viewdata.addCount}";
        holder.count.Text = "x" + (viewdata.giftCount * viewdata.addCount);
        view.cost.Text = MoneyCostOutput.ToText(viewdata.montyNeedCount * viewdata.addCount);
    }

    public void AddSlider() => SetSliderValue(Math.Min(holder.slider.Max, holder.slider.Value + 1));

    public void SubtractSlider() => SetSliderValue(Math.Max(holder.slider.Min, holder.slider.Value - 1));

    public void MaxSlider() => SetSliderValue(holder.slider.Max);

    private void Confirm()
    {
        Dismiss();
        SendCommand(Define.Notify.TakeoutActivity_GetReward, viewdata);
    }
}
