using System.Globalization;
using ClientDefine;
using Engine;

namespace KVX;

public partial class ResourceManager
{
    // The pictures of the yard and its cats. A missing picture is null.
    public partial class GameStore
    {
        // Two names for the same pictures, as older and newer pages ask for them.
        public static Picture? LoadCatHeadPicture(string pCatId) => Sprite($"Sprites/Yard/CatHead/{pCatId}");

        public static Picture? LoadCatHeadPicture2(string pCatId) => Sprite($"Sprites/Yard/CatHead2/c{pCatId}");

        public static SceneObject? LoadCatHeadAnimPrefab(string pCatId) => VantorFunction.InstantiatePrefab($"du/mao_d/anim/tc/tc{pCatId}");

        public static SceneObject? LoadCatHeadAnimPrefab_body(string pCatId, string body) =>
            VantorFunction.InstantiatePrefab($"du/mao_d/anim/v2/tc/{pCatId}{body}");

        [PublicAPI]
        public static SceneObject? LoadCatHeadAnimPrefab2(string pCatId) =>
            VantorFunction.InstantiatePrefab($"du/mao_d/anim/sp/sp{pCatId}");

        [PublicAPI]
        public static SceneObject? LoadCatHeadAnimPrefab3(string pCatId) =>
            VantorFunction.InstantiatePrefab($"du/mao_win/anim/sp/sp{pCatId}", useOjectPool: true);

        public static SceneObject? LoadCatHeadPrefab_Hangup(string pCatId) =>
            VantorFunction.InstantiatePrefab($"du/cat_bar/{pCatId}", useOjectPool: true);

        public static Picture? LoadCatToyPicture4(string pId) => Sprite($"Sprites/Yard/Toy/v5/t{pId}");

        [PublicAPI]
        public static Picture? LoadCatToySprite(string pId) => Sprite($"Sprites/Davo3V/Toy/{pId}");

        public static Picture? LoadFoodPicture(string pFoodId) => Sprite($"Sprites/Yard/Food/v4/f{pFoodId}");

        [PublicAPI]
        public static Picture? LoadCookFoodPicture(string pFoodId) => Sprite($"Sprites/Yard/Food/cook/{pFoodId}");

        [PublicAPI]
        public static Picture? LoadBasinFoodPicture(string pFoodId, int pFoodCount) =>
            Sprite($"Sprites/Yard/Food/basinFood/{pFoodId}-{pFoodCount}");

        public static Picture? LoadCatItemBg(int pType) =>
            Sprite("Sprites/Yard/PetShop/cat/bg_" + pType switch { 1 => "jn", 2 => "tf", _ => "jy" });

        public static Picture? LoadFoodBgPicture(int pType) =>
            Sprite(pType == 1 ? "Sprites/Yard/Feed/bg_select" : "Sprites/Yard/Feed/bg_unselect");

        public static Picture? LoadYardSeedPicture(string pSeedId) => Sprite($"Sprites/Yard/Seed/{pSeedId}");

        public static Picture? LoadCatCleanPicture(string pCleanId) => Sprite($"Sprites/Yard/Clean/t{pCleanId}");

        public static Picture? LoadYardSeedTabPicture(string pSeedId) => Sprite($"Sprites/Yard/Seed/tab/{pSeedId}");

        public static Picture? LoadYardFruitPicture(string pFruitId) => Sprite($"Sprites/Yard/Fruit/{pFruitId}");

        public static Picture? LoadYardFishPicture(string pFishId) => Sprite($"Sprites/Yard/Fish/{pFishId}");

        public static Picture? LoadYardFishFoodPicture(string pFishFoodId) => Sprite($"Sprites/Yard/FishFood/{pFishFoodId}");

        public static Picture? LoadSnacksPicture(string pSnacksId) => Sprite($"Sprites/Yard/snack/v3/t{pSnacksId}");

        [PublicAPI]
        public static Picture? LoadCatDropProductPicture(CatProduceEnum pProductType) => pProductType switch
        {
            CatProduceEnum.Goods => Sprite("Sprites/Common/goods"),
            CatProduceEnum.Coin => Sprite("Sprites/Common/drop_coin"),
            CatProduceEnum.Power => Sprite("Sprites/Common/drop_power"),
            _ => null,
        };

        [PublicAPI]
        public static Picture? LoadCatSnacksPicture(int pSnackType) => Sprite($"Sprites/Yard/Snack/snack{pSnackType}");

        public static Picture? LoadCatCollectionPicture(string pCollectionId) => Sprite($"Sprites/Yard/Collection2/{pCollectionId}");

        public static Picture? LoadCatCollectionBlackPicture(string pCollectionId) =>
            Sprite($"Sprites/Yard/Collection2/black/{pCollectionId}");

        /// <summary>The cats are drawn in groups of five, and each place of a group has a background.</summary>
        public static Picture? LoadCatGroupPicture(string pCatId, bool isBg)
        {
            int cat = int.Parse(pCatId, CultureInfo.InvariantCulture);
            char place = "eabcd"[cat % 5];
            return Sprite(isBg ? $"Sprites/Yard/CatMenu/Cat/{place}" : $"Sprites/Yard/CatMenu/Cat/{place}{(cat + 4) / 5}");
        }

        [PublicAPI]
        public static Picture? LoadCatFoodProgressPicture(int pFoodNo, bool pIsFoodVip) =>
            Sprite($"Sprites/Yard/Food/v2/p{(pIsFoodVip ? 12 : 6)}-{pFoodNo}");

        public static Picture? LoadBoxPicture(string pBoxId) => Sprite($"Sprites/Yard/box{pBoxId}");

        [PublicAPI]
        public static Picture? LoadYardPowerBottlePicture() => Sprite("Sprites/Common/drop_power");

        [PublicAPI]
        public static Picture? LoadPlantGrowPicture(string pSeedId, int level) => Sprite($"Sprites/Yard4/plant/{pSeedId}-{level}");

        public static SceneObject? LoadPlantGrowPicture3D(string pSeedId) =>
            VantorFunction.InstantiatePrefab($"Prefabs/Davo3V/Plant/{pSeedId}");

        public static Picture? LoadSpecialToyPicture(string pId) => Sprite($"Sprites/Yard/Toy/Special/{pId}");

        [PublicAPI]
        public static SceneObject? LoadSpecialToyPicture3D(string pId) =>
            VantorFunction.InstantiatePrefab($"Prefabs/Davo3V/Toy/old/Special/{pId}");

        public static Picture? LoadShitPicture(string pShitId) => Sprite($"Sprites/Yard/Shit/{pShitId}");

        [PublicAPI]
        public static Picture? LoadGroundProductPicture(string pId) => Sprite($"Sprites/Yard4/groundproduct/{pId}");

        [PublicAPI]
        public static Picture? LoadLogTypePicture(int pType) => Sprite($"Sprites/Yard/Log/{pType}");

        public static Picture? LoadLogVegetableTypePicture(string vId) => Sprite($"Sprites/Yard/Log/vegetable/{vId}");

        public static Picture? LoadMasterChallengeBG(int pGrade) => Sprite($"Sprites/Yard/MasterChallenge/bg/{pGrade}");

        [PublicAPI]
        public static Picture? LoadMasterChallengeTxt(int pGrade) => Sprite($"Sprites/Yard/MasterChallenge/txt/{pGrade}");

        public static Picture? LoadCatDiaryCard(string pDiaryId) => Sprite($"Sprites/Yard/CatEventCard/card/{pDiaryId}");

        public static Picture? LoadCatDiaryCardPin(int pPinNo) => Sprite($"Sprites/Yard/CatEventCard/pin/{pPinNo}");

        public static Picture? LoadCatSelectionBg(bool isNew) =>
            Sprite(isNew ? "Sprites/CatSelection/empty2" : "Sprites/CatSelection/empty1");
    }
}
