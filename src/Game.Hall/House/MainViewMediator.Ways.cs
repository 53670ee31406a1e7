using ClientDefine;
using KVX;
using QVFW;
using Review;
using static ClientDefine.TaskRedirectionType;
using static Review.PetShopDialog1;
using static Review.PetShopShelves;

namespace ZodiziHouseScene;

// Where popups and tasks can lead from the house: into a level, to a popup or a thing in the room, and into the yard.
public sealed partial class MainViewMediator
{
    private const int LastDay = 330;

    /// <summary>Boards of takeout have no numbers.</summary>
    private const int NoLevel = -1;

    /// <summary>
    /// Starts the day's level, if the player has the power for it. For a day that was left unfinished the power is paid already.
    /// </summary>
    public void _ToBusiness()
    {
        if (!SysConfig.CheatOn && Player.day_progress > LastDay)
        {
            Popups.ShowPromptDialog("恭喜您完成当前全部关卡，后续内容将陆续开放")
                .OnDismiss(() => Keeper.Say("外卖、大师挑战和大赛都还开着，进阶教学也能再玩。"));
        }
        else if (!GamePlayTool.IsDayLeftOpen && !GamePlayTool.HasPowerForDay)
            OfferPower(GameController.PowerOf(GameTypeEnum.NormalLevel));
        else
            StartGame(GameTypeEnum.NormalLevel, Player.day_progress);
    }

    /// <summary>Starts a level that a popup has asked for by a message.</summary>
    private void StartLevel(int what, object? obj)
    {
        // What calculates a level plans its visitors, and returns its number.
        switch (what, obj)
        {
            case (MSG_KEY_TO_SCENE_ZODIZI_LEVEL, string drink):
                StartGame(GameTypeEnum.UnlockZodiziLevel, GameRule.Business.CalculateZodiziLevel(drink));
                break;
            case (MSG_KEY_TO_SCENE_MASTER_LEVEL, string challenge):
                StartGame(GameTypeEnum.ChallengeLevel, GameRule.Business.CalculateMasterLevel(challenge));
                break;
            case (MSG_KEY_TO_SCENE_FRIEND_HELP_LEVEL, ClientDefine.Store.FriendMessage call):
                StartGame(GameTypeEnum.HelpLevel, GameRule.Business.CalculateFriendHelpLevel(call));
                break;
            case (MSG_KEY_TO_SCENE_TAKEOUT_LEVEL, bool consumesTicket):
                GameRule.Business.CalculateTakeout();
                StartGame(GameTypeEnum.CookingLevel, NoLevel, consumesTicket);
                break;
            case (MSG_KEY_TO_SCENE_ADVANCED_LEVEL, string lesson):
                StartGame(GameTypeEnum.GameAdvancedLevel, GameRule.Business.CalculateAdvanced(lesson));
                break;
            case (MSG_KEY_TO_SCENE_MATCH_LEVEL, string board):
                Log.Warn("match level:" + board);
                string[] parts = board.Split('|');
                StartGame(GameTypeEnum.GameMatchLevel, GameRule.Business.CalculateMatch(parts[0]), matchTime: Cell.NumberAt(parts, 1));
                break;
        }
    }

    private void StartGame(GameTypeEnum type, int level, bool isConsumeTicket = true, int matchTime = -1) =>
        Levels.StartGame(type, level, isConsumeTicket, matchTime);

    /// <summary>Leads to the place where a task can be done. An unknown one leads nowhere.</summary>
    /// <param name="thing">What the task names. The list in which it stands shows it.</param>
    public void RedirectTaskUI(TaskRedirectionType pType, string thing = "")
    {
        Action? go = pType switch
        {
            PlayGame => _ToBusiness,
            ZodiziHose_Match => () => _PopupMatch(MatchDialog.Nothing),
            ZodiziHose_Match_Power => () => _PopupMatch(MatchDialog.EnergyRefill),
            ZodiziHose_Match_Success => () => _PopupMatch(MatchDialog.LevelResult),
            ZodiziHose_AdvancedTeach => () => _PopupShopLevel(ShopController.TeachTab),
            ZodiziHose_LockZodizi => () => _PopupShopLevel(ShopController.DrinksTab, thing),
            ZodiziHose_MasterGame => _PopupMasterChallenge,
            ZodiziHose_Customer => _PopupCustomer,
            ZodiziHose_AddFriend => () => OpenFriends().SwitchTab(FriendDialog.NewFriendsTab),
            House_Friends => _PopupFriend,

            House_Cat => () => Cats.Spoil(),
            House_Snacks => () => Cats.SpoilWith(SnacksTag, CatTreats.IsSnack),
            House_Comb => () => Cats.SpoilWith(CleaningTag, CatTreats.IsComb),
            House_Bath => () => Cats.SpoilWith(CleaningTag, CatTreats.IsLotion),
            House_Bowl => Cats.FillBowl,
            House_Talk => Cats.Talk,

            House_Rod => () => Pastimes.GoFishing(),
            House_Rod_RedWorms => () => Pastimes.GoFishing(FishingGame.RedWorms),
            House_Rod_SecretBait => () => Pastimes.GoFishing(FishingGame.SecretBait),
            House_Net => () => Pastimes.GoFishing(FishingGame.Net),
            House_Pan => Pastimes.Cook,
            House_LargePan => Pastimes.CookMuch,
            House_Planter => Pastimes.GoGardening,

            House_PetShop_Cats => () => OpenForHouse(BigTabType.Cat).PointAt(thing),
            House_PetShop_Things => () => OpenForHouse(BigTabType.Installation),
            House_PetShop_Houses => () => OpenForHouse(BigTabType.Installation, HousesTag).PointAt(thing),
            House_PetShop_Basins => () => OpenForHouse(BigTabType.Installation, BasinsTag).PointAt(thing),
            House_PetShop_Toys => () => OpenForHouse(BigTabType.Installation, ToysTag).PointAt(thing),
            House_PetShop_Tools => () => OpenForHouse(BigTabType.Installation, ToolsTag).PointAt(thing),

            Yard or Yard_Shop or Yard_Basin or Yard_Shelter or Yard_Shop_Setting_1 or Yard_Shop_Setting_2 or Yard_Shop_Setting_3
                or Yard_Shop_Setting_4 => () => AssistTool.Scene_ToYard(MainView.HouseScene, pType),
            _ => null,
        };
        go?.Invoke();
    }
}
