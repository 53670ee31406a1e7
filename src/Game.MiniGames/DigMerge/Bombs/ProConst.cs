using MiniGames.Merge;

namespace DigMergeTntScene;

/// <summary>Names of the forms and messages of the merging game with bombs.</summary>
public static class ProConst
{
    public static class UIForm
    {
        public const string DigMergeTntUIForm = nameof(DigMergeTntUIForm);
        public const string DigMergeTntFinishUIForm = nameof(DigMergeTntFinishUIForm);
    }

    public static class ConstValue;

    public static class SpriteForm;

    public static class MessageType;

    public static class MessageName;

    public sealed class Notify : MergeNotify;

    public sealed class NotifyType : MergeNotifyType;
}
