using ClientDefine.Editor;
using KVX.Define;

namespace ClientDefine;

/// <summary>The records of the player archive. Times are Unix seconds as text, flags kept as numbers are 1 for yes.</summary>
public static partial class Store
{
    [Serializable]
    public partial class Player
    {
        public const float MusicVolume_Max = 1;
        public const float SoundVolume_Max = 1;

        public int curChapterNo = 1;

        /// <summary>The day that is played next. After a win it goes on when the result has been handled.</summary>
        public int day_progress = 1;

        /// <summary>The day as the player reads it.</summary>
        public int day_progress_display = 1;
        public List<int> chapters = [];
        public int guideState_beginner;
        public int guideState_yard;
        public int guideState_specialLevel;
        public int guideState_zodizi;
        public int guideState_zodizi_advanced;
        public int guideState_master;
        public int guideState_levelTask; // the last day that it ran for
        public int guideState_takeout;
        public int guideState_shelter;
        public int guideState_match;
        public int shopLevel = 1;
        public int shopExp;
        public int allIncome;
        public int heart;
        public int diamond;
        public int power = 30;
        public int allStar;

        /// <summary>1 for the privilege of a basin with twice the room.</summary>
        public int foodVip;
        public int usedDayGift;
        public string usedDayGiftTimestamp = "0";

        /// <summary>1 when the gift for an advert was taken. It comes back every three hours.</summary>
        public int usedDayGiftAd;
        public string usedDayGiftAdTimestamp = "0";
        public int giveFriendCount;
        public string giveFriendCountTimestamp = "0";
        public int getFriendCount;
        public string getFriendCountTimestamp = "0";
        public int addFriendCount;
        public string addFriendCountTimestamp = "0";

        /// <summary>The day for which friends were asked for help; 0 for none.</summary>
        public int helpDay;
        public string friendAskHelpTimestamp = "";
        public string dayRecommendFriendTimestamp = "0";
        public string robotUpdateTimestamp = "0";

        /// <summary>The gift of the day that is played, until its result is shown.</summary>
        public ShopDayGift currentDayWinResultGift = new();
        public PlayerBag bag = new();

        /// <summary>The most hearts that the player has had, by chapter.</summary>
        public List<KeyValue<int, int>> heartMaxProgress = [];
        public int music = 1;
        public int sound = 1;
        public float musicVolume = MusicVolume_Max;
        public float soundVolume = SoundVolume_Max;
        public bool infinatePower = true; // with no begin time: a newcomer's, not yet started
        public string infinateBeginTimestamp = "";

        /// <summary>The power that the player had when endless power began.</summary>
        public int infinateBeforePower = 30;

        /// <summary>Seconds that it lasts.</summary>
        public int infinateTimeLength;

        /// <summary>Seconds of it in which the game was closed.</summary>
        public int infinateOfflineTimeLength;

        /// <summary>Up to when the earnings without playing have been paid.</summary>
        public string hungupTimestamp = "";

        /// <summary>Not used, and the next one is always 0.</summary>
        public int hungupMoney;
        public int hungupPowerNumber;

        /// <summary>The cat at the desk.</summary>
        public string hungupCat = "";
        public string hungupEachDayTimestamp = "";

        /// <summary>How many goods were found today.</summary>
        public int hungupGoodsNumEachDay;
        public string hungupCatTimestamp = "";
        public float hangupCatFoodContinue; // seconds of food left in the basin

        /// <summary>Whether a level was started whose result wasn't handled yet.</summary>
        public bool inGame;
        public bool dayLight;
        public MasterChallenge masterChanllenge = new();
        public string temporaryGoodsTimestamp = "";
        public int appRateCloseCount;

        /// <summary>1 when today's endless power of the card was taken.</summary>
        public int vipDailyPower;
        public string vipDailyPowerTimestamp = "";
        public string shopDayTimestamp = "";
        public string shopWeekTimestamp = "";
        public string shopMonthTimestamp = "";
        public int upLoadRecordCount;
        public string upLoadRecordTimestamp = "";
        public int takeoutPopular;
        public string takeoutDayTimestamp = "0";
        public int takeoutFreeTicketCount = 3;

        /// <summary>1 when the special shop was opened today.</summary>
        public int specailShop;
        public string specailShopTimestamp = "";

        /// <summary>The best income of a day of deliveries.</summary>
        public int maxCoinRecord;
        public bool hasStarsOfPastCatLevels; // those of levels that brought none when the cats reached them

        public bool IsYardGuideCompleted() => guideState_yard < 0;

        public bool IsLevelTaskGuideCompleted(int day) => guideState_levelTask >= day;

        public bool IsUsedDayGift() => usedDayGift == 1;

        public void SetUsedDayGift(bool used) => usedDayGift = used ? 1 : 0;

        public bool IsMaxPopular() => takeoutPopular >= Constant.TAKEOUT_POPULAR_MAX;

        /// <summary>Ends infinite power.</summary>
        public void ResetInifiate()
        {
            infinatePower = false;
            infinateBeginTimestamp = "";
            infinateBeforePower = -1;
            infinateTimeLength = 0;
            infinateOfflineTimeLength = 0;
        }
    }

    /// <summary>Where the player stands in the master challenge.</summary>
    [Serializable]
    public class MasterChallenge
    {
        public MasterChallengeGrade grade = MasterChallengeGrade.BlackIron;

        /// <summary>From 5 down to 1 within the grade.</summary>
        public int level = 5;

        /// <summary>Challenges won on this level.</summary>
        public int passedCount;

        /// <summary>The place before the last win, whose reward may still have to be shown.</summary>
        public MasterChallengeGrade beforeChange_grade = MasterChallengeGrade.BlackIron;
        public int beforeChange_level = 5;
        public int beforeChange_passedCount;
    }
}
