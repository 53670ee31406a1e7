/*
 * Holds the names by which the form and the notifications are found; senders and receivers must
 * use the same ones.
 */
namespace RedidAdidovOzara;

public static class ProConst
{
    public static class UIForm
    {
        public const string MatchMasterUIForm = nameof(MatchMasterUIForm);
    }

    public static class Notify
    {
        public const string COMMAND_ShowMain = "ShowMain";
        public const string COMMAND_ShowFinish = "ShowFinish";
    }
}
