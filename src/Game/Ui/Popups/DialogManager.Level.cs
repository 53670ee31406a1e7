using Engine;
using KVX;
using Layer = KVX.DialogVantor.Layer;

/// <summary>The popups inside a level. They are known by name, so that the level can close them.</summary>
public sealed partial class DialogManager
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

    /// <summary>Opens a popup of the level; its controller on the template's root is still to be told what to show.</summary>
    public T _NewLevelDialog<T>(string path, string name, FrameMotion opening = FrameMotion.Grow) where T : Component
    {
        var canvas = _GetDefaultDialogCanvas(Layer.L_1, useHigherLayer: false);
        var content = VantorFunction.InstantiatePrefab(path) ?? throw new ArgumentException($"There is no popup template \"{path}\"");
        content.Name = name;
        var frame = ModalFrame.Make(canvas, content);
        (frame.OverlayColor, frame.Opening) = (COLOR_DIALOG_BG, opening);
        frame.Closed.Add(() => DeleteEmptyLayer(canvas, frame));
        frame.Open();
        return content.Get<T>() ?? throw new InvalidOperationException($"\"{path}\" doesn't carry a {typeof(T).Name}");
    }

    /// <summary>Closes a popup of the level by its name, and keeps the next touches from what lay below it.</summary>
    public void CloseDialog(string name)
    {
        if (name.Length == 0 || World.Find(name)?.Get<ModalFrame>() is not { } frame) return;
        frame.Close();
        UICommomMethod.__createEmptyMaskTouchCanvas(RestAfterClosing);
    }

    /// <summary>Takes the layer away with its last popup, unless a toast still stands there.</summary>
    internal static void DeleteEmptyLayer(SceneObject canvas, ModalFrame closed)
    {
        if (canvas.Children.Any(other => other != closed.Object)) return;
        DialogVantor.Instance.DeleteLayer(DialogVantor.Instance.GetLayer(canvas));
    }
}
