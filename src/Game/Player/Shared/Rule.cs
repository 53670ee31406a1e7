using Engine;
using QVFW;

namespace Gloabal;

/// <summary>What screens show of goods: names, pictures, grades.</summary>
public static partial class Rule
{
    internal const string Heads = @"Gloabal\Textures\headicon\";
    internal const string DefaultHead = "default";

    public class GoodsDetailInfo
    {
        public string name = "";
        public string description = "";
        public string spriteName = "";
        public int quality; // 0 for kinds without grades
        public string redirectType = ""; // where to get more
    }

    /// <summary>An item without a row in its table is logged, and has empty texts.</summary>
    public static GoodsDetailInfo GetGoodsDetailInfo(int goodsBigType, string? goodId)
    {
        var type = (GoodsBigType)goodsBigType;
        if (!ProxyCollection.typeDic.ContainsKey(type))
            return new GoodsDetailInfo();

        if (Describe(type, goodId) is { } info)
            return info;

        string label = type == GoodsBigType.Snacks ? $"{nameof(Gloabal)}.GoodsBigType" : "GoodsBigType";
        Engine.Log.Error($"{label}.{type}: goodId = {goodId}is null");
        return new GoodsDetailInfo();
    }

    public static Picture? LoadGoodsIcon(GoodsBigType goodsBigType, string pSpriteName, string pSubName = "")
    {
        string folder = goodsBigType == GoodsBigType.Adorn ? @"Cooking\Faceimg\" : $@"Gloabal\Textures\Goods\{goodsBigType}\";
        return Load(folder + (string.IsNullOrEmpty(pSubName) ? "" : pSubName + '\\'), pSpriteName);
    }

    public static Picture? LoadGoodsSpriteById(GoodsBigType goodsBigType, string pId, string pSubName = "") =>
        LoadGoodsIcon(goodsBigType, GetGoodsDetailInfo((int)goodsBigType, pId).spriteName, pSubName);

    public static Picture? LoadRedirectionSprite(string spriteName) => Load(@"Gloabal\Textures\Redirection\", spriteName);

    /// <summary>What tasks of a kind ask for, such as a cup with an arrow up for a better dish.</summary>
    /// <param name="taskType">A <see cref="TaskType"/>.</param>
    public static Picture? LoadTaskSprite(int taskType) => Load("Task/", $"{taskType}");

    /// <summary>The furniture that a task wants at a place. Null for places whose tasks show the picture of their kind.</summary>
    public static Picture? LoadPlaceTaskSprite(int place) => Load("Task/Place/", $"{place}");

    /// <summary>The first emblem stands for those that this version doesn't have.</summary>
    public static Picture? LoadGuildIconSprite(string spriteName) =>
        Load(@"Gloabal\Textures\GuildIcon\", spriteName) ?? Load(@"Gloabal\Textures\GuildIcon\", "1");

    public static Picture? LoadGameSprite(string spriteName) => Load(@"Gloabal\Textures\Label\Game\", spriteName);

    public static Picture? LoadQualitySprite(string pQualityName) => Load(@"Dialog\Textures\EmployeeDesign\grade\v2\", pQualityName);

    /// <summary>The ground of a card in the lists of cats, dishes and staff, for what the player owns.</summary>
    public static Picture? LoadQualityBgSprite(string pQualityName) => Load(@"Dialog\Textures\Design\bg\", pQualityName);

    /// <summary>The glow behind goods in shops and among rewards. Cats have a "c" before their grade, staff a "p".</summary>
    public static Picture? LoadQualityBGSprite(string pQualityName) => Load(@"Gloabal\Textures\SaleBg\", pQualityName);

    public static Picture? LoadWaiterJobSprite(int pType, bool pIsEmpty) =>
        Load(@"Dialog\Textures\EmployeeDesign\job\", pType + (pIsEmpty ? "u" : ""));

    public static Picture? LoadTakeoutSprite(string spriteName) => Load(@"Cooking\cookingimg\", spriteName);

    public static Picture? LoadUnlockShopSprite(string pName) => Load(@"Dialog\Textures\UnlockShop\", pName);

    /// <param name="headId">Kind, id and perhaps a sub folder, comma-separated.
    /// Kinds: 1 cat, 2 staff, 3 customer, others a picture for heads.</param>
    public static Picture? LoadHeadSpriteById(string? headId) => FindHead(headId) ?? Load(Heads, DefaultHead);

    /// <summary>The portrait of a player as others see it: a head id as above, or the number of a common one.</summary>
    public static Picture? LoadPlayerHead(string? headId) =>
        headId?.Contains(',') == true ? LoadHeadSpriteById(headId) : ProConst.LoadCommonHeadIcon(headId);

    private static Picture? FindHead(string? headId)
    {
        string[] parts = (headId ?? "").Split(',');
        if (parts.Length < 2 || !int.TryParse(parts[0], out int kind))
            return null;

        if (kind is < 1 or > 3)
            return Load(Heads, parts[1]);

        var type = kind switch { 1 => GoodsBigType.Cat, 2 => GoodsBigType.Waiter, _ => GoodsBigType.Customer };
        string name = GetGoodsDetailInfo((int)type, parts[1]).spriteName;
        return name.Length == 0 ? null : LoadGoodsIcon(type, name, parts.ElementAtOrDefault(2) ?? "");
    }

    /// <summary>Lets the badge of the best grade shine.</summary>
    public static void AddShiny(SceneObject qualityObj, int quality)
    {
        const int Best = 5;
        var shine = qualityObj.Get<Shine>();
        if (quality != Best)
        {
            // At once, as a row may show something better before the tick is over.
            shine?.DestroyNow();
        }
        else if (shine == null)
        {
            qualityObj.Add<Shine>();
        }
    }

    internal static Picture? Load(string folder, string name) => GameFactory.GetAssetFactory().LoadSpriteResource(folder, name);
}
