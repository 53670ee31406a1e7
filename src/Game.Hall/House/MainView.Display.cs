using System.Collections;
using System.Globalization;
using System.Numerics;
using Dialog3D;
using Engine;
using Gloabal;
using KVX;
using Review;
using SkiaSharp;
using static KVX.Function.Vantor;

namespace ZodiziHouseScene;

// What the house shows over the room: money and power at the top, the day that comes next, the column of buttons, their red dots, the panel
// that is pulled out, the shop's assistant, and what concerns the whole screen.
public sealed partial class MainView
{
    private const float CoinFlightTime = 1.2f;

    private static readonly SKColor[] difficultyColors = [new(140, 193, 101), new(245, 177, 0), new(245, 63, 0)];

    private Routine? pulse;

    public void SetGoldCoinText(string text) => mGoldCoinText.Text = text;
    public void SetStarText(string text) => mStarText.Text = text;
    public void SetIncreaseStarText(int n) => SetStarText($"{QVFW.Cell.Number(mStarText.Text) + n}");

    /// <summary>Does nothing: the house shows no diamonds.</summary>
    public void SetDiamondText(string text) { }

    /// <summary>Lets earned coins rise from their counter as a number.</summary>
    /// <param name="end">Not called when there was nothing to show.</param>
    public void ShowCoinTipAnimation(int coinNum, Action? end) => coinTip.Show(this, coinNum, end);

    /// <inheritdoc cref="ShowCoinTipAnimation"/>
    public void ShowStarTipAnimation(int starNum, Action? end) => starTip.Show(this, starNum, end);

    /// <summary>Whether earned coins or stars are still rising. A popup would hide them.</summary>
    public bool ShowsGains => coinTip.IsRising || starTip.IsRising;

    public void SetPowerText(string text) => mPowerText.Text = text;
    public void SetPowerTimerText(string text) => mPowerTimerText.Text = text;
    public void HidePowerTimer(bool hide) => ShowInVisualField(mPowerTimer, Axis.x, !hide, useRotation: true);
    public void HidePowerTimerText(bool hide) => ShowInVisualField(mPowerTimerText.Object, Axis.y, !hide, useRotation: true);
    public void SetInfinatePowerTimerText(string text) => mPowerInfinateTimerText.Text = text;
    public void ShowInfinatePowerView(bool show) => AnimShowInfinatePowerView(mPowerInfinate, mPower, show);

    /// <summary>Shows one of the two widgets for power. The one for endless power has a ribbon of colours running through it.</summary>
    public static void AnimShowInfinatePowerView(SceneObject? infinateView, SceneObject powerView, bool show)
    {
        const float round = 4;
        if (infinateView == null)
            return;

        if (infinateView.ActiveSelf != show)
        {
            infinateView.ActiveSelf = show;
            var ribbon = infinateView.Need("Viewport/colorbar");
            ribbon.StopTweens();
            ribbon.Rect!.Offset = Vector2.Zero;
            if (show)
                ribbon.MoveXTo(ribbon.LocalPosition.X + ribbon.Children[0].Rect!.Width, round).Ease(Ease.Linear).Loop();
        }

        ShowWidget(powerView, !show);
    }

    public void SetChapterProgressDay(int day) => mChapterProgressDayText.Text = $"{day}";

    /// <param name="difficulty">From 1 to 3.</param>
    public void ShowDifficulty(int difficulty)
    {
        foreach (var (index, color) in difficultyColors.Index())
        {
            ShowWidget(Object.Find($"{Frame.Function}Chapter/Difficulty/d{index + 1}"), index + 1 == difficulty);
            if (index + 1 == difficulty)
                mChapterProgressDayText.Tint = color;
        }
    }

    public void ShowBusinessContinue(bool show) => ShowWidget(Object.Need(Frame.Function + "btn_business/btn_name_continue"), show);
    public void ShowFunctionArea(bool show) => ShowWidget(Object.Need(Frame.Function.TrimEnd('/')), show);
    public void SetShopLevelText(int level) => Object.Write(Frame.Button_Group + "btn_shoplevel/level", $"店铺 Lv.{level}");

    public void ShowShopLevelProgress(int exp, int topExp)
    {
        const float least = 20;
        var frame = Object.Need(Frame.Button_Group + "btn_shoplevel/Progress");
        float width = frame.Rect!.Width;
        frame.Need("bar").Rect!.SetWidth(exp < 1 || topExp < 1 ? 0 : MathF.Min(width, MathF.Max(least, exp * width / topExp)));
    }

    public void SetDayGiftText(int hour, int minute, int second) => WriteTime(mDayGiftTimer, hour, minute, second);

    public void ShowDayGiftTimer(bool show)
    {
        ShowWidget(mDayGiftTimer, show);
        ShowDayGiftRedDot(!show);
    }

    public void ShowDayGiftAd(bool show) => ShowWidget(Object.Need(Frame.Button_Group + "btn_daygift/icon_ad"), show);
    public void ShowMatchTimer(bool show) => ShowWidget(mMatchTimer, show);
    public void SetMatchText(string text) => mMatchText.Text = text;
    public void ShowMatchText(bool show) => ShowWidget(mMatchText.Object, show);

    private static void WriteTime(SceneObject timer, int hour, int minute, int second)
    {
        Write(timer, "H", hour);
        Write(timer, "M", minute);
        Write(timer, "S", second);

        static void Write(SceneObject timer, string name, int number) =>
            timer.Need<Text>(name).Text = number.ToString("00", CultureInfo.InvariantCulture);
    }

    /// <param name="left">Below 0 for a card that never ends. 0 without a card, which shows no days at all.</param>
    public void SetVIPDay(int left)
    {
        Object.Write(Frame.Button_Group + "btn_vipcard/LeftDay/Text", left < 0 ? "永久" : $"{left}天");
        ShowWidget(Object.Need(Frame.Button_Group + "btn_vipcard/LeftDay"), left != 0);
    }

    public void Show_RmbSpecialShop(bool show) => ShowWidget(Object.Need(Frame.Button_Group + "btn_special_shop"), show);

    public void Show_RmbSpecialShop_Daily(bool daily)
    {
        ShowWidget(Object.Need(Frame.Button_Group + "btn_special_shop/Image"), !daily);
        ShowWidget(Object.Need(Frame.Button_Group + "btn_special_shop/Image_daily"), daily);
    }

    public void AnimButton_Task() => Object.Need<Timeline>(Frame.Button_Group + "btn_task").Replay();

    public void ShowOpen_Friend(bool open)
    {
        Open("btn_friend", open);
        Open("btn_ranking", open);
    }

    public void ShowOpen_Takeout(bool open) => Open("btn_takeout", open);
    public void ShowOpen_Match(bool open) => Open("btn_match", open);

    /// <summary>Locks or unlocks a button. A locked one is covered by another, which says from which day on it can be used.</summary>
    private void Open(string name, bool open)
    {
        ShowWidget(Object.Need($"{Frame.Button_Group}{name}/wait"), !open);
        Object.Need<Button>($"{Frame.Button_Group}{name}/Button").Interactive = open;
    }

    private void Disable(string name)
    {
        ShowWidget(Object.Need($"{Frame.Button_Group}{name}/wait2"), true);
        Object.Need<Button>($"{Frame.Button_Group}{name}/Button").Interactive = false;
    }

    public void ShowFriendRedDot(bool show) => _ShowRedDot1("btn_friend", show);
    public void ShowTaskRedDot(bool show) => _ShowRedDot1("btn_task", show);
    public void ShowMatchRedDot(bool show) => _ShowRedDot1("btn_match", show);
    public void ShowDayGiftRedDot(bool show) => _ShowRedDot1("btn_daygift", show);
    public void ShowVIPCardRedDot(bool show) => _ShowRedDot1("btn_vipcard", show);
    public void ShowSpecailShopRedDot(bool show) => _ShowRedDot1("btn_special_shop", show);

    private void _ShowRedDot1(string buttonName, bool show)
    {
        var dot = Object.Need($"{Frame.Button_Group}{buttonName}/RedDot");
        if (dot.ActiveSelf == show)
            return;

        dot.StopTweens();
        dot.ActiveSelf = show;
        if (!show)
            return;

        dot.LocalScale = Vector3.Zero;
        dot.ScaleTo(1, 1).Ease(Ease.OutElastic);
    }

    /// <summary>Shows or hides the shop's red dot, which pulses.</summary>
    public void ShowShopRedDot(bool show)
    {
        var dot = ShowRedDot(show, Frame.Button_Group + "btn_shoplevel/dot");
        pulse?.Stop();
        dot.StopTweens();
        if (!show)
            return;

        dot.LocalScale = new Vector3(0, 0, 1);
        pulse = Run(Pulse(dot));
    }

    private static IEnumerator Pulse(SceneObject dot)
    {
        while (true)
        {
            dot.ScaleTo(1, 1).Ease(Ease.OutElastic);
            yield return Wait.Seconds(1.5f);
            dot.ScaleTo(0.6f, 0.5f).Ease(Ease.OutQuart);
            yield return Wait.Seconds(1);
        }
    }

    public void ShowEmailRedDot(bool show) => ShowRedDot(show, Frame.Button_ToolPanel + "btn_mail/dot");
    public void ShowAchievementRedDot(bool show) => ShowRedDot(show, Frame.Button_ToolPanel + "btn_achievement/dot");
    public void ShowCustomerRedDot(bool show) => ShowRedDot(show, Frame.Button_ToolPanel + "btn_customer/dot");
    public void ShowDiaryRedDot(bool show) => ShowRedDot(show, Frame.Button_ToolPanel + "btn_diary/dot");
    public void ShowKeepsakesRedDot(bool show) => ShowRedDot(show, Frame.Button_ToolPanel + "btn_keepsakes/dot");
    public void ShowPullPanelRedDot(bool show) => ShowRedDot(show, Frame.Button_ToolPanel + "dot");

    private SceneObject ShowRedDot(bool show, string path)
    {
        var dot = Object.Need(path);
        dot.ActiveSelf = show;
        return dot;
    }

    /// <summary>Closes the panel or the drawer that is open; false when there is none.</summary>
    public bool ClosePulledPanel()
    {
        if (Array.Find(drawers, drawer => drawer.IsOpen) is { } open)
        {
            open.Close();
            return true;
        }

        if (!panel.IsOut)
            return false;

        panel.Pull(false);
        return true;
    }

    public void ShowShopperAssistant(bool show)
    {
        ShowWidget(mShopperAssistant, show);
        ShowWidget(mShopperAssistant_button, show);
    }

    /// <summary>Shows as the shop's assistant the keeper that the player hasn't chosen.</summary>
    /// <param name="male">Whether the assistant is the man. The button that opens the day then shows the woman, whom the player has
    /// chosen.</param>
    public void SwitchShopperAssistant(bool male)
    {
        ShowWidget(mShopperAssistant_button.Need("male"), !male);
        ShowWidget(mShopperAssistant_button.Need("female"), male);
        if (!mShopperAssistant.ActiveSelf)
            return;

        ShowWidget(mShopperAssistant.Need("lf2"), male);
        ShowWidget(mShopperAssistant.Need("yx2"), !male);
    }

    public void ShowHangup(bool show) => shopCat.Show(show);
    public void ShowHangupCat(bool show) => shopCat.ShowCat(show);

    /// <param name="pCatId">The cat that minds the shop now; "" for none.</param>
    public void SwitchHangupCat(string pCatId) => shopCat.Seat(pCatId);

    /// <param name="val">The seconds left of the cat's hour, or -1 when it is full.</param>
    public void ShowHangupProgress(int val) => shopCat.ShowHour(val);

    public void FlyHangupCoin(int coinNum, Action? pEnd) =>
        FlyCoin(Object.Need(Frame.Middle + "Hangup/coin"), Vector3.Zero, coinNum, 0.3f, 0.8f, pAfterDestory: true, pEnd);

    /// <summary>Lets coins fly to the counter at the top of the house.</summary>
    /// <param name="pAfterDestory">Whether <c>pEnd</c> runs when the coins have arrived.</param>
    public static void FlyCoin(
        SceneObject pParent, Vector3 pFromPosition, int pCoinNum, float StartScale, float EndScale, bool pAfterDestory, Action? pEnd)
    {
        var flight = new FlyMoneyInfo
        {
            money = new(MoneyType.Gold, pCoinNum), fromPosition = pFromPosition, posMode = 2, startScale = StartScale, endScale = EndScale,
        };
        AnimationUtil.FlyNum(pParent, flight, GetCoinButtonUI().Position);
        if (pAfterDestory)
            VantorFunction.WaitThread(CoinFlightTime, pEnd);
    }

    private static SceneObject GetCoinButtonUI() => World.Current.Find("Canvas/UI/Frame_Top/btn_goldcoin/Image")!;

    public void ShowToast(string content)
    {
        SetResultToastText(content);

        // A tool ignores what comes while it shows something. A new one takes over, so that a second tap is answered, too.
        new ToastAnimTool2(this).Show(Object.Need(PATH_UI + "ResultToast"), 1);
    }

    public void SetResultToastText(string text) => Object.Write(PATH_UI + "ResultToast/Text", text);

    /// <summary>Blocks or allows all taps on the house.</summary>
    public void DisableUIClick(bool disable) => ShowWidget(mDisableUIClick, disable);

    /// <summary>Shows the buttons, or moves them out of sight, where their timers go on.</summary>
    public void ShowCanvasUI(bool show) => ShowInVisualField(Object.Need("UI"), Axis.x, show, useRotation: false);
    public void ShowCheatUI(bool show) => ShowWidget(World.Find("Canvas")?.Find("Cheat_UI"), show);
    public void ShowCacheUI(bool show) => ShowWidget(World.Find("Canvas")?.Find("Cache_UI"), show);

    private static void ShowWidget(SceneObject? widget, bool show) => widget?.ActiveSelf = show;

    /// <summary>The number that rises from a counter, such as "+25", and the copy of its icon that grows and fades.</summary>
    private sealed class GainTip(SceneObject counter)
    {
        private const float Rise = 20, Step = 0.6f, Swelling = 0.8f, All = 1.2f;

        private readonly Text label = counter.Need<Text>("tip_text");
        private readonly Image icon = counter.Need<Image>("Image_anim");
        private readonly float restY = counter.Need("tip_text").LocalPosition.Y;

        public bool IsRising { get; private set; }

        public void Show(MainView view, int gain, Action? end)
        {
            if (gain < 1)
                return;

            IsRising = true;
            var place = label.Object.LocalPosition;
            label.Object.LocalPosition = place with { Y = restY };
            label.Text = $"+{gain}";
            label.FadeTo(1, 0.4f).Ease(Ease.Linear);
            label.Object.MoveYTo(restY + Rise, Step).After(Step).Ease(Ease.Linear);
            view.After(Step, () => label.FadeTo(0, Step).Ease(Ease.Linear));
            icon.Tint = SKColors.White;
            icon.Object.LocalScale = Vector3.One;
            icon.Object.ScaleTo(1.5f, Swelling).Ease(Ease.InSine);
            icon.FadeTo(0, Swelling).Ease(Ease.InSine);
            view.After(All, () =>
            {
                IsRising = false;
                end?.Invoke();
            });
        }
    }
}
