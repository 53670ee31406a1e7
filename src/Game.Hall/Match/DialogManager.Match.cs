/*
 * Opens the match's screens, each from its own prefab path. MatchDialog and LoadingMatchDialog are
 * created through _NewPage, the other three through _NewDialog, and only MatchDialog names a
 * layer.
 */
using Review;
using Layer = KVX.DialogVantor.Layer;

public sealed partial class DialogManager
{
    public MatchDialog ShowMatchDialog() => _NewPage<MatchDialog>("Prefabs/ZodiziHouse/Match/MatchUI", Layer.L_1_Low);

    public LoadingMatchDialog ShowMatchLoadingDialog() => _NewPage<LoadingMatchDialog>("Prefabs/Review/LoadingProgress/LoadingMatchUI");

    public MatchLevelHelpDialog ShowMatchLevelHelpDialog() =>
        _NewDialog<MatchLevelHelpDialog>("Prefabs/ZodiziHouse/Match/MatchLevelHelpUI");

    public MatchRankingDialog ShowMatchRankingDialog() => _NewDialog<MatchRankingDialog>("Prefabs/ZodiziHouse/Match/MatchRankingDialog");

    public MatchWinResultDialog ShowMatchWinResultDialog() =>
        _NewDialog<MatchWinResultDialog>("Prefabs/Review/WinResultDialog/MatchWinResultDialog");
}
