/*
 * Converts the saves on this device to the present data structure in two passes.
 * CheckProfileVersion_Before deletes the visit files of an old save; CheckProfileVersion then
 * works on the loaded data, runs the steps that the stored version calls for and stamps the save
 * with the current version. Both ask GetProfileProfileType, which reads the version from the user
 * proxy, so the user's data must be loaded before either pass when a player file exists.
 */
using ClientDefine;
using KVX;
using QVFW;
using static KVX.ResourceManager;

// Brings the hall's saves of older versions up to date: once before they are read, and once after.
public static partial class GameRule
{
    public static partial class Common
    {
        private const long LastUserOfBigStars = 37999;

        /// <summary>
        /// Endings of the visit files to delete; "" stands for data/visit_customer.json itself.
        /// </summary>
        private static readonly string[] OldVisitFiles = ["", "_zodizi", "_master", "_friend_help", "_takeout"];

        /// <summary>
        /// Without a player file the answer is New, before the user's data is touched. Otherwise
        /// the major numbers decide: "1.0" counts as 1.
        /// </summary>
        public static ProfileStructureVersionType GetProfileProfileType()
        {
            if (!ZRK_Files.IsFileExists("data/player.json")) return ProfileStructureVersionType.New;
            // A version that can't be read gives null, and a comparison with null is false, so
            // such a save counts as Normal and nothing is deleted.
            return Major(ProxyCollection.userProxy.data!.dataStructureVersion) < Major(ClientDefine.Constant.VERSION_DATA_STRUCTURE)
                ? ProfileStructureVersionType.Old
                : ProfileStructureVersionType.Normal;

            static int? Major(string? version) => int.TryParse(version?.Split('.')[0], out int major) ? major : null;
        }

        public static void CheckProfileVersion_Before()
        {
            if (GetProfileProfileType() != ProfileStructureVersionType.Old) return;
            Array.ForEach(OldVisitFiles, kind => ZRK_Files.DeleteFile($"data/visit_customer{kind}.json"));
        }

        public static void CheckProfileVersion()
        {
            if (GetProfileProfileType() == ProfileStructureVersionType.Old) GameController.DeleteAllGameArchiving();
            var user = ProxyCollection.userProxy.data!;
            // Kept as a copy, because the steps below go by the version that the save had on
            // entry.
            string version = user.dataStructureVersion;
            if (version is "0.0" or "1.0") GrantGiftsOfPastDays();
            if (version is "0.0")
            {
                Instance.ChapterData!.dayRoles.Clear();
                Instance.SaveChapterData();
            }
            if (version is "1.0") RenumberZodizis();
            if (version is "0.0" or "1.0" or "2.0")
            {
                if (long.TryParse(user.userId, out long id) && id <= LastUserOfBigStars) HallPlayer.allStar *= 10;
                // Saved for users above the limit too, since RenumberZodizis changes the bag
                // without saving it.
                ClientDefineFunction.Save(HallPlayer);
            }
            user.dataStructureVersion = ClientDefine.Constant.VERSION_DATA_STRUCTURE;
            ProxyCollection.userProxy.Save();
        }

        private static void GrantGiftsOfPastDays()
        {
            foreach (var toy in Instance.CatSpecialToyEditData!.datas.Where(toy => IsPast(toy.unlockDay)))
            {
                GrantSpecialToy(toy.type, toy.id);
            }
            // Toys that are already in the bag are left out, so they aren't bought twice.
            foreach (var toy in Instance.CatToyEditData4!.datas.Where(toy => IsPast(toy.unlockDay)))
            {
                if (Util.GetListDataById(toy.id, HallPlayer.bag.ownedCatToys) == null) GameStore.BuyCatToy(toy.id, true);
            }

            // On day 5 this holds for unlock days 1 to 4. The present day is left out, and so is
            // 0.
            static bool IsPast(int day) => day > 0 && day < HallPlayer.day_progress;
        }

        /// <summary>
        /// The type picks the shop call. Types without a case give nothing, and types 1 and 19 use
        /// fixed ids instead of the given one.
        /// </summary>
        private static void GrantSpecialToy(int type, string id)
        {
            switch (type)
            {
                case 1: GameStore.BuyCatTV("1"); break;
                case 2: GameStore.BuyCatPan(id); break;
                case 4: GameStore.BuyCatFishingRod(id); break;
                case 5: GameStore.BuyCatPlantbox(id, true); break;
                case 6: GameStore.BuyCatHouseToy(new() { id = id, count = 1 }, true); break;
                case 17: GameStore.BuyCatTranslator(id); break;
                case 19:
                    GameStore.BuyFlowerBox("111");
                    GameStore.BuyFlowerFood(3, true);
                    break;
            }
        }

        private static void RenumberZodizis()
        {
            foreach (var owned in HallPlayer.bag.ownedZodizi.Where(owned => owned.id.StartsWith("31", StringComparison.Ordinal)))
            {
                // Swaps the first two characters and keeps the rest: "3105" becomes "3005".
                owned.id = "30" + owned.id[2..];
            }
        }
    }
}
