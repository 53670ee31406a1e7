using Dialog3D;

namespace RareviZudiriMatchScene;

/// <summary>The names that the parts of the design contest share.</summary>
public static partial class ProConst
{
    public static class UIForm
    {
        public const string RareviZudiriMainUIForm = "RareviZudiriMainUIForm";
        public const string ZodiziVoteUIForm = "ZodiziVoteUIForm";
        public const string MatchResultUIForm = "MatchResultUIForm";
        public const string AwdDialogUIForm = "AwdDialogUIForm";
        public const string MatchListUIForm = "MatchListUIForm";
        public const string JoinedListUIForm = "JoinedListUIForm";
    }

    public static class SpriteForm;

    public static class Notify
    {
        public const string COMMAND_ShowDesignMain = "ShowDesignMain";
        public const string COMMAND_ShowZodiziVote = "ShowZodiziVote";
        public const string COMMAND_ShowGuideVoteUp = "ShowGuideVoteUp";
        public const string COMMAND_ShowGuideVoteReward = "ShowGuideVoteReward";
        public const string COMMAND_ShowGuideToVote = "ShowGuideToVote";
        public const string COMMAND_ShowMatchResult = "ShowMatchResult";
        public const string COMMAND_ShowAllMatch = "ShowAllMatch";
        public const string COMMAND_ShowJoinedMatch = "ShowJoinedMatch";
        public const string COMMAND_ShowRankList = "ShowDesignerRankList";
        public const string COMMAND_ShowAwdDialog = "ShowAwdDialog";

        // The guide sends it with the blank.
        public const string COMMAND_GetJoinRwdDialog = "GetJoinRwdDialog ";
        public const string COMMAND_GuideJoinGame = "GuideJoinGame";
    }

    public static class NotifyType
    {
        public const string COMMAND_UpdateDesignTicket = "UpdateDesignTicket";
        public const string COMMAND_UpdateDesignScore = "UpdateDesignScore";
        public const string COMMAND_UpdateVoteBtnRedDot = "UpdateVoteBtnRedDot";
        public const string COMMAND_UpdateMyDesignBtnRedDot = "UpdateMyDesignBtnRedDot";
        public const string COMMAND_ShowMatchList = "ShowMatchList";
        public const string COMMAND_UpdateJoinedMatch = "UpdateJoinedMatch";
        public const string COMMAND_ZodiziVoteMain = "ZodiziVoteMain";
        public const string COMMAND_UpdateVoteMain = "UpdateVoteMain";
        public const string COMMAND_CloseVote = "CloseVote";
        public const string COMMAND_GetResultData = "GetResultData";
        public const string COMMAND_UpdateResult = "UpdateResult";
        public const string COMMAND_UpdateGetReward = "UpdateGetReward";
    }

    public static class MessageType
    {
        public const string MESSAGE_ItemButtonClick = "ItemButtonClick";
    }

    public static class MessageName
    {
        public const string MESSAGE_JoindMatch = "JoindMatch";
        public const string MESSAGE_ShowMyDesign = "ShowMyDesign";
        public const string MESSAGE_ShowMatchResult = "ShowMatchResult";
        public const string MESSAGE_PlayerInfo = "PlayerInfo";
    }

    public static partial class ConstValue
    {
        /// <summary>Good votes that fill a day's scale when there is no table.</summary>
        public const int VotedNum = 50;

        // The bits of the vote rewards that wait.
        public const int Star_10 = 16;
        public const int Star_20 = 32;
        public const int Star_50 = 64;

        public static string GetDesignerNick(double score) => ContestStanding.GetDesignerNick(score);
    }
}
