/*
 * Animates the step from a won day to the next on the road between two shop levels. Complete sets
 * the bar to the day's share and moves it on, while RollDays turns the counter of days left and
 * AddGift places the gifts. Coroutines change the level's name and open the next day's gift when
 * the bar arrives, so their waits depend on the bar's times. Complete adds gifts without clearing
 * earlier ones, so it is meant to run once for each road.
 */
using System.Collections;
using System.Numerics;
using ClientDefine;
using ClientDefine.Editor;
using Engine;
using QVFW;
using static KVX.ResourceManager;

namespace Review;

/// <summary>Shows the days from one level of the shop to the next as a bar, with the gift of each day beside it.</summary>
public sealed class ShopLevelRoad : Component
{
    /// <summary>
    /// Bar, counter and level name share these times; the waits in LockMove are written out and
    /// have to be changed with them.
    /// </summary>
    private const float StepTime = 1.8f, StepAfter = 0.5f;
    private const float RollWay = 100;
    private const float BesideBar = 82;

    public Template itemPrefab { get; set; } = null!;

    /// <summary>Moves the bar on from a day that was won to the next.</summary>
    public void Complete(int day)
    {
        var span = ShopLevelSpan.Current;
        var bar = Object.Need<Image>("progressBg/Image");
        Object.Write("bg/Text", $"店铺 Lv.{span.Level}");
        bar.FillAmount = span.ShareAt(day);
        World.Tweens.Value(bar.FillAmount, span.ShareAt(day + 1), StepTime, share => bar.FillAmount = share, Object).After(StepAfter);
        // With the span's end at 10 and day 7, the counter rolls from 3 to 2. At the top level 0
        // selects the "top" label.
        RollDays(span.IsTop ? 0 : span.End - day);
        if (span.IsTop)
            return;

        // One day before the end, this step fills the bar, so the new name is due.
        if (span.End - day == 1)
            Run(ShowNextLevel(span.Level + 1));

        foreach (var gift in GameRule.ShopLevelDayGift.GetCurrentLevelGiftList())
        {
            // A gift without a kind gives null and is skipped. Only the gift of the day just
            // reached is animated.
            if (AddGift(gift, day) is { } item && gift.day == day + 1)
                Run(LockMove(item));
        }
    }

    /// <summary>Shows the new level's name at the moment when the bar reaches it.</summary>
    private IEnumerator ShowNextLevel(int level)
    {
        yield return Wait.Seconds(StepAfter + StepTime);
        Object.Write("bg/Text", $"店铺 Lv.{level}");
    }

    private void RollDays(int left)
    {
        var counter = Object.Need("levelBg");
        counter.Write("Viewport/Panel/TextPre", $"{left}");
        counter.Write("Viewport/Panel/Text", $"{left - 1}");
        counter.Need("lbl").ActiveSelf = counter.Need("Viewport").ActiveSelf = left > 1;
        counter.Need("ViewportLevel").ActiveSelf = left == 1;
        counter.Need("top").ActiveSelf = left < 1;
        counter.Need(left == 1 ? "ViewportLevel/Panel" : "Viewport/Panel")
            .MoveYTo(RollWay, StepTime).Relative().Ease(Ease.Linear).After(StepAfter);
    }

    private SceneObject? AddGift(ShopDayGift gift, int today)
    {
        // The rewards text has the kind before the first '_' and the id after it.
        string[] parts = ThisFunction.SplitTrim(gift.rewards, '_');
        var kind = (ShopDayGiftType)Cell.NumberAt(parts, 0);
        if (kind == ShopDayGiftType.None)
            return null;

        var gifts = Object.Need("giftPanel");
        var item = itemPrefab.Make(gifts);
        item.Name = $"{gift.day}";
        item.Draw("img", PictureOf(gift, kind, parts.ElementAtOrDefault(1) ?? ""));

        // Gifts stand above and below the bar in turns, as up to fifteen of them don't fit side by side.
        bool isBelow = (gift.totalDay - gift.index) % 2 == 1;
        // Index 3 of 12 stands at a quarter of the width, 0.25 left of the middle. Turns are
        // counted from the end: 12 - 3 is odd, so it hangs below, and the last gift stands above.
        item.Rect!.Offset = new Vector2(((float)gift.index / gift.totalDay - 0.5f) * gifts.Rect!.Width, isBelow ? -BesideBar : BesideBar);
        // Only the background is flipped, so the picture stays upright.
        item.Need("bg").LocalScale = new Vector3(1, isBelow ? -1 : 1, 1);
        if (gift.index == gift.totalDay)
            item.Draw("bg", GameStore.LoadShopGiftBgPicture("2"));

        // The gift of the next day still counts as locked here, which is what lets LockMove play
        // its opening.
        bool isLocked = kind is ShopDayGiftType.Zodizi or ShopDayGiftType.Cat && today < gift.day;
        item.Need("lockAn").ActiveSelf = item.Need("bg/bg2").ActiveSelf = isLocked;
        return item;
    }

    /// <summary>
    /// The guarded box case must stay before the plain one, which would otherwise take its boxes.
    /// </summary>
    private static Picture? PictureOf(ShopDayGift gift, ShopDayGiftType kind, string id) => kind switch
    {
        ShopDayGiftType.Zodizi => GameStore.LoadZodiziPicture2(id),
        ShopDayGiftType.Cat => GameStore.LoadCatHeadPicture2(id),
        ShopDayGiftType.box when gift.boxData?.rewards.StartsWith($"{(int)ShopDayBoxRewardType.Box}", StringComparison.Ordinal) == true =>
            GameStore.LoadBoxPicture("3"),
        ShopDayGiftType.box => Reward.OfDayGoods(gift.boxData?.rewards ?? "").Picture,
        _ => Reward.OfToy(gift.rewards).Picture,
    };

    private static IEnumerator LockMove(SceneObject item)
    {
        bool isLocked = item.Need("lockAn").ActiveSelf;
        if (isLocked)
        {
            yield return Wait.Seconds(1.2f);
            item.Need<Timeline>("lockAn").Play();
            item.Need("bg/bg2").FadeTo(0, 1);
        }

        // An unlocked gift waits 2.3 seconds, just until the bar arrives; a locked one waits 1.2 +
        // 1.5 = 2.7, so that its lock has faded first.
        yield return Wait.Seconds(isLocked ? 1.5f : 2.3f);
        yield return item.Need("img").ScaleTo(2, 0.5f).Ease(Ease.InOutCirc);
        item.Need("img").ScaleTo(1, 0.3f).Ease(Ease.InOutCirc);
    }
}
