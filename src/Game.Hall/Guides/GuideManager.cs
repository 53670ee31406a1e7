using ClientDefine;
using ClientDefine.Editor;
using KVX;
using QVFW;
using ZodiziHouseScene;

/// <summary>
/// Guides in which the two keepers explain the hall's features, each of them once. Starting one returns whether there is something to
/// explain. The callback runs at the guide's end, or at once when there is nothing to explain. An interrupted guide starts from its
/// beginning the next time.
/// </summary>
public static partial class GuideManager
{
    /// <summary>The coins that the guide of the yard gives, to buy food for the cats.</summary>
    public const int YardCoins = 200;

    private const string Template = "Prefabs/ZodiziHouse/GuideUI";
    private const int Over = -1;

    private delegate ref int State(Store.Player player);

    private static ResourceManager Records => ResourceManager.Instance;

    private static Store.Player Player => Records.PlayerData!;

    /// <summary>Shows or hides a running guide. Hidden, it goes on.</summary>
    public static void ShowBeginnerGuideUI(bool show) => ResolutionManager.ShowGuideUI(show);

    public static bool ShowBeginnerGuide(Action? end = null) =>
        Show(player => ref player.guideState_beginner, () => Records.BeginnerGuideData, Records.LoadBeginnerGuide, end);

    /// <summary>Explains the yard. First it makes sure that the player has cats and food to speak of.</summary>
    public static bool ShowYardGuide3(Action? end = null)
    {
        if (SysConfig.GuideOn && !Player.IsYardGuideCompleted())
        {
            if (Records.InitPlayerData())
                Records.SavePlayerData();
            if (Records.InitPlayerCatData())
                Records.SavePlayerCat4Data();
        }

        return Show(player => ref player.guideState_yard, () => Records.YardGuideData_v3, Records.LoadYardGuide_v3, end, YardCoins);
    }

    public static bool ShowZodiziChallengeGuide(Action? end = null) =>
        Show(player => ref player.guideState_zodizi, () => Records.ZodiziChallengeGuideData, Records.LoadZodiziChallengGuide, end);

    public static bool ShowZodiziAdvancedGuide(Action? end = null) =>
        Show(player => ref player.guideState_zodizi_advanced, () => Records.ZodiziAdvancedGuideData, Records.LoadZodiziAdvancedGuide, end);

    public static bool ShowMasterChallengeGuide(Action? end = null) =>
        Show(player => ref player.guideState_master, () => Records.MasterChallengeGuideData, Records.LoadMasterChallengGuide, end);

    public static bool ShowTakeoutGuide(Action? end = null) =>
        Show(player => ref player.guideState_takeout, () => Records.TakeoutGuideData, Records.LoadTakeoutGuide, end);

    public static bool ShowMatchAdvancedGuide(Action? end = null) =>
        Show(player => ref player.guideState_match, () => Records.MatchGuideData, Records.LoadMatchGuide, end);

    /// <summary>Explains the task of a day. False when there is none or it was explained before; then the callback doesn't run.</summary>
    public static bool ShowLevelTaskGuide(int day, Action? endCallback)
    {
        if (!SysConfig.GuideOn || Player.IsLevelTaskGuideCompleted(day))
            return false;

        var steps = Records.LoadLevelTaskGuide(Records.UserData!.sex, day).datas;
        if (steps.Count == 0)
            return false;

        Play(steps, _ => { }, () =>
        {
            Player.guideState_levelTask = day;
            ClientDefineFunction.Save(Player);
            MainViewMediator.Send(MainViewMediator.MSG_KEY_ANIMAMTION_TASK_BUTTON);
            endCallback?.Invoke();
        });
        return true;
    }

    private static bool Show(State state, Func<EditorData<GuideProperty>?> table, Action<int> load, Action? end, int coins = 0)
    {
        bool isDue = SysConfig.GuideOn && state(Player) != Over;
        if (isDue && table() == null)
            load(Records.UserData!.sex);

        if (!isDue || table()!.datas is not { Count: > 0 } steps)
        {
            end?.Invoke();
            return false;
        }

        Play(steps, Keep, () =>
        {
            if (coins > 0)
                ClientDefineFunction.AddCoin(Player, coins, autosave: false);

            Keep(Over);
            end?.Invoke();
        });
        return true;

        void Keep(int reached)
        {
            state(Player) = reached;
            ClientDefineFunction.Save(Player);
        }
    }

    private static void Play(List<GuideProperty> steps, Action<int> reached, Action end)
    {
        WinTool.enableEsc = false;
        ResolutionManager.AddGuideUI(Template)!.Get<GuideScript>()!.Play(steps, reached, () =>
        {
            ResolutionManager.DeleteGuideUI();
            WinTool.enableEsc = true;
            end();
        });
    }
}
