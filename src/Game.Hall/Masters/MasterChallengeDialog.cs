using System.Collections;
using System.Numerics;
using ClientDefine;
using ClientDefine.Editor;
using Engine;
using KVX;
using ZodiziHouseScene;
using GameStore = KVX.ResourceManager.GameStore;

namespace Review
{
    /// <summary>Shows the player's level on the ladder of masters, and a button for the next challenge or the conditions for it.</summary>
    public sealed class MasterChallengeDialog : Zodizi.BaseDialog
    {
        private const float BeforeMarks = 1, BetweenMarks = 0.05f, BeforeNextLevel = 1.5f;

        internal static readonly string[] LEVEL_NUM = ["", "I", "II", "III", "IV", "V", "VI", "VII", "VIII", "IX", "X"];

        private static ResourceManager Records => ResourceManager.Instance;

        public enum NutShowType
        {
            /// <summary>The marks of the challenges that were passed are lit from the start.</summary>
            AllNormal = 0,

            /// <summary>They light up one after another.</summary>
            AllAnim = 1,

            /// <summary>
            /// The ladder as it was before the challenge that was just won, until <see cref="ShowLevelItem_Behind"/> is called.
            /// </summary>
            Master_Front = 2,

            /// <summary>Not used: <see cref="ShowLevelItem_Behind"/> shows the ladder after a won challenge.</summary>
            Master_Behind = 3,
        }

        public Template levelPrefab { get; set; } = null!;

        [NotASetting]
        public NutShowType nutShowType { get; set; } = NutShowType.AllAnim;

        /// <summary>Whether the player may begin the next challenge. At the top of the ladder there is none.</summary>
        internal static bool IsOpen =>
            ClientDefineFunction.GetMasterChanllengeNextDay(Player) is { } next && ConditionsOf(next).All(condition => condition.IsMet);

        private static Store.Player Player => Records.PlayerData!;

        private static Store.MasterChallenge Ladder => Player.masterChanllenge;

        private SceneObject Bottom => Object.Need("Bottom");

        private SceneObject mLevelContent => Bottom.Need("Level");

        /// <summary>Lights the mark for the challenge that was just won. If it was the level's last mark, shows the next level.</summary>
        public void ShowLevelItem_Behind()
        {
            Light(Ladder.beforeChange_passedCount - 1, isAnimated: true);
            if (Ladder.passedCount > 0)
                return;

            After(BeforeNextLevel, () =>
            {
                SetGrade(Ladder.grade, Ladder.level);
                Bottom.Need("lvl").PunchScale(new Vector3(0.15f), 0.5f);
            });
        }

        protected override void OnDialogAwake()
        {
            AddClick_Close("btn_close");
            DisableEsc();
        }

        protected override void OnDialogStart()
        {
            CheckGrade();
            CheckCondition();
            Bottom.Need<Button>("btn_Locked/Panel/Condition/c3/btn_adopt").AddClickMethod(
                () => PetShopDialog1.OpenForHouse(PetShopDialog1.BigTabType.Cat, closed: () => this.Alive()?.CheckCondition()));
            var ranking = Bottom.Need<Button>("btn_rank");
            ranking.Interactive = GameRule.Friend.IsEnabled;
            ranking.AddClickMethod(() => DialogManager.Instance.ShowRankingDialog().InitData((int)RankingDialog.BigTabType.Master));
        }

        /// <summary>
        /// Describes a condition by the first thing of its list that the player doesn't have, or by the first one when all are there.
        /// </summary>
        private static (string Text, bool IsMet) ConditionOf(string ids, Func<string, bool> has, Func<string, string> describe)
        {
            string[] all = ThisFunction.SplitComma(ids);
            string? missing = all.FirstOrDefault(id => !has(id));
            return (all.Length == 0 ? "" : describe(missing ?? all[0]), missing == null);
        }

        private static (string Text, bool IsMet)[] ConditionsOf(LevelProperty next) =>
        [
            ConditionOf(
                next.master_zodizis_unlockCheck, id => Util.GetListDataById(id, Player.bag.ownedZodizi) is { isNew: false },
                id => $"学会制作咖啡“{Util.GetListDataById(id, Records.ZodiziMenuEditData!.datas)?.name}”"),
            ($"开店天数到达 {next.master_unlockDay} 天", GameRule.Common.Day.GetNextDay() >= next.master_unlockDay),
            ConditionOf(
                next.recommendSkillCat, id => GameRule.Cat.GetOwnedCat(id) != null, id => $"拥有猫咪“{GameRule.Cat.GetCatName(id)}”"),
        ];

        private void CheckGrade()
        {
            bool isBefore = nutShowType == NutShowType.Master_Front;
            SetGrade(isBefore ? Ladder.beforeChange_grade : Ladder.grade, isBefore ? Ladder.beforeChange_level : Ladder.level);
            if (nutShowType == NutShowType.AllAnim)
                Run(LightOneByOne());

            int lit = nutShowType switch
            {
                NutShowType.AllNormal => Ladder.passedCount,
                NutShowType.Master_Front => Ladder.beforeChange_passedCount - 1,
                _ => 0,
            };
            for (int mark = 0; mark < lit; mark++)
                Light(mark, isAnimated: false);
        }

        private IEnumerator LightOneByOne()
        {
            yield return Wait.Seconds(BeforeMarks);
            for (int mark = 0; mark < Ladder.passedCount; mark++)
            {
                yield return Wait.Seconds(BetweenMarks);
                Light(mark, isAnimated: true);
            }
        }

        private void SetGrade(MasterChallengeGrade grade, int level)
        {
            // A player who has passed all challenges stays on the last level.
            bool isDone = grade > MasterChallengeGrade.Uncommon;
            if (isDone)
            {
                grade = MasterChallengeGrade.Uncommon;
                level = 1;
            }

            Bottom.Draw("lvl", GameStore.LoadMasterChallengeBG((int)grade));
            Bottom.Write("lvl/name", ClientDefine.Constant.MASTER_CHALLENGE_GRADE_NAME[grade]);
            Bottom.Write("lvl/num", LEVEL_NUM[level]);
            SetLevelItem(ClientDefine.Constant.GetMasterChanllengePassNum(grade), isDone);
        }

        /// <summary>Shows a mark for each challenge that the level needs.</summary>
        private void SetLevelItem(int passes, bool isDone)
        {
            VantorFunction.DestroyAllChild(mLevelContent);
            mLevelContent.Get<HorizontalLayout>()!.Spacing = passes switch { 3 => 12, 4 => 10, _ => 4 };
            for (int mark = 0; mark < passes; mark++)
            {
                levelPrefab.Make(mLevelContent);
                if (isDone)
                    Light(mark, isAnimated: false);
            }
        }

        private void Light(int index, bool isAnimated)
        {
            if (mLevelContent.Children.ElementAtOrDefault(index)?.Children[0] is not { } mark)
                return;

            mark.ActiveSelf = true;
            if (!isAnimated)
                return;

            mark.LocalScale = Vector3.Zero;
            mark.ScaleTo(1, 0.45f).Ease(Ease.OutBack);
        }

        private void CheckCondition()
        {
            var next = ClientDefineFunction.GetMasterChanllengeNextDay(Player);
            var conditions = next == null ? [] : ConditionsOf(next);
            bool isOpen = IsOpen;
            Bottom.Need("btn_Locked").ActiveSelf = !isOpen && next != null;
            Bottom.Need("finished").ActiveSelf = next == null;
            foreach (var ((text, isMet), row) in conditions.Zip(Bottom.Need("btn_Locked/Panel/Condition").Children))
            {
                row.ActiveSelf = text.Length > 0;
                row.Write("Text", text);
                row.Need("Condition/unlock").ActiveSelf = isMet;
                row.Need("Condition/lock").ActiveSelf = !isMet;
                row.Find("btn_adopt")?.ActiveSelf = !isMet;
            }

            if (isOpen)
                Offer(next!);
        }

        private void Offer(LevelProperty next)
        {
            Bottom.Need("condition").ActiveSelf = true;
            Bottom.Write("condition", $"过关条件：综合评分 {next.master_passScore}");
            var button =
                Bottom.Need<Button>(GameController.GetArchivingLevel(GameTypeEnum.ChallengeLevel) == 0 ? "btn_start" : "btn_continue");
            button.Object.ActiveSelf = true;
            button.AddClickMethod(() => OnStartChallenge(next));
        }

        private void OnStartChallenge(LevelProperty next)
        {
            if (!MainViewMediator.CheckPower(GameController.PowerOf(GameTypeEnum.ChallengeLevel)))
                return;

            MainViewMediator.Send(MainViewMediator.MSG_KEY_TO_SCENE_MASTER_LEVEL, next.id);
            Dismiss();
        }
    }
}

public static class MasterChallengeDialogEntry
{
    extension(DialogManager dialogs)
    {
        public Review.MasterChallengeDialog ShowMasterChallengeDialog() =>
            dialogs._NewDialog<Review.MasterChallengeDialog>("Prefabs/ZodiziHouse/MasterChallenge/MasterChallengeUI");
    }
}
