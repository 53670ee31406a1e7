using QVFW;

namespace Gloabal;

public sealed class HelpDataProxy() : BaseDataProxy("", null)
{
    public new const string NAME = "HelpDataProxy";
    public const string ShowHelp = "ShowHelp";

    public HelpData? Help_Data => Data as HelpData;

    public void UpdateHelpData(HelpData data)
    {
        Data = data;
        SendNotification(ShowHelp, Help_Data);
    }
}
