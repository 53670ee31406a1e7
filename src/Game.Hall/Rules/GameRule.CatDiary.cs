using KVX;
using QVFW;
using static ClientDefine.AchievementType;
using AchievementType = ClientDefine.AchievementType;
using StatisticsParseType = ClientDefine.StatisticsParseType;

public static partial class GameRule
{
    public static class Email;

    /// <summary>The cards of the cats' diary. Each lists the conditions for getting it, as in "1_4,9_6".</summary>
    public static class CatDiary
    {
        /// <summary>The cards that the player doesn't have yet and whose conditions are met.</summary>
        /// <param name="type">Only cards with a condition of this <see cref="AchievementType"/>, or -1.</param>
        public static List<string> CheckCondition(int type)
        {
            List<string> cards = [];
            foreach (var card in ResourceManager.Instance.CatDiaryData!.datas)
            {
                if (HallPlayer.bag.ownedCatDiaryCard.Exists(owned => owned.id == card.id))
                    continue;

                var conditions = Array.ConvertAll(ThisFunction.SplitComma(card.condition), Read);
                bool isAsked = type == -1 || Array.Exists(conditions, condition => (int)condition.Type == type);
                if (isAsked && Array.TrueForAll(conditions, condition => IsMet(condition.Type, condition.Task, condition.Parameters)))
                    cards.Add(card.id);
            }

            return cards;
        }

        private static (AchievementType Type, string Task, string Parameters) Read(string condition)
        {
            string[] parts = condition.Trim().Split('_', 2);
            return (Task.GetTaskTypeById(parts[0], StatisticsParseType.CatDiary), parts[0], parts.ElementAtOrDefault(1) ?? "");
        }

        private static bool IsMet(AchievementType type, string task, string parameters)
        {
            string[] parts = parameters.Split('_');
            var counter = Util.GetListDataById(task, ResourceManager.Instance.Task!.catDiaryList);
            int reached = Task.GetTaskCurrentValueByType(type, counter, type == Owned_Cat_Like ? parts[0] : parameters);
            return type switch
            {
                Owned_Cat_SpecialToy or Owned_Cat_Toy or Owned_Cat_Appointed => reached > 0,
                >= History_Count_Cat_Play_Toy and <= History_Count_Use_Cat_Clear => reached > 0,
                Owned_Cat_Like or Count_Yard_fishing or Count_Yard_Gather_locust or Game_Day or Count_Cook =>
                    reached >= Cell.Number(parts[^1]),
                _ => false,
            };
        }
    }
}
