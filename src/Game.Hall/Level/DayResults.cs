/*
 * Turns the state of a running level into the stored record of its kind. Save picks the method for
 * the kind of level, and each of them gets its record from Begin, adds what a win brings, and
 * hands it to the cache for saving. Begin settles the outcome and the day only for levels that are
 * not won. So each winning branch must do it itself, through PassDay, through StayOnDay, or as a
 * challenge below its pass score.
 */
using System.Globalization;
using ClientDefine;
using KVX;
using QVFW;
using static Definition.Store;
using static GameStateEnum;
using Rule = GameScene.Rule;

/// <summary>
/// The result of a level, from which the house gives the rewards. It is saved when the level begins, when the player leaves it, and when it
/// is won or lost. There is a record for each kind of level.
/// </summary>
internal sealed class DayResults(GameController session)
{
    /// <summary>
    /// The values of gameover_state. BelowPassScore is stored although the session reports a win.
    /// </summary>
    private const int Won = 1, NotDecided = 0, Lost = -1, BelowPassScore = -2;
    private const int ThanksForHelp = 100;

    private static ResourceManager.GameStore Caches => ResourceManager.Instance.GameCache!;

    private int Level => session.GetLevel();

    /// <summary>Whether a challenge was played to its end, but has missed the score that it asks for.</summary>
    public bool IsBelowPassScore { get; private set; }

    /// <summary>
    /// A kind without a case of its own is saved as an ordinary day.
    /// </summary>
    public void Save(GameTypeEnum type, GameStateEnum state)
    {
        Action<GameStateEnum> save = type switch
        {
            GameTypeEnum.UnlockZodiziLevel => SaveDrink,
            GameTypeEnum.ChallengeLevel => SaveChallenge,
            GameTypeEnum.HelpLevel => SaveHelp,
            GameTypeEnum.CookingLevel => SaveTakeout,
            GameTypeEnum.GameAdvancedLevel => SaveLesson,
            GameTypeEnum.GameMatchLevel => SaveMatch,
            _ => SaveDay,
        };
        save(state);
    }

    private void SaveDay(GameStateEnum state)
    {
        var cache = Begin(Caches.DayResult, state);
        if (state == Win)
        {
            PassDay(cache);
            TakeIncome(cache, extra: 0);
        }

        Caches.SaveDayResult(cache);
    }

    private void SaveDrink(GameStateEnum state)
    {
        var cache = Begin(Caches.DayResult_Zodizi, state);
        if (state == Win)
        {
            PassDay(cache);
            cache.UnlockWinResults = [.. session.g_archiving?.unlockwinResults ?? []];
            if (!LevelRecords.IsHelpPaid(Level))
                GameRule.Task.MakeStatistics(AchievementType.Count_Game_SuperPlayer, 1);
        }

        // Beginning or leaving the lesson leaves the marks on the drinks as they are.
        if (state is Win or Failed)
            MarkDrink(isLearned: state == Win);

        Caches.SaveZodiziDayResult(cache);
    }

    private void MarkDrink(bool isLearned)
    {
        var bag = ResourceManager.Instance.PlayerData!.bag;
        string id = GameRule.Business.GetZodiziIdByLevel(Level);
        if (!isLearned)
        {
            // Sets the mark on this drink and clears it on the others, so that only the latest
            // failure is marked.
            bag.ownedZodizi.ForEach(drink => drink.isLastFailed = drink.id == id);
        }
        else if (bag.ownedZodizi.Find(drink => drink.id == id) is { } learned)
        {
            learned.isLastFailed = false;
            learned.isNew = false;
        }

        ClientDefineFunction.Save(bag);
    }

    private void SaveChallenge(GameStateEnum state)
    {
        var cache = Begin(Caches.DayResult_Master, state);
        if (state == Win)
        {
            var judges = session.g_archiving?.challengewinResults ?? [];
            // The average is cut to a whole number: 80, 85 and 91 give 85. Without judges the
            // score is 0, which also avoids dividing by zero.
            int score = judges.Count == 0 ? 0 : judges.Sum(judge => Cell.Number(judge.score)) / judges.Count;
            int passScore = session.LevelRow?.master_passScore ?? 0;
            cache.masterWinResults = new() { passScore = Text(passScore), finalScore = Text(score), customerList = [.. judges] };
            IsBelowPassScore = score < passScore;
            // A score equal to the pass score is enough. Below it, the level stays the same, and
            // neither power nor statistics are given.
            if (IsBelowPassScore)
            {
                cache.gameover_state = BelowPassScore;
                cache.day = Level;
            }
            else
                PassChallenge(cache);
        }

        Caches.SaveMasterDayResult(cache);
    }

    private void PassChallenge(DayCache cache)
    {
        PassDay(cache);
        GameRule.Task.MakeStatistics(AchievementType.Count_Challenge_Success, 1);
        GameRule.MasterChallenge.UpMasterChanllengeGrade();
        // Reads the final score from the record, so masterWinResults must be filled before this
        // method is called.
        string grade = GameRule.MasterChallenge.GetMasterScoreGrade(cache.masterWinResults.finalScore);
        GameRule.Task.MakeHistoryStatistics(AchievementType.History_Challenge_ResultLevel, grade, -1);
    }

    private void SaveHelp(GameStateEnum state)
    {
        var cache = Begin(Caches.DayResult_Help, state);
        if (state == Win)
        {
            // Helping brings power like a passed day, but the day does not move on.
            StayOnDay(cache);
            TakeIncome(cache, ThanksForHelp);
            session.AddPower();
        }

        Caches.SaveHelpDayResult(cache);
    }

    private void SaveTakeout(GameStateEnum state)
    {
        var cache = Begin(Caches.DayResult_Takeout, state);
        if (state == Win)
        {
            StayOnDay(cache);
            List<TakeoutCustomerData> customers = [.. session.g_archiving?.cookingwinResults ?? []];
            var results = cache.takeoutWinResultData = new()
            {
                customerList = customers,
                cost = customers.Sum(customer => customer.cost),
                heat = customers.Sum(customer => customer.heat),
                income = customers.Sum(customer => customer.chargeback == 0 ? customer.cupPrice : 0),
            };
            // A charged back order brings no income but still costs. Three orders at 20 that cost
            // 8 each, one of them charged back, give 40 - 24 = 16. A loss counts as 0 here, while
            // the results above keep both sums.
            cache.dayIncome = Math.Max(results.income - results.cost, 0);
        }

        Caches.SaveTakeoutResult(cache);
    }

    private void SaveLesson(GameStateEnum state)
    {
        var cache = Begin(Caches.DayResult_Advanced, state);
        if (state == Win)
            StayOnDay(cache);

        Caches.SaveAdvancedDayResult(cache);
    }

    private void SaveMatch(GameStateEnum state)
    {
        var cache = Begin(Caches.DayResult_Match, state);
        if (state == Win)
        {
            StayOnDay(cache);
            var visitors = session.g_archiving?.gameVisitors ?? [];
            // The score comes from the steps that all visitors had left, added up.
            var customers = visitors.ConvertAll(visitor => new GameMatchCustomerData
            {
                orderId = Text(visitor.visitorInfo?.visitOrder ?? 0),
                leftStep = visitor.currentStep,
            });
            cache.gameMatchWinResultData = new()
            {
                customerList = customers,
                score = Rule.GameMatchScore(customers.Sum(customer => customer.leftStep)),
            };
            Review.MatchRoom.KeepScore(cache.gameMatchWinResultData, Caches.DayVisit_Match?.barCats ?? "");
        }

        Caches.SaveMatchDayResult(cache);
    }

    /// <summary>
    /// Reuses the last record of this kind, so fields that the caller does not set keep their
    /// values from the level before. After a win, that includes gameover_state and day until the
    /// caller sets them.
    /// </summary>
    private DayCache Begin(DayCache? last, GameStateEnum state)
    {
        var cache = last ?? new DayCache();
        cache.usedTime = session.g_archiving?.gameTime ?? 0;

        // This field counts the stars that the house has paid for the result: none yet.
        cache.star = 0;
        if (state != Win)
        {
            // Any state other than Win and Failed counts as not decided yet.
            cache.gameover_state = state == Failed ? Lost : NotDecided;
            cache.day = Level;
        }

        return cache;
    }

    /// <summary>Goes on to the next day, and gives the power for this one.</summary>
    private void PassDay(DayCache cache)
    {
        cache.gameover_state = Won;
        cache.day = Level + 1;
        // The day is worked out from the level, but this number counts on from the stored record.
        // Each further call would raise it again, so call this once for a win.
        cache.day_Display++;
        session.AddPower();
    }

    /// <summary>
    /// For levels outside the run of days: both numbers are set to the level itself, and no power
    /// is given.
    /// </summary>
    private void StayOnDay(DayCache cache)
    {
        cache.gameover_state = Won;
        cache.day = Level;
        cache.day_Display = Level;
    }

    private void TakeIncome(DayCache cache, int extra)
    {
        var results = session.g_archiving?.winResults ?? new();
        cache.winResults = new()
        {
            income = results.income,
            cost = results.cost,
            totalIncome = results.totalIncome,
            customerList = [.. results.customerList],
        };
        // The extra goes only into dayIncome, not into winResults. A total of 250 becomes 350
        // after helping a friend, and stays 250 after a day of one's own.
        cache.dayIncome = Cell.Number(results.totalIncome) + extra;
    }

    /// <summary>
    /// The invariant culture keeps the stored text the same whatever the device's language.
    /// </summary>
    private static string Text(int number) => number.ToString(CultureInfo.InvariantCulture);
}
