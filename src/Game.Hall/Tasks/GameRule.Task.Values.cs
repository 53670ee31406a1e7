/*
 * Works out how far the player is in a task, as a number that the lists of tasks compare with the
 * number needed. GetTaskCurrentValueByType first asks IsMet, which answers yes or no for
 * conditions, and turns that into 1 or 0. Types for which IsMet gives null get a number from the
 * player's belongings, the counter's history or its plain count. Nothing is changed or saved here,
 * but PlayerData has to be loaded before the bag is read.
 */
using ClientDefine;
using Davo3VScene;
using KVX;
using QVFW;
using static ClientDefine.AchievementType;
using static ClientDefine.MasterChallengeScoreType;
using TaskCount = ClientDefine.Store.TaskCount;

public static partial class GameRule
{
    // The player's progress in a task: from its counter, its history, or the things that the player owns.
    public static partial class Task
    {
        /// <summary>
        /// Yard_Owned_Cat_Condition_1 is met by at least 4 owned cats of level 10 or higher.
        /// </summary>
        private const int GrownCats = 4;
        private const int GrownLevel = 10;
        /// <summary>
        /// The smallest count that meets Count_MAX_Cook_Output_CatFood.
        /// </summary>
        private const int LargeMeal = 5;

        /// <summary>
        /// The order matters: MarkIn takes the first mark that the parameter contains, so SS has to
        /// stand before S, or a task for SS would be read as one for S.
        /// </summary>
        private static readonly string[] marks = [SS, S, A, B, C];

        /// <summary>
        /// Read anew at each use, so a replaced PlayerData is followed.
        /// </summary>
        private static ClientDefine.Store.PlayerBag Bag => Records.PlayerData!.bag;

        /// <param name="parameter">The thing that the task names, where it names one.</param>
        public static int GetTaskCurrentValueByType(AchievementType type, TaskCount? counter, string parameter)
        {
            // A task without a counter, such as a level task whose day has not come, stands at 0
            // even if the player already owns the thing. Past this line the counter is not null.
            if (counter == null || !ClientDefine.Constant.ACHIEVEMENT_TASK.ContainsKey(type))
                return 0;
            // Has to come before the switch below, where a type known only to IsMet would fall
            // through to its plain count.
            if (IsMet(type, counter, parameter) is { } isMet)
                return isMet ? 1 : 0;

            // The history types are matched as a range of enum values, so a member added between
            // its two ends is treated the same way. Their parameter is rewritten to the form in
            // which values are recorded: "3_12" becomes "3-12". Types without an arm of their own
            // give the plain count.
            return type switch
            {
                Game_Day => Records.PlayerData!.day_progress,
                Zodizi_Unlocked_Number => Bag.ownedZodizi.Count(drink => !drink.isNew),
                Customer_Unlocked => Records.ChapterData?.triggeredRoles?.Count ?? 0,
                Story_Unlocked => Records.ChapterData?.triggeredRoles?.Sum(role => role.triggeredStories?.Count ?? 0) ?? 0,
                Judges_Unlocked or Game_Signin_Max => 0,
                Yard_Toy_And_House => Bag.ownedCatToys.Count + Bag.ownedCatHouseToys.Count,
                Collection => Bag.ownedCollections.Count,
                Owned_Cat => Bag.ownedCats.Count,
                Owned_Cat_Like => Cat.GetOwnedCat(parameter)?.likable ?? 0,
                Friends => Records.UserFriends == null ? 0 : Review.FriendBook.Friends.Count(),
                Count_Cat_Food_Consume => Cat.ConvertToBasinFoodCount(counter.count),
                History_Challenge_ResultLevel => counter.GetHistory().Count(mark => mark == MarkIn(parameter)),
                History_Comb_CatNum => counter.GetHistory().Distinct().Count(),
                >= History_Count_Cat_Play_Toy and <= History_Count_Use_Cat_Clear =>
                    counter.GetHistoryCount(string.Join('-', ThisFunction.SplitTrim(parameter, '_'))),
                _ => counter.count,
            };
        }

        /// <summary>Whether a task's condition is met; null for tasks that count something.</summary>
        private static bool? IsMet(AchievementType type, TaskCount counter, string parameter) => type switch
        {
            Owned_TV => !string.IsNullOrEmpty(Bag.ownedTV),
            Owned_Fishing => !string.IsNullOrEmpty(Bag.ownedFishingRod),
            Owned_Pan => !string.IsNullOrEmpty(Bag.ownedCatPan.id),
            Owned_Translate => !string.IsNullOrEmpty(Bag.ownedCatTranslator),
            Buy_SandBox => Util.GetListDataById(Bag.ownedCatSandbox, Records.CatSpecialToyEditData?.datas)?.level > 1,
            Buy_PlantBox => ThisFunction.SplitComma(Bag.ownedCatPlantbox).Length > 1,
            Yard_Owned_Basin_1 => Bag.ownedCatSpecialToys.Contains("15"),
            Yard_Owned_Pan_1 => Bag.ownedCatSpecialToys.Contains("3"),
            Yard_Owned_Pan_2 => Bag.ownedCatSpecialToys.Contains("4"),
            Yard_Owned_PlantBox_1 => Bag.ownedCatSpecialToys.Contains("7"),
            Yard_Owned_PlantBox_2 => Bag.ownedCatSpecialToys.Contains("8"),
            Owned_Cat_SpecialToy => parameter.Length > 0 && Bag.ownedCatSpecialToys.Contains(parameter),
            Yard_Owned_Cat_Condition_1 =>
                Bag.ownedCats.Count(cat => Cell.Number(ClientDefineFunction.GetLevelInfo(cat).level?.id) >= GrownLevel) >= GrownCats,
            MasterChallenge_Grade => (int)Records.PlayerData!.masterChanllenge.grade >= Cell.Number(parameter),
            History_Reput_PaperBox_Different_Pos => counter.GetHistory().Distinct().Count() > 1,
            Zodizi_Unlocked => Util.GetListDataById(parameter, Bag.ownedZodizi) is { isNew: false },
            Owned_Cat_Appointed => Cat.GetOwnedCat(parameter) != null,
            Owned_Cat_Toy => Bag.ownedCatToys.Exists(toy => toy.id == parameter),
            Yard_Owned_CatHouse_And_Put => IsPut(id => YardToyTool.IsSpecialToy(id) && YardToyTool.ParseSpecialToyId(id) == parameter),
            Yard_Owned_Toy_And_Put => IsPut(id => id == parameter),
            Count_MAX_Cook_Output_CatFood => counter.count >= LargeMeal,
            _ => null,
        };

        /// <summary>The mark that a task names; null for none.</summary>
        private static string? MarkIn(string parameter) => Array.Find(marks, parameter.Contains);

        /// <summary>
        /// Comparing with true makes a yard that is not loaded count as having nothing put in it.
        /// </summary>
        private static bool IsPut(Predicate<string> isToy) => Records.YardGround?.groundToys.Exists(toy => isToy(toy.id)) == true;
    }
}
