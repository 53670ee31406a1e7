using Engine;
using KVX;
using SkiaSharp;

/// <summary>
/// Opens the hall's popups. Most lie on the layers over the screen, as everywhere in the game; those of a level lie below them, and the
/// level closes them by name. What opens a certain popup stands beside it, in a class that ends in Entry or Entries.
/// </summary>
public sealed class DialogManager : PopupManager
{
    public const string FAILED_POPUP_NAME = "FailedPopup";
    public const string SETTING_POPUP_NAME = "SettingPopup";
    public const string SETTINGREPLAY_POPUP_NAME = "SettingReplayPopup";
    public const string TIP_POPUP_NAME = "ComTipPopup";
    public const string INTRODUCTION_POPUP_NAME = "IntroductionPopup";
    public const string COOKINGTIP_POPUP_NAME = "CookingTipPopup";
    public const string COOKINGFORMULA_POPUP_NAME = "CookingFormulaPopup";
    public const string LASTCOOKING_POPUP_NAME = "LastCookingPopup";
    public const string GAMESHOP_POPUP_NAME = "GameShopPopup";
    public const string UNLOCKZODIZIHELP_POPUP_NAME = "UnLockZodiziHelpPopup";
    public const string REDUCEPOWERCONFIRM_POPUP_NAME = "ReducePowerConfirmPopup";
    public const string ExistGAME_POPUP_NAME = "ExistPopup";
    public const string SELECTCAT_POPUP_NAME = "SelectCatPopup";
    public const string ROLEINFO_POPUP_NAME = "RoleInfoPopup";
    public const string STORY_POPUP_NAME = "StoryPopup";

    private const float RestAfterClosing = 1;

    public static new DialogManager Instance => SceneSingleton<DialogManager>.Get(keep: false);

    /// <summary>The sound of a simple dialog's button.</summary>
    public string OnButtonClickSound { get; set; } = SoundAudioEnum.System_ClickSound;

    /// <summary>The sound that a simple dialog makes when it opens.</summary>
    public string OnShowSound { get; set; } = SoundAudioEnum.DialogGoSound;

    /// <summary>The object that carries the level's popups: the scene's own canvas for them, or else the manager's.</summary>
    public SceneObject GetPlayGameDialogCanvas() =>
        World.Find(nameof(DialogManager)) is { } own && own.Layer == LayerNames.Number("Layer2") ? own : Object;

    /// <summary>Closes a popup of the level by its name. For a moment, touches don't reach what lay below it.</summary>
    public void CloseDialog(string name)
    {
        // A popup on one of the layers may have the same name. It isn't meant here: those are dismissed, not closed.
        var named = World.FindAll<ModalFrame>().Where(frame => frame.Name == name && frame.Content?.Get<Zodizi.BaseDialog>() == null);
        if (named.MinBy(frame => frame.IsClosing) is not { } closed)
            return;

        closed.Close();
        UICommomMethod.__createEmptyMaskTouchCanvas(RestAfterClosing);
    }

    /// <summary>Opens a popup of the level. The caller then passes the data to its controller on the template's root.</summary>
    internal static T _NewLevelDialog<T>(SceneObject under, string path, string name, FrameMotion opening, SKColor? overlay = null)
        where T : GameSceneBaseDialog
    {
        if (under.GetAbove<Canvas>() == null)
            MakeCanvas(under);

        var template = VantorFunction.LoadPrefab(path) ?? throw new ArgumentException($"There is no popup template \"{path}\"");
        if (template.Get<T>() == null)
            throw new InvalidOperationException($"\"{path}\" doesn't carry a {typeof(T).Name}");

        var frame = ModalFrame.Make(under, template.Clone(under));
        frame.Object.Name = name;
        frame.Object.Tag = PopupTag;
        frame.OverlayColor = overlay ?? COLOR_DIALOG_BG;
        frame.Opening = opening;
        frame.Open();
        return frame.Content!.Get<T>()!;
    }

    // The canvas is above the scene and below all layers, as messages have to appear over the level's popups.
    private static void MakeCanvas(SceneObject carrier)
    {
        var camera = new SceneObject("Camera", carrier).Add<Camera>();
        camera.Depth = (int)DialogVantor.Layer.L_2_Low - 1;
        camera.OnlyCanvases = true;
        carrier.Add(new Canvas { Camera = camera });
    }
}
