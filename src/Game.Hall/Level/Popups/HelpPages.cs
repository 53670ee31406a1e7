using Engine;
using static PlayGameResourceAsset;

/// <summary>The help of a level that unlocks a drink.</summary>
public sealed class UnLockZodiziHelpDialog : GameSceneBaseDialog
{
    /// <param name="closeAction">Is not used: the pages close the popup themselves.</param>
    public void InitDialog(Action? closeAction) => World.Templates.Make(Prefab_Path + "HelpScrollView", Object);

    public override void OnReturn() => ClosePopup(DialogManager.UNLOCKZODIZIHELP_POPUP_NAME);
}

/// <summary>A page of the help.</summary>
public sealed class HelpItemData
{
    public string index = "";
    public List<string> tipStrings = [];
    public SceneObject content = null!;
    public SceneObject? tipStringContent;
}

/// <summary>Holds the pages of the help that is open.</summary>
public sealed class HelpDataSource : ListDataSource<HelpItemData>
{
    private static readonly PerWorld<HelpDataSource?> instance = new(() => null);
    private static readonly PerWorld<int> page = new(() => 0);

    public static HelpDataSource? Get => Find(instance);

    /// <summary>The page that was open when the player closed the help in this level.</summary>
    public static int CurrentIndex { get => page.Value; set => page.Value = value; }
}

/// <summary>Further help on a drink's recipe. The game doesn't open it.</summary>
[PublicAPI]
public sealed class HelpDialogController : GameSceneBaseDialog
{
    public void InitDialog(CookingFormulaInfo info) => AudioManager.Instance.PlaySoundAsync(SoundAudioEnum.System_ClickSound);

    public override void OnReturn() => ClosePopup(DialogManager.COOKINGFORMULA_POPUP_NAME);
}
