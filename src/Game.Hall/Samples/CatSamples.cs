/*
 * Opens the popups about cats, each in a state picked by the arguments. Most methods call Keeper
 * first, which makes a new player and gives it six cats; then they adjust the bag, a cat or the
 * list of visitors, and only then open the popup and fill it with InitData. The older books and
 * info popups also need Visitors. FeedBox and FeedPlain are different: they open nothing and act
 * on the cat panels that are already on the screen.
 */
using ClientDefine;
using ClientDefine.Editor;
using Review;
using static KVX.ResourceManager;

namespace Gallery;

/// <summary>The cats' popups and the pet shop, for a player with many cats.</summary>
public static class CatSamples
{
    /// <summary>
    /// Each read of HallPlayer.Popups also ends the preparing of the sample, so the player's data
    /// should be complete before this is used.
    /// </summary>
    private static DialogManager Popups => HallPlayer.Popups;

    /// <summary>
    /// Makes the player anew, so anything set on the player's data before this call is lost. The
    /// cats range from a likability of 0 to 99,999, to show both ends of the scale.
    /// </summary>
    public static Store.Player Keeper()
    {
        var player = HallPlayer.Make();
        foreach (var (id, likable) in new[] { ("1", 180), ("2", 36), ("3", 99_999), ("5", 0), ("8", 520), ("13", 64) })
        {
            // The cat has to be bought before the next line, which looks it up among the owned
            // cats and does not check for null. The purchase skips its own save, as AddExp is told
            // to save.
            GameStore.BuyCat(id, pAutoSave: false);
            ClientDefineFunction.AddExp(GameRule.Cat.GetOwnedCat(id)!, likable, autosave: true);
        }

        return player;
    }

    /// <summary>
    /// The strip is a part of other views and not a popup, so it is made straight from its template
    /// on the default dialog canvas. The level comes as text and is turned into a number here.
    /// </summary>
    public static void LevelStrip(string catId, string level)
    {
        Keeper();
        var canvas = Popups._GetDefaultDialogCanvas(KVX.DialogVantor.Layer.L_1, useHigherLayer: false);
        canvas.World.Templates.Make("Prefabs/Yard/CatInfo/LevelStrip", canvas)
            .Get<LevelController>()!.InitData(catId, QVFW.Cell.Number(level));
    }

    public static void Menu()
    {
        Keeper();
        Popups.ShowCatMenuDialog2();
    }

    public static void Info(string catId)
    {
        Keeper();
        Popups.ShowCatInfoDialog().InitData(catId);
    }

    /// <param name="generation">1 to 3, the first being the oldest.</param>
    public static void EarlierInfo(int generation, string catId)
    {
        Keeper();
        // Follows Keeper, because making the player loads the data whose list of visitors is
        // replaced here.
        Visitors();

        switch (generation)
        {
            case 1:
                Popups.ShowCatInfoDialog1().InitData(catId);
                break;
            case 2:
                Popups.ShowCatInfoDialog2().InitData(catId);
                break;
            // Any number other than 1 and 2 ends here, so 0 or 7 opens the third popup too.
            default:
                Popups.ShowCatInfoDialog3().InitData(catId);
                break;
        }
    }

    /// <summary>Opens one of the older books of cats that have come to the yard.</summary>
    public static void EarlierMenu(string entry)
    {
        Keeper();
        Visitors();
        // The entry is looked up by name and has to match exactly one method, or Single throws.
        // Open does not make a player, so the two calls above have to come first.
        HallPlayer.Open(entry);
    }

    public static void UpGrade(Store.CatUpgradeHistoryRecord record)
    {
        Keeper();
        Popups.ShowCatUpGradeDialog().InitData(record);
    }

    /// <summary>Opens the testers' mode for the cats' lines, which the hall's start scene uses too.</summary>
    public static void TestTalk()
    {
        Keeper();
        var dialog = Popups.ShowCatInteractDialog();
        // Set before InitData, so that the dialog is already in the testers' mode when it is
        // filled.
        dialog.debugCatDialog = true;
        dialog.InitData("1");
    }

    /// <summary>
    /// Shows a given line of cat "1", with the translator in the bag or, when it is null, without
    /// one.
    /// </summary>
    public static void Talk(string lineId, bool hasTranslator)
    {
        Keeper().bag.ownedCatTranslator = hasTranslator ? "21" : null;
        var cat = GameRule.Cat.GetOwnedCat("1")!;
        // GetInteractWord is given the cat and not the line, so the id is stored on the cat first.
        // If no word is found for it, the next line throws.
        cat.interactId = lineId;
        cat.interactWord_cn = GameRule.Cat.GetInteractWord(cat)!.word;
        Popups.ShowCatInteractDialog().InitData(cat.id);
    }

    public static void Feed(int snackKinds)
    {
        var bag = Keeper().bag;
        bag.ownedCatCleans = [new BaseOwnedProperty { id = "1", count = 2 }, new BaseOwnedProperty { id = "2", count = 5 }];
        // Each count is the cube of its id, which gives numbers of different lengths: 3 kinds have
        // the counts 1, 8 and 27, and the tenth kind has 1,000.
        bag.ownedSnacks =
            [.. Enumerable.Range(1, snackKinds).Select(id => new Store.CatSnacksOwnedInfo { id = $"{id}", count = id * id * id })];
        Popups.ShowFeedSnackDialog().InitData("8");
    }

    /// <summary>Feeds the shown cat, which gives a box for it.</summary>
    public static void FeedBox() => Popups.World.FindAll<catpanel>().ForEach(panel => panel.test2());

    /// <summary>Feeds the shown cat, which gives no box.</summary>
    public static void FeedPlain() => Popups.World.FindAll<catpanel>().ForEach(panel => panel.test());

    public static void Shop(PetShopDialog1.BigTabType tab)
    {
        Keeper();
        Popups.ShowPetShopDialog().InitData((int)tab, 0);
    }

    /// <summary>
    /// canBuy goes to the dialog as given and is not worked out from the player's coins, so both
    /// states can be shown for any cat.
    /// </summary>
    public static void BuyCat(string catId, bool canBuy)
    {
        Keeper();
        Popups.ShowBuyCatDialog().InitData(catId, canBuy);
    }

    public static void BuyConsume(string id, PetShopGoodsType type)
    {
        Keeper();
        Popups.ShowBuyConsumeDialog().SetViewData(id, (int)type);
    }

    public static void BuyInstallation(string id, PetShopGoodsType type)
    {
        Keeper();
        Popups.ShowBuyInstallationDialog().InitData(id, (int)type);
    }

    /// <summary>
    /// Replaces the whole list of visitors. Cats "1" and "5" are also owned by the player that
    /// Keeper makes, while "7" and "16" are not, so the books show both kinds.
    /// </summary>
    private static void Visitors() => Instance.PlayerCatData!.appearCats =
        [
            new() { id = "7", likable = 50 }, new() { id = "1", likable = 64 }, new() { id = "16", likable = 20 },
            new() { id = "5", likable = 130 }
        ];
}
