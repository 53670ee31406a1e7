using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;
using Zodizi;

namespace Dialog3D;

/// <summary>Shows what the cafe earns during a nap of some hours, and where that comes from.</summary>
public sealed class NapDialogMediator : BaseDialogMediator<NapDialog>
{
    /// <param name="data">The hours of the nap.</param>
    public override void OnRegister(object data)
    {
        base.OnRegister(data);
        int hours = (int)data;
        var shares = IdleIncome.ShareGoldOfNap(hours);
        view.title.Text = $"打盹{hours}小时";
        view.used.Text = $"打盹券到手就用，{hours}张换来这些";
        view.gold.ShowGoods(GoodsBigType.Money, MoneyType.Gold.ToString("D"), shares.All);
        view.hearts.ShowGoods(GoodsBigType.Money, MoneyType.Heart.ToString("D"), IdleIncome.HeartsOfNap(hours));
        Write(view.furniture, shares.Furniture);
        Write(view.cats, shares.Cats);
        Write(view.staff, shares.Staff);
        Write(view.guests, shares.Guests);
        view.AddClickEvent(view.btn_ok, Dismiss, SoundAudio3DEnum.Dialog_Close);

        void Write(Text line, long share) => line.Text = "+" + MoneyCostOutput.ToText(share);
    }
}
