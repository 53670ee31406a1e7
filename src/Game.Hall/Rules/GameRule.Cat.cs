using System.Globalization;
using ClientDefine;
using Engine;
using KVX;

public static partial class GameRule
{
    public static partial class Cat
    {
        private const int FragmentsAfterGoods = 17;

        /// <summary>The goods that enough of a fragment make.</summary>
        public static string FragIdToGoodId(string fragId) =>
            (QVFW.Cell.Number(fragId) - FragmentsAfterGoods).ToString(CultureInfo.InvariantCulture);

        /// <summary>Begins the pet shop's day, unless it has begun. Answers whether it did.</summary>
        /// <param name="refresh">Begins it in any case.</param>
        public static bool InitPetShopData(bool refresh)
        {
            string today = World.Current.Time.Date.ToString("yyyyMMdd", CultureInfo.InvariantCulture);
            if (!refresh && ResourceManager.Instance.PlayerPetShopData?.timeStr == today) return false;
            ResourceManager.Instance.SavePlayerPetShopData(new Store.PlayerPetShop { timeStr = today }, pNeedReload: true);
            return true;
        }

        /// <summary>How many of the hours that the cats minded the shop are to be paid. At present none counts.</summary>
        public static int ValidHangupPower(int hours) => 0;

        public static List<ClientDefine.Editor.CatProperty> GetCatByType(GameScene.PetTypeEnum petType, bool ownedOnly)
        {
            var saves = ResourceManager.Instance;
            return saves.CatEditData?.datas.FindAll(cat => cat.petType == (int)petType && (!ownedOnly || GetOwnedCat(cat.id) != null)) ?? [];
        }
    }
}
