using ClientDefine;
using KVX;
using static ClientDefine.Store;

namespace Review;

/// <summary>Chooses what a cat in the house says. Once an hour one of them has something to say.</summary>
internal static class CatTalk
{
    private const int SecondsBetween = 3600;

    /// <summary>What makes sense in a house without a litter box, broken toys or hidden things.</summary>
    private static readonly CatInteractType[] always =
    [
        CatInteractType.Hello, CatInteractType.Snacks, CatInteractType.Touch, CatInteractType.Combing, CatInteractType.Bath,
        CatInteractType.SpeakFreely, CatInteractType.Snacks_Specified, CatInteractType.AskQuestion,
    ];

    private static ResourceManager Records => ResourceManager.Instance;

    private static PlayerCat4 Yard => Records.PlayerCatData4!;

    public static bool HasTranslator => !string.IsNullOrEmpty(Records.PlayerData!.bag.ownedCatTranslator);

    /// <summary>Whether a cat has something to say that the player can understand.</summary>
    public static bool IsDue => HasTranslator && SecondsLeft <= 0;

    /// <summary>How long nobody has anything new to say. A clock that was set back makes it no longer.</summary>
    public static int SecondsLeft =>
        (int)(SecondsBetween - Math.Min(SecondsBetween, Math.Abs(GameRule.Time.current - QVFW.Cell.Long(Yard.catInteractWordTimestamp))));

    /// <summary>
    /// Gives the cat new words, and what it wishes for by them. The next ones come an hour after the player could read these.
    /// </summary>
    public static CatInteractType Begin(CatOwnedInfo cat)
    {
        bool isBowlEmpty = Yard.GetFoodCount() <= 0;
        var words = Function.AnyOf(Records.CatInteractWordData!.datas.FindAll(row =>
            always.Contains(row.interactType) || (isBowlEmpty && row.interactType == CatInteractType.Basin_Empty)));
        cat.interactId = words.id;
        cat.interactParam = words.interactType == CatInteractType.Snacks_Specified ? SnackToWishFor() : "";
        cat.interactWord_cn = words.word.Replace("X", Ware.Snack.NameOf(cat.interactParam), StringComparison.Ordinal);
        cat.interactWord_en = "";
        Records.SavePlayerData();
        if (!HasTranslator)
            return words.interactType;

        Yard.catInteractWordTimestamp = GameRule.Time.currentStamp;
        Records.SavePlayerCat4Data();
        return words.interactType;
    }

    /// <summary>A snack that the player has, or else one that the pet shop sells.</summary>
    private static string SnackToWishFor()
    {
        var owned = Records.PlayerData!.bag.ownedSnacks.Where(snack => snack.count > 0).Select(snack => snack.id).ToList();
        if (owned.Count == 0)
            owned = [.. PetShopShelves.Consumables(PetShopShelves.SnacksTag).Select(offer => offer.Id)];

        return Function.AnyOf(owned);
    }
}
