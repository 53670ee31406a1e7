using Zodizi;
using Layer = KVX.DialogVantor.Layer;

// The house: its days and their results, tasks, friends, matches and stories.
public sealed partial class DialogManager
{
    public BaseDialog ShowZodiziMenuDialog() => _NewDialog<BaseDialog>("Prefabs/Review/ZodiziMenu/ZodiziMenuDialog");

    public BaseDialog ShowSelectMasterDialog() => _NewDialog<BaseDialog>("Prefabs/ZodiziHouse/SelectMasterUI");

    public BaseDialog ShowMasterChallengeDialog() => _NewDialog<BaseDialog>("Prefabs/ZodiziHouse/MasterChallenge/MasterChallengeUI");

    public BaseDialog ShowCatSelectionDialog3() => _NewDialog<BaseDialog>("Prefabs/CatSelection/CatSelection3", Layer.L_1_Low).PeekBelow();

    public BaseDialog ShowCatSkillDetailDialog() => _NewDialog<BaseDialog>("Prefabs/CatSelection/CatSkillDetailUI", overlay: clear);

    public BaseDialog ShowHelpWinResultDialog() => _NewDialog<BaseDialog>("Prefabs/Review/WinResultDialog/HelpWinResultDialog");

    public BaseDialog ShowMatchWinResultDialog() => _NewDialog<BaseDialog>("Prefabs/Review/WinResultDialog/MatchWinResultDialog");

    public BaseDialog ShowMatchDialog() => _NewPage<BaseDialog>("Prefabs/ZodiziHouse/Match/MatchUI", Layer.L_1_Low);

    public BaseDialog ShowMatchLoadingDialog() => _NewPage<BaseDialog>("Prefabs/Review/LoadingProgress/LoadingMatchUI");

    public BaseDialog ShowMatchLevelHelpDialog() => _NewDialog<BaseDialog>("Prefabs/ZodiziHouse/Match/MatchLevelHelpUI");

    public BaseDialog ShowMatchRankingDialog() => _NewDialog<BaseDialog>("Prefabs/ZodiziHouse/Match/MatchRankingDialog");

    public BaseDialog ShowFriendDialog() => _NewDialog<BaseDialog>("Prefabs/ZodiziHouse/Friend/FriendDialog");

    public BaseDialog ShowWantHelpDialog() => _NewDialog<BaseDialog>("Prefabs/ZodiziHouse/Friend/WantHelpDialog");

    public BaseDialog ShowRemindFriendDialog() => _NewDialog<BaseDialog>("Prefabs/ZodiziHouse/Friend/RemindFriendDialog");

    public BaseDialog ShowHelpThankDialog() => _NewDialog<BaseDialog>("Prefabs/ZodiziHouse/Friend/HelpThankDialog");

    public BaseDialog ShowMailDialog() => _NewDialog<BaseDialog>("Prefabs/ZodiziHouse/Mail/mailDialog");

    public BaseDialog ShowMailDetailDialog() => _NewDialog<BaseDialog>("Prefabs/ZodiziHouse/Mail/mailDetailDialog");

    public BaseDialog ShowMailResultDialog() => _NewDialog<BaseDialog>("Prefabs/ZodiziHouse/Mail/mailResultUI");

    public BaseDialog ShowSettingDialog1() => _NewDialog<BaseDialog>("Prefabs/PlayGameScene/SettingDialog").SetName(SETTING_POPUP_NAME);

    public BaseDialog ShowRateAppDialog() => _NewDialog<BaseDialog>("Prefabs/Review/RateApp/RateAppUI");
}
