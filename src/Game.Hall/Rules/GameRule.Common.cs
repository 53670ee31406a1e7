using Gloabal;
using KVX.Rule;

/// <summary>The rules of the hall.</summary>
public static partial class GameRule
{
    public static partial class Common
    {
        public static bool IsEntrancenOpened(int entranceType) => ShopUnlock.IsEntrancenOpened((UnlockEntranceType)entranceType);

        /// <summary>The text of a save file, decoded if it is protected.</summary>
        /// <exception cref="InvalidDataException">Its checksum is wrong.</exception>
        [PublicAPI]
        public static string DecodeGameFile(string fileName) => QVFW.ZRK_Files.ReadDecoded(fileName).TrimEnd('\0').Trim();

        /// <summary>The shop level that opens a feature.</summary>
        [PublicAPI]
        public static int GetEntranceLevel(int entranceType) => ShopUnlock.GetEntranceLevel((UnlockEntranceType)entranceType);
    }
}
