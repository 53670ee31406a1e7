/*
 * Opens the dialogs of the house, each by handing the path of its prefab to _NewDialog. The
 * methods return the common BaseDialog, so a caller that needs more of a certain dialog has to
 * cast. The paths are plain strings that the compiler can't check: whoever moves or renames a
 * prefab must change its path here too.
 */
using Zodizi;

// The house: its days and their results, tasks, friends, matches and stories.
public sealed partial class DialogManager
{
    public BaseDialog ShowSelectMasterDialog() => _NewDialog<BaseDialog>("Prefabs/ZodiziHouse/SelectMasterUI");

    public BaseDialog ShowMasterChallengeDialog() => _NewDialog<BaseDialog>("Prefabs/ZodiziHouse/MasterChallenge/MasterChallengeUI");


    public BaseDialog ShowHelpWinResultDialog() => _NewDialog<BaseDialog>("Prefabs/Review/WinResultDialog/HelpWinResultDialog");

    public BaseDialog ShowFriendDialog() => _NewDialog<BaseDialog>("Prefabs/ZodiziHouse/Friend/FriendDialog");

    public BaseDialog ShowWantHelpDialog() => _NewDialog<BaseDialog>("Prefabs/ZodiziHouse/Friend/WantHelpDialog");

    public BaseDialog ShowRemindFriendDialog() => _NewDialog<BaseDialog>("Prefabs/ZodiziHouse/Friend/RemindFriendDialog");

    public BaseDialog ShowHelpThankDialog() => _NewDialog<BaseDialog>("Prefabs/ZodiziHouse/Friend/HelpThankDialog");

    public BaseDialog ShowMailDialog() => _NewDialog<BaseDialog>("Prefabs/ZodiziHouse/Mail/mailDialog");

    public BaseDialog ShowMailDetailDialog() => _NewDialog<BaseDialog>("Prefabs/ZodiziHouse/Mail/mailDetailDialog");

    public BaseDialog ShowMailResultDialog() => _NewDialog<BaseDialog>("Prefabs/ZodiziHouse/Mail/mailResultUI");

    /// <summary>
    /// Unlike the others here, this dialog gets a set name, so the constant has to stay the same as
    /// the one by which other code refers to it.
    /// </summary>
    public BaseDialog ShowSettingDialog1() => _NewDialog<BaseDialog>("Prefabs/PlayGameScene/SettingDialog").SetName(SETTING_POPUP_NAME);

    public BaseDialog ShowRateAppDialog() => _NewDialog<BaseDialog>("Prefabs/Review/RateApp/RateAppUI");
}
