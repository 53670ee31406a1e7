using Review;

/// <summary>Opens the pages that end a day, as each kind of level has its own.</summary>
public sealed partial class DialogManager
{
    private const string Results = "Prefabs/Review/WinResultDialog/";

    // The bill of a won day has had five versions. The game opens the fifth.
    public WinResultController ShowWinResultDialog() => _NewDialog<WinResultController>(Results + "WinResultContent", overlay: clear);

    public WinResultDialog ShowWinResultDialog2() => _NewDialog<WinResultDialog>(Results + "WinResultDialog2");

    public WinResultDialog3 ShowWinResultDialog3() => _NewDialog<WinResultDialog3>(Results + "WinResultDialog3");

    public WinResultDialog4 ShowWinResultDialog4() => _NewDialog<WinResultDialog4>(Results + "WinResultDialog4");

    public WinResultDialog5 ShowWinResultDialog5() =>
        _NewDialog<WinResultDialog5>(Results + "WinResultDialog5", KVX.DialogVantor.Layer.L_1_Low);

    public ChallengWinResultDialog ShowChallengWinResultDialog() =>
        _NewDialog<ChallengWinResultDialog>(Results + "ChallengWinResultDialog").DismissOnOverlay();

    public masterGameDialog ShowMasterGameDialog() => _NewDialog<masterGameDialog>("Prefabs/MasterGame/masterGameDialog");
}
