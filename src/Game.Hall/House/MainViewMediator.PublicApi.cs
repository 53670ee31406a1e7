namespace ZodiziHouseScene;

public sealed partial class MainViewMediator
{
    [PublicAPI]
    public void CheckFirstSpecialLevelGuide(bool pIsGameSuccess, Action? pCallback) =>
        GuideManager.ShowSpecialLevelGuide(pIsGameSuccess, pCallback);

    // The next three do nothing: the queue of greeting popups shows these guides.
    [PublicAPI]
    public void ShowYardGuide3() { }

    [PublicAPI]
    public void ShowBeginnerGuide() { }

    [PublicAPI]
    public void ShowBeginnerGuide3() { }

    [PublicAPI]
    public void ReceiveDayGift() => DayGift.Give();

    [PublicAPI]
    public void WatchDayGiftAd() => DayGift.OfferAdvert();

    [PublicAPI]
    public void ResetDayGiftAd() => DayGift.GiveForAdvert();

    [PublicAPI]
    public long GetNextGiftTime() => DayGift.EndOfDay;

    [PublicAPI]
    public void UpdateDayGiftTimer(int time) => DayGift.PassSecond();

    [PublicAPI]
    public void UpdateHangupProgress(int pTime) => ShopCat.ShowHour(pTime);
}
