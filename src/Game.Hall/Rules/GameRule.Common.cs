using Gloabal;
using KVX.Rule;

/// <summary>The rules of the hall.</summary>
public static partial class GameRule
{
    public static partial class Common
    {
        public static bool IsEntrancenOpened(int entranceType) => ShopUnlock.IsEntrancenOpened((UnlockEntranceType)entranceType);
    }
}
