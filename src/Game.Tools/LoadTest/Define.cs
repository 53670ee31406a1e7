namespace ServerTestScene;

/// <summary>Names of the server test's form and messages.</summary>
public static class Define
{
    public const string KEY_UICamera = "UICamera";

    public static class UI
    {
        public const string ServerTestUI = "ServerTestUI";
    }

    public static class Command
    {
        public const string House_Putting = "House_Putting";
    }

    public static class Notify
    {
        public const string Main_InitData = "Main_InitData";
    }

    public static class SpriteForm;

    public static class MessageType;

    public static class MessageName;

    public static class Rule;
}
