using System.Collections;
using Engine;
using KVX;

public sealed partial class GameManager
{
    [PublicAPI]
    public void GotoAppStore() { }

    /// <summary>Sends the log to the server, and starts a new log when it has arrived.</summary>
    [PublicAPI]
    public IEnumerator UploadGameLog()
    {
        yield return Wait.Seconds(0.1f);
        string userId = ResourceManager.Instance.UserData?.userId ?? "";
        if (userId.Length == 0 || World.Platform.Files.Read(LogFile) is not { } log)
            yield break;

        string report = $$"""{"uid":{{JsonText.Quote(userId)}} , "txt":"{{Convert.ToBase64String(log)}}"}""";
        HttpManager.Instance.Request_SaveGamelog(report, _ => World.Platform.Files.TidyUp(LogFile), _ => { });
    }
}
