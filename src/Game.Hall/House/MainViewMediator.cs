using ChannelIF;
using ClientDefine;
using Definition;
using Gloabal;
using KVX;
using QVFW;
using static ClientDefine.Store;
using Broadcast = KVX.Broadcast;
using MessageCenter = KVX.MessageCenter;

namespace ZodiziHouseScene;

/// <summary>
/// Controls the hall's house. Popups and rules all over the hall send it messages when something has changed, or to start a level. This
/// part receives them. Others open the house (Start) and live by its clock (Clock), answer its buttons (Buttons), lead into levels and to
/// the places of tasks (Ways), and show what the records say (Display).
/// </summary>
public sealed partial class MainViewMediator : Zodizi.BaseMediator<MainView>
{
    // The messages for cheats come from the developers' panel, with the text that was typed there. Those for caches come with
    // "account|name".
    public const int MSG_KEY_CHEAT_CloseUI = 1;
    public const int MSG_KEY_CHEAT_Role_Must_Come = 2;
    public const int MSG_KEY_CHEAT_Game_Level_Custom = 3;
    public const int MSG_KEY_CHEAT_Yard_Time = 4;
    public const int MSG_KEY_CHEAT_Failure_Times = 5;
    public const int MSG_KEY_CHEAT_Game_Switch = 6;
    public const int MSG_KEY_SELECT_CAT = 11;

    /// <summary>With an int, as <see cref="PowerTimerTool"/> reports it.</summary>
    public const int MSG_KEY_UPDATE_TIME_POWER = 12;

    /// <summary>With the seconds for which power is still endless.</summary>
    public const int MSG_KEY_UPDATE_TIME_POWER_INFINATE = 13;

    /// <summary>The opening story has ended.</summary>
    public const int MSG_KEY_KC_END = 14;

    /// <summary>This one and the next two show what the player has now.</summary>
    public const int MSG_KEY_UPDATE_POWER = 15;
    public const int MSG_KEY_UPDATE_COIN = 16;
    public const int MSG_KEY_UPDATE_STAR = 17;

    /// <summary>With a number that is added to the stars shown, whatever the player has. Not sent by the game.</summary>
    public const int MSG_KEY_UPDATE_STAR_Fix = 18;

    /// <summary>Changes nothing, as the house shows no diamonds.</summary>
    public const int MSG_KEY_UPDATE_DIAMOND = 19;

    /// <summary>Not used.</summary>
    public const int MSG_KEY_UPDATE_HANGUP = 22;
    public const int MSG_KEY_UPDATE_VIP_DAY = 23;
    public const int MSG_KEY_UPDATE_CHAPTER_PROGRESS = 24;

    /// <summary>Starts a level, like the next five. This one comes with the id of the drink to learn.</summary>
    public const int MSG_KEY_TO_SCENE_ZODIZI_LEVEL = 25;
    public const int MSG_KEY_TO_SCENE_MASTER_LEVEL = 26;

    /// <summary>With the friend's call, a <see cref="ClientDefine.Store.FriendMessage"/>.</summary>
    public const int MSG_KEY_TO_SCENE_FRIEND_HELP_LEVEL = 27;

    /// <summary>With a bool: whether it costs a ticket.</summary>
    public const int MSG_KEY_TO_SCENE_TAKEOUT_LEVEL = 28;

    /// <summary>With the number of the lesson's map, as text.</summary>
    public const int MSG_KEY_TO_SCENE_ADVANCED_LEVEL = 29;

    /// <summary>With the number of the board and the seconds that are left for the match, as in "12|600". -1 stands for no limit.</summary>
    public const int MSG_KEY_TO_SCENE_MATCH_LEVEL = 30;
    public const int MSG_KEY_SHOW_DIALOG_POWER = 31;
    public const int MSG_KEY_SWITCH_SHOPPER_ASSISTANT = 32;

    /// <summary>With a <see cref="TaskRedirectionType"/>: goes where a task can be done.</summary>
    public const int MSG_KEY_TASK_REDIRECT = 34;

    /// <summary>With what was in a box, a <see cref="Definition.Store.OpenBoxProduct"/>.</summary>
    public const int MSG_KEY_OPEN_BOX_PRODUCT = 35;
    public const int MSG_KEY_ANIMAMTION_TASK_BUTTON = 37;

    /// <summary>The player may own more than before: updates the room, the money and the red dots.</summary>
    public const int MSG_KEY_UPDATE_ROOM = 41;
    public const int MSG_KEY_CACHE_CloseUI = 51;
    public const int MSG_KEY_CACHE_DOWNLOAD = 52;
    public const int MSG_KEY_CACHE_UPLOAD = 53;

    /// <summary>Not used.</summary>
    public const int MSG_KEY_CACHE_DECODE = 54;
    public const int MSG_KEY_CACHE_DOWNLOAD_DIRECT = 55;
    public const int MSG_KEY_CACHE_UPLOAD_DIRECT = 56;

    /// <summary>The steps of the popups that greet the player. A step is marked while its popups are shown or still to come.</summary>
    public enum ZodiziHousePopupOrder
    {
        /// <summary>The verdict on a challenge, and the ladder on which the player climbs.</summary>
        Settle_Dialog = 1,

        /// <summary>New drinks, and parcels that were bought.</summary>
        Settle_After_Dialog = 2,

        /// <summary>Has no popups of its own. The guides follow when it is over.</summary>
        Guide = 3,

        /// <summary>The server is asked whether a friend has passed the day.</summary>
        Single_FriendHelp = 4,
    }

    public Dictionary<ZodiziHousePopupOrder, bool> EnterPopupOrder { get; } =
        Enum.GetValues<ZodiziHousePopupOrder>().ToDictionary(step => step, _ => false);

    /// <summary>The friends who have helped and haven't been thanked yet.</summary>
    public List<Definition.Store.FriendHelpThank> FriendHelpThankList { get; } = [];

    // Each of these keeps its own state. The keeper is the one whom the player hasn't chosen: that one stands at the counter, and speaks.
    public CheckDataTool CheckTool => field ??= new(view);
    internal GamePlayTool Levels => field ??= new(this);
    internal ShopAssistantWordTool Keeper => field ??= new(view);
    internal HouseCats Cats => field ??= new(this);
    internal ShopCat ShopCat => field ??= new(this);
    private Pastimes Pastimes => field ??= new(this);
    private Greetings Greetings => field ??= new(this);
    private DayGift DayGift => field ??= new(view);
    private CheatTool Cheats => field ??= new(view);

    internal HouseRoom Room => view.World.FindAny<HouseRoom>()!;

    /// <summary>Whether the player has chosen a keeper, which every new one does after the opening story.</summary>
    internal static bool HasKeeper => User.sex >= 0;

    private static ResourceManager Records => ResourceManager.Instance;

    private static ClientDefine.Store.Player Player => Records.PlayerData!;

    private static User User => Records.UserData!;

    private static DialogManager Popups => DialogManager.Instance;

    public static void Send(int what, object? obj = null) => MessageCenter.SendMessage<MainViewMediator>(what, obj);

    /// <summary>Whether the player has enough power for a level. If not, the house is asked to offer more.</summary>
    public static bool CheckPower(int needed)
    {
        if (Player.power >= needed)
            return true;

        Send(MSG_KEY_SHOW_DIALOG_POWER, needed);
        return false;
    }

    public override void OnRegister()
    {
        base.OnRegister();

        // The back key works only when the house is set up.
        WinTool.enableEsc = false;
    }

    public override void OnRemove()
    {
        base.OnRemove();
        WinTool.enableEsc = true;
        clock.StopTimer();
        mMatchTimer?.StopTimer();
        ShopCat.Stop();
    }

    public override void OnMessage(int what, object? obj)
    {
        Action? answer = (what, obj) switch
        {
            (MSG_KEY_UPDATE_POWER, _) => () => CheckPowerNumber(Player.power),
            (MSG_KEY_UPDATE_COIN, _) => ShowGoldCoinNumber,
            (MSG_KEY_UPDATE_STAR, _) => ShowStarNumber,
            (MSG_KEY_UPDATE_STAR_Fix, int gain) => () => ShowIncreaseStarNumber(gain),
            (MSG_KEY_UPDATE_DIAMOND, _) => () => ShowDiamondNumber(Player.diamond),
            (MSG_KEY_UPDATE_VIP_DAY, _) => CheckCard,
            (MSG_KEY_UPDATE_CHAPTER_PROGRESS, _) => ShowChapterProgress,
            (MSG_KEY_UPDATE_ROOM, _) => LookAround,
            (MSG_KEY_UPDATE_TIME_POWER, int time) => () => DoUpdatePowerTimer(time),
            (MSG_KEY_UPDATE_TIME_POWER_INFINATE, int time) => () => DoUpdateInfinatePowerTimer(time),

            (MSG_KEY_KC_END, _) => StartNewGame,
            (MSG_KEY_SWITCH_SHOPPER_ASSISTANT, _) => SwitchShopperAssistant,
            (MSG_KEY_ANIMAMTION_TASK_BUTTON, _) => view.AnimButton_Task,
            (MSG_KEY_SELECT_CAT, _) => GameRule.Business.ResetVisitCats,

            ( >= MSG_KEY_TO_SCENE_ZODIZI_LEVEL and <= MSG_KEY_TO_SCENE_MATCH_LEVEL, _) => () => StartLevel(what, obj),
            (MSG_KEY_TASK_REDIRECT, TaskRedirectionType type) => () => RedirectTaskUI(type),
            (MSG_KEY_TASK_REDIRECT, Definition.Store.TaskOutput task) => () => RedirectTaskUI(task.redirectType, task.thing),
            (MSG_KEY_SHOW_DIALOG_POWER, int needed) => () => OfferPower(needed),
            (MSG_KEY_SHOW_DIALOG_POWER, _) => ShowPowerDialog,
            (MSG_KEY_OPEN_BOX_PRODUCT, Definition.Store.OpenBoxProduct product) => () => Popups.ShowPickUpDialog2().InitData(product, 0),

            (MSG_KEY_CHEAT_CloseUI, _) => () => view.ShowCheatUI(false),
            (MSG_KEY_CHEAT_Role_Must_Come, string roles) => () => Cheats.ParseCheat_Visitor(roles),
            (MSG_KEY_CHEAT_Game_Level_Custom, string day) => () => Cheats.ParseCheat_NextLevel(day),
            (MSG_KEY_CHEAT_Yard_Time, string time) => () => Cheats.ParseCheat_YardTime(time),
            (MSG_KEY_CHEAT_Failure_Times, string times) => () => Cheats.ParseCheat_FailureTimes(times),
            (MSG_KEY_CHEAT_Game_Switch, string isOn) => () => Cheats.ParseCheat_GameSwitch(isOn),
            (MSG_KEY_CACHE_CloseUI, _) => () => view.ShowCacheUI(false),
            (MSG_KEY_CACHE_DOWNLOAD, string save) => () => Cheats.ParseCache_DownloadCache(save),
            (MSG_KEY_CACHE_UPLOAD, string save) => () => Cheats.ParseCache_UploadCache(save),
            (MSG_KEY_CACHE_DOWNLOAD_DIRECT, string save) => () => Cheats.ParseCache_DownloadCacheDirect(save),
            (MSG_KEY_CACHE_UPLOAD_DIRECT, string save) => () => Cheats.ParseCache_UploadCacheDirect(save),
            _ => null,
        };
        answer?.Invoke();
    }

    public override void OnBroadcast(int what, object? obj)
    {
        switch (what)
        {
            case BroadcastMessage.MSG_KEY_ACHIEVEMENT_REACH_TIP:
                CheckPullPanelRedDot3();

                // A running guide would hide the notices. They would cover the day's result and the shop's new level, so they come later.
                if (ResolutionManager.GetGuideCanvas() == null && Greetings.AreNewsSeen)
                    GameRule.Task.ShowAchieveCompleteDialog(AchievementReachTipType.Zodizi);
                break;
            case BroadcastMessage.MSG_KEY_UPDATE_COIN:
                ShowGoldCoinNumber();
                break;
            case BroadcastMessage.MSG_KEY_UPDATE_STAR:
                ShowStarNumber();
                break;
        }
    }

    public override bool OnSystemAction(int action, object? obj)
    {
        if (action != (int)Broadcast.Action.Input_Escape || view.ClosePulledPanel())
            return false;

        // These stores ask the player themselves.
        if (SysConfig.SysChannel is Channel.Store5 or Channel.Store6 or Channel.Store11 or Channel.Store15)
        {
            SysConfig.Jc_Help.QuitGame();
            return true;
        }

        string warning = KVX.Rule.Base.UnsavedWarning is { } unsaved ? "\n" + unsaved : "";
        var question = Popups.PopupMessageDialog("退出游戏" + warning, PopupManager.PopupMessageType.Ok_Cancel, showBackground: true);
        question.OnLeftButtonClick(() => SendInstanceCommand<QuiteGameCommand>());
        question.OnRightButtonClick(question.Dismiss);
        question.SwapColours();
        question.EnableEsc();
        return false;
    }

    /// <summary>Shows or hides what would cover a guide.</summary>
    public void ShowOperateUI(bool show)
    {
        view.ShowShopperAssistant(show);
        view.ShowFunctionArea(show);
        Keeper.ShowShopperAssistantWord(show);
        view.ShowHangup(show);
    }

    private void SwitchShopperAssistant()
    {
        if (HasKeeper)
            view.SwitchShopperAssistant(User.sex != 1);
    }
}
