/*
 * Sets up the house view and connects its buttons to handlers. Created marks the scene as not
 * loaded, blocks taps and starts Open, which runs SetUp step by step: find the widgets, seat the
 * cat, then create the mediator and wait for its own start. Only the last step marks the scene as
 * loaded, and Open reads that mark to decide whether the house stays. The AddClick methods go
 * through AddButtonClickListener, which finds a button by its path below this object.
 */
using System.Collections;
using Engine;
using KVX;
using QVFW;

namespace ZodiziHouseScene;

/// <summary>
/// Displays the hall's house. <see cref="MainViewMediator"/> decides what it shows, and handles its buttons. This part sets the view up and
/// takes the handlers: a new one replaces the button's last one, and null only removes it.
/// </summary>
public sealed partial class MainView : Component
{
    /// <summary>
    /// Serves both as the scene's name and as the key for its UI and sounds, so a change here
    /// affects all of them.
    /// </summary>
    public const string HouseScene = "ZodiziHouseScene";
    public const string PATH_UI = "UI/";

    /// <summary>Where the widgets lie.</summary>
    public static class Frame
    {
        /// <summary>
        /// Each prefix ends in a slash, so a widget's name can be appended directly. To reach a
        /// frame itself, the slash has to be trimmed, as ShowFunctionArea does.
        /// </summary>
        public const string Top = PATH_UI + "Frame_Top/";
        public const string Function = PATH_UI + "Frame_Function/";
        public const string Middle = PATH_UI + "Frame_Middle/";
        public const string Button_Group = PATH_UI + "ButtonGroup/";
        public const string Button_Tool = Button_Group + "ButtonTool/";
        public const string Button_ToolPanel = Button_Tool + "panel/";
    }

    /// <summary>
    /// Stays null until the last steps of SetUp, so Destroyed has to allow for a view that goes
    /// away earlier.
    /// </summary>
    private MainViewMediator? mMediator;
    /// <summary>
    /// The null! only quiets the compiler. Apart from the click mask, which Created fills, these
    /// fields get their values in SetUp, so methods that use them must not be called before that.
    /// </summary>
    private SceneObject mShopperAssistant = null!;
    private SceneObject mShopperAssistant_button = null!;
    private SceneObject mDisableUIClick = null!;
    private SideDrawer[] drawers = [];
    private PulledPanel panel = null!;
    private ShopCatCorner shopCat = null!;
    private GainTip coinTip = null!;
    private GainTip starTip = null!;

    public SceneObject mPower { get; private set; } = null!;
    /// <summary>
    /// Takes turns with mPower: AnimShowInfinatePowerView shows one of the two and hides the other.
    /// </summary>
    public SceneObject mPowerInfinate { get; private set; } = null!;
    public SceneObject mPowerTimer { get; private set; } = null!;
    public SceneObject mDayGiftTimer { get; private set; } = null!;
    public SceneObject mMatchTimer { get; private set; } = null!;
    public Text mGoldCoinText { get; private set; } = null!;
    /// <summary>
    /// Also holds the count itself: SetIncreaseStarText reads the number back from this text and
    /// adds to it, so "12" raised by 3 becomes "15". Keep the text a plain number.
    /// </summary>
    public Text mStarText { get; private set; } = null!;
    public Text mPowerText { get; private set; } = null!;
    public Text mPowerTimerText { get; private set; } = null!;
    public Text mPowerInfinateTimerText { get; private set; } = null!;
    public Text mChapterProgressDayText { get; private set; } = null!;
    public Text mMatchText { get; private set; } = null!;

    protected override void Created()
    {
        // Has to come before Open starts, because Open takes a mark that is still false after
        // SetUp as the sign of a failed start.
        SceneUtil.SetLoadStatus(World.Scenes.Get(HouseScene)!, isLoaded: false);

        // This loads the sounds of the house.
        UIManager.GetInstance().InitUIManager(HouseScene);
        var audio = AudioManager.Instance;
        // The music starts in the callback, because the sounds may not be there yet when this call
        // returns.
        audio.LoadAudioResourceAsync(HouseScene, isClearOldResource: true, () => audio.PlayMusic(HouseScene));
        // The mask is found here and not in FindWidgets, since DisableUIClick needs it at once,
        // while the other widgets are still unset.
        mDisableUIClick = Object.Need("_DisableClickMask");
        DisableUIClick(true);
        Run(Open());
    }

    protected override void Destroyed()
    {
        // Both can be null here: the mediator if the view goes before SetUp creates it, the pulse
        // if the shop's red dot was never shown.
        mMediator?.OnRemove();
        pulse?.Stop();
    }

    /// <summary>Half of a house takes no taps. So where a save can't be read, the title comes back, and the player can try again.</summary>
    private IEnumerator Open()
    {
        // SetUp sets the mark in its last line, so if any step breaks off, the mark is still false
        // when control returns here.
        yield return Run(SetUp());
        if (!SceneUtil.IsSceneLoaded(World.Scenes.Get(HouseScene)!))
            World.Scenes.Load("HallStartScene");
    }

    // One step in each frame, so that the loading screen stays smooth.
    private IEnumerator SetUp()
    {
        yield return CoroutineConst.waitForEndOfFrame;
        // Must come first, as the later steps and the mediator use the fields it fills.
        FindWidgets();
        InitPullToolPanel();
        yield return CoroutineConst.waitForEndOfFrame;
        // Needs the player's data to be loaded. If it is null, this line throws and the scene is
        // never marked as loaded.
        SwitchHangupCat(ResourceManager.Instance.PlayerData!.hungupCat);
        ShowHangup(true);
        yield return CoroutineConst.waitForEndOfFrame;
        // The field is set before OnRegister runs, so Destroyed can call OnRemove even if a later
        // step breaks off.
        mMediator = new MainViewMediator { view = this };
        mMediator.OnRegister();
        // Waits for the mediator's start to finish, so the scene doesn't count as loaded before
        // that.
        yield return mMediator.OnInitThread();
        SceneUtil.SetLoadStatus(World.Scenes.Get(HouseScene)!, isLoaded: true);
    }

    private void FindWidgets()
    {
        mShopperAssistant = World.Find("BG/Background_p/People")!;
        mShopperAssistant_button = Object.Need(Frame.Function + "btn_business/role");
        mGoldCoinText = Object.Need<Text>(Frame.Top + "btn_goldcoin/Text");
        mStarText = Object.Need<Text>(Frame.Top + "btn_star/Text");
        mPower = Object.Need(Frame.Top + "btn_power");
        mPowerText = mPower.Need<Text>("Text");
        mPowerTimer = mPower.Need("TimeFrame");
        mPowerTimerText = mPowerTimer.Need<Text>("timer");
        mPowerInfinate = Object.Need(Frame.Top + "btn_power_infinate");
        mPowerInfinateTimerText = mPowerInfinate.Need<Text>("TimeFrame/timer");
        mChapterProgressDayText = Object.Need<Text>(Frame.Function + "Chapter/DayFrame/Day/Text");
        mDayGiftTimer = Object.Need(Frame.Button_Group + "btn_daygift/Timer");
        mMatchTimer = Object.Need(Frame.Button_Group + "btn_match/Timer");
        mMatchText = Object.Need<Text>(Frame.Button_Group + "btn_match/name");
        shopCat = new ShopCatCorner(this, World.Find("BG/Hangup")!, Object.Need(Frame.Middle + "Hangup"));
        // ClosePulledPanel searches in this order and closes the first open drawer, one for each
        // call, before it turns to the panel.
        drawers = [Object.Need<SideDrawer>(Frame.Button_Group + "Neighbours"), Object.Need<SideDrawer>(Frame.Button_Group + "Shopping")];
        // GainTip notes the label's height when it is built and starts each rise from there, so
        // build it while the label is at rest.
        coinTip = new GainTip(Object.Need(Frame.Top + "btn_goldcoin"));
        starTip = new GainTip(Object.Need(Frame.Top + "btn_star"));
        // Starts with the ordinary power counter. It needs both power widgets, so it stays below
        // their lookups.
        AnimShowInfinatePowerView(mPowerInfinate, mPower, show: false);
    }

    private void InitPullToolPanel() => panel = new PulledPanel(Object.Need(Frame.Button_Group + "ButtonTool"));

    // At the top, and the two ways out of the house.
    public void AddClick_Power(Action? call) => AddButtonClickListener(call, Frame.Top + "btn_power", useSystemSound: true);
    public void AddClick_Cion(Action? call) => AddButtonClickListener(call, Frame.Top + "btn_goldcoin", useSystemSound: true);
    public void AddClick_Star(Action? call) => AddButtonClickListener(call, Frame.Top + "btn_star", useSystemSound: true);
    public void AddClick_Business(Action? call) => AddButtonClickListener(call, Frame.Function + "btn_business/btn_name");
    /// <summary>
    /// A button of its own, which ShowBusinessContinue shows or hides, so it and the ordinary one
    /// can hold their handlers side by side.
    /// </summary>
    public void AddClick_Business_continue(Action? call) => AddButtonClickListener(call, Frame.Function + "btn_business/btn_name_continue");
    public void AddClick_Yard(Action? call) => AddButtonClickListener(call, Frame.Function + "btn_yard/btn_name");

    // Over the room and at its sides.
    public void AddClick_ShopLevel(Action? call) => AddButtonClickListener(call, Frame.Button_Group + "btn_shoplevel");
    /// <summary>
    /// Open only switches whether this inner button reacts, so the handler can be set while it is
    /// locked. Taps on the lock go to the handler from AddClick_Locked.
    /// </summary>
    public void AddClick_Friend(Action? call) => AddButtonClickListener(call, Frame.Button_Group + "btn_friend/Button");
    public void AddClick_Match(Action? call) => AddButtonClickListener(call, Frame.Button_Group + "btn_match/Button");
    public void AddClick_DayGift(Action? call) => AddButtonClickListener(call, Frame.Button_Group + "btn_daygift/Button");
    public void AddClick_SpecialShop(Action? call) => AddButtonClickListener(call, Frame.Button_Group + "btn_special_shop/Button");
    public void AddClick_Ranking(Action? call) => AddButtonClickListener(call, Frame.Button_Group + "btn_ranking/Button");
    public void AddClick_Buy(Action? call) => AddButtonClickListener(call, Frame.Button_Group + "btn_buy/Button");
    public void AddClick_Task(Action? call) => AddButtonClickListener(call, Frame.Button_Group + "btn_task/Button");
    public void AddClick_HungupCat(Action? call) => AddButtonClickListener(call, Frame.Middle + "Hangup/CatClick");
    public void AddClick_VipCard(Action? call) => AddButtonClickListener(call, Frame.Button_Group + "btn_vipcard/Button");
    public void AddClick_Takeout(Action? call) => AddButtonClickListener(call, Frame.Button_Group + "btn_takeout/Button");

    /// <summary>Sets what a tap on a button does while that button is still locked.</summary>
    public void AddClick_Locked(string button, Action? call) =>
        AddButtonClickListener(call, $"{Frame.Button_Group}{button}/wait", useSystemSound: true);

    /// <summary>
    /// The handler is attached whether or not cheats are on; ForDevelopers then shows or hides the
    /// button that comes back.
    /// </summary>
    public void AddClick_Cheat(Action? call) =>
        ForDevelopers(AddButtonClickListener(call, Frame.Button_Group + "btn_cheat", useSystemSound: true));

    public void AddClick_UserCache(Action? call) =>
        ForDevelopers(AddButtonClickListener(call, Frame.Button_Group + "btn_userCache", useSystemSound: true));

    // In the panel.
    public void AddClick_Setting(Action? call) => AddToolClickListener(call, "btn_setting");
    public void AddClick_Store(Action? call) => AddToolClickListener(call, "btn_store");
    public void AddClick_Cats(Action? call) => AddToolClickListener(call, "btn_cats");
    public void AddClick_Diary(Action? call) => AddToolClickListener(call, "btn_diary");
    public void AddClick_Keepsakes(Action? call) => AddToolClickListener(call, "btn_keepsakes");
    public void AddClick_Customer(Action? call) => AddToolClickListener(call, "btn_customer");
    public void AddClick_Mail(Action? call) => AddToolClickListener(call, "btn_mail");
    public void AddClick_Achievement(Action? call) => AddToolClickListener(call, "btn_achievement");
    public void AddClick_Challenge(Action? call) => AddToolClickListener(call, "btn_challenge");

    /// <summary>
    /// Returns the button so that callers can adjust it further, or null when there is none at the
    /// path. A wrong path is only logged, so the remaining buttons still get their handlers.
    /// </summary>
    public Button? AddButtonClickListener(Action? call, string path, bool useSystemSound = false)
    {
        // Catches both a missing object and an object without a Button.
        if (Object.Find(path)?.Get<Button>() is not { } button)
        {
            Log.Error(path + "not find");
            return null;
        }

        // Clears all handlers of the button, including any added elsewhere. Without this, setting
        // a handler twice would run both on one tap.
        button.Clicked.Clear();
        if (call != null)
            button.AddClickMethod(call, useSystemSound);

        return button;
    }

    /// <summary>
    /// Takes only the button's name: "btn_mail" becomes "UI/ButtonGroup/ButtonTool/panel/btn_mail".
    /// </summary>
    private void AddToolClickListener(Action? call, string button) => AddButtonClickListener(call, Frame.Button_ToolPanel + button);

    /// <summary>
    /// Does nothing for null, which is what a failed lookup hands over.
    /// </summary>
    private static void ForDevelopers(Button? button) => button?.Object.ActiveSelf = SysConfig.CheatOn;
}
