using Zodizi;
using Layer = KVX.DialogVantor.Layer;

// The house: its days and their results, tasks, friends, matches and stories.
public sealed partial class DialogManager
{
    public BaseDialog ShowHangUpDialog() => _NewDialog<BaseDialog>("Prefabs/ZodiziHouse/HangUp/HangUpUI4");

    public BaseDialog ShowTaskDialog() => _NewDialog<BaseDialog>("Prefabs/ZodiziHouse/Task/TaskDialog");

    public BaseDialog ShowAchieveDialog() => _NewDialog_TopMode<BaseDialog>("Prefabs/ZodiziHouse/Achieve/AchieveDialog");

    public BaseDialog ShowZodiziMenuDialog() => _NewDialog<BaseDialog>("Prefabs/Review/ZodiziMenu/ZodiziMenuDialog");

    public BaseDialog ShowShopDialog() => _NewDialog<BaseDialog>("Prefabs/ZodiziHouse/Shop/shopDialog");

    public BaseDialog ShowShopUpgradeDialog() => _NewDialog<BaseDialog>("Prefabs/Yard/ShopUpgrade/ShopUpgradeUI");

    public BaseDialog ShowTakeoutDialog() => _NewPage<BaseDialog>("Prefabs/ZodiziHouse/Takeout/TakeoutUI", Layer.L_1_Low, overlay: darker);

    public BaseDialog ShowTakeoutHelpDialog() => _NewDialog<BaseDialog>("Prefabs/ZodiziHouse/TakeOut/TakeoutHelpUI");

    public BaseDialog ShowSelectMasterDialog() => _NewDialog<BaseDialog>("Prefabs/ZodiziHouse/SelectMasterUI");

    public BaseDialog ShowMasterGameDialog() => _NewDialog<BaseDialog>("Prefabs/MasterGame/masterGameDialog");

    public BaseDialog ShowMasterChallengeDialog() => _NewDialog<BaseDialog>("Prefabs/ZodiziHouse/MasterChallenge/MasterChallengeUI");

    public BaseDialog ShowCatSelectionDialog3() => _NewDialog<BaseDialog>("Prefabs/CatSelection/CatSelection3", Layer.L_1_Low).PeekBelow();

    public BaseDialog ShowCatSkillDetailDialog() => _NewDialog<BaseDialog>("Prefabs/CatSelection/CatSkillDetailUI", overlay: clear);

    public BaseDialog ShowWinResultDialog() => _NewDialog<BaseDialog>("Prefabs/Review/WinResultDialog/WinResultContent", overlay: clear);

    public BaseDialog ShowWinResultDialog2() => _NewDialog<BaseDialog>("Prefabs/Review/WinResultDialog/WinResultDialog2");

    public BaseDialog ShowWinResultDialog3() => _NewDialog<BaseDialog>("Prefabs/Review/WinResultDialog/WinResultDialog3");

    public BaseDialog ShowWinResultDialog4() => _NewDialog<BaseDialog>("Prefabs/Review/WinResultDialog/WinResultDialog4");

    public BaseDialog ShowWinResultDialog5() => _NewDialog<BaseDialog>("Prefabs/Review/WinResultDialog/WinResultDialog5", Layer.L_1_Low);

    public BaseDialog ShowTakeoutWinResultDialog() => _NewDialog<BaseDialog>("Prefabs/ZodiziHouse/TakeOut/TakeoutWinResultDialog");

    public BaseDialog ShowHelpWinResultDialog() => _NewDialog<BaseDialog>("Prefabs/Review/WinResultDialog/HelpWinResultDialog");

    public BaseDialog ShowChallengWinResultDialog() =>
        _NewDialog<BaseDialog>("Prefabs/Review/WinResultDialog/ChallengWinResultDialog").DismissOnOverlay();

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
