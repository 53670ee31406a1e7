using System.Globalization;
using ClientDefine;
using Engine;
using KVX;

public static partial class GameRule
{
    public static partial class Cat
    {
        /// <summary>Begins the pet shop's day, unless it has begun. Answers whether it did.</summary>
        /// <param name="refresh">Begins it in any case.</param>
        public static bool InitPetShopData(bool refresh)
        {
            string today = World.Current.Time.Date.ToString("yyyyMMdd", CultureInfo.InvariantCulture);
            if (!refresh && ResourceManager.Instance.PlayerPetShopData?.timeStr == today) return false;
            ResourceManager.Instance.SavePlayerPetShopData(new Store.PlayerPetShop { timeStr = today }, pNeedReload: true);
            return true;
        }
    }
}
