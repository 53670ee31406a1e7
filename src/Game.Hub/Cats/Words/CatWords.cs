using Gloabal;
using KVX;
using KVX.Rule;
using static Gloabal.CatInteractType;

namespace Davo3VScene;

/// <summary>Decides which cats have something to say, and what. A cat's first word is a greeting.</summary>
public static class CatWords
{
    private static readonly (CatInteractType Type, int Weight)[] weights =
        [(Snacks, 15), (SpeakFreely, 50), (Snacks_Specified, 15), (AskQuestion, 20)];

    private static InteractSourceProxy Table => ProxyCollection.GetFacade().InstanceProxy<InteractSourceProxy>();
    private static CatLevelSourceDataProxy CatLevelTable => ProxyCollection.GetFacade().InstanceProxy<CatLevelSourceDataProxy>();
    private static CatSourceDataProxy CatTable => ProxyCollection.catSourceProxy;

    /// <summary>The type of what the cat has to say; null when it has no word, or one that the table doesn't know.</summary>
    public static CatInteractType? PendingType(CatOwnedInfo cat) =>
        cat.hasInteract ? Table.datas.Find(row => row.id == cat.interactId)?.interactType : null;

    /// <summary>
    /// Lets up to a third of the cats greet, and where fewer do, some of the others speak. These may all stay silent. Returns false, and
    /// changes nothing, while a word still waits for its answer.
    /// </summary>
    public static bool CalculateInteractWordRule(List<CatOwnedInfo> cats)
    {
        if (cats.Count == 0 || cats.Exists(cat => PendingType(cat) != null))
            return false;

        var strangers = cats.FindAll(cat => cat.interactId == "");
        var talkers = cats.FindAll(cat => cat.interactId != "");
        Engine.Log.Info($"speak Hello cat count:{strangers.Count} other cat count:{talkers.Count}");
        int need = Math.Max(cats.Count / 3, 1);
        int greetings = Math.Min(need, strangers.Count);
        _RandomMatchInteractType([.. Enumerable.Repeat(Hello, greetings)], strangers);

        // Cats that have greeted before speak only where there are too few greetings, and then only some of them.
        _FilterCatScale(talkers, Math.Min(300 / cats.Count, 70));
        Engine.Log.Info($"needInteractNum:{need - greetings} speakCatIndexList count:{talkers.Count}");
        if (need > greetings)
            talkers.ForEach(GiveAnyWord);

        return true;
    }

    /// <summary>The chance of each type of word for a cat, in percent.</summary>
    public static List<(CatInteractType Type, int Percent)> GetWordScale(CatOwnedInfo cat)
    {
        bool isFull = cat.likable >= CatLevelTable.GetLevelDataById(cat.level).likable;
        bool takesSnacks = ShopUnlock.IsEntrancenOpened(UnlockEntranceType.CatWord_Snacks) && ShopUnlock.Level != cat.level;
        var open = weights.Where(word => (!isFull || word.Type is Snacks or SpeakFreely)
            && (takesSnacks || word.Type is not (Snacks or Snacks_Specified))).ToList();
        int sum = open.Sum(word => word.Weight);
        return open.ConvertAll(word => (word.Type, word.Weight * 100 / sum));
    }

    /// <summary>Gives the cat a random line of a type that suits its character. Changes nothing when there is none.</summary>
    public static void GenerateInteractWord(CatOwnedInfo cat, CatInteractType type)
    {
        int character = CatTable.GetData(cat.id)?.character ?? 0;
        if (Table.CatInteractWordDic.GetValueOrDefault(type)?.GetValueOrDefault(character) is not { Count: > 0 } lines)
            return;

        cat.hasInteract = true;
        cat.interactId = Function.AnyOf(lines).id;
    }

    /// <summary>Pairs types and cats by chance until one of the lists is used up.</summary>
    public static void _RandomMatchInteractType(List<CatInteractType> types, List<CatOwnedInfo> cats)
    {
        while (types.Count > 0 && cats.Count > 0)
            GenerateInteractWord(Draw(cats), Draw(types));
    }

    /// <summary>Removes cats by chance. After each removal all that are left must pass again, so that few remain of many.</summary>
    public static void _FilterCatScale(List<CatOwnedInfo> cats, int mCatSpeakScale)
    {
        while (cats.FindIndex(_ => Function.GetRandomNum(1, 100) > mCatSpeakScale) is >= 0 and var loser)
            cats.RemoveAt(loser);
    }

    private static T Draw<T>(List<T> from)
    {
        var drawn = Function.AnyOf(from);
        from.Remove(drawn);
        return drawn;
    }

    private static void GiveAnyWord(CatOwnedInfo cat)
    {
        var type = DrawType(cat);
        if (type == Snacks_Specified)
        {
            var snacks = SnacksToWishFor();
            if (snacks.Count > 0)
                cat.interactParam = Function.AnyOf(snacks);
            else
                type = Snacks;
        }

        GenerateInteractWord(cat, type);
    }

    private static CatInteractType DrawType(CatOwnedInfo cat)
    {
        var words = GetWordScale(cat);

        // The percentages are rounded down, so the greatest numbers may lie beyond them.
        words.Add((SpeakFreely, 100));
        return Lot.Draw(words, word => word.Percent, 1, 100).Type;
    }

    /// <summary>The snacks that the pan can make.</summary>
    private static List<string> SnacksToWishFor()
    {
        var facade = ProxyCollection.GetFacade();
        int pan = facade.InstanceProxy<OwnedCookingDataProxy>().data.level;
        return [.. facade.InstanceProxy<BuildingLevelSourceDataProxy>().GetUnlockSnack(pan).SelectMany(ThisFunction.SplitComma)];
    }
}
