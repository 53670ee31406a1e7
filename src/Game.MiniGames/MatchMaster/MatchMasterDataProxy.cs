/*
 * Wraps a new MatchMasterData in a proxy; the getter's cast relies on Data still holding an object
 * of that type.
 */
using MiniGames;
using QVFW;

namespace RedidAdidovOzara;

public sealed class MatchMasterData : PlayData;

public sealed class MatchMasterDataProxy() : BaseDataProxy(NAME, new MatchMasterData())
{
    public new const string NAME = nameof(MatchMasterDataProxy);

    public MatchMasterData MatchMaster_Data => (MatchMasterData)Data!;
}
