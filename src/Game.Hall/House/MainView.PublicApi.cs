/*
 * Gives callers more ways to drive the house view, built on the helpers of its other parts, so the
 * widgets must already have been found.
 */
using Engine;

namespace ZodiziHouseScene;

public sealed partial class MainView
{
    [PublicAPI]
    public void AddClick_Back(Action? call)
    {
        AddButtonClickListener(call, Frame.Button_Group + "btn_back");
        AddButtonClickListener(call, Frame.Button_Group + "btn_back/Button");
    }

    /// <summary>
    /// Days fold into the hour field: 2 days and 3 hours read 51.
    /// </summary>
    [PublicAPI]
    public void SetMatchTimerText(int day, int hour, int minute, int second) => WriteTime(mMatchTimer, hour + 24 * day, minute, second);

    [PublicAPI]
    public void ShowOpen_RmbSpecialShop(bool open)
    {
        Object.Need<Button>(Frame.Button_Group + "btn_special_shop/Button").Interactive = open;
        Show_RmbSpecialShop(open);
    }

    /// <summary>Pulls the panel with the rarer buttons in from the edge, or pushes it back.</summary>
    [PublicAPI]
    public void PullButtonTool(bool show) => panel.Pull(show);

    /// <summary>
    /// Shows the wait2 cover, which is separate from the wait cover that Open switches.
    /// </summary>
    [PublicAPI]
    public void ShowDisableMatch() => Disable("btn_match");

    [PublicAPI]
    public void DisableRmbShop() => Disable("btn_buy");
}
