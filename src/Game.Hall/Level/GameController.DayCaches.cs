/*
 * Turns the outcome of a level into the record for its kind. `SaveDayCache` picks the method by
 * `gameType`; that method has `Begin` reuse the last record, fills in the win through helpers such
 * as `PassDay` or `StayOnDay`, and stores it. The figures come from `g_archiving`, so saving has
 * to happen before `DeleteArchiving` drops it. `failedCause` is the other shared state: `BookWin`
 * reads it after saving to learn whether a finished challenge was passed.
 */
using ClientDefine;
using KVX;
using QVFW;
using static Definition.Store;
using Rule = GameScene.Rule;

// The result of the level in progress, from which the hall gives the rewards. There is a record for each kind of level.
public sealed partial class GameController
{
    /// <summary>
    /// Values of `gameover_state`. `BelowPassScore` marks a challenge that was played to its end,
    /// and so arrives as a win, but whose average score was too low.
    /// </summary>
    private const int Won = 1, NotDecided = 0, Lost = -1, BelowPassScore = -2;
    /// <summary>
    /// Added to the income of a help level: a total of 250 is recorded as 350.
    /// </summary>
    private const int ThanksForHelp = 100;

    private static ResourceManager.GameStore Caches => Records.GameCache!;

    public void SaveDayCache(GameStateEnum state)
    {
        switch (gameType)
        {
            case GameTypeEnum.UnlockZodiziLevel:
                saveUnlockLevelDayCache(state);
                break;
            case GameTypeEnum.ChallengeLevel:
                saveChallengeDayCache(state);
                break;
            case GameTypeEnum.HelpLevel:
                saveHelpLevelDayCache(state);
                break;
            case GameTypeEnum.CookingLevel:
                saveCookingDayCache(state);
                break;
            case GameTypeEnum.GameAdvancedLevel:
                saveAdvancedDayCache(state);
                break;
            case GameTypeEnum.GameMatchLevel:
                saveGameMatchDayCache(state);
                break;
            default:
                saveNormalLevelDayCache(state);
                break;
        }
    }

    public void saveNormalLevelDayCache(GameStateEnum state)
    {
        var cache = Begin(Caches.DayResult, state);
        if (state == GameStateEnum.Win)
        {
            PassDay(cache);
            TakeIncome(cache, extra: 0);
        }

        Caches.SaveDayResult(cache);
    }

    /// <summary>
    /// Only a win or a loss changes the marks on the drink. An undecided state still writes the
    /// record, but leaves the bag alone.
    /// </summary>
    public void saveUnlockLevelDayCache(GameStateEnum state)
    {
        var cache = Begin(Caches.DayResult_Zodizi, state);
        if (state == GameStateEnum.Win)
        {
            PassDay(cache);
            cache.UnlockWinResults = [.. g_archiving?.unlockwinResults ?? []];
            // A win after the player has paid for help with this drink doesn't count towards the
            // achievement.
            if (!IsFailedLevel(level, PaidForHelp))
                GameRule.Task.MakeStatistics(AchievementType.Count_Game_SuperPlayer, 1);
        }

        if (state is GameStateEnum.Win or GameStateEnum.Failed)
            MarkDrink(state == GameStateEnum.Win);

        Caches.SaveZodiziDayResult(cache);
    }

    public void saveChallengeDayCache(GameStateEnum state)
    {
        var cache = Begin(Caches.DayResult_Master, state);
        if (state == GameStateEnum.Win)
        {
            var judges = g_archiving?.challengewinResults ?? [];
            // The average is an integer division, so fractions are dropped: 80, 85 and 91 give 256
            // / 3 = 85, which misses a pass score of 86. Without judges the score is 0, which also
            // avoids dividing by zero.
            int score = judges.Count == 0 ? 0 : judges.Sum(judge => Cell.Number(judge.score)) / judges.Count;
            int passScore = LevelRow?.master_passScore ?? 0;
            // Has to be set before `PassChallenge`, which reads the final score from it.
            cache.masterWinResults = new() { passScore = Text(passScore), finalScore = Text(score), customerList = [.. judges] };
            if (score >= passScore)
            {
                PassChallenge(cache);
            }
            else
            {
                // The challenge stays on the same level. `BookWin` sees the cause set here and
                // books a failure instead of a win.
                cache.gameover_state = BelowPassScore;
                cache.day = level;
                failedCause = BadDrink;
            }
        }

        Caches.SaveMasterDayResult(cache);
    }

    public void saveHelpLevelDayCache(GameStateEnum state)
    {
        var cache = Begin(Caches.DayResult_Help, state);
        if (state == GameStateEnum.Win)
        {
            StayOnDay(cache);
            TakeIncome(cache, ThanksForHelp);
            AddPower();
        }

        Caches.SaveHelpDayResult(cache);
    }

    public void saveCookingDayCache(GameStateEnum state)
    {
        var cache = Begin(Caches.DayResult_Takeout, state);
        if (state == GameStateEnum.Win)
        {
            StayOnDay(cache);
            List<TakeoutCustomerData> customers = [.. g_archiving?.cookingwinResults ?? []];
            // An order that was charged back earns nothing but still costs. Cups at 20 and 15 with
            // costs of 5 and 4, the second charged back, give an income of 20, a cost of 9 and a
            // day income of 11. A day that costs more than it earns is recorded as 0.
            var results = cache.takeoutWinResultData = new()
            {
                customerList = customers,
                cost = customers.Sum(customer => customer.cost),
                heat = customers.Sum(customer => customer.heat),
                income = customers.Sum(customer => customer.chargeback == 0 ? customer.cupPrice : 0),
            };
            cache.dayIncome = Math.Max(results.income - results.cost, 0);
        }

        Caches.SaveTakeoutResult(cache);
    }

    public void saveAdvancedDayCache(GameStateEnum state)
    {
        var cache = Begin(Caches.DayResult_Advanced, state);
        if (state == GameStateEnum.Win)
            StayOnDay(cache);

        Caches.SaveAdvancedDayResult(cache);
    }

    public void saveGameMatchDayCache(GameStateEnum state)
    {
        var cache = Begin(Caches.DayResult_Match, state);
        if (state == GameStateEnum.Win)
        {
            StayOnDay(cache);
            // Each visitor counts with the steps left in `currentStep`; the score is worked out
            // from their sum. A visitor without info gets order 0.
            List<GameMatchCustomerData> customers = [.. (g_archiving?.gameVisitors ?? []).Select(visitor => new GameMatchCustomerData
            {
                orderId = Text(visitor.visitorInfo?.visitOrder ?? 0),
                leftStep = visitor.currentStep,
            })];
            cache.gameMatchWinResultData = new()
            {
                customerList = customers,
                score = Rule.GameMatchScore(customers.Sum(customer => customer.leftStep))
            };
        }

        Caches.SaveMatchDayResult(cache);
    }

    /// <summary>
    /// Fields that aren't set here or by the caller keep their values from the last result. On a
    /// win, `gameover_state` and `day` are left for the caller to set.
    /// </summary>
    private DayCache Begin(DayCache? last, GameStateEnum state)
    {
        var cache = last ?? new DayCache();
        // The time of the last `SaveArchiving`, not of this call; 0 without an archive.
        cache.usedTime = g_archiving?.gameTime ?? 0;

        // This field counts the stars that the house has paid for the result: none yet.
        cache.star = 0;
        if (state != GameStateEnum.Win)
        {
            cache.gameover_state = state == GameStateEnum.Failed ? Lost : NotDecided;
            cache.day = level;
        }

        return cache;
    }

    private void MarkDrink(bool isLearned)
    {
        var drinks = Player.bag.ownedZodizi;
        string id = GameRule.Business.GetZodiziIdByLevel(level);
        if (!isLearned)
        {
            // Sets the mark on the lost drink and clears it on all others, so only the latest loss
            // is marked.
            drinks.ForEach(drink => drink.isLastFailed = drink.id == id);
        }
        else if (drinks.Find(drink => drink.id == id) is { } learned)
        {
            learned.isLastFailed = false;
            learned.isNew = false;
        }

        ClientDefineFunction.Save(Player.bag);
    }

    /// <summary>
    /// `day` follows from the level, but `day_Display` counts up from its stored value, so the two
    /// can differ. Clearing `failedCause` lets `BookWin` treat the level as passed.
    /// </summary>
    private void PassDay(DayCache cache)
    {
        cache.gameover_state = Won;
        cache.day = level + 1;
        failedCause = NoCause;
        cache.day_Display++;
        AddPower();
    }

    /// <summary>
    /// For kinds of level that don't lead on to a next day: the record names the level just played,
    /// and no power is added here.
    /// </summary>
    private void StayOnDay(DayCache cache)
    {
        cache.gameover_state = Won;
        cache.day = level;
        cache.day_Display = level;
    }

    private void TakeIncome(DayCache cache, int extra)
    {
        // The customer list is copied, so that the record has a list of its own. The day's income
        // is taken from `totalIncome`, not worked out from income and cost.
        var results = g_archiving?.winResults ?? new();
        cache.winResults = new()
        {
            income = results.income,
            cost = results.cost,
            totalIncome = results.totalIncome,
            customerList = [.. results.customerList],
        };
        cache.dayIncome = Cell.Number(results.totalIncome) + extra;
    }

    private void PassChallenge(DayCache cache)
    {
        PassDay(cache);
        GameRule.Task.MakeStatistics(AchievementType.Count_Challenge_Success, 1);
        GameRule.MasterChallenge.UpMasterChanllengeGrade();
        string grade = GameRule.MasterChallenge.GetMasterScoreGrade(cache.masterWinResults.finalScore);
        GameRule.Task.MakeHistoryStatistics(AchievementType.History_Challenge_ResultLevel, grade, -1);
    }
}
