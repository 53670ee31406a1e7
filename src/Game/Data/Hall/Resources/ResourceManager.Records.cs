/*
 * Keeps the hall's smaller records in memory, with a load that reads a file into its property and
 * a save that writes the property back. The properties start as null, and the writers skip null,
 * so a save before the load leaves the file alone. A load puts a new object in the property, so
 * changes made to one fetched earlier are no longer saved. The plain and the WithLit methods use
 * different JSON code, so a file must be read and written by the same kind.
 */
using static ClientDefine.Store;
using static Definition.Constant;

namespace KVX;

// The smaller saves of the hall generation, each a file of its own.
public partial class ResourceManager
{
    public User? UserData { get; private set; }

    /// <summary>
    /// Reads only when nothing is in memory, so a repeated call keeps changes that are not saved
    /// yet.
    /// </summary>
    public void LoadUserData() => UserData ??= ReadPersistentFile<User>(FILE_USER);

    /// <summary>
    /// Reads in any case and drops unsaved changes, unlike LoadUserData.
    /// </summary>
    public void ReLoadUserData() => UserData = ReadPersistentFile<User>(FILE_USER);

    public void SaveUserData() => WritePersistentFile(FILE_USER, UserData);

    public Phone? PhoneData { get; private set; }

    public void LoadPhoneData() => PhoneData = ReadPersistentFile<Phone>(FILE_PHONE);

    public void SavePhoneData() => WritePersistentFile(FILE_PHONE, PhoneData);

    public Time? TimeData { get; private set; }

    /// <summary>
    /// Has to read the file at every call, because FollowExchange uses it to replace a record that
    /// is already loaded.
    /// </summary>
    public void LoadTimeData() => TimeData = ReadPersistentFile<Time>(FILE_TIME);

    public void SaveTimeData() => WritePersistentFile(FILE_TIME, TimeData);

    public FocusTime? FocusTimeData { get; private set; }

    public void LoadFocusTimeData() => FocusTimeData = ReadPersistentFile<FocusTime>(FILE_FOCUS_TIME);

    public void SaveFocusTimeData() => WritePersistentFile(FILE_FOCUS_TIME, FocusTimeData);

    public PlayerPetShop? PlayerPetShopData { get; private set; }

    public void LoadPlayerPetShopData() => PlayerPetShopData = ReadPersistentFile<PlayerPetShop>(FILE_PLAYER_PETSHOP);

    public void SavePlayerPetShopData() => WritePersistentFile(FILE_PLAYER_PETSHOP, PlayerPetShopData);

    /// <summary>
    /// Without pNeedReload the file gets the given record while the property stays as it was, so a
    /// later save without arguments writes the property's record again.
    /// </summary>
    public void SavePlayerPetShopData(PlayerPetShop pPlayerPetShop, bool pNeedReload) =>
        PlayerPetShopData = Save(FILE_PLAYER_PETSHOP, pPlayerPetShop, pNeedReload) ?? PlayerPetShopData;

    public CatLog? CatLogData { get; private set; }

    public void LoadCatLogData() => CatLogData = ReadPersistentFile<CatLog>(FILE_CAT_LOG);

    public void SaveCatLogData() => WritePersistentFile(FILE_CAT_LOG, CatLogData);

    public YardGround? YardGround { get; private set; }

    public void LoadYardGroundData() => YardGround = ReadPersistentFileWithLit<YardGround>(FILE_PLAYER_YARD_GROUND);

    public void SaveYardGroundData() => WritePersistentFileWithLit(FILE_PLAYER_YARD_GROUND, YardGround);

    public Shelter? ShelterData { get; private set; }

    public void LoadShelterData() => ShelterData = ReadPersistentFileWithLit<Shelter>(FILE_SHELTER);

    public void SaveShelterData() => WritePersistentFileWithLit(FILE_SHELTER, ShelterData);

    public UserFriends? UserFriends { get; private set; }

    public void LoadUserFriendsData() => UserFriends = ReadPersistentFileWithLit<UserFriends>(FILE_USER_FRIENDS);

    public void SaveUserFriendsData() => WritePersistentFileWithLit(FILE_USER_FRIENDS, UserFriends);

    public SystemMessage? SystemMessage { get; private set; }

    public void LoadSystemMessageData() => SystemMessage = ReadPersistentFileWithLit<SystemMessage>(FILE_SYSTEMMESSAGE);

    public void SaveSystemMessageData() => WritePersistentFileWithLit(FILE_SYSTEMMESSAGE, SystemMessage);

    public ZodiziMatch? ZodiziMatchData { get; private set; }

    public void LoadZodiziMatchData() => ZodiziMatchData = ReadPersistentFile<ZodiziMatch>(FILE_ZODIZI_MATCH);

    /// <summary>
    /// ConsumeMatchTicket calls this after taking tickets, if asked to save.
    /// </summary>
    public void SaveZodiziMatchData() => WritePersistentFile(FILE_ZODIZI_MATCH, ZodiziMatchData);

    /// <summary>
    /// With pNeedReload the property gets a new object read from the file, not the argument itself,
    /// so later changes to the argument don't reach it.
    /// </summary>
    public void SaveZodiziMatchData(ZodiziMatch pZodiziMatch, bool pNeedReload) =>
        ZodiziMatchData = Save(FILE_ZODIZI_MATCH, pZodiziMatch, pNeedReload) ?? ZodiziMatchData;

    public OrderData? OrderData { get; private set; }

    /// <summary>
    /// FollowExchange calls this again only when orders were loaded before.
    /// </summary>
    public void LoadOrderData() => OrderData = ReadPersistentFile<OrderData>(FILE_PLAYER_ORDER);

    public void SaveOrderData() => WritePersistentFile(FILE_PLAYER_ORDER, OrderData);

    public void SaveOrderData(OrderData pOrderData, bool pNeedReload) =>
        OrderData = Save(FILE_PLAYER_ORDER, pOrderData, pNeedReload) ?? OrderData;

    public LimitGoodsData? LimitGoodsData { get; private set; }

    public void LoadLimitGoodsData() => LimitGoodsData = ReadPersistentFile<LimitGoodsData>(FILE_PLAYER_LIMIT_GOODS);

    public void SaveLimitGoodsData() => WritePersistentFile(FILE_PLAYER_LIMIT_GOODS, LimitGoodsData);

    public PlayerCatRefreshQueue? CatRefreshQueue { get; private set; }

    /// <summary>
    /// SavePlayerCatRefreshData writes this queue back, in the same WithLit form.
    /// </summary>
    public void LoadPlayerCatRefreshData() =>
        CatRefreshQueue = ReadPersistentFileWithLit<PlayerCatRefreshQueue>(FILE_PLAYER_CAT_REFRESH_PLACE_TIME_QUEUE);
}
