/*
 * Holds the constants that the claw machine's classes share, so that senders and receivers of a
 * message use the same text. The shell registers commands under names from Notify, and the egg
 * table takes its pool size and collection limit from ConstValue.
 */
namespace CatchDollScene;

/// <summary>Names of the claw machine's forms and messages, and its prices.</summary>
public static class ProConst
{
    public static class ConstValue
    {
        /// <summary>
        /// The number of draws for a new pool, not of different eggs.
        /// </summary>
        public const int EggsCountInPool = 15;
        public const int Time_ResetEggspool = 1800;
        public const int ResetEggspoolCost = 50;
        public const int UnLockEgghouseCost = 200;
        /// <summary>
        /// Rows whose param1 kind is "1" can still be drawn at 89 collections, but not at 90.
        /// </summary>
        public const int CollectionsCount = 90;
    }

    public static class UIForm
    {
        /// <summary>
        /// The text follows the constant's name, so renaming it also changes the name under which
        /// the form is opened and closed.
        /// </summary>
        public const string CatchDollUIForm = nameof(CatchDollUIForm);
    }

    public static class Notify
    {
        public const string COMMAND_ShowMainUI = "ShowMainUI";
        public const string COMMAND_ShowFinishUI = "ShowFinishUI";
        public const string COMMAND_CatchDoll = "CatchDoll";
    }

    public static class NotifyType
    {
        public const string COMMAND_ShowUI = "ShowUI";
        public const string COMMAND_ResetEggspool = "ResetEggspool";
        public const string COMMAND_EggspoolTimeup = "EggspoolTimeup";
        public const string COMMAND_HandResetEggspool = "HandResetEggspool";
        public const string COMMAND_CatchAnEgg = "CatchAnEgg";
        public const string COMMAND_SaveNewEgg = "SaveNewEgg";
        public const string COMMAND_UnLockEgghouse = "UnLockEgghouse";
        public const string COMMAND_UnLockResult = "UnLockResult";
        public const string COMMAND_HandSpeedUpOpenEgg = "HandSpeedUpOpenEgg";
        public const string COMMAND_OpenEgg = "OpenEgg";
    }
}
