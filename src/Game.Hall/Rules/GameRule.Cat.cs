using System.Globalization;
using ClientDefine;
using Engine;
using KVX;

/// <summary>What the pet shop offers today, and what fragments make.</summary>
public static partial class GameRule
{
    public static partial class Cat
    {
        /// <summary>Fragments have the id of the thing that they make, raised by this number.</summary>
        private const int FragmentsAfterGoods = 17;

        /// <summary>The id of the thing that fragments of this id make.</summary>
        public static string FragIdToGoodId(string fragId) =>
            (QVFW.Cell.Number(fragId) - FragmentsAfterGoods).ToString(CultureInfo.InvariantCulture);

        /// <summary>Begins a new day of the pet shop, unless it has begun. Returns whether it did.</summary>
        /// <param name="refresh">Whether to begin a new day in any case.</param>
        public static bool InitPetShopData(bool refresh)
        {
            string today = World.Current.Time.Date.ToString("yyyyMMdd", CultureInfo.InvariantCulture);
            if (!refresh && ResourceManager.Instance.PlayerPetShopData?.timeStr == today)
                return false;

            ResourceManager.Instance.SavePlayerPetShopData(new Store.PlayerPetShop { timeStr = today }, pNeedReload: true);
            return true;
        }

        /// <summary>How many hours of the cats' work are to be paid. At present none.</summary>
        public static int ValidHangupPower(int hours) => 0;

        public static List<ClientDefine.Editor.CatProperty> GetCatByType(GameScene.PetTypeEnum petType, bool ownedOnly)
        {
            var saves = ResourceManager.Instance;
            return saves.CatEditData?.datas.FindAll(cat => cat.petType == (int)petType && (!ownedOnly || GetOwnedCat(cat.id) != null))
                ?? [];
        }
    }
}
