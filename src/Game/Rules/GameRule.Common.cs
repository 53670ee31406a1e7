using Definition;

/// <summary>The rules of the hall.</summary>
public static partial class GameRule
{
    public static partial class Common
    {
        private const int Never = 999;

        public static bool IsEntrancenOpened(int entranceType) =>
            ProxyCollection.playerProxy.Player_DataArchive!.shopLevel >= GetEntranceLevel(entranceType);

        /// <summary>The shop level that opens a feature.</summary>
        public static int GetEntranceLevel(int entranceType) =>
            Global.g_UnlockShopLevel_Entrance.GetValueOrDefault(entranceType.ToString(), Never);
    }
}
