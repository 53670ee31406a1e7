using Dialog3D;

namespace Davo3VScene;

public sealed partial class ChatProxy
{
    /// <summary>Fetches the present names and portraits of players. Without an answer the list is empty.</summary>
    [PublicAPI]
    public void AsyncPlayerInfo(IEnumerable<string> ids, Action<List<PlayerData>> callback) =>
        HttpManager.Instance.Request_Common_getNameHeadid<PLayerResponse>(new PlayerRequest { uid = string.Join('|', ids) }, reply =>
        {
            reply!.STE.ForEach(player => player.names = RankItem.Readable(player.names));
            callback(reply.STE);
        }, _ => callback([]));
}
