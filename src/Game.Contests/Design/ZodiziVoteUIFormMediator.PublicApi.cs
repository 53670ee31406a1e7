namespace RareviZudiriMatchScene;

public sealed partial class ZodiziVoteUIFormMediator
{
    [PublicAPI]
    public static void ShowMessage(string text) => RareviZudiriMatchDataProxy.ShowBox(text);
}
