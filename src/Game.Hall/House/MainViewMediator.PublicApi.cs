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
}
