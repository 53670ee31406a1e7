/*
 * Carries out text commands that change a save file (VAL) or put things into the bag (BUY).
 * SplitCommand cuts a text at '#' into head, target and items, and each item at '|'.
 * ModifyLocalData then edits the fields of the named file, while BuyItems hands each item to Buy,
 * which picks the fitting purchase of GameStore. A text with another head changes nothing and
 * still returns 1; a malformed one throws.
 */
using System.Globalization;
using Engine;
using QVFW;

namespace KVX;

// Changes of the saves that the game's support sends as texts.
public partial class ResourceManager
{
    /// <summary>
    /// VAL#file#key|value|mode#...: sets a number or text at the top of a save, or with mode 1 adds to a number.
    /// 0 when there is no such file.
    /// </summary>
    public static int ModifyLocalData(string strCmd)
    {
        // The text is split before its head is looked at, so one with fewer than three parts
        // throws here, whatever its head.
        var (head, file, items) = SplitCommand(strCmd);
        if (head != "VAL")
            return 1;

        if (!ZRK_Files.IsFileExists(file))
            return 0;

        var save = ReadPersistentFile(file);
        foreach (string[] item in items)
        {
            // An unknown key stops the command before the write below, so the file stays as it
            // was, even if earlier items were applied in memory.
            var value = save[item[0]] ?? throw new KeyNotFoundException($"{file} has no {item[0]}");
            // Text needs only key and value. Values that are neither text nor a whole number
            // within the range of int are passed over.
            if (value.Kind == JsonKind.Text)
            {
                save[item[0]] = item[1];
            }
            else if (value.Kind == JsonKind.Int && value.AsLong() is >= int.MinValue and <= int.MaxValue and var number)
            {
                int change = int.Parse(item[1], CultureInfo.InvariantCulture);
                // With 10 saved, "key|5|1" gives 15 and "key|5|0" gives 5. The mode is read in
                // both cases, so a number's item needs three parts. A sum beyond int throws
                // instead of wrapping round.
                save[item[0]] = item[2] == "1" ? checked((int)(number + change)) : change;
            }
        }

        WritePersistentFileWithLit(file, save);
        return 1;
    }

    /// <summary>BUY#kind#id|count#...: puts things into the bag.</summary>
    public static int BuyItems(string strCmd)
    {
        var (head, kind, items) = SplitCommand(strCmd);
        if (head == "BUY")
        {
            foreach (string[] item in items)
                Buy(kind, item[0], () => int.Parse(item[1], CultureInfo.InvariantCulture));
        }

        return 1;
    }

    /// <param name="count">Read only for the kinds that are counted, as the others' items have none.</param>
    private static void Buy(string kind, string id, Func<int> count)
    {
        // The switch only chooses an action; nothing is bought or parsed until it is invoked
        // below. An unknown kind gives null and is passed over, and BuyItems goes on with the next
        // item.
        Action? grant = kind switch
        {
            "GOODS" => () => GameStore.BuyGoods(id, count(), pAutoSave: true),
            "COLLECTION" => () => GameStore.BuyCollection(id, pAutoSave: true),
            "POWERBOTTLE" => () => GameStore.BuyPowerBottle(id, count(), pAutoSave: true),
            "CATS" => () => GameStore.BuyCats(id, count(), pAutoSave: true),
            "CATFOOD" => () => GameStore.BuyCatFood(id, count(), pAutoSave: true),
            "CATTOY" => () => GameStore.BuyCatToy(id, pAutoSave: true),
            "CATSNACKS" => () => GameStore.BuyCatSnacks(id, count(), pAutoSave: true),
            "VEGETABLESEED" or "SEEDS" => () => GameStore.BuySeeds(id, count(), pAutoSave: true),
            "FISH" => () => GameStore.BuyFish(id, count(), pAutoSave: true),
            "FISHFOOD" => () => GameStore.BuyFishFood(id, count(), pAutoSave: true),
            "CATSPECIALTOY" => () => GameStore.BuyCatSpecialToy(id, pSave: true),
            "CATHOUSETOY" => () => GameStore.BuyCatHouseToy(new() { id = id, count = 1 }, pAutoSave: true),
            "CATBASIN" => () => GameStore.BuyCatBasin(id, pAutoSave: true),
            "CATSANDBOX" => () => GameStore.BuyCatSandBox(id, pAutoSave: true),
            "CATPLANTBOX" => () => GameStore.BuyCatPlantbox(id, pAutoSave: true),
            "CATPAN" => () => GameStore.BuyCatPan(id),
            "CATTV" => () => GameStore.BuyCatTV(id),
            "CATFISHINGROD" => () => GameStore.BuyCatFishingRod(id),
            "FRUITS" => () => GameStore.BuyFruits(id, count(), pAutoSave: true),
            "SHIT" => () => GameStore.BuyShit(count(), pAutoSave: true),
            "COOKINGRULE" => () => GameStore.BuyCookingRule(id, pAutoSave: true),
            _ => null,
        };
        grant?.Invoke();
    }

    /// <summary>
    /// "BUY#FISH#1|2#2|3#" gives the head BUY, the target FISH and the items [1, 2] and [2, 3].
    /// With just three parts an empty last one is kept, so "BUY#FISH#" has one item with an empty
    /// id.
    /// </summary>
    private static (string Head, string Target, List<string[]> Items) SplitCommand(string command)
    {
        string[] parts = command.Split('#');
        if (parts.Length < 3)
            throw new FormatException("A command has a head, a target and items");

        // An end mark after the last item begins no other one.
        int end = parts.Length > 3 && parts[^1].Length == 0 ? parts.Length - 1 : parts.Length;
        return (parts[0], parts[1], [.. parts[2..end].Select(item => item.Split('|'))]);
    }
}
