using QVFW;

namespace Dialog3D;

/// <summary>What the server knows of the contest between the guilds.</summary>
public class GuildMatchProxy : BaseProxy
{
    private bool isAsking;

    /// <param name="callback">Told when the running contest began; 0 when there is none, or no answer.</param>
    public void GetGuildActives(Action<long> callback)
    {
        if (isAsking || !ResqusetTool.CanAsk) return;
        isAsking = true;
        var user = ProxyCollection.userProxy.data!;
        var request = new GuildActivesRequest { uid = user.userId, channel = ResqusetTool.Channel, version = ResqusetTool.Version, sid = user.server_id };
        HttpManager.Instance.Request_GuildActives<GuildActiveResponse>(request, reply => Answer(reply?.STE?.stimes ?? 0), error =>
        {
            GuildProxy.ShowNetErrTip(error);
            Answer(0);
        });

        void Answer(long begin)
        {
            isAsking = false;
            callback(begin);
        }
    }
}
