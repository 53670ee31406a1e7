/*
 * Builds the content name of a picture from an id, number or flag and looks it up in the current
 * world. The picture methods hand their name to the private Sprite, the one place here that
 * touches World.Current.Pictures; LoadKcPrefab makes a scene object through VantorFunction
 * instead. Ids and numbers go into the names as they are, unchecked, so they must match the names
 * in the content exactly. Nothing is kept between calls, and the results are nullable, so callers
 * must be ready to get no picture.
 */
using Engine;

namespace KVX;

public partial class ResourceManager
{
    // The pictures of the hall, its shops and its players.
    public partial class GameStore
    {
        public static Picture? LoadCustomerRoleHead(string pRoleId) => Sprite($"Sprites/RoleHead/custumerDlg/{pRoleId}");

        /// <summary>
        /// The numbers are not the flag as 0 and 1: true gives picture 1 and false gives picture 2.
        /// </summary>
        public static Picture? LoadTriggeredPicture(bool pIsTriggered) =>
            Sprite(pIsTriggered ? "Sprites/StoryTrigger/1" : "Sprites/StoryTrigger/2");

        /// <summary>The layers of a drink, by its id or its mixture.</summary>
        public static Picture? LoadZodiziPicture(string pZodiziId) => Sprite($"ZodiziImg/{pZodiziId}");

        /// <summary>The drink as it stands on the menu.</summary>
        public static Picture? LoadZodiziPicture2(string pZodiziId) => Sprite($"ZodiziImg/v2/{pZodiziId}");

        public static Picture? LoadTakeoutStar(string pStarId) => Sprite($"Sprites/ZodiziHouse/takeout/{pStarId}");

        public static Picture? LoadZodiziSmallPicture(string pZodiziId) => Sprite($"Sprites/ZodiziPicture/Small/{pZodiziId}");

        /// <summary>
        /// The id follows "Goods" without a slash: id "12" gives Sprites/Purchase/Goods12.
        /// </summary>
        public static Picture? LoadGoodsPropertyPicture(string pGoodId) => Sprite($"Sprites/Purchase/Goods{pGoodId}");

        /// <summary>
        /// Here the id is a name within a folder: "12" gives Sprites/Goods/12, a different picture
        /// from that of LoadGoodsPropertyPicture for the same id.
        /// </summary>
        public static Picture? LoadGoodsPicture(string gId) => Sprite($"Sprites/Goods/{gId}");

        public static Picture? LoadMaxPowerPicture(string gId) => Sprite($"Sprites/GameShop/MaxPower/{gId}");

        /// <summary>The sign for the speed of a service, as the second version of the bill has it.</summary>
        public static Picture? LoadZodiziSpeedLablePicture(int idx) => Sprite($"Sprites/WinResult/speed/v1/s{idx}");

        /// <summary>The same for the third version.</summary>
        public static Picture? LoadZodiziSpeedLablePicture3(int idx) => Sprite($"Sprites/WinResult/speed/v2/{idx}");

        public static Picture? LoadSkillBgPicture(int type) => Sprite($"Sprites/GameScene/IntroductionDialog/Label/{type}");

        /// <summary>
        /// Yields a scene object, not a picture, and asks for a new instance at each call.
        /// </summary>
        public static SceneObject? LoadKcPrefab() => VantorFunction.InstantiatePrefab("Prefabs/ZodiziHouse/kcUI");

        public static Picture? LoadRankingTextBgPicture(int vId) => Sprite($"Sprites/Ranking/rankingBg/{vId}");

        public static Picture? LoadFriendSexPicture(int vId) => Sprite($"Sprites/Friend/sex/{vId}");

        public static Picture? LoadFriendSexHeadPicture(int vId) => Sprite($"Sprites/Common/defaultHeadImg/{vId}");

        /// <summary>
        /// The number is joined to a prefix: 3 gives Sprites/Achieve/icon-3.
        /// </summary>
        public static Picture? LoadAchieveTypePicture(int vId) => Sprite($"Sprites/Achieve/icon-{vId}");

        public static Picture? LoadTaskPicture(string tId) => Sprite($"Sprites/Task/icon/{tId}");

        /// <summary>
        /// Looks in MIcon where LoadTaskPicture looks in icon, so a task id needs a picture in both
        /// folders for both methods to find one.
        /// </summary>
        public static Picture? LoadNewTaskPicture(string tId) => Sprite($"Sprites/Task/MIcon/{tId}");

        public static Picture? LoadExpressionTypePicture(int pType) => Sprite($"Sprites/WinResult/Expression/{pType}");

        public static Picture? LoadGameShopCoinPicture(string pCoinId) => Sprite($"Sprites/GameShop/coin/{pCoinId}");

        public static Picture? LoadGameShopStarPicture(string pStarId) => Sprite($"Sprites/GameShop/star/{pStarId}");

        public static Picture? LoadGameShopGiftPicture(string pGiftId) => Sprite($"Sprites/GameShop/gift/{pGiftId}");

        /// <summary>
        /// Takes the same kind of id as LoadGameShopGiftPicture but looks below bg/v3, so a new
        /// gift needs its background added there separately.
        /// </summary>
        public static Picture? LoadGameShopGiftBgPicture(string pGiftId) => Sprite($"Sprites/GameShop/gift/bg/v3/{pGiftId}");

        public static Picture? LoadSuccessGiftPicture(string pGiftId) => Sprite($"Sprites/GameShop/gift/title/{pGiftId}");

        public static Picture? LoadSettingMusicPicture(bool pIsMusic) =>
            Sprite(pIsMusic ? "Sprites/Setting/music1" : "Sprites/Setting/music2");

        public static Picture? LoadSettingSoundPicture(bool pIsSound) =>
            Sprite(pIsSound ? "Sprites/Setting/sound1" : "Sprites/Setting/sound2");

        /// <summary>
        /// Only 1 picks the first sign; every other number, 0 and negative ones too, gets the
        /// second.
        /// </summary>
        public static Picture? LoadLoginTypePicture(int loginType) =>
            Sprite(loginType == 1 ? "Sprites/Setting/wechat" : "Sprites/Setting/qq");

        /// <summary>
        /// The id is joined to "bg": "3" gives Sprites/WinResult/giftBg/bg3.
        /// </summary>
        public static Picture? LoadShopGiftBgPicture(string pId) => Sprite($"Sprites/WinResult/giftBg/bg{pId}");

        /// <summary>
        /// The number is a name, not an amount to be rounded to the nearest picture: 5 finds only a
        /// picture called 5.
        /// </summary>
        public static Picture? LoadHangupCoin(int num) => Sprite($"Sprites/ZodiziHouse/Hangup/v4/coin/{num}");

        /// <summary>
        /// The folder lies below that of LoadHangupCoin, so 5 means coin/desk/5 here and coin/5
        /// there.
        /// </summary>
        public static Picture? LoadHangupDeskCoin(int num) => Sprite($"Sprites/ZodiziHouse/Hangup/v4/coin/desk/{num}");

        public static Picture? LoadTeachUnlockPicture(bool pIsUnlock) =>
            Sprite(pIsUnlock ? "Sprites/Common/teach/unlock" : "Sprites/Common/teach/lock");

        public static Picture? LoadMatchGradeIcon(int pGrade) => Sprite($"Sprites/ZodiziHouse/Match/level/{pGrade}");

        public static Picture? LoadMatchRankingTextBgPicture(int vId) => Sprite($"Sprites/ZodiziHouse/Match/ranking/{vId}");

        public static Picture? LoadMatchRankingBoxPicture(int vId) => Sprite($"Sprites/ZodiziHouse/Match/box/{vId}");

        public static Picture? LoadMatchRankingArrowPicture(int vId) => Sprite($"Sprites/ZodiziHouse/Match/arrow/{vId}");

        /// <summary>
        /// Asks the current world at each call, so nothing found in an earlier world is held on to.
        /// What Find gives, null included, goes to the caller unchanged.
        /// </summary>
        private static Picture? Sprite(string name) => World.Current.Pictures.Find(name);
    }
}
