/*
 * Shows the popups of the login while its loading screen is up. Each sample hands OnTheWay a
 * callback that opens one popup, so no server has to be reached.
 */
using Review;

namespace Gallery;

/// <summary>The popups that can appear when a player enters the hall.</summary>
public static class DoorSamples
{
    public static void NewerSave() => OnTheWay(loading => LoginLoading.OfferServerSave(loading, "20261224203005", number: 7));

    public static void Refused() => OnTheWay(loading => LoginLoading.Refuse(loading, "未连接到服务器，请检查您的网络"));

    public static void NewVersion() => OnTheWay(_ => ServerCommands.AskForUpgrade(LoginLoading.MustUpgrade, ""));

    /// <summary>
    /// The retry does nothing, so the popup can be tried without starting a login.
    /// </summary>
    public static void NoServer() => OnTheWay(_ => LoginLoading.AskToRetry(() => { }));

    /// <summary>
    /// Starts the loading progress with the given callback in place of the real loading work.
    /// </summary>
    private static void OnTheWay(LoadingProgressUI.CallLoadStart happens) =>
        DialogManager.Instance.StartLoadProgress(LoginLoading.House, happens, LoginLoading.ShortestLoading);
}
