/*
 * Checks cooking in the yard, from the bare calculation to the dialog and its recipe book. The
 * first tests ask GameRule.Cat directly what a pair of materials gives. The others open a
 * CookingDialog with a sample player, put materials from the shelf into its two slots, and read
 * the rows, the count panel and the saved bag. The number passed to YardSamples.Cooking decides
 * which pan the player has.
 */
using Gallery;
using QVFW;
using Review;

namespace Game.Tests.Hall;

public sealed class YardCookingTests : YardStage
{
    private const string Shelf = "UI/bottomPanel/SelectScroll";

    /// <summary>
    /// A pair gives either a snack or cat food, and the other id stays empty with count 0. Counts
    /// cover both portions, so 6 means three for each. An unknown material such as 0,99 gives an
    /// empty dish, not null.
    /// </summary>
    [Theory]
    [InlineData("0,2", "0,1", "", 0, "1", 2)]
    [InlineData("0,1", "0,1", "1", 2, "", 0)]
    [InlineData("1,8", "0,1", "1", 6, "", 0)]
    [InlineData("1,9", "1,10", "1", 8, "", 0)]
    [InlineData("0,1", "0,99", "", 0, "", 0)]
    public void Two_portions_of_a_pair_make(string first, string second, string food, int foods, string snack, int snacks)
    {
        HallPlayer.Make();
        var dish = GameRule.Cat.CalculateCookingData([first, second], 0, 2)!;
        Assert.Equal(food, dish.foodId1);
        Assert.Equal(foods, dish.foodCount1);
        Assert.Equal(snack, dish.foodId2);
        Assert.Equal(snacks, dish.foodCount2);
    }

    /// <summary>
    /// Materials are written type:level:weight. With types 0 and 1 the count is the larger weight
    /// times the two portions, so weights 3 and 4 give 8; type 2 gives none. The food id doesn't
    /// simply rise with the levels: a sum of 15 gives food 4, but 16 gives food 1.
    /// </summary>
    [Theory]
    [InlineData("0:2:1", "0:3:1", "1", 2)]
    [InlineData("0:3:1", "0:3:1", "2", 2)]
    [InlineData("1:9:3", "1:10:4", "3", 8)]
    [InlineData("0:5:1", "1:10:4", "4", 8)]
    [InlineData("1:10:4", "0:6:1", "1", 8)]
    [InlineData("2:5:1", "0:6:1", "1", 0)]
    public void Without_a_recipe_the_levels_make_the_food(string first, string second, string food, int count)
    {
        var dish = GameRule.Cat._CalculateCookingCatFoodData(Material(first), Material(second), 2);
        Assert.Equal(food, dish.foodId1);
        Assert.Equal(count, dish.foodCount1);

        // The single switch arm only serves to name the split parts within one expression.
        static ClientDefine.Store.CookingMaterialData Material(string text) => text.Split(':') switch
        {
            var parts => new() { type = Cell.Number(parts[0]), level = Cell.Number(parts[1]), weight = Cell.Number(parts[2]) },
        };
    }

    [Fact]
    public void Cooking_takes_the_portions_from_the_bag_and_leaves_the_dish_in_the_pan()
    {
        var dialog = Open(YardSamples.Cooking("3"));
        // Counts the calls back. It must end at 1, which also shows that the tap on btn_ok with a
        // single material cooked nothing.
        int told = 0;
        dialog.SetCallBuy(() => told++);
        Put(dialog, "鲫鱼");
        Tap(dialog, "btn_ok");
        Put(dialog, "小番茄");
        for (int tap = 0; tap < 5; tap++)
            Tap(dialog, "btn_add");

        AssertShows("Hall/Snack/3", dialog.Object.FindDeep("bg3")!.Need("Image"));
        // The shelf already leaves out what lies in the slots, before anything is cooked. One fish
        // is left after five taps on btn_add, so it isn't the stock of fish that holds the dish at
        // five portions.
        Assert.Contains("鲫鱼 1", Rows(dialog.Object, Shelf));
        Tap(dialog, "btn_ok");
        var bag = Saved.bag;
        Assert.Equal(1, Owned(bag.ownedFishes, "3"));
        Assert.Equal(3, Owned(bag.ownedVegetables, "2"));
        Assert.Equal(1, told);
        // The dish is kept in the pan with its snack, count and recipe, and isn't yet among the
        // player's snacks.
        Assert.Equal("3", bag.ownedCatPan.id);
        Assert.Equal("3", bag.ownedCatPan.foodId2);
        Assert.Equal(5, bag.ownedCatPan.foodCount2);
        Assert.Equal("3", bag.ownedCatPan.cookingRuleId);
    }

    [Fact]
    public void One_material_in_both_slots_counts_twice_and_comes_back_when_taken_out()
    {
        var dialog = Open(YardSamples.Cooking("3"));
        Put(dialog, "猫草");
        Put(dialog, "猫草");
        // One portion takes two of the three, so a second would need four. The count stays at 1
        // and a toast tells why.
        Tap(dialog, "btn_add");
        Assert.Equal("1", Words(dialog.Object.Need("UI/CountPanel/countBg")));
        Assert.Equal("猫草 1", Rows(dialog.Object, Shelf)[0]);
        Assert.True(dialog.Object.Need("UI/toastImg").Active);
        // At one portion there is nothing left to lower, so a material leaves its slot: the shelf
        // goes from 1 to 2, and the count panel hides because the pair is broken.
        Tap(dialog, "btn_remove");
        Assert.Contains("猫草 2", Rows(dialog.Object, Shelf));
        Assert.False(dialog.Object.Need("UI/CountPanel").Active);
    }

    /// <summary>
    /// This pan has no count panel even when both slots are full, and a dish not cooked before
    /// shows question marks instead of its name.
    /// </summary>
    [Fact]
    public void The_first_pan_cooks_one_portion_and_a_new_dish_stays_a_secret()
    {
        var dialog = Open(YardSamples.Cooking("2"));
        Put(dialog, "紫薯");
        Put(dialog, "胡萝卜");
        Assert.Equal("???", Words(dialog.Object.FindDeep("bg3")!));
        Assert.False(dialog.Object.Need("UI/CountPanel").Active);
    }

    /// <summary>
    /// Each tab lists the recipes by another key. Several pairs may lead to one food, with the
    /// yield behind it, and an entry without known recipes shows the noFormula hint instead of
    /// rows.
    /// </summary>
    [Theory]
    [InlineData("ByMaterial", "小番茄", "小番茄 + 猫草 = 猫草饼干|小番茄 + 鲫鱼 = 番茄鱼丸")]
    [InlineData("ByCatFood", "散装猫粮", "猫草 + 黑鱼 = 散装猫粮 3|猫草 + 鲤鱼 = 散装猫粮 2|猫草 + 猫草 = 散装猫粮 1|猫草 + 泥鳅 = 散装猫粮 1")]
    [InlineData("ByCatFood", "深海猫粮", "")]
    [InlineData("BySnacks", "鲤鱼烧", "鲤鱼 + 紫薯 = 鲤鱼烧")]
    public void The_book_tells_the_known_recipes(string tab, string entry, string recipes)
    {
        var dialog = Open(YardSamples.Cooking("3"));
        var book = dialog.Object.Need("cookingMenu");
        // The cord opens the book and later puts it away. The waits let its movement end, so that
        // the next tap meets what it is meant for.
        Tap(dialog, "string");
        World.Advance(1.5);
        Tap(dialog, tab);
        TapOn(Row(book, "ChooseTargetPanel/SelectScroll", entry));
        Assert.Equal(recipes, string.Join('|', Rows(book, "DisplayPanel/SelectScroll")));
        Assert.Equal(recipes == "", book.Need("DisplayPanel/noFormula").Active);
        Tap(dialog, "string");
        World.Advance(1.5);
        Tap(dialog, "btn_cancel");
        World.Advance(1);
        Assert.True(dialog.IsDestroyed);
    }

    [Theory]
    [InlineData(1080, 1920, 1900)]
    [InlineData(1080, 2400, 2000)]
    [InlineData(1200, 1600, 1840)]
    public void The_book_hangs_above_every_screen(float width, float height, float place) =>
        Assert.Equal(place, CookingMenu.GetMenuPos(width, height).Y, 0.1f);

    /// <summary>
    /// The shelf is searched anew for each material, because its rows change with what is in the
    /// slots.
    /// </summary>
    private void Put(CookingDialog dialog, string material) => TapOn(Row(dialog.Object, Shelf, material));
}
