/*
 * Loads pictures for the screens by building a path from a fixed folder and the caller's id, type
 * or grade. All but the profile picture go through Sprite. The value is put into the path
 * unchanged, so it must be the picture's exact name, and a renamed folder has to be changed here
 * too. Each result may be null, which callers must expect.
 */
using Engine;

namespace KVX;

public partial class ResourceManager
{
    public partial class GameStore
    {
        /// <summary>
        /// Passes folder and name apart to VantorFunction instead of one path to Sprite.
        /// </summary>
        [PublicAPI]
        public static Picture? LoadProfilePicture(string pRoleId) => VantorFunction.LoadTextureSprite("texture/profilepicture", pRoleId);

        [PublicAPI]
        public static Picture? LoadRoleHeadPicture(string pRoleId) => Sprite($"Sprites/RoleHead/{pRoleId}");

        [PublicAPI]
        public static Picture? LoadSpecailShopTextPicture(string gMoney) => Sprite($"Sprites/GameShop/buttonText/{gMoney}");

        [PublicAPI]
        public static Picture? LoadGameShopGiftGoodsBgPicture(string gType) => Sprite($"Sprites/GameShop/goodsBg/{gType}");

        [PublicAPI]
        public static Picture? LoadGameShopGiftGoodsTextBgPicture(string gType) => Sprite($"Sprites/GameShop/goodsTextBg/{gType}");

        [PublicAPI]
        public static Picture? LoadSkillPicture(int type) => Sprite($"Sprites/Shelter/catType/{type}");

        /// <summary>
        /// Shares its folder with LoadFriendTextPicture: the same id gives the same picture in
        /// both, so backgrounds and texts need different ids.
        /// </summary>
        [PublicAPI]
        public static Picture? LoadFriendBgPicture(string vId) => Sprite($"Sprites/Friend/{vId}");

        [PublicAPI]
        public static Picture? LoadFriendTextPicture(string vId) => Sprite($"Sprites/Friend/{vId}");

        /// <summary>
        /// As with the friends' pictures, background and text lie in one folder and are told apart
        /// by the id alone.
        /// </summary>
        [PublicAPI]
        public static Picture? LoadRankingBgPicture(string vId) => Sprite($"Sprites/Ranking/{vId}");

        [PublicAPI]
        public static Picture? LoadRankingTextPicture(string vId) => Sprite($"Sprites/Ranking/{vId}");

        [PublicAPI]
        public static Picture? LoadVipBuyTextPicture(string vId) => Sprite($"Sprites/Vip/buttonText/{vId}");

        [PublicAPI]
        public static Picture? LoadGameShopTagPicture(string pTagId) => Sprite($"Sprites/GameShop/tag/{pTagId}");

        [PublicAPI]
        public static Picture? LoadMessagePopupTextImg(string pImgName) => Sprite($"Sprites/MessagePopup/txt/{pImgName}");

        [PublicAPI]
        public static Picture? LoadAdMessagePopupTextImg(string pImgName) => Sprite($"Sprites/VipMessagePopup/txt/{pImgName}");

        [PublicAPI]
        public static Picture? LoadPresentButtonBg(int pType) => Sprite($"Sprites/Shelter/bg/{pType}");

        [PublicAPI]
        public static Picture? LoadPresentButtonText(int pType) => Sprite($"Sprites/Shelter/Text/{pType}");

        /// <summary>
        /// The grade is the picture's name: grade 3 loads "Sprites/ZodiziHouse/Match/doll/3".
        /// </summary>
        [PublicAPI]
        public static Picture? LoadMatchGradeDoll(int pGrade) => Sprite($"Sprites/ZodiziHouse/Match/doll/{pGrade}");

        /// <summary>
        /// Only two pictures exist for this, so a flag picks the path and no name comes from the
        /// caller.
        /// </summary>
        [PublicAPI]
        public static Picture? LoadMatchSingleRankingArrowPicture(bool isDown) =>
            Sprite(isDown ? "Sprites/ZodiziHouse/Match/singleArrow/down" : "Sprites/ZodiziHouse/Match/singleArrow/up");
    }
}
