/*
 * Checks how cat visits to a yard's six places are planned, shown and credited. The visits stand
 * in Queue, keyed by the seconds of food left when they fall due, so the clock runs down, keys
 * fall from front to back, and a negative key lies after the basin has run empty. Feeding fills
 * the queue, CheckRefreshCatAppearence hands out what is due, and CheckAutoCollect settles what
 * was missed. The tests share the Yard, Queue and Player state of the base class, and several
 * repeat their checks after Reopen.
 */
using ClientDefine;
using GameRuleSpace;
using static ClientDefine.Store;
using static GameRule;

namespace Game.Tests.Hall;

public sealed class YardCatTests : YardCatStage
{
    /// <summary>
    /// The window is the stretch in which each place gets one visit: one portion lasts 3600
    /// seconds, so Food with three portions gives three windows, and RareFood with one gives 3600 /
    /// 1800 = 2.
    /// </summary>
    [Theory]
    [InlineData(Food, 1, 3600)]
    [InlineData(Food, 3, 3600)]
    [InlineData(RareFood, 1, 1800)]
    public void Food_brings_a_cat_to_every_place_in_each_of_its_windows(string food, int portions, int window)
    {
        Feed(food, portions);
        Assert.Equal(Times.OrderDescending(), Times);
        // The first visit comes at least 61 seconds after feeding: with one portion the highest
        // key allowed is 3539.
        Assert.InRange(Times[0], 0, (portions * 3600) - 61);
        // Grouping keeps the queue's order, so windows[0] holds the highest keys, which are the
        // visits that come first.
        var windows = Queue.GroupBy(point => point.Key / window).ToList();
        Assert.Equal(portions * 3600 / window, windows.Count);
        // The sorted ids must spell 123456 exactly, so a place that is left out fails as well as
        // one that is visited twice.
        Assert.All(windows, visits => Assert.Equal("123456", string.Concat(visits.Select(visit => visit.Value.id).Order())));

        // Within the first window nobody can be at two places.
        var cats = windows[0].Select(visit => Assert.Single(visit.Value.catPoints).catId).Where(id => !string.IsNullOrEmpty(id)).ToList();
        Assert.Equal(cats.Distinct(), cats);
        Assert.Equal(food, Cat.GetCatBasinFoodId());
        // Copied to an array now, because a lazy query would read the counts only after Reopen and
        // compare them with themselves.
        int[] waited = [.. Yard.places.Select(place => place.count)];
        Reopen();
        Assert.Equal(windows.Sum(visits => visits.Count()), Queue.Count);
        Assert.Equal(waited, Yard.places.Select(place => place.count));
    }

    [Fact]
    public void More_food_puts_off_the_visits_that_are_planned_and_ends_those_to_the_empty_basin()
    {
        // Two portions add 7200 seconds: the visits at 900 and 500 move to 8100 and 7700, and the
        // two with negative keys, planned for the empty basin, go. With two windows of six new
        // visits that makes 14.
        Queue.AddRange([Visit(900, "4", "1"), Visit(500, "1", "2"), Visit(-700, "2", "3"), Visit(-1500, "3", "4")]);
        Feed(Food, 2);
        Assert.Equal(14, Queue.Count);
        Assert.Equal(8100, Times[0]);
        Assert.Equal(7700, Times[1]);
        Assert.InRange(Times[2], 3600, 7199);
        Assert.Equal(Times.OrderDescending(), Times);
    }

    [Fact]
    public void A_visit_too_soon_after_the_last_one_to_its_place_is_moved()
    {
        Queue.AddRange([Visit(500, "1", "2"), Visit(400, "6", "3")]);
        // Place 1 is also in the queue at 500, so its new visit at 3500 has to move. It must land
        // below 2900, which keeps it clear of the one at 3200, and at least 60 seconds from the
        // one at 2000.
        List<KVX.Define.KeyValue<int, string>> pairs = [new(3500, "1"), new(3200, "2"), new(2000, "3")];
        GameRule_Cat._CalculateRefreshTimePoint_MinInterval(3600, pairs);
        // Looked up by place, since the move changes the position in the list.
        int moved = pairs.Find(pair => pair.Value == "1").Key;
        Assert.True(moved is >= 1 and < 2900 && Math.Abs(moved - 2000) >= 60, $"moved to {moved}");
        // The list is changed in place and must come back in falling order, or later visits would
        // be handed out before earlier ones.
        Assert.Equal(pairs.OrderByDescending(pair => pair.Key), pairs);

        // The same place doesn't come twice in a row.
        pairs = [new(3500, "6"), new(3200, "2")];
        GameRule_Cat._CalculateRefreshTimePoint_MinInterval(3600, pairs);
        Assert.Equal("2", pairs[0].Value);

        // A crowded hour has no room, which must not stop the game.
        Assert.Equal(-1, GameRule_Cat._CalculateRefreshTimePoint_MinInterval_GenerateTimePoint(60, [new(30, "1")]));
    }

    [Fact]
    public void Visits_fall_due_one_after_the_other()
    {
        Queue.AddRange([Visit(500, "1", "2"), Visit(300, "2", "3")]);
        // A visit is due once the clock has come down to its key: 501 is too early for 500. The
        // second call at 500 finds nothing, as the first took that visit and the next waits for
        // 300.
        Assert.Null(Cat.CheckRefreshCatAppearence(501, out _));
        Assert.Equal("1", Cat.CheckRefreshCatAppearence(500, out var appeared)!.id);
        Assert.Null(appeared);
        Assert.Null(Cat.CheckRefreshCatAppearence(500, out _));
    }

    [Fact]
    public void Only_family_comes_to_an_empty_basin_and_nobody_without_a_toy_that_they_like()
    {
        // The family is the first entry of appearCats. Its likeToy is a comma list, of which one
        // toy is enough to make place 1 attractive to it.
        string relative = Yard.appearCats[0].id;
        string toy = Cat.GetCatRow(relative)!.likeToy.Split(',')[0];
        Place("1").ToyID = toy;
        Place("2").ToyID = "";
        // An empty id stands for nobody. SetEquals wants both outcomes among the draws, so the
        // relative must come sometimes but not every time.
        Assert.True(Guests("1", 0).SetEquals(["", relative]));
        Assert.True(Guests("2", 3000).SetEquals([""]));
        // The 200 draws leave this at 1, so it isn't a tally of draws.
        Assert.Equal(1, Place("2").count);
        var fed = Guests("1", 3000);
        Assert.True(fed.Count > 2);
        Assert.All(fed.Where(cat => cat.Length > 0), cat => Assert.Contains(toy, Cat.GetCatRow(cat)!.likeToy.Split(',')));

        // Who comes is random, so the set gathers 200 draws to let every likely outcome turn up.
        // Each draw gets a new filter, so that nothing set on one carries over to the next.
        HashSet<string> Guests(string place, int food) =>
            [.. Enumerable.Range(0, 200)
                .Select(_ => GameRule_Cat._CalculateCatAppearenceOnToy(place, food, GameRule_Cat._GetFilterCatData()))];
    }

    [Fact]
    public void A_cat_that_is_elsewhere_in_the_yard_isnt_free()
    {
        // Cat 7 stands in the yard and cats 9 and 10 will still be at places 4 and 5 when the
        // visit at index 3 falls due. Cat 8 is free again, because 9 takes its place at 800, and
        // 11 is free because its visit is the one being planned.
        Place("3").cats = [new() { catId = "7" }];
        Queue.AddRange([Visit(900, "4", "8"), Visit(800, "4", "9"), Visit(700, "5", "10"), Visit(600, "1", "11")]);
        var filter = GameRule_Cat._GetFilterCatData();
        filter.curPlaceId = "1";
        filter.timeQueueCurIdx = 3;
        filter.timeQueueNextIdx = 3;
        // Cats can also be barred by name, which is why 12 is missing from both lists although it
        // is nowhere in the yard or the queue.
        filter.extraCatList = ["12"];
        GameRule_Cat._FilterCat(filter, out var wild, out var family);
        // What neither list contains is what was filtered out, so this checks the barred cats
        // without naming all the free ones.
        Assert.Equal(["7", "9", "10", "12"], Records.CatEditData!.datas.Select(cat => cat.id).Except(wild).Except(family));
        Assert.Equal([Yard.appearCats[0].id], family);
    }

    [Fact]
    public void A_new_toy_changes_who_will_come()
    {
        // Six portions give place 1 six visits, enough for the NotEmpty check below to find a
        // guest.
        Feed(Food, 6);
        int[] times = Times;
        Place("1").ToyID = "18";
        Cat.ReCalculateCatAppearenceOfToy("1");
        // Only the guests are drawn again; the moments of the visits must stay.
        Assert.Equal(times, Times);
        var guests = Queue.Where(point => point.Value.id == "1")
            .Select(point => point.Value.catPoints[0].catId ?? "").Where(id => id.Length > 0).ToList();
        Assert.NotEmpty(guests);
        Assert.All(guests, cat => Assert.Contains("18", Cat.GetCatRow(cat)!.likeToy.Split(',')));
    }

    [Fact]
    public void What_was_missed_is_collected_and_the_last_visit_to_each_place_is_shown()
    {
        // At 400 the first five visits are due. Cats 11 and 12 were followed by others at their
        // places, so they are credited, and 13 and 14 are shown.
        Queue.AddRange([Visit(900, "1", "11", 3), Visit(800, "2", "12", 4), Visit(700, "1", "13"),
            Visit(600, "2", "14"), Visit(500, "3", "15"), Visit(100, "4", "16")]);
        // Cat 17 has to give way to 15, so its five hearts and two boxes are credited and its
        // place is emptied.
        Place("3").cats = [new() { catId = "17", boxNum = 2, catLikeHeart = 5 }];
        Cat.CheckAutoCollect(400, out var appeared);
        Reopen();
        Assert.Equal(["13", "14"], appeared.Select(visit => visit.catPoints[0].catId));
        Assert.Equal(2, Player.bag.boxNum);
        Assert.Equal(3, LikabilityOf("11"));
        Assert.Equal(4, LikabilityOf("12"));
        Assert.Equal(5, LikabilityOf("17"));
        Assert.Equal(0, LikabilityOf("13"));
        // The latest visit that is due, at 500, stays in the queue, so that
        // CheckRefreshCatAppearence can bring it on as a normal arrival.
        Assert.Equal([500, 100], Times);
        Assert.Empty(Place("3").cats);
        Assert.Equal("15", Cat.CheckRefreshCatAppearence(400, out _)!.catPoints[0].catId);
    }

    [Fact]
    public void A_cat_that_gives_way_to_the_next_one_is_collected_before()
    {
        Queue.AddRange([Visit(900, "1", "11", 3), Visit(800, "1", "12", 4), Visit(100, "4", "16")]);
        Cat.CheckAutoCollect(400, out var appeared);
        var shown = Assert.Single(appeared).catPoints[0];
        Assert.Equal("11", shown.catId);
        // The hearts of cat 11 are credited already, so the shown copy carries none and asks for
        // nothing. Otherwise they would count again when it leaves.
        Assert.False(shown.showPop_touch);
        Assert.Equal(0, shown.catLikeHeart);
        Assert.Equal(3, LikabilityOf("11"));
        Assert.Equal("12", Cat.CheckRefreshCatAppearence(400, out _)!.catPoints[0].catId);
    }

    /// <summary>
    /// The latest due visit is left for CheckRefreshCatAppearence: at 850 only the one at 900 is
    /// due, at 790 both are, so cat 12 is the latest.
    /// </summary>
    [Theory]
    [InlineData(850, "11")]
    [InlineData(790, "12")]
    public void The_last_guests_of_a_meal_still_come(int clock, string cat)
    {
        Queue.AddRange([Visit(900, "1", "11", 3), Visit(800, "2", "12", 4)]);
        Cat.CheckAutoCollect(clock, out _);
        Assert.Equal(cat, Cat.CheckRefreshCatAppearence(clock, out _)!.catPoints[0].catId);

        // Later guests find nothing to eat.
        Cat.CheckAutoCollect(-9000, out _);
        Assert.All(Queue, visit =>
        {
            Assert.Equal("", visit.Value.foodId);
            Assert.Equal(0, visit.Value.catPoints[0].catLikeHeart);
        });
    }

    [Fact]
    public void One_of_the_family_comes_when_nobody_is_there_and_leaves_its_place_to_others()
    {
        // A cat point without an id counts as nobody, so the yard is still empty for the check.
        Place("1").cats = [new()];
        var visit = Cat.CheckNoOneCatOnUI(null, null)!;
        var place = Place(visit.id);
        Assert.Equal(Yard.appearCats[0].id, place.cats[0].catId);
        Assert.True(place.cats[0].isTemporaryCat);
        Assert.Equal(0, place.cats[0].catLikeHeart);
        // With the relative there the yard is no longer empty, so no second one comes, and it
        // isn't sent off while it is alone.
        Assert.Null(Cat.CheckNoOneCatOnUI(null, null));
        Assert.Null(Cat.ClearTemporaryCatOnUI());
        string other = Yard.places.Find(free => free != place)!.id;
        // This call returns null but still puts cat 9 at its place, which gives
        // ClearTemporaryCatOnUI a reason to send the relative away.
        Assert.Null(Cat.CheckNoOneCatOnUI(Visit(0, other, "9").Value, null));
        var left = Cat.ClearTemporaryCatOnUI()!;
        Assert.Equal(place.id, left.id);
        Assert.Empty(left.catPoints);
        Reopen();
        Assert.Equal("9", Place(other).cats[0].catId);
    }

    /// <summary>
    /// Each character is one visit, x with cat 9 and a dot with nobody. The six dots after the x
    /// are filled, the runs of five at either end are not. The cat must come after index 3, so not
    /// at the very start of the gap.
    /// </summary>
    [Theory]
    [InlineData("..x......", 3, true)]
    [InlineData("x.....", 0, false)]
    [InlineData(".....x", 0, false)]
    public void A_long_stretch_without_a_cat_gets_one(string plan, int empty, bool isFilled)
    {
        Queue.AddRange(plan.Select((cat, i) => Visit(900 - i, $"{(i % 6) + 1}", cat == 'x' ? "9" : "")));
        GameRule_Cat._CheckEmptyRefreshPlaceTimeQueue();
        int added = Queue.FindIndex(point => point.Value.catPoints[0].catId is { Length: > 0 } and not "9");
        Assert.Equal(isFilled, added >= 0);
        Assert.True(added < 0 || added > empty);
    }

    [Fact]
    public void Each_place_is_drawn_once_before_any_comes_again()
    {
        // The draws are numbered from 0, unlike the place ids. What was drawn is remembered
        // between calls, so each round of six must use up all places before the next begins.
        for (int round = 0; round < 2; round++)
        {
            Assert.Equal([0, 1, 2, 3, 4, 5], Enumerable.Range(0, 6).Select(_ => GameRule_Cat.GetRandomPlace()).Order());
        }
    }

    [Fact]
    public void Visitors_ask_for_something_and_find_something()
    {
        var visits = Enumerable.Range(0, 300).Select(_ =>
        {
            var cat = new CatPointInfo();
            // The order matters: the first call fills in the visitor, the second adds to the same
            // one what it leaves behind.
            GameRule_Cat._GeneratePlaceTimePoints_GenerateCatPoint(Food, "1", ref cat, empty: false);
            GameRule_Cat._CalculateCatGoodsProduce(ref cat);
            return cat;
        }).ToList();
        Assert.All(visits, cat =>
        {
            Assert.Equal(2, cat.catLikeHeart);
            Assert.Equal(cat.showPop_snacks ? 3 : 0, cat.feedSnacksCount);
        });
        Assert.All(visits.Where(cat => cat.showPop_box || cat.showPop_snacks),
            cat => Assert.Equal((int)YardCatPlayType.Sit, cat.catPlayState));
        // With 300 visitors each of the three values turns up all but surely, although every one
        // is random.
        Assert.Equal([1, 2, 3], visits.Select(cat => cat.catPlayState).Distinct().Order());
        Assert.Equal([1, 2, 3], visits.Select(cat => cat.produceType).Distinct().Order());
        Assert.All(visits.Where(cat => cat.produceType == (int)CatProduceEnum.Coin),
            cat => Assert.InRange(int.Parse(cat.productValue!), 6, 20));
        // Text that is no number gives a product value of 0 instead of an exception.
        Assert.Equal("0", GameRule_Cat._CalculateCatGoodsProduce_GetProductValue("many"));
    }
}
