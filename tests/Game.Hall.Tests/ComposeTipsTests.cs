/*
 * Opens the recipe book afresh for each test and goes through its recipe finder, its animated
 * examples and its lookup pages. Taps choose levels or start an example, the clock runs, and the
 * helpers at the end turn the scene into short strings and counts to compare. The examples hang
 * under the sprite camera and not under the book, so the helpers search there, and closing the
 * book has to clear them too.
 */
using Engine;
using GameScene;
using KVX;
using Review;

namespace Game.Tests.Hall;

public sealed class ComposeTipsTests : PopupStage
{
    private readonly ComposeTips book;

    public ComposeTipsTests() => book = Popups.ShowComposeTipsDiolog();

    [Theory]
    [InlineData("", 2, "1×4 2×3")]
    [InlineData("screen1 screen2", 0, "")]
    [InlineData("Water5 screen2", 3, "2×5 2×3+3×2 1×3+2×3")]
    [InlineData("Water7 screen2 screen4", 2, "2×4+4×3 1×3+2×2+4×3")]
    [InlineData("Water9 screen1 screen7", 8, "1×8+7×2")]
    [InlineData("Water9 screen1 screenM", 54, "1×10")]
    [InlineData("Water4 screen3 Water8 screen5 screen5", 33, "1×9")]
    public void Recipes_are_those_that_use_all_chosen_levels(string taps, int count, string first)
    {
        foreach (string button in taps.Split(' ', StringSplitOptions.RemoveEmptyEntries))
            Tap(book, button);

        World.Advance(0.1);
        var list = book.Object.Need<RowsView>("RecipePanel/View2/List");
        Assert.Equal(count, list.Count);
        Assert.Equal(count == 0, book.Object.FindDeep("noCombination")!.Active);
        // Rows are put in index order, steps are joined by + and rows by a space: 2×3+3×2 is one
        // recipe of three of level 2 and two of level 3. Only the rows shown are read, and only
        // their beginning is compared.
        Assert.StartsWith(first, string.Join(' ', list.Shown.OrderBy(row => row.Index).Select(row => string.Join('+',
            row.Object.Need("Steps").Children.Where(step => step.Active).Select(step => LevelOf(step) + step.Need<Text>("count").Text)))));
    }

    [Theory]
    [InlineData("View1Btn", "1 1 1 1", 5.1, "3")]
    [InlineData("View2Btn", "1 1 1 1 1", 5.1, "4")]
    [InlineData("NextPage View3Btn", "1 1 1 2 2", 6, "4")]
    [InlineData("Cat skill item2/Button", "4 0 4", 5.1, "5")]
    public void An_example_ends_in_one_material(string taps, string before, double seconds, string after)
    {
        Tap(book, "Technique");
        foreach (string button in taps.Split(' '))
        {
            // A slash marks a path below the cat panel's first item; other words are button names.
            if (button.Contains('/'))
                TapOn(book.Object.Need($"CatPanel/View2/item1/{button}"), wait: 0);
            else
                Tap(book, button);
        }

        World.Advance(0.1);
        Assert.Equal(before, Materials());
        World.Advance(seconds);
        Assert.Equal(after, Materials());
    }

    [Fact]
    public void One_example_plays_at_a_time_and_a_combo_feeds_the_cat_until_the_page_is_left()
    {
        foreach (string button in (string[])["Technique", "View1Btn", "View2Btn"])
            Tap(book, button);

        // Starting the second example has stopped the first. The 29 seconds that follow are enough
        // for it to end without a tap.
        Assert.Equal(["View2"], Playing());
        World.Advance(5 * 5.8);
        Assert.Empty(Playing());

        Tap(book, "NextPage");
        Tap(book, "View3Btn");
        World.Advance(6);
        Assert.Equal(5, Energy());
        Tap(book, "Recipe");
        Tap(book, "Technique");
        Assert.Empty(Playing());
        Assert.Equal(0, Energy());
    }

    [Fact]
    public void An_example_that_is_stopped_while_its_stars_fly_leaves_the_cat_without_power()
    {
        foreach (string button in (string[])["Technique", "NextPage", "View3Btn"])
            Tap(book, button);

        World.Advance(5);
        Tap(book, "View3Btn");
        // The second tap on the button stops the example; this extra second would let stars still
        // in flight arrive and fill the cat.
        World.Advance(1);
        Assert.Equal(0, Energy());
    }

    [Fact]
    public void Whatever_a_card_explains_can_be_looked_up()
    {
        var explained = LevelTable.Read<IntroductionLevelList>(PlayGameResourceAsset.ConfigLevel_Introducition_File).datas
            .Select(row => row.id).ToHashSet();
        var cards = LevelTable.Read<IntroductionData>(PlayGameResourceAsset.ConfigLevel_MaterialIntroduction_File).datas
            .Where(card => explained.Contains(card.id)).Select(card => card.name);

        var pages = book.Object.Need("MapEPanel/View2").Children;
        Assert.Equal(book.Object.Need("MapEPanel/View1").Children.Count, pages.Count);
        // Except goes one way: a page without an explained card passes, a card without a page
        // fails.
        Assert.Empty(cards.Except(pages.Select(page => page.Need<Text>("Name").Text)));
    }

    [Fact]
    public void The_book_takes_its_examples_with_it()
    {
        Tap(book, "Technique");
        Tap(book, "View1Btn");
        World.Advance(5);
        Tap(book, "HeChengTipsClose");
        World.Advance(1);
        Assert.Empty(World.FindAll<ComposeExample>());
    }

    private static IEnumerable<ComposeExample> Examples =>
        DialogVantor.Instance.AddSpriteCamera(DialogVantor.Layer.L_1).GetAllBelow<ComposeExample>();

    /// <summary>
    /// The level is the last character of the picture's source.
    /// </summary>
    private static char LevelOf(SceneObject step) => step.Need<Image>("level").Source[^1];

    private static IEnumerable<string> Playing() => Examples.Where(example => example.IsPlaying).Select(example => example.Name);

    /// <summary>
    /// Single throws unless exactly one example is playing, so a finished or doubled example fails
    /// here. Cells of type 0 or below are left out.
    /// </summary>
    private static string Materials() => string.Join(' ', Examples.Single(example => example.IsPlaying).Object.GetAllBelow<HexCell>()
        .Where(cell => cell.GetCellType(0) > 0).Select(cell => cell.GetCellLevel(0)));

    /// <summary>
    /// A sign counts as power when its angles are all zero.
    /// </summary>
    private static int Energy() => DialogVantor.Instance.AddSpriteCamera(DialogVantor.Layer.L_1).GetAllBelow<cat>().Single()
        .power_spr.Count(sign => sign.LocalAngles == default);
}
