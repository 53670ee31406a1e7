using Dialog3D;
using Engine;
using Gloabal;
using LoadingScene;
using QVFW;
using static Gloabal.GuideType;

namespace Davo3VScene;

/// <summary>
/// Chooses the guide that is due in the hub. Its other parts hold what the steps of the guides call: an action does what the player's tap
/// on the real button would do.
/// </summary>
public sealed partial class Davo3V4GuideCommand : LoggedCommand
{
    public const string PurchaseDialog = "Purchase";
    public const string CatToyDialog = "CatToy";
    public const string Guide_ListItemName = "GuideItem";
    public const string CheckGuide = nameof(CheckGuide);

    private const string PATH_STORE = "House/store";

    /// <summary>
    /// For each dialog, the guide that starts when the player opens it, and the later half of that guide. It only starts while the main
    /// task leads to that half.
    /// </summary>
    private static readonly Dictionary<string, (GuideType Guide, GuideType Later)> dialogGuideDic = new()
    {
        ["CatDesignDialog"] = (CatDesign, CatDesign_F),
        ["CatFeedDialog"] = (CatFood, CatFood_F),
        [PurchaseDialog] = (Purchase, Purchase_F),
        [CatToyDialog] = (CatToy, CatToy_F),
        ["CookingUIForm"] = (Cooking, Cooking_F),
        ["GameUIForm"] = (LittleGame, LittleGame_F),
    };

    private static readonly GuideType[] guideTypes =
    [
        GuideType.FoodMenu, GuideType.GetCat, BeginGame, AddTablesAndChairs, GuideType.Takeout,
        GuideType.FruitMachine, Level, GuideType.CatTreasure, StallMatch, Sweet, ChangeShop,
    ];

    private static readonly PerWorld<string?> guideCat = new(() => null);

    private static UIManager Forms => UIManager.GetInstance();

    /// <summary>The id of the cat that the guide is about.</summary>
    public static string? Guide_CatId
    {
        get => guideCat.Value;
        set => guideCat.Value = value;
    }

    /// <summary>Whether the hub has a guide for the player now, or one that was interrupted.</summary>
    public static bool IsGuideDue => GuideCommand.GetCurrentGuide() != None || GuideCommand.CheckGuide(guideTypes) != None;

    /// <summary>
    /// Starts the guide in the body, or the hub's first one, if it is due. A guide that was interrupted by another scene goes on.
    /// </summary>
    protected override void Run(INotification notification)
    {
        var running = GuideCommand.GetCurrentGuide();
        if (running != None && !Forms.HasUI(nameof(GuideUIForm)))
            StartGuide(running);
        else if (notification.Body is GuideType wanted)
            StartGuide(GuideCommand.CheckGuide(wanted));
        else
            GuideCommand.StartAfterDialogs(GuideCommand.CheckGuide(guideTypes));
    }

    public static void StartGuide(GuideType guide)
    {
        if (guide != None)
            Facade.GetInstance().SendInstanceCommand<GuideCommand>(GuideCommand.StartGuide, guide);
    }

    /// <summary>Starts the guide to the first new table as soon as the player can pay for it, unless a dialog is open.</summary>
    public static void CheckWhetherTableCanBePaid()
    {
        if (Forms.FrontPopup == null)
            StartGuide(GuideCommand.CheckGuide(AddTablesAndChairs));
    }

    /// <summary>
    /// Starts the guide of a dialog that has just opened, if the main task leads there. A player who has done the task already needs no
    /// guide, which would ask for things that aren't there any more.
    /// </summary>
    public static void CheckGuideWithTask(string? viewName)
    {
        if (viewName != null && dialogGuideDic.TryGetValue(viewName, out var known) && GetGuideWithTask(known.Later)
            && KVX.Rule.Task.GetFirstMainTask().state == TaskState.None)
            StartGuide(GuideCommand.CheckGuide(known.Guide));
    }

    /// <summary>Whether the main task leads to a guide.</summary>
    public static bool GetGuideWithTask(GuideType guide) =>
        KVX.Rule.Task.GetFirstMainTask() is { id.Length: > 0 } task && task.extraType == (int)guide;

    public void StartCheckGuide() => SendInstanceCommand<Davo3V4GuideCommand>(CheckGuide);

    public void Welcome_OverGuide() => Forms.CloseUIForms(Define.UI.WelcomeUI, isDestroy: true);

    private static CustomerCyc3D? Cafe => World.Current.Find(PATH_STORE)?.Get<CustomerCyc3D>();

    /// <summary>Does what a tap on a button of another screen would do.</summary>
    /// <param name="receiver">The full name of the screen's mediator.</param>
    /// <param name="key">The number of the message in the mediator's <c>MsgKey</c>, counted from 0.</param>
    private static void Tell(string receiver, int key, object? body = null) => KVX.MessageCenter.SendMessage(receiver, key, body);

    private static void TellYard(YardMediator.MsgKey key, object? body = null) => KVX.MessageCenter.SendMessage<YardMediator>(key, body);

    /// <summary>Darkens the screen for a moment, to hide a change of the scene.</summary>
    private void ShowDark(float toBlack = 0.8f, float hold = 0.8f) => SendInstanceCommand<ShowLoadingDarkCommand>(
        LoadingScene.ProConst.Notify.Command_ShowLoadingDark, new LoadingDarkData(hold, toBlack, 0.8f, 0));

    private void ShowDarkSoon() => ShowDark(toBlack: 0.2f);

    private void Open(string form, object? body = null) => SendInstanceCommand<ShowDialogCommand>(form, body);

    private void Close(string form) => SendInstanceCommand<CloseDialogCommand>(form);
}
