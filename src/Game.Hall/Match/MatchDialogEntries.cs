/*
 * Adds opening calls for the match's dialogs to DialogManager, each tying a type to its prefab
 * path. Pages go through _NewPage and popups through _NewDialog. Each call returns the new dialog,
 * so that the caller can set it up further, as MatchDialog does with the ranking's callbacks.
 */
using KVX;
using Review;

/// <summary>Opens the dialogs of the contest between players.</summary>
public static class MatchDialogEntries
{
    extension(DialogManager dialogs)
    {
        public MatchDialog ShowMatchDialog() =>
            dialogs._NewPage<MatchDialog>("Prefabs/ZodiziHouse/Match/MatchUI", DialogVantor.Layer.L_1_Low);

        public LoadingMatchDialog ShowMatchLoadingDialog() =>
            dialogs._NewPage<LoadingMatchDialog>("Prefabs/Review/LoadingProgress/LoadingMatchUI");

        public MatchLevelHelpDialog ShowMatchLevelHelpDialog() =>
            dialogs._NewDialog<MatchLevelHelpDialog>("Prefabs/ZodiziHouse/Match/MatchLevelHelpUI");

        public MatchRankingDialog ShowMatchRankingDialog() =>
            dialogs._NewDialog<MatchRankingDialog>("Prefabs/ZodiziHouse/Match/MatchRankingDialog");

        public MatchWinResultDialog ShowMatchWinResultDialog() =>
            dialogs._NewDialog<MatchWinResultDialog>("Prefabs/Review/WinResultDialog/MatchWinResultDialog");
    }
}
