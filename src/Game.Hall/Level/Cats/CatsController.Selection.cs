using GameScene;
using KVX;

// The choice of cats before a level. Confirming it takes the level's power.
public sealed partial class CatsController
{
    private const int DayOfGuide = 2;

    private static GameCanvasController Hud => GameCanvasController.Instance;

    /// <summary>Whether the player chooses cats before the level. The first day, takeouts and most lessons have no cats.</summary>
    public static bool IsShowSelectCat() => Session.GetGameType() switch
    {
        GameTypeEnum.ChallengeLevel or GameTypeEnum.GameMatchLevel => true,
        _ when Session.GetLevel() == 1 => false,
        GameTypeEnum.CookingLevel => false,
        GameTypeEnum.GameAdvancedLevel =>
            ResourceManager.GetZodiziAdvancePropertyByMapLevel(Session.GetLevel()) is { unlockCat.Length: > 0 },
        _ => true,
    };

    public void LoadSelectCatsDialog()
    {
        var choice = Popups.ShowCatSelectionDialog3();
        if (Session.GetGameType() == GameTypeEnum.NormalLevel && Session.GetLevel() == DayOfGuide)
            choice.ShowGuide();

        Hud.AddDialog(DialogManager.SELECTCAT_POPUP_NAME);
        choice.Day = Session.GetLevel();
        choice.OnConfirmSelect(usePower =>
        {
            Hud.RemoveDialog(DialogManager.SELECTCAT_POPUP_NAME);
            Session.DeletePower(PriceOfStart(usePower));
            LoadCats();
            ShowCat();
            Session.SaveArchiving(ArchivingEnum.All);
            Session.SaveArchiving2Config(sync: false);
        });
        choice.OnCancelSelect(() =>
        {
            Hud.RemoveDialog(DialogManager.SELECTCAT_POPUP_NAME);
            Session.TurnBack();
            LevelOutcome.ReturnToHouse();
        });
    }

    /// <summary>The power that the level takes at its start.</summary>
    public static int PriceOfStart(bool usePower) => GameController.IsTutorial || IsFree(usePower) ? 0 : Session.PowerOfLevel;

    /// <summary>Whether the level costs no power: a match that an advert has paid for, or a drink that is already learned.</summary>
    private static bool IsFree(bool usePower) => Session.GetGameType() switch
    {
        GameTypeEnum.UnlockZodiziLevel => !Session.IsNewDrink,
        GameTypeEnum.GameMatchLevel => !usePower,
        _ => false,
    };
}
