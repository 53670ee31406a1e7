/*
 * Builds a ranked match in the stored records and opens the popups that belong to it. MakeRoom is
 * the base: it makes a new player and writes the room, the players' profiles and the grade's rules
 * and prizes into the shared ResourceManager and Definition.Global. Screen and Ranking open their
 * popups on that room with the network switched off. EndlessPower calls Screen itself, while
 * EnterWithBolt needs a match dialog that is already open. Selection adds cats and chapter records
 * to the room, then starts play through OpenSelection.
 */
using ClientDefine;
using Engine;
using KVX;
using QVFW;
using Review;
using static ClientDefine.Store;

namespace Gallery;

/// <summary>The ranked match with stored data, and the popups before and inside a level.</summary>
public static class MatchSamples
{
    /// <summary>
    /// The same id goes into the user data, the rank list and the profiles; the player's entry can
    /// be matched to a name only while all three agree.
    /// </summary>
    private const string Own = "1001";

    /// <summary>
    /// A rival's index gives the id, score, levels played and sex, so reordering the names changes
    /// the ranking. One name is empty and one very long, to show how rows cope with both.
    /// </summary>
    private static readonly string[] rivals = ["橘子汽水", "爱喝拿铁的名字特别长的猫店长", "", "半糖去冰", "小满", "晚风", "一只布丁", "阿屿"];

    private static ResourceManager Hall => ResourceManager.Instance;

    private static DialogManager Popups => HallPlayer.Popups;

    public static void Screen(MatchStatus status, int levelsPlayed, int grade)
    {
        MakeRoom(status, levelsPlayed, grade);

        // The house starts this clock, so the sample has to do it.
        new MatchTimerTool().Start();
        Offline(() => Popups.ShowMatchDialog().SetTimerData(215, 0, 0));
    }

    public static void EndlessPower()
    {
        Screen(MatchStatus.Matching, levelsPlayed: 2, grade: 8);
        // Single throws unless exactly one match dialog is open, which is why Screen has to come
        // first.
        World.Current.FindAll<MatchDialog>().Single().SetTimerData((int)PowerTimerTool.UserPowerState.Infinate, 5025, 0);
    }

    /// <summary>Enters a level, so that the bolt of power flies into it.</summary>
    public static void EnterWithBolt()
    {
        var match = World.Current.FindAll<MatchDialog>().Single();
        match.Run(match.DelayEnter(match.Object.GetAllBelow<MatchLevelItem>()[0], 1));
    }

    public static void Ranking(int levelsPlayed, bool isOver)
    {
        var room = MakeRoom(isOver ? MatchStatus.NoMatch : MatchStatus.Matching, levelsPlayed, grade: 4);
        // The room returned is the stored record itself, so its reward state must be set before
        // the dialog opens.
        room.matchRewardState = isOver ? MatchRoom.RewardDue : MatchRoom.NothingDue;
        Offline(() => Popups.ShowMatchRankingDialog());
    }

    public static void Loading()
    {
        HallPlayer.Make();
        Popups.ShowMatchLoadingDialog();
    }

    /// <summary>
    /// Ten points are given for each step left: [3, 0, 5] makes a score of 80 and three customers.
    /// An empty list makes 0 and no customers.
    /// </summary>
    public static void Result(List<int> stepsLeft) => Popups.ShowMatchWinResultDialog().SetData(new()
    {
        gameMatchWinResultData = new()
        {
            score = stepsLeft.Sum() * 10,
            customerList = [.. stepsLeft.Select(steps => new Definition.Store.GameMatchCustomerData { leftStep = steps })],
        },
    });

    public static void Menu()
    {
        HallPlayer.Make().shopLevel = 1;
        Popups.ShowZodiziMenuDialog();
    }

    public static void Skill(string catId)
    {
        HallPlayer.Make();
        Popups.ShowCatSkillDetailDialog().SetView(catId);
    }

    public static void Selection(GameTypeEnum kind, int day)
    {
        MakeRoom(MatchStatus.Matching, levelsPlayed: 2, grade: 4);
        Adopt("1", "2", "5", "6", "10", "11", "12", "15", "18");
        // Day 2 is the guided case: no cats chosen, no failures, and the guide on top. Other days
        // start with cats 5 and 2 chosen, both of which are among the adopted ones.
        Hall.PlayerCatData4!.zodiziBarCats = day == 2 ? "" : "5,2";
        Hall.ChapterData!.failureCount = day == 2 ? 0 : -2;
        var popup = OpenSelection(kind, day);
        if (day == 2)
            popup.ShowGuide();
    }

    public static CatSelectionDialog3 OpenSelection(GameTypeEnum kind, int day)
    {
        // The level is started before its popup is shown, and the popup gets its day only once it
        // exists.
        GameController.Instance.StartPlayGame(kind, day, -1);
        var popup = Popups.ShowCatSelectionDialog3();
        popup.Day = day;
        return popup;
    }

    public static void Adopt(params string[] cats)
    {
        // The given cats replace those owned before; a call without arguments leaves the player
        // with none.
        Hall.PlayerData!.bag.ownedCats.Clear();
        Array.ForEach(cats, cat => ResourceManager.GameStore.BuyCat(cat, pAutoSave: false));
    }

    /// <summary>Makes a room of nine players. The player has played some of its levels.</summary>
    public static ZodiziMatch MakeRoom(MatchStatus status, int levelsPlayed, int grade)
    {
        HallPlayer.Make();
        Hall.UserData!.userId = Own;
        // The start is derived as 200,000 before the end. Matching therefore began 100,000 ago and
        // has as much left, while FreeTime begins only 50,000 from now. The remaining states lie
        // in the past.
        long end = GameRule.Time.current + status switch
        {
            MatchStatus.Matching => 100_000,
            MatchStatus.FreeTime => 250_000,
            MatchStatus.EndCache => -1000,
            _ => -10_000,
        };
        // Integer division gives the rivals 5, 5, 4, 4, 3, 3, 2 and 2 levels, at 520 down to 240
        // points each. Their totals fall from 2600 to 480, so the list is already in order.
        Hall.SaveZodiziMatchData(new ZodiziMatch
        {
            grade = (MasterChallengeGrade)grade,
            matchStatus = status,
            matchBeginTimestamp = $"{end - 200_000}",
            matchEndTimestamp = $"{end}",
            levelIds = ["3", "5", "8", "11", "14"],
            userRankList = [.. rivals.Select((_, i) => Entry($"{1_000_010_000 + i}", 5 - (i / 2), 520 - (i * 40)))],
        }, pNeedReload: true);
        // The player is appended at the end whatever the total: two levels make 1000, which
        // belongs between the fifth and sixth rival. With no level played, the player is missing
        // from the list.
        if (levelsPlayed > 0)
            Hall.ZodiziMatchData!.userRankList.Add(Entry(Own, levelsPlayed, 500));

        var profiles = Definition.Global.g_zodizi_match_rankPlayerInfo;
        // The profile list is global, so it's emptied first; otherwise a second room would add
        // everyone again. The ids follow the same formula as in the rank list.
        profiles.Clear();
        profiles.AddRange(rivals.Select((name, i) => new UserFriend { id = $"{1_000_010_000 + i}", nickname = name, sex = i % 2 }));
        profiles.Add(new UserFriend { id = Own, nickname = "猫咪小馆" });
        Hall.SaveMatchRankUpDownRuleData(new() { duanwei = grade, up = 2, down = 7 });
        Hall.MatchRankRewardData.Clear();
        // The bands cover places 1, 2 to 3 and 4 to 5, so a player from place 6 on has no prize
        // here.
        Hall.MatchRankRewardData.AddRange(
            [Band(1, 1, "70,1200|69,24|73,2|1,2", 5), Band(2, 3, "70,800|69,16|73,1", 3), Band(4, 5, "70,500|8,2|18,3|60,2", 2)]);
        return Hall.ZodiziMatchData!;

        MatchRankReward Band(int first, int last, string prizes, int box) =>
            new() { duanwei = grade, pmin = first, pmax = last, prizes = prizes, imgid = box };
    }

    /// <summary>
    /// The list has five games to match the room's five level ids, with blank ones after the levels
    /// played. The cats vary with the score: 480 divides by 80 and gives "8", while 520 gives
    /// "14,2".
    /// </summary>
    private static UserMatchLevelInfo Entry(string id, int levelsPlayed, int score) => new()
    {
        id = id,
        allScore = levelsPlayed * score,
        gameInfoList = [.. Enumerable.Range(0, 5).Select(level => level < levelsPlayed
            ? new UserMatchLevelInfo_Game { score = score, cat = score % 80 == 0 ? "8" : $"{1 + (score / 40)},2" }
            : new UserMatchLevelInfo_Game())],
    };

    // Opens the popup without a server, which would replace the sample's room by its own.
    private static void Offline(Action open)
    {
        bool wasOn = SysConfig.NetOn;
        SysConfig.NetOn = false;
        open();
        // Time moves on before the setting is restored, so that what the popup does shortly after
        // opening also finds the network off.
        World.Current.Advance(2);
        SysConfig.NetOn = wasOn;
    }
}
