using System.Collections;
using Engine;
using KVX;

namespace ZodiziHouseScene;

/// <summary>Displays the hall's house. <see cref="MainViewMediator"/> decides what it shows, and handles its buttons.</summary>
public sealed partial class MainView : Component
{
    private MainViewMediator? mMediator;
    private SceneObject mShopperAssistant = null!;
    private SceneObject mShopperAssistant_button = null!;
    private SceneObject mDisableUIClick = null!;
    private SideDrawer[] drawers = [];
    private GainTip coinTip = null!;
    private GainTip starTip = null!;

    public SceneObject mPower { get; private set; } = null!;

    public SceneObject mPowerInfinate { get; private set; } = null!;

    public SceneObject mPowerTimer { get; private set; } = null!;

    public SceneObject mDayGiftTimer { get; private set; } = null!;

    public SceneObject mMatchTimer { get; private set; } = null!;

    public Text mGoldCoinText { get; private set; } = null!;

    public Text mStarText { get; private set; } = null!;

    public Text mPowerText { get; private set; } = null!;

    public Text mPowerTimerText { get; private set; } = null!;

    public Text mPowerInfinateTimerText { get; private set; } = null!;

    public Text mChapterProgressDayText { get; private set; } = null!;

    public Text mMatchText { get; private set; } = null!;

    protected override void Created()
    {
        SceneUtil.SetLoadStatus(World.Scenes.Get(HouseScene)!, isLoaded: false);

        // This loads the sounds of the house.
        QVFW.UIManager.GetInstance().InitUIManager(HouseScene);
        var audio = AudioManager.Instance;
        audio.LoadAudioResourceAsync(HouseScene, isClearOldResource: true, () => audio.PlayMusic(HouseScene));
        mDisableUIClick = Object.Need("_DisableClickMask");
        DisableUIClick(true);
        Run(SetUp());
    }

    protected override void Destroyed()
    {
        mMediator?.OnRemove();
        pulse?.Stop();
    }

    // One step in each frame, so that the loading screen stays smooth.
    private IEnumerator SetUp()
    {
        yield return CoroutineConst.waitForEndOfFrame;
        FindWidgets();
        InitPullToolPanel();
        yield return CoroutineConst.waitForEndOfFrame;
        SwitchHangupCat(ResourceManager.Instance.PlayerData!.hungupCat);
        ShowHangup(true);
        yield return CoroutineConst.waitForEndOfFrame;
        mMediator = new MainViewMediator { view = this };
        mMediator.OnRegister();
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
        mHangupSpriteFrame = World.Find("BG/Hangup")!;
        mHangupUIFrame = Object.Need(Frame.Middle + "Hangup");
        drawers = [Object.Need<SideDrawer>(Frame.Button_Group + "Neighbours"), Object.Need<SideDrawer>(Frame.Button_Group + "Shopping")];
        coinTip = new GainTip(Object.Need(Frame.Top + "btn_goldcoin"));
        starTip = new GainTip(Object.Need(Frame.Top + "btn_star"));
        AnimShowInfinatePowerView(mPowerInfinate, mPower, show: false);
    }
}
