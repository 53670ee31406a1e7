using KVX;
using Review;
using Zodizi;

namespace ZodiziHouseScene;

// What happens by the clock while the player is at home: the day's gift counts down each second, midnight renews what belongs to a day, and
// each minute cats and plants are looked after.
public sealed partial class MainViewMediator
{
    private const int SecondsBetweenLooks = 60;
    private const int FreeTakeouts = 3, FreeMatches = 4;

    private int secondsSinceLook;

    /// <summary>Whether the player does nothing but be at home: no level is on or about to open, and no popup.</summary>
    private bool IsAtRest => !view.IsDestroyed && !GameRule.Common.Day.IsInGame && BaseDialog.DialogCount == 0
        && view.World.FindAny<LoadingProgressUI>() == null;

    private void PassSecond(int count)
    {
        if (stage != Stage.SettingUp)
            CheckNewDay();
        if (stage == Stage.Open && ++secondsSinceLook >= SecondsBetweenLooks && IsAtRest)
            LookAfterHouse();

        DayGift.PassSecond();
    }

    /// <summary>Renews what belongs to a day when midnight passes while the house is open.</summary>
    private void CheckNewDay()
    {
        if (!GameRule.Time.IsNewDay(Player.takeoutDayTimestamp))
            return;

        // Otherwise the next gift to a friend, or the next purchase, would carry yesterday's counts into the new day.
        GameRule.Friend.CheckFriendEveryTimestamp();
        ShopOffers.SetLimitCount();
        CheckTakeout();
        CheckUploadRecord();
        CheckZodiziMatch();
        CheckFunctionOpenState();
        CheckTaskRedDot3();
        CheckCard();
        CheckSpecialShopDot3();
        Broadcast.Send(Definition.BroadcastMessage.MSG_KEY_HOUR_BEGAN);
    }

    /// <summary>Gives the free takeouts of a new day, which begins without popularity.</summary>
    public void CheckTakeout() => BeginDay(Player.takeoutDayTimestamp, () =>
    {
        Player.takeoutFreeTicketCount = FreeTakeouts;
        Player.takeoutPopular = 0;
        Player.takeoutDayTimestamp = GameRule.Time.currentStamp;
    });

    /// <summary>Forgets at the beginning of a day how often the save was uploaded.</summary>
    public void CheckUploadRecord() => BeginDay(Player.upLoadRecordTimestamp, () =>
    {
        Player.upLoadRecordCount = 0;
        Player.upLoadRecordTimestamp = GameRule.Time.currentStamp;
    });

    private static void BeginDay(string lastTime, Action reset)
    {
        if (!GameRule.Time.IsNewDay(lastTime))
            return;

        reset();
        ClientDefineFunction.Save(Player);
    }

    /// <summary>Gives the free tickets of a new day for the match.</summary>
    public void CheckZodiziMatch()
    {
        var match = Records.ZodiziMatchData!;
        if (!GameRule.Time.IsNewDay(match.dayTimestamp))
            return;

        match.freeTicketCount = FreeMatches;
        match.dayTimestamp = GameRule.Time.currentStamp;
        ClientDefineFunction.Save(match);
    }

    /// <summary>Lets the cats eat and take turns at the desk, and lets plants ripen.</summary>
    private void LookAfterHouse()
    {
        secondsSinceLook = 0;
        CheckHangup();
    }
}
