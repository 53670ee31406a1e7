using System.Collections;
using ClientDefine;
using Engine;
using KVX;
using QVFW;
using Review;

/// <summary>
/// The ways out of the hall: to the hub and into a level. Both ask the server for the time first, which the day's rules go by.
/// </summary>
public static class AssistTool
{
    private const string Hub = "Davo3V";
    private const float LoadingTime = 1.4f;

    private static readonly PerWorld<TaskRedirectionType> redirect = new(() => default);
    private static readonly PerWorld<bool> isAway = new(() => false);

    private static ResourceManager Records => ResourceManager.Instance;
    private static DialogManager Popups => DialogManager.Instance;
    private static AudioManager Audio => AudioManager.Instance;
    private static GameController Level => GameController.Instance;
    private static ResqusetTool Server => ResqusetTool.Instance;

    /// <summary>The place in the hub to which the player was sent last.</summary>
    public static TaskRedirectionType Yard_Task_Redirect_Type => redirect.Value;

    /// <summary>Whether the player has gone from the house to the hub, and hasn't come back.</summary>
    public static bool IsAwayFromHouse
    {
        get => isAway.Value;
        internal set => isAway.Value = value;
    }

    public static void Scene_ToYard(string fromSceneName, TaskRedirectionType redirectType)
    {
        Popups.StartLoadProgress(Hub, loadingUI =>
        {
            Function.Test.RunTimeBegin();

            // A player who logged in through the hall has only the hall's saves loaded so far.
            if (!KVX.Rule.Logon.isFromLogon)
            {
                KVX.Rule.Logon.LoadResource();
                KVX.Rule.Logon.OnLogonOnce();
            }

            CheckYard(loadingUI, redirectType);
            GameRule.Cat.InitPetShopData(refresh: false);
        }, LoadingTime);
        var audio = Audio;
        audio.LoadAudioResourceAsync(Hub, fromSceneName != "ShelterScene", () => audio.PlayMusic(MusicAudioEnum.YardSceneMusic));
    }

    public static void CheckYard(LoadingProgressUI loadingUI, TaskRedirectionType redirectType)
    {
        redirect.Value = redirectType;
        WithServerTime(() =>
        {
            IsAwayFromHouse = true;
            loadingUI.SwitchScene();
        }, () =>
        {
            loadingUI.Dismiss();

            // The hub's music plays since the player set off.
            LevelOutcome.PlayHouseMusic();
        });
    }

    /// <summary>Starts the level of the player's day.</summary>
    public static void CheckBusiness(LoadingProgressUI loadingUI) => CheckBusiness2(
        loadingUI, GameTypeEnum.NormalLevel, Records.PlayerData!.day_progress, isConsumeTicket: false, matchTime: -1);

    /// <param name="isConsumeTicket">Whether a takeout costs a ticket. A match always does.</param>
    /// <param name="matchTime">The seconds that a match may take.</param>
    public static void CheckBusiness2(LoadingProgressUI loadingUI, GameTypeEnum gameType, int day, bool isConsumeTicket, int matchTime) =>
        WithServerTime(() =>
        {
            if (SysConfig.NetOn)
                GameRule.Friend.CheckFriendEveryTimestamp();

            // This may fail, as it reads what was left of the level.
            Level.StartPlayGame(gameType, day, matchTime);
            if (gameType == GameTypeEnum.GameMatchLevel)
                Records.ConsumeMatchTicket(1, pAutoSave: true);
            if (gameType == GameTypeEnum.CookingLevel && isConsumeTicket)
                ResourceManager.GameStore.ConsumeTickoutTicket(1, pAutoSave: true);

            loadingUI.SwitchScene();
        }, () =>
        {
            GameRule.Common.Day.InGame = false;

            // The player has watched an advert for this takeout, which now doesn't begin.
            if (gameType == GameTypeEnum.CookingLevel && !isConsumeTicket)
                TakeoutDialog.ReturnFreeOrder();

            loadingUI.Dismiss();
        });

    // Asks the server for its time first. The loading screen has no button, so a player who gives up waiting is led out of it.
    private static void WithServerTime(Action goOn, Action stay)
    {
        if (!SysConfig.NetOn)
        {
            goOn();
            return;
        }

        Server.SyncServerTimeEx(isHeard =>
        {
            if (isHeard)
                VantorFunction.Instance.Run(GoOn(), stay);
            else
                WithServerTime(goOn, stay);
        }, givenUp: stay);

        // Runs at once. As a routine, its failure is noticed.
        IEnumerator GoOn()
        {
            goOn();
            yield break;
        }
    }
}
