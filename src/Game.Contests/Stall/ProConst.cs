/*
 * Holds the strings by which the stall match's commands, notifications, messages and forms find
 * each other. Sender and receiver meet only if both use the same string, so both should take it
 * from here. Notify names what is sent and NotifyType narrows it down: COMMAND_StallReward shows
 * the list with COMMAND_ShowStallReward and takes one row with COMMAND_GetStallReward.
 */
namespace StallMatchScene;

/// <summary>The names that the parts of the stall match share.</summary>
public static class ProConst
{
    /// <summary>Commands and notifications; each name serves as both.</summary>
    public static class Notify
    {
        public const string COMMAND_ShowStallMatchMain = "ShowStallMatchMain";
        public const string COMMAND_ShowIncomeSettlement = "ShowIncomeSettlement";
        public const string COMMAND_StallReward = "StallReward";
    }

    /// <summary>The types that select what a command or notification does.</summary>
    public static class NotifyType
    {
        public const string COMMAND_InitMain = "InitMain";
        public const string COMMAND_UpdateMain = "UpdateMain";
        /// <summary>
        /// The value includes the prefix COMMAND_, unlike its neighbours, so it can't be derived
        /// from their pattern.
        /// </summary>
        public const string COMMAND_UpdateMainReward = "COMMAND_UpdateMainReward";
        public const string COMMAND_ShowStallReward = "ShowStallReward";
        public const string COMMAND_GetStallReward = "GetStallReward";
        public const string COMMAND_UpdateGlod = "UpdateGlod";
        public const string COMMAND_GetIncomeWithAD = "GetIncomeWithAD";
        public const string COMMAND_GetIncomeWithNormal = "GetIncomeWithNormal";
    }

    /// <summary>Keys on the channel "Select".</summary>
    public static class MessageName
    {
        public const string MESSAGE_StallMatch = "StallMatch";
        /// <summary>
        /// Sent with the index of the tapped row. The reward form listens for an int, so the sender
        /// must keep to that type.
        /// </summary>
        public const string MESSAGE_StallGetReward = "StallGetReward";
    }

    /// <summary>Channels between forms.</summary>
    public static class MessageType
    {
        public const string MESSAGE_Fail = "Fail";
        public const string MESSAGE_Win = "Win";
        public const string MESSAGE_UpdateScrollView = "UpdateScrollView";
    }

    /// <summary>
    /// Names under which Forms opens, closes and finds the pages. The values for the prepare,
    /// reward and finish pages equal the names of their classes.
    /// </summary>
    public static class UIForm
    {
        public const string StallMatchMain_FROMS = "StallMatchMainUIForm";
        public const string StallPrepare_FROMS = "StallMatchPrepareUIForm";
        public const string StallIncomeSettlement_FROMS = "StallIncomeSettlementUIForm";
        public const string StallReward_FROMS = "StallMatchRewardUIForm";
        public const string StallMatchFinish_FROMS = "StallMatchFinishUIForm";
    }
}
