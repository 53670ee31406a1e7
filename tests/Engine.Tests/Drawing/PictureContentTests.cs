/*
 * Checks the game's real pictures: every one must load and draw without a fault, and the rows of
 * the listed tables must have a picture under the path the table leads to. The first test collects
 * faults through the library's callback, the second builds paths from table values and asks the
 * library for them. Both open their own library over the same content folder.
 */
using System.Collections.Concurrent;
using System.Text.Json;

namespace Engine.Tests;

public sealed class PictureContentTests
{
    private static readonly ContentIndex content = ContentIndex.Locate();

    [Fact]
    public void EveryPictureOfTheGameCanBeDrawn()
    {
        // The pictures are loaded on several threads, so the callback may be called from more than
        // one at a time and needs a queue that allows it.
        var faults = new ConcurrentQueue<ContentProblem>();
        var library = new PictureLibrary(Path.Combine(content.Folder, "Pictures"), faults.Enqueue);

        // Without this check an empty library would pass, as there would be nothing to draw.
        Assert.NotEmpty(library.Names);
        Parallel.ForEach(library.Names, name => library.Load(name).Rasterize(8, 8).Dispose());

        Assert.Empty(faults);
    }

    [Fact]
    public void EveryRowOfTheGoodsHasItsPicture()
    {
        const string goods = "Gloabal/Textures/Goods";
        (string Table, string Field, string Folder)[] tables =
        [
            ("Davo3V/Config/CatSource", "Sprite", $"{goods}/Cat"),
            ("Davo3V/Config/CatSource", "Sprite", $"{goods}/Cat/B"),
            ("Davo3V/Config/CatClothSource", "Sprite", $"{goods}/CatCloth"),
            ("Davo3V/Config/FoodSource", "id", $"{goods}/FoodMenu"),
            ("Davo3V/Config/WaiterSource", "Sprite", $"{goods}/Waiter"),
            ("Davo3V/Config/CustomerSource", "Sprite", $"{goods}/Customer"),
            ("Davo3V/Config/furniture", "Sprite", $"{goods}/Furniture"),
            ("Davo3V/Config/furniture2", "Sprite", $"{goods}/Furniture"),
            ("Davo3V/Config/GoodsSource", "Sprite", $"{goods}/Goods"),
            ("Davo3V/Config/SnacksSource", "Sprite", $"{goods}/Snacks"),
            ("Davo3V/Config/CatFoodSource", "Sprite", $"{goods}/CatFood"),
            ("Davo3V/Config/CatBasinSource", "Sprite", $"{goods}/CatBasin"),
            ("Davo3V/Config/cat_toy", "Sprite", $"{goods}/CatToy"),
            ("Davo3V/Config/CookingMaterialSource", "sprite", $"{goods}/CookingMaterial"),
            ("Davo3V/Config/GiftBoxSource", "id", $"{goods}/GiftBox"),
            ("Davo3V/Config/AdornRuleSource", "Sprite", $"{goods}/AdornRule"),
            ("Davo3V/Config/AdornSource", "id", "Cooking/Faceimg"),
            ("PurchaseScene/Config/MaterialSource", "Sprite", $"{goods}/FoodMaterial"),
            ("PurchaseScene/Config/MoneySource", "Sprite", $"{goods}/Money"),
            ("PurchaseScene/Config/ShoppingCardSource", "Sprite", $"{goods}/ShoppingCard"),
            ("CatchDollScene/Config/MiniGameCatchDollCollections", "Sprite", $"{goods}/Collections"),
            ("Dialog/Config/UpgradeMaterialSource", "Sprite", $"{goods}/UpgradeMaterial"),
            ("Config/data_roles", "id", "Sprites/RoleHead/custumerDlg"),
            ("Config/customer", "id", "Sprites/RoleHead"),
            ("Config/cats2", "id", "Sprites/Yard/CatHead"),
            ("Dialog/Config/shop_unlock", "sprite", $"{goods}/Unlock"),
        ];
        var library = new PictureLibrary(Path.Combine(content.Folder, "Pictures"));

        // The query runs only when the assertion reads it, and a failure then shows the missing
        // paths.
        var missing = tables.SelectMany(t => Values(t.Table, t.Field).Select(v => $"{t.Folder}/{v}")).Where(path => !library.Has(path));

        Assert.Empty(missing);
    }

    /// <summary>
    /// ToString takes numbers as well as strings, so ids of either kind work. Empty and null values
    /// are skipped, but a row without the field throws. The values are copied into an array before
    /// the document is disposed.
    /// </summary>
    private static IEnumerable<string> Values(string table, string field)
    {
        using var json = JsonDocument.Parse(content.ReadText(table)!);
        return [.. json.RootElement.GetProperty("datas").EnumerateArray()
            .Select(r => r.GetProperty(field).ToString()).Where(v => v.Length > 0)];
    }
}
