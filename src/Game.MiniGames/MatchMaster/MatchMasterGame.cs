/*
 * Describes the tile match to the hub. MiniGamesModule creates it by reflection, so it needs a
 * parameterless constructor, and files its progress under Id.
 */
using MiniGames;

namespace RedidAdidovOzara;

public sealed class MatchMasterGame : MiniGame
{
    public override string Id => "4";

    public override string SceneName => "RedidAdidovOzara";

    public override Type Entry => typeof(StartGame);

    public override IGameArchive Archive => Proxy<MatchMasterArchiveProxy>();

    public override int TopLevel => Gloabal.ProConst.SmallGameTopLevel.MatchMaster;
}
