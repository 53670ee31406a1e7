/*
 * Shows the advert popups in chosen states without playing up to them. The sample player is built
 * first, either by HallPlayer.Make or through HallShopSamples.InHall, and then DialogManager opens
 * the popup, whose flags, captions and rows are filled in from here.
 */
using ClientDefine;

namespace Gallery;

/// <summary>Opens the hall's offers of adverts.</summary>
public static class AdvertSamples
{
    public static void Offer(string text)
    {
        HallPlayer.Make();
        DialogManager.Instance.PopupAdMessageDialog(text).Offer(AdPlace.Daily, () => Engine.Log.Info("Rewarded"));
    }

    public static void Price(string caption, string money)
    {
        // Make loads the player anew, so it has to run before the popup is opened.
        HallPlayer.Make();
        var popup = DialogManager.Instance.PopupAdMessageDialog("本次接单需要花费一张喵券,您可以选择观看广告免费接单");
        popup.showCoinUI = popup.showStarUI = popup.showTicketUI = true;
        popup.SetButton("观看", caption, money, "", "");
    }

    public static void Locked()
    {
        HallPlayer.Make();
        var popup = DialogManager.Instance.PopupAdMessageDialog("系统奖励您一次观看广告不扣除体力进行游戏的机会！");
        // The key "right" goes to isVip and isLock here and to SetText below, so the three have to
        // change together.
        popup.isVip = popup.isLock = "right";
        popup.SetButton("观看", "跳过", "", "", "");
        popup.SetText("right", "(今日跳过广告次数已用尽)");
    }

    public static Review.AdAddStepDialog MoreSteps(UserType holder)
    {
        var offer = HallShopSamples.InHall(holder).ShowAdAddStepDialog();
        offer.showCoinUI = true;
        // Types 1 and 3 have had set to 1, while type 2 leaves it at its default, so one popup
        // shows both states.
        offer.InitDialog(new()
        {
            infos = [new() { type = 1, level = 2, had = 1 }, new() { type = 2, level = 2 }, new() { type = 3, level = 2, had = 1 }]
        });
        return offer;
    }

    public static void PassTime() => HallShopSamples.InHall().ShowPassTimeDialog().Play();
}
