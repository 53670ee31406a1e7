using Review;

/// <summary>Opens the pages that end a day, as each kind of level has its own.</summary>
public static class ResultDialogEntries
{
    private const string Results = "Prefabs/Review/WinResultDialog/";

    extension(DialogManager dialogs)
    {
        // The bill of a won day has had five versions. The game opens the fifth.
        public WinResultController ShowWinResultDialog() =>
            dialogs._NewDialog<WinResultController>(Results + "WinResultContent", overlay: PopupOverlay.Clear);

        public WinResultDialog ShowWinResultDialog2() => dialogs._NewDialog<WinResultDialog>(Results + "WinResultDialog2");

        public WinResultDialog3 ShowWinResultDialog3() => dialogs._NewDialog<WinResultDialog3>(Results + "WinResultDialog3");

        public WinResultDialog4 ShowWinResultDialog4() => dialogs._NewDialog<WinResultDialog4>(Results + "WinResultDialog4");

        public WinResultDialog5 ShowWinResultDialog5() =>
            dialogs._NewDialog<WinResultDialog5>(Results + "WinResultDialog5", KVX.DialogVantor.Layer.L_1_Low);

        public ChallengWinResultDialog ShowChallengWinResultDialog() =>
            dialogs._NewDialog<ChallengWinResultDialog>(Results + "ChallengWinResultDialog").DismissOnOverlay();

        public masterGameDialog ShowMasterGameDialog() => dialogs._NewDialog<masterGameDialog>("Prefabs/MasterGame/masterGameDialog");
    }
}
