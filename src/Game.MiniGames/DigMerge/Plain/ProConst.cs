using MiniGames.Merge;

namespace DigMergeScene;

/// <summary>Names of the forms and messages of the merging game without bombs.</summary>
public static class ProConst
{
    public static class UIForm
    {
        public const string DigMergeUIForm = nameof(DigMergeUIForm);
        public const string DigMergeFinishUIForm = nameof(DigMergeFinishUIForm);
    }

    public static class ConstValue;

    public static class SpriteForm;

    public static class MessageType;

    public static class MessageName;

    public sealed class Notify : MergeNotify;

    public sealed class NotifyType : MergeNotifyType
    {
        public const string COMMAND_UpdateHp = "COMMAND_UpdateHp";
        public const string COMMAND_ResetHp = "COMMAND_ResetHp";
    }
}
