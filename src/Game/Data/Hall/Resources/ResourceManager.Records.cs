using static ClientDefine.Store;

namespace KVX;

// The smaller saves of the hall generation, each a file of its own.
public partial class ResourceManager
{
    public User? UserData { get; private set; }

    public void LoadUserData() => UserData ??= ReadPersistentFile<User>("data/user.json");

    public void ReLoadUserData() => UserData = ReadPersistentFile<User>("data/user.json");

    public void SaveUserData() => WritePersistentFile("data/user.json", UserData);

    public Phone? PhoneData { get; private set; }

    public void LoadPhoneData() => PhoneData = ReadPersistentFile<Phone>("data/phone.json");

    public void SavePhoneData() => WritePersistentFile("data/phone.json", PhoneData);

    public void SavePhoneData(Phone pPhone, bool pNeedReload) =>
        PhoneData = Save("data/phone.json", pPhone, pNeedReload) ?? PhoneData;

    public Time? TimeData { get; private set; }

    public void LoadTimeData() => TimeData = ReadPersistentFile<Time>("data/time.json");

    public void SaveTimeData() => WritePersistentFile("data/time.json", TimeData);

    public FocusTime? FocusTimeData { get; private set; }

    public void LoadFocusTimeData() => FocusTimeData = ReadPersistentFile<FocusTime>("data/focustime.json");

    public void SaveFocusTimeData() => WritePersistentFile("data/focustime.json", FocusTimeData);

    public PlayerPetShop? PlayerPetShopData { get; private set; }

    public void LoadPlayerPetShopData() => PlayerPetShopData = ReadPersistentFile<PlayerPetShop>("data/player_petshop.json");

    public void SavePlayerPetShopData() => WritePersistentFile("data/player_petshop.json", PlayerPetShopData);

    public void SavePlayerPetShopData(PlayerPetShop pPlayerPetShop, bool pNeedReload) =>
        PlayerPetShopData = Save("data/player_petshop.json", pPlayerPetShop, pNeedReload) ?? PlayerPetShopData;

    public CatLog? CatLogData { get; private set; }

    public void LoadCatLogData() => CatLogData = ReadPersistentFile<CatLog>("data/cat_log.json");

    public void SaveCatLogData() => WritePersistentFile("data/cat_log.json", CatLogData);

    public void SaveCatLogData(CatLog pCatLog, bool pNeedReload) =>
        CatLogData = Save("data/cat_log.json", pCatLog, pNeedReload) ?? CatLogData;

    public YardGround? YardGround { get; private set; }

    public void LoadYardGroundData() => YardGround = ReadPersistentFileWithLit<YardGround>("data/player_yard_ground.json");

    public void SaveYardGroundData() => WritePersistentFileWithLit("data/player_yard_ground.json", YardGround);

    public Shelter? ShelterData { get; private set; }

    public void LoadShelterData() => ShelterData = ReadPersistentFileWithLit<Shelter>("data/shelter.json");

    public void SaveShelterData() => WritePersistentFileWithLit("data/shelter.json", ShelterData);

    public UserFriends? UserFriends { get; private set; }

    public void LoadUserFriendsData() => UserFriends = ReadPersistentFileWithLit<UserFriends>("data/user_friends.json");

    public void SaveUserFriendsData() => WritePersistentFileWithLit("data/user_friends.json", UserFriends);

    public SystemMessage? SystemMessage { get; private set; }

    public void LoadSystemMessageData() => SystemMessage = ReadPersistentFileWithLit<SystemMessage>("data/systemmessage.json");

    public void SaveSystemMessageData() => WritePersistentFileWithLit("data/systemmessage.json", SystemMessage);

    public ZodiziMatch? ZodiziMatchData { get; private set; }

    public void LoadZodiziMatchData() => ZodiziMatchData = ReadPersistentFile<ZodiziMatch>("data/zodizi_match.json");

    public void SaveZodiziMatchData() => WritePersistentFile("data/zodizi_match.json", ZodiziMatchData);

    public void SaveZodiziMatchData(ZodiziMatch pZodiziMatch, bool pNeedReload) =>
        ZodiziMatchData = Save("data/zodizi_match.json", pZodiziMatch, pNeedReload) ?? ZodiziMatchData;

    public OrderData? OrderData { get; private set; }

    public void LoadOrderData() => OrderData = ReadPersistentFile<OrderData>("data/player_order.json");

    public void SaveOrderData() => WritePersistentFile("data/player_order.json", OrderData);

    public void SaveOrderData(OrderData pOrderData, bool pNeedReload) =>
        OrderData = Save("data/player_order.json", pOrderData, pNeedReload) ?? OrderData;

    public LimitGoodsData? LimitGoodsData { get; private set; }

    public void LoadLimitGoodsData() => LimitGoodsData = ReadPersistentFile<LimitGoodsData>("data/player_limit_goods.json");

    public void SaveLimitGoodsData() => WritePersistentFile("data/player_limit_goods.json", LimitGoodsData);

    public void SaveLimitGoodsData(LimitGoodsData pLimitGoodsData, bool pNeedReload) =>
        LimitGoodsData = Save("data/player_limit_goods.json", pLimitGoodsData, pNeedReload) ?? LimitGoodsData;

    public PlayerCatRefreshQueue? CatRefreshQueue { get; private set; }

    public void LoadPlayerCatRefreshData() =>
        CatRefreshQueue = ReadPersistentFileWithLit<PlayerCatRefreshQueue>("data/player_cat_refresh.json");

    public void SavePlayerCatRefreshData() => WritePersistentFileWithLit("data/player_cat_refresh.json", CatRefreshQueue);
}
