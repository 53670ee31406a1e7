using ClientDefine;
using ClientDefine.Editor;
using KVX;
using QVFW;
using Constant = ClientDefine.Constant;
using GameStore = KVX.ResourceManager.GameStore;

public static partial class GameRule
{
    /// <summary>
    /// The ladder of the masters. It has ten grades of five levels, which count down; each level takes several won challenges.
    /// </summary>
    public static partial class MasterChallenge
    {
        /// <summary>Moves on to the next level or grade, when a level has all the won challenges that it needs.</summary>
        /// <param name="startNum">The number of the first won challenge of a level, 0 or 1.</param>
        public static void VerifyMasterChallengeLevel(int startNum, ref int grade, ref int level, ref int passNum)
        {
            if (passNum < startNum + Constant.GetMasterChanllengePassNum((MasterChallengeGrade)grade))
                return;

            passNum = startNum;
            level--;
            if (level > 0)
                return;

            level = Constant.MASTER_CHALLENGE_LEVEL_NUM;
            grade++;
            if (grade > (int)MasterChallengeGrade.Uncommon)
                Engine.Log.Warn("no grade data!!");
        }

        /// <param name="passNum">Counts from 1.</param>
        public static LevelProperty? GetMasterChallengeLevel(int grade, int level, int passNum) =>
            ResourceManager.Instance.LevelData?.datas.Find(row =>
                (row.master_grade, row.master_level, row.master_passnum) == (grade, level, passNum))
                is { } found ? Function.DeepCopy(found) : null;

        /// <summary>Called when a challenge is won: moves the player one step up and gives the reward.</summary>
        public static void UpMasterChanllengeGrade()
        {
            var ladder = HallPlayer.masterChanllenge;
            int grade = (int)ladder.grade;
            int level = ladder.level;
            int passed = ladder.passedCount + 1;
            ladder.beforeChange_grade = ladder.grade;
            ladder.beforeChange_level = level;
            ladder.beforeChange_passedCount = passed;
            VerifyMasterChallengeLevel(0, ref grade, ref level, ref passed);
            ladder.grade = (MasterChallengeGrade)grade;
            ladder.level = level;
            ladder.passedCount = passed;
            ResourceManager.Instance.SavePlayerData();
            HarvestMasterChallengeReward();
        }

        /// <summary>The text of a challenge's reward; empty when the table has no such challenge.</summary>
        public static string GetOriginalMasterChallengeReward(bool beforeChange)
        {
            var ladder = HallPlayer.masterChanllenge;
            var row = beforeChange
                ? GetMasterChallengeLevel((int)ladder.beforeChange_grade, ladder.beforeChange_level, ladder.beforeChange_passedCount)
                : GetMasterChallengeLevel((int)ladder.grade, ladder.level, ladder.passedCount);
            return row?.master_rewards ?? "";
        }

        /// <summary>Whether the last won challenge has brought a new grade.</summary>
        public static bool IsMasterGradeUpgrade() =>
            HallPlayer.masterChanllenge is { level: Constant.MASTER_CHALLENGE_LEVEL_NUM, passedCount: 0 };

        /// <summary>
        /// Gives the reward of the last challenge. For the last one of a grade this is a box, which is opened from the bag.
        /// </summary>
        public static void HarvestMasterChallengeReward()
        {
            string reward = GetOriginalMasterChallengeReward(beforeChange: true);
            if (!IsMasterGradeUpgrade())
            {
                ObtainMasterChallengeProduct(reward);
                return;
            }

            int grade = (int)HallPlayer.masterChanllenge.beforeChange_grade;
            GameStore.BuyBoxs(BoxType.MasterChallenge, 1, pAutoSave: false, grade);
            ClientDefineFunction.SetMasterBoxReward(HallPlayer.bag, grade, reward, autosave: true);
        }

        public static void ObtainMasterChallengeProduct(string rewards)
        {
            foreach (var reward in ThisFunction.SplitComma(rewards).Select(Review.Reward.OfMasterChallenge))
            {
                reward.Give();
                if (reward.Ware == Review.Ware.Coin)
                    ZodiziHouseScene.MainViewMediator.Send(ZodiziHouseScene.MainViewMediator.MSG_KEY_UPDATE_COIN);
            }
        }

        public static string GetMasterScoreGrade(string score) => Cell.Number(score) switch
        {
            >= 120 => "SS",
            >= 86 => "S",
            >= 71 => "A",
            >= 41 => "B",
            _ => "C",
        };
    }
}

public static partial class ClientDefineFunction
{
    /// <summary>The player's next challenge; null at the top of the ladder.</summary>
    public static LevelProperty? GetMasterChanllengeNextDay(Store.Player player)
    {
        var ladder = player.masterChanllenge;
        int grade = (int)ladder.grade;
        int level = ladder.level;
        int pass = ladder.passedCount + 1;
        GameRule.MasterChallenge.VerifyMasterChallengeLevel(1, ref grade, ref level, ref pass);
        return GameRule.MasterChallenge.GetMasterChallengeLevel(grade, level, pass);
    }
}
