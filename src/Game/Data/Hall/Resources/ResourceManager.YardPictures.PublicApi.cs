/*
 * Turns ids, counts and types from the yard into resource paths and loads what lies there. Flat
 * pictures go through Sprite, scene objects through VantorFunction.InstantiatePrefab. The methods
 * are static, share no state and don't call one another, so their order doesn't matter. An id
 * enters its path as it comes, so it has to be spelled as in the content.
 */
using ClientDefine;
using Engine;

namespace KVX;

public partial class ResourceManager
{
    public partial class GameStore
    {
        [PublicAPI]
        public static SceneObject? LoadCatHeadAnimPrefab2(string pCatId) =>
            VantorFunction.InstantiatePrefab($"du/mao_d/anim/sp/sp{pCatId}");

        /// <summary>
        /// Passes useOjectPool, which LoadCatHeadAnimPrefab2 leaves out.
        /// </summary>
        [PublicAPI]
        public static SceneObject? LoadCatHeadAnimPrefab3(string pCatId) =>
            VantorFunction.InstantiatePrefab($"du/mao_win/anim/sp/sp{pCatId}", useOjectPool: true);

        [PublicAPI]
        public static Picture? LoadCatToySprite(string pId) => Sprite($"Sprites/Davo3V/Toy/{pId}");

        [PublicAPI]
        public static Picture? LoadCookFoodPicture(string pFoodId) => Sprite($"Sprites/Yard/Food/cook/{pFoodId}");

        /// <summary>
        /// The count is part of the name: food "3" with a count of 2 is "3-2".
        /// </summary>
        [PublicAPI]
        public static Picture? LoadBasinFoodPicture(string pFoodId, int pFoodCount) =>
            Sprite($"Sprites/Yard/Food/basinFood/{pFoodId}-{pFoodCount}");

        /// <summary>
        /// A type without a case gives null without a lookup. Power shares its picture with
        /// LoadYardPowerBottlePicture.
        /// </summary>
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

        /// <summary>
        /// The prefix depends on the VIP flag: food 3 is "p12-3" with it and "p6-3" without.
        /// </summary>
        [PublicAPI]
        public static Picture? LoadCatFoodProgressPicture(int pFoodNo, bool pIsFoodVip) =>
            Sprite($"Sprites/Yard/Food/v2/p{(pIsFoodVip ? 12 : 6)}-{pFoodNo}");

        [PublicAPI]
        public static Picture? LoadYardPowerBottlePicture() => Sprite("Sprites/Common/drop_power");

        [PublicAPI]
        public static Picture? LoadPlantGrowPicture(string pSeedId, int level) => Sprite($"Sprites/Yard4/plant/{pSeedId}-{level}");

        [PublicAPI]
        public static SceneObject? LoadSpecialToyPicture3D(string pId) =>
            VantorFunction.InstantiatePrefab($"Prefabs/Davo3V/Toy/old/Special/{pId}");

        [PublicAPI]
        public static Picture? LoadGroundProductPicture(string pId) => Sprite($"Sprites/Yard4/groundproduct/{pId}");

        [PublicAPI]
        public static Picture? LoadLogTypePicture(int pType) => Sprite($"Sprites/Yard/Log/{pType}");

        [PublicAPI]
        public static Picture? LoadMasterChallengeTxt(int pGrade) => Sprite($"Sprites/Yard/MasterChallenge/txt/{pGrade}");
    }
}
