using ClientDefine.Editor;
using ZodiziHouseScene;

public static partial class GameRule
{
    public static partial class Business
    {
        /// <summary>Called after a lost day: replaces the visitors by those of the second slot.</summary>
        [PublicAPI]
        public static VisitInfo SyncFailureVisitor()
        {
            CalculateWinNumber(false);
            var visit = VisitInfoProxy.ReadVisitInfo(2);
            VisitInfoProxy.SaveVisitInfo(visit, 1);
            return visit;
        }

        /// <summary>Does nothing: a lost day keeps its visitors.</summary>
        [PublicAPI]
        public static void RegenerateFailureVisitor()
        {
        }

        /// <summary>Does nothing: messages and finds have no conditions at present.</summary>
        [PublicAPI]
        public static void CheckUnnormalStoryTriggerCondition()
        {
        }

        /// <inheritdoc cref="CheckUnnormalStoryTriggerCondition"/>
        [PublicAPI]
        public static bool IsMatchStoryTriggerCondition(StoryEditorProperty story) => false;

        /// <summary>Seats chosen cats at the bar of a drink's lesson. Null changes nothing.</summary>
        [PublicAPI]
        public static void GetZodiziVisitBarCats(List<string>? cats)
        {
            if (cats != null)
                SetZodiziVisitBarCats(cats);
        }
    }
}
