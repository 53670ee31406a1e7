/*
 * Maps ids and types of cats, food, plants and other yard things to fixed resource folders. Sprite
 * loads the flat pictures, and VantorFunction.InstantiatePrefab makes the scene objects. Nearly
 * all methods only put the id into a path, while a few choose between fixed backgrounds, and
 * LoadCatGroupPicture calculates its name from the cat's number. Nothing is stored here, so the
 * methods can be called in any order. Prefixes before the id, such as "c", "t" or "f", belong to
 * the resource names, and callers pass the id without them.
 */
using System.Globalization;
using Engine;

namespace KVX;

public partial class ResourceManager
{
    // The pictures of the yard and its cats. A missing picture is null.
    public partial class GameStore
    {
        // Two names for the same pictures, as older and newer pages ask for them.
        public static Picture? LoadCatHeadPicture(string pCatId) => Sprite($"Sprites/Yard/CatHead/{pCatId}");

        /// <summary>
        /// Reads another folder than LoadCatHeadPicture and puts a "c" before the id: cat "5" is
        /// CatHead2/c5 here and CatHead/5 there.
        /// </summary>
        public static Picture? LoadCatHeadPicture2(string pCatId) => Sprite($"Sprites/Yard/CatHead2/c{pCatId}");

        public static SceneObject? LoadCatHeadAnimPrefab(string pCatId) => VantorFunction.InstantiatePrefab($"du/mao_d/anim/tc/tc{pCatId}");

        /// <summary>
        /// The body text follows the id without a separator, so "3" and "b" load "3b".
        /// </summary>
        public static SceneObject? LoadCatHeadAnimPrefab_body(string pCatId, string body) =>
            VantorFunction.InstantiatePrefab($"du/mao_d/anim/v2/tc/{pCatId}{body}");

        public static SceneObject? LoadCatHeadPrefab_Hangup(string pCatId) =>
            VantorFunction.InstantiatePrefab($"du/cat_bar/{pCatId}", useOjectPool: true);

        public static Picture? LoadCatToyPicture4(string pId) => Sprite($"Sprites/Yard/Toy/v5/t{pId}");

        public static Picture? LoadFoodPicture(string pFoodId) => Sprite($"Sprites/Yard/Food/v4/f{pFoodId}");

        /// <summary>
        /// The switch binds tighter than the plus, so it picks only the ending: 1 gives bg_jn, 2
        /// gives bg_tf, and other types fall back to bg_jy.
        /// </summary>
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

        public static Picture? LoadCatCollectionPicture(string pCollectionId) => Sprite($"Sprites/Yard/Collection2/{pCollectionId}");

        public static Picture? LoadCatCollectionBlackPicture(string pCollectionId) =>
            Sprite($"Sprites/Yard/Collection2/black/{pCollectionId}");

        /// <summary>The cats are drawn in groups of five, and each place of a group has a background.</summary>
        public static Picture? LoadCatGroupPicture(string pCatId, bool isBg)
        {
            // The id must be a whole number; other text throws here instead of giving null.
            int cat = int.Parse(pCatId, CultureInfo.InvariantCulture);
            // Multiples of five leave 0, so "e", the fifth place, stands first. Cat 7 leaves 2 and
            // gets "b". A negative remainder would fall outside the text.
            char place = "eabcd"[cat % 5];
            // Adding 4 rounds the division up, so cats 1 to 5 are group 1 and cat 6 starts group
            // 2. Cat 7 is "b2", and its background is just "b", which all groups share.
            return Sprite(isBg ? $"Sprites/Yard/CatMenu/Cat/{place}" : $"Sprites/Yard/CatMenu/Cat/{place}{(cat + 4) / 5}");
        }

        public static Picture? LoadBoxPicture(string pBoxId) => Sprite($"Sprites/Yard/box{pBoxId}");

        /// <summary>
        /// Takes no level, unlike the flat LoadPlantGrowPicture.
        /// </summary>
        public static SceneObject? LoadPlantGrowPicture3D(string pSeedId) =>
            VantorFunction.InstantiatePrefab($"Prefabs/Davo3V/Plant/{pSeedId}");

        public static Picture? LoadSpecialToyPicture(string pId) => Sprite($"Sprites/Yard/Toy/Special/{pId}");

        public static Picture? LoadShitPicture(string pShitId) => Sprite($"Sprites/Yard/Shit/{pShitId}");

        public static Picture? LoadLogVegetableTypePicture(string vId) => Sprite($"Sprites/Yard/Log/vegetable/{vId}");

        public static Picture? LoadMasterChallengeBG(int pGrade) => Sprite($"Sprites/Yard/MasterChallenge/bg/{pGrade}");

        public static Picture? LoadCatDiaryCard(string pDiaryId) => Sprite($"Sprites/Yard/CatEventCard/card/{pDiaryId}");

        public static Picture? LoadCatDiaryCardPin(int pPinNo) => Sprite($"Sprites/Yard/CatEventCard/pin/{pPinNo}");

        public static Picture? LoadCatSelectionBg(bool isNew) =>
            Sprite(isNew ? "Sprites/CatSelection/empty2" : "Sprites/CatSelection/empty1");
    }
}
