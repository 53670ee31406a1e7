using KVX;
using static ClientDefine.Store;
using Constant = ClientDefine.Constant;

namespace GameRuleSpace;

public static partial class GameRule_Cat
{
    /// <summary>Raises a cat's likability after a meal beside a toy. Better food and toys give more.</summary>
    [PublicAPI]
    public static void CalculateCatLikable(string placeId, string catId)
    {
        string food = GameRule.Cat.GetCatBasinFoodId();
        if (catId.Length == 0 || food.Length == 0)
            return;

        string toy = Util.GetListDataById(placeId, Records.PlayerCatData!.places)?.toyId ?? "";
        int ofToy = Util.GetListDataById(toy, Records.CatToyEditData?.datas)?.baseLikable ?? 0;
        int gain = ((GameRule.Cat.GetCatRow(catId)?.baseLikable ?? 0) + (2 * ofToy)) / 2 * (GameRule.Cat.IsSpecialCatFood(food) ? 3 : 2);
        var cat = Met(catId);
        cat.likable = Math.Min(cat.likable + gain, Constant.CAT_MAX_LIKABLE);
        Records.SavePlayerCatData();
    }

    /// <summary>Adds to a cat's likability. Returns false when that is at its maximum.</summary>
    [PublicAPI]
    public static bool CalculateCatLikable(string catId, int increase, bool save)
    {
        if (catId.Length == 0)
            return false;

        var cat = Met(catId);
        int limit = GameRule.Cat.GetCatRow(catId)?.likeLimit ?? 0;
        if (cat.likable >= limit)
            return false;

        cat.likable = Math.Min(cat.likable + increase, limit);
        if (save)
            Records.SavePlayerCatData();

        return true;
    }

    /// <summary>The collection piece that a cat of the yard gives now, or "".</summary>
    [PublicAPI]
    public static string _NeedFirtShowCollection(string catId) =>
        GameRule.Cat.GetCatRow(catId) is { } row && AppearanceOf(catId) is { } cat
            ? NextCollection(row.interactNumber, row.collections, cat.interactCount, ref cat.givenInteractLimit)
            : "";

    /// <summary>The cat's record in the yard. It is made at the first visit.</summary>
    [PublicAPI]
    private static CatAppearInfo Met(string catId)
    {
        ResourceManager.GameStore.AddNewAppearCat(catId);
        return AppearanceOf(catId)!;
    }
}
