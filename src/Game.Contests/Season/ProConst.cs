using Dialog3D;
using Engine;
using QVFW;

namespace ShopCompetitionScene;

/// <summary>The names and pictures that the parts of the season share.</summary>
public static partial class ProConst
{
    /// <summary>The names of the grades, from 1 up.</summary>
    public static IReadOnlyDictionary<int, string> DIC_DUANWEI_TAG_NAME => ContestStanding.DIC_DUANWEI_TAG_NAME;

    public static class UIForm
    {
        public const string ShopCompetitionUIForm = "ShopCompetitionUIForm";
        public const string OpponentSetUIForm = "OpponentSetUIForm";
        public const string ChallengeSetUIForm = "ChallengeSetUIForm";
        public const string CompetResultUIForm = "CompetResultUIForm";
        public const string RankAwardUIform = "RankAwardUIForm";
        public const string AwardUIform = "AwardUIForm";
        public const string RankListUIForm = "RankListUIForm";
        public const string ChallengRecordUIForm = "ChallengRecordUIForm";
    }

    /// <summary>Each name is a command and the notification that follows it.</summary>
    public static class Notify
    {
        public const string COMMAND_ShowMainUI = "ShowMainUI";
        public const string COMMAND_ShowChallengSetUI = "ShowChallengSetUI";
        public const string COMMAND_ShowRankAwardUI = "ShowRankAwardUI";
        public const string COMMAND_ShowAward = "ShowAward";
        public const string COMMAND_ShowRankList = "ShowRankList";
        public const string COMMAND_ShowExchangShopUI = "ShowExchangShopUI";
        public const string COMMAND_ShowOpponentSetUI = "ShowOpponentSetUI";
        public const string COMMAND_ShowCompetResultUI = "ShowCompetResultUI";
        public const string COMMAND_ShowChallengRecord = "ShowChallengRecord";
    }

    /// <summary>The types that select what a command or notification does.</summary>
    public static class NotifyType
    {
        public const string COMMAND_UpdateMainUIDuanwei = "UpdateMainUIDuanwei";
        public const string COMMAND_UpdateRankAwardLisview = "UpdateRankAwardLisview";
        public const string COMMAND_UpdateOppoPlayer = "UpdateOppoPlayer";
        public const string COMMAND_UpdateOppoDuanWei = "UpdateOppoDuanWei";
        public const string COMMAND_ShowOppoPlayer = "ShowOppoPlayer";
        public const string COMMAND_UpdateChallengSetUI = "UpdateChallengSetUI";
        public const string COMMAND_UpdateSelectItem = "UpdateSelectItem";
        public const string COMMAND_UpdateSelectRequireType = "UpdateSelectRequireType";
        public const string COMMAND_CloseChallengSet = "CloseChallengSet";
        public const string COMMAND_UpdateCompetProgress = "UpdateCompetProgress";
        public const string COMMAND_UpdateCompetResult = "ShowCompetResultUI";
    }

    public static class MessageType
    {
        public const string MESSAGE_Resize = "Resize";
    }

    public static class MessageName
    {
        /// <summary>The key under which the cards of the line-up report that they were chosen.</summary>
        public const string MESSAGE_Owned = "messageOwned";
    }

    public static class ConstValue;

    public static class SpriteForm;

    /// <summary>Null where there is no such picture.</summary>
    public static partial class CommonLoad
    {
        private const string Textures = @"ShopCompetitionScene\Textures\";

        public static Picture? LoadDuanWeiIcon(string pId) => ContestStanding.LoadDuanWeiIcon(pId);

        /// <param name="num">1 to 3; 4 stands for all later places.</param>
        public static Picture? LoadRankNumSprite(string num) => Load("ranknum", num);

        private static Picture? Load(string folder, string name) =>
            GameFactory.GetAssetFactory().LoadSpriteResource($@"{Textures}{folder}\", name);
    }
}
