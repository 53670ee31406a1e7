using System.Numerics;
using Dialog3D;
using Gloabal;
using KVX.Rule;
using Modules;

namespace Davo3VScene;

/// <summary>
/// Takes the player where a task, a shop or a guide sends them: into the right shop first, and then to a place that the camera shows, to a
/// dialog or to another scene. A hand points at what is meant.
/// <para>
/// <see cref="RedirectInfo.type"/> is the way, and <see cref="RedirectInfo.placeType"/> says what exactly is meant there: a shop for the
/// catalogues, places for furniture, a shelf for the grocery, and for the others, if anything, a constant of <see cref="RedirectInfo"/>.
/// </para>
/// </summary>
internal sealed class Redirections(MainViewMediator hub, SwitchShopTool shops)
{
    private const string UsualDish = "11";
    private const string Bowls = "cat_food/food";
    private const string Pond = "Fishing/fishTouch";

    // Where the camera shows these places.
    private const float BarX = -46, ColdBarX = -64.6f, TablesX = -55.2f, MiddleOfYardX = -5.2f;

    /// <summary>Pages with one shop's goods and staff. Whoever looks for certain ones names their shop.</summary>
    private static readonly HashSet<RedirectionType> catalogues =
        [RedirectionType.CatDesign, RedirectionType.FoodDevelop, RedirectionType.FoodDesign, RedirectionType.WaiterDesign];

    /// <summary>Ways into the newest shop, unless the catalogue or the furniture that is meant belongs to another one.</summary>
    private static readonly HashSet<RedirectionType> inNewestShop =
    [
        .. catalogues, RedirectionType.Furniture, RedirectionType.SmallGame, RedirectionType.Customer, RedirectionType.Yard_LittleGame,
        RedirectionType.Purchase1, RedirectionType.ColdHouse_bar,
    ];

    private static readonly HashSet<RedirectionType> inCoffeeShop =
        [RedirectionType.ZodiziHouse, RedirectionType.ZodiziHouse_bar, RedirectionType.ZodiziHouse_desk];

    private static Facade Game => Facade.GetInstance();
    private static BagProxy Bag => ProxyCollection.bagProxy;
    private static MainView.SceneView Scene => MainView.sceneViewHolder;

    public void Follow(RedirectInfo info)
    {
        PointingHand.PointAt(null);
        Scene.cafe?.Tables.StopPointing();

        if (ShopFor(info) is { } shop)
            shops.SwitchShop(shop);

        var way = Ways.GetValueOrDefault(info.type);
        if (IsToSomebody(info) && Scene.ground?.Get<CatCyc3D>() is { } director)
            director.OnceAllAreIn(() => way?.Invoke(info));
        else
            way?.Invoke(info);
    }

    /// <summary>The shop in which the player finds what is meant; null if any will do. The first rule that fits holds.</summary>
    private static ShopType? ShopFor(RedirectInfo info)
    {
        if (catalogues.Contains(info.type) && info.placeType is [var shop])
            return (ShopType)shop;
        if (info is { type: RedirectionType.Furniture, placeType: [var place, ..] }
            && ProxyCollection.furniturePlaceProxy.ShopOf(place) is { } house)
            return house;
        if (inNewestShop.Contains(info.type))
            return ShopUnlock.GetUnlockedShopType(ShopUnlock.Level);
        if (info.placeType is [RedirectInfo.CoinsOfShop, var shopOfCoins])
            return (ShopType)shopOfCoins;
        if (IsWayToCoins(info))
            return GoldWay.ShopWithCoins;
        if (inCoffeeShop.Contains(info.type))
            return ShopType.Zodizi;

        return null;
    }

    /// <summary>Whether a hand is to show a cat, a guest or a clerk, who may still have to come into the shop.</summary>
    private static bool IsToSomebody(RedirectInfo info) => info.type switch
    {
        RedirectionType.ZodiziHouse or RedirectionType.HouseYard => info.placeType != null,
        RedirectionType.ZodiziHouse_bar or RedirectionType.ZodiziHouse_desk => true,
        _ => false,
    };

    private Dictionary<RedirectionType, Action<RedirectInfo>> Ways => field ??= new()
    {
        [RedirectionType.ShopInfo] = _ => OpenDialog(Define.UI.ShopUpgradeDialog),
        [RedirectionType.ZodiziHouse] = info => ToCat(info, inYard: false),
        [RedirectionType.HouseYard] = info =>
        {
            if (info.placeType is [RedirectInfo.FishAtToys])
                ToFish();
            else
                ToCat(info, inYard: true);
        },
        // Both shops have the same yard. Who is sent there looks for fish.
        [RedirectionType.ColdYard] = _ => ToFish(),
        [RedirectionType.Level] = _ => AskHouse(HouseMediator.MsgKey.OnClick_Level),
        [RedirectionType.Level_B] = _ => ToSecondMap(),
        [RedirectionType.StallMatch] = _ => AskHouse(HouseMediator.MsgKey.OnClick_StallMatch),
        [RedirectionType.Furniture] = info => KVX.MessageCenter.SendMessage<HouseMediator>(
            HouseMediator.MsgKey.ShowPuttingFrame, KVX.Rule.Task.GetTaskRedirectPlace(info.placeType).FirstOrDefault()),
        [RedirectionType.Purchase] = _ => hub.OnClick_Purchase(),
        [RedirectionType.CatDesign] = _ => OpenDialog(Dialog3D.Define.UIName.CatDesign2),
        [RedirectionType.FoodDevelop] = _ => OpenDialog(Dialog3D.Define.UIName.MenuDesign2),
        [RedirectionType.Yard_FoodDetail] = info =>
            OpenDialog(Define.UI.FoodDetailDialog, new FoodDetailInputData { foodId = DishToUpgrade(info) }),
        [RedirectionType.FoodDesign] = _ => OpenDialog(Dialog3D.Define.UIName.MenuDesign2),
        [RedirectionType.WaiterDesign] = _ => OpenDialog(Dialog3D.Define.UIName.EmployeeDesign),
        [RedirectionType.GradeGame] = _ => Yard.GoTo("ShopCompetitionScene"),
        [RedirectionType.Match_SweetDesign] = _ => Yard.GoTo("RareviZudiriMatchScene"),
        [RedirectionType.SmallGame] = _ => OpenDialog(Define.UI.GameDialog),
        [RedirectionType.ClawMachine] = _ => ToClawMachine(),
        [RedirectionType.Customer] = _ => OpenDialog(Define.UI.CustomerListDialog),
        [RedirectionType.Delivery] = _ => OpenDialog(Define.UI.TakeoutDialog),
        [RedirectionType.DiamondShop] = info => ToGrocery(info.placeType is [var shelf, ..] ? shelf : 1),
        [RedirectionType.DailyTask] = _ => OpenDialog(Dialog3D.Define.UIName.Task, TaskStyle.Daily),
        [RedirectionType.LukyWheel] = _ => OpenDialog(Define.UI.CatTreasureDialog),
        [RedirectionType.DestinyBox] = _ => OpenDialog(Define.UI.FruitMachineDialog),
        [RedirectionType.RmbShop_1] = _ => hub.ToRmbShop(RMBShopType.Diamond),
        [RedirectionType.RmbShop_2] = _ => hub.ToRmbShop(RMBShopType.Gift2),
        [RedirectionType.RmbShop_3] = _ => hub.ToRmbShop(RMBShopType.Card),
        [RedirectionType.Union] = _ => Game.SendInstanceCommand<OpenGuildCommand>(),
        [RedirectionType.ZodiziHouse_bar] = _ =>
        {
            ToHouse(BarX);
            Scene.cafe?.ShowHowToHelp();
        },
        [RedirectionType.ZodiziHouse_desk] = ToTables,
        [RedirectionType.Purchase1] = _ => ToHouse(BarX),
        [RedirectionType.ColdHouse_bar] = _ => ToHouse(ColdBarX),
        [RedirectionType.Yard_LittleGame] = _ =>
        {
            ToHouse(YardGroundTool.Current!.GameBox.transformPosition.X);
            PointingHand.PointAt(HouseGameBoxTool.gameBoxTrans);
        },
        [RedirectionType.Unknown1] = _ => ToYard(MiddleOfYardX),
        [RedirectionType.Yard_TV] = _ => ToThing("TV"),
        [RedirectionType.Yard_FishPool] = _ => ToThing(Pond),
        [RedirectionType.Yard_FlowerBox] = _ => ToThing("Plant/Box/cropTouch"),
        [RedirectionType.Yard_CatBasin] = _ => ToThing(Bowls),
        [RedirectionType.Yard_Pan] = _ => ToThing("Pan/pan"),
        [RedirectionType.Yard_OpenTV] = _ => AskYard(YardMediator.MsgKey.OnClick_TV),
        [RedirectionType.Yard_OpenCatBasin] = _ => AskYard(YardMediator.MsgKey.OnClick_Basin),
        [RedirectionType.Yar_OpenPan] = _ => AskYard(YardMediator.MsgKey.OnClick_Pan),
        [RedirectionType.Yard_FishPool_LevelUp] = _ => UpgradeInYard(XOf(Pond), YardBuilding.PondType),
        [RedirectionType.Yard_FlowerBox_LevelUp] = _ => UpgradeInYard(XOf("Plant"), YardBuilding.FlowerBoxType),
        [RedirectionType.Yard_Pan_LevelUp] = _ => UpgradeInYard(null, YardBuilding.PanType),
    };

    private static void OpenDialog(string name, object? body = null) => Game.SendInstanceCommand<ShowDialogCommand>(name, body);

    private static void ToHouse(float? x = null) => KVX.MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToHouse, x);

    private static void ToYard(float? x = null) => KVX.MessageCenter.SendMessage<DragCameraScript>(DragCameraScript.MsgKey.ToYard, x);

    /// <summary>
    /// Moves the camera to the cat that is asked for, and points at it or at its bubble. When no cat has words or hearts, the camera shows
    /// another one: the next come soon where the player sees cats.
    /// </summary>
    /// <param name="inYard">Where the camera goes when there's no cat to show, or none is asked for.</param>
    private static void ToCat(RedirectInfo info, bool inYard)
    {
        var director = Scene.ground?.Get<CatCyc3D>();
        var cats = director?.Cats.ToList() ?? [];
        switch (info.placeType)
        {
            case [RedirectInfo.SpeakingCat]:
                var speaker = CallSpeaker(director) ?? cats.Find(cat => cat.IsInYard);
                MoveTo(speaker);
                PointingHand.PointAt(speaker?.Bubbles.Talkobj?.Need("pop"));
                break;
            case [RedirectInfo.CatWithHearts]:
                var earner = director?.Earnings.Offer() ?? cats.Find(cat => !cat.IsInYard);
                MoveTo(earner);
                PointingHand.PointAt(earner?.Bubbles.Heartobj?.Object.Need("pop"));
                break;
            case [RedirectInfo.AnyCat]:
                ToLap(director);
                break;
            default:
                MoveTo(null);
                break;
        }

        void MoveTo(YardCat3D? cat)
        {
            if (cat?.IsInYard ?? inYard)
                ToYard(cat?.Object.Position.X);
            else
                ToHouse(cat?.Object.Position.X);
        }
    }

    /// <summary>
    /// Shows a guest who can take a cat on their lap, and lets a cat come that the player can carry there. It waits, as a tap only pets it.
    /// </summary>
    private static void ToLap(CatCyc3D? director)
    {
        if (director?.customerCyc is not { } cafe)
        {
            ToHouse(TablesX);
            return;
        }

        // The camera shows what the player sees on entering, where a cat has a place of its own and nothing hides it.
        float view = DragCameraScript.OpeningX;
        var place = director.Ground.FirstPlace;

        // Only for a guest who sits elsewhere it moves on, and the cat waits a few steps before them.
        if (cafe.FindLap() is { IsInFirstView: false } guest)
        {
            view = guest.Object.Position.X;
            place = guest.Object.Position + new Vector3(4, 0, -4);
        }

        ToHouse(view);

        // A cat that waits since the last time comes again. Otherwise it is the nearest one with nothing to do.
        var free = director.Cats.Where(cat => cat is { IsInYard: false, IsStrollState: true, PlayWithCustomerID: 0 });
        var companion = director.Cats.FirstOrDefault(cat => cat.Handling.AsksForLap)
            ?? free.MinBy(cat => Vector3.Distance(cat.Object.Position, place));
        companion?.Handling.AskForLap(place);
        PointingHand.PointAt(companion?.Object, isHeld: true);
    }

    /// <summary>Calls a cat that has something to say, rather one that sits than one that is busy. Null when no cat here has.</summary>
    private static YardCat3D? CallSpeaker(CatCyc3D? director)
    {
        var speakers = director?.Cats.Where(cat => cat.HasWord && !cat.Handling.IsCalled) ?? [];
        var speaker = speakers.MaxBy(cat => (cat.CanOffer, cat.IsStrollState));
        speaker?.Handling.BeHeard();
        return speaker;
    }

    /// <summary>
    /// Moves the camera to the fish beside the toys. Only fed cats leave some, so it goes to their bowl when there are none.
    /// </summary>
    private static void ToFish()
    {
        var fish = Scene.ground?.Find("GoldenFishRoot")?.Children.FirstOrDefault();
        if (fish == null)
        {
            ToThing(Bowls);
            return;
        }

        ToYard(fish.Position.X);
        PointingHand.PointAt(fish);
    }

    /// <summary>
    /// Moves the camera to the tables, where a hand shows the coins, or to a cat with hearts. Who waits for guests has nothing to tap.
    /// </summary>
    private static void ToTables(RedirectInfo info)
    {
        if (info.placeType is [RedirectInfo.CatWithHearts])
        {
            ToCat(info, inYard: false);
            return;
        }

        ToHouse(TablesX);
        if (!IsWayToCoins(info))
            return;

        // The tables by the door may be empty, while coins lie on others.
        if (Scene.cafe?.Tables.PointAtCoins(TablesX, info.wantedGold) is { } coins && !CafeTables.IsInSight(coins, TablesX))
            ToHouse(coins.Object.Position.X);
    }

    private static bool IsWayToCoins(RedirectInfo info) => info.type == RedirectionType.ZodiziHouse_desk
        && info.placeType is not [RedirectInfo.GuestsAtTables or RedirectInfo.CatWithHearts];

    /// <summary>The dish for tasks that want one upgraded. One that has reached the shop's level would take no ingredients.</summary>
    private static string DishToUpgrade(RedirectInfo info)
    {
        var open = Bag.data.ownedFoodMenu.datas.FindAll(dish => dish.isDeveloped && dish.level < ShopUnlock.Level);
        if (info.placeType is not [RedirectInfo.QuickestDish] && open.Exists(dish => dish.id == UsualDish))
            return UsualDish;

        // Some of the tasks that lead here count the coffee shop's dishes alone.
        var ofCoffeeShop = open.FindAll(dish => dish.shopType == ShopType.Zodizi);
        var levels = Game.InstanceProxy<FoodLevelSourceDataProxy>();
        return (ofCoffeeShop.Count > 0 ? ofCoffeeShop : open)
            .MinBy(dish => (levels.GetLevelDataById(dish.level).likable - dish.likable, dish.id != UsualDish))?.id ?? UsualDish;
    }

    /// <summary>Moves the camera to a thing of the yard and points at it.</summary>
    private static void ToThing(string path)
    {
        ToYard(XOf(path));
        var thing = Scene.ground?.Find(path);

        // The middle of the cats' bowls is the ground between them.
        PointingHand.PointAt(thing?.FindDeep("bowl1") ?? thing);
    }

    private static float? XOf(string thing) => Scene.ground?.Find(thing)?.Position.X;

    /// <summary>Moves the camera to the claw machine and opens it. So the player sees afterwards where it stands.</summary>
    private static void ToClawMachine()
    {
        ToHouse(MiniGames.ClawMachine.Current?.Position.X);
        SmallGameMgr.Instance.OpenClawMachine();
    }

    private static void AskHouse(HouseMediator.MsgKey key)
    {
        ToHouse();
        KVX.MessageCenter.SendMessage<HouseMediator>(key);
    }

    private static void AskYard(YardMediator.MsgKey key)
    {
        ToYard();
        KVX.MessageCenter.SendMessage<YardMediator>(key);
    }

    private static void ToSecondMap()
    {
        Game.InstanceProxy<LevelScene.MapLevelDataArchiveProxy>().UpdateLastPlayMap(2);
        AskHouse(HouseMediator.MsgKey.OnClick_Level);
    }

    private static void ToGrocery(int shelf)
    {
        ToHouse();
        OpenDialog(Define.UI.GoodsShopDialog, shelf);
    }

    private static void UpgradeInYard(float? x, int building)
    {
        ToYard(x);
        OpenDialog(Define.UI.BuildingUpgradeDialog, building);
    }
}
