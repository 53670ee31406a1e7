namespace RollDownScene;

public sealed partial class RollDownArchiveProxy
{
    [PublicAPI]
    public void SaveGameduration(int seconds) => SaveTime(seconds);
}
