/*
 * Plays ten random days in the yard and checks the books at the end. Each turn moves the clock,
 * may reopen the game, fill the basin or redraw the guests of a place, and then looks in. Plan
 * tracks the hearts that enter or leave the queue, and LookIn counts the boxes it hands to cats;
 * both sums must equal what the player was credited, so a visit that is lost or counted twice
 * shows up.
 */
using static ClientDefine.Store;
using static GameRule;

namespace Game.Tests.Hall;

/// <summary>Days in a yard whose owner looks in now and then, as the yard's scene would do it.</summary>
public sealed class YardDaysTests : YardCatStage
{
    private const int Day = 86_400;

    private int now; // by the machine's clock, which can be set back
    private int emptyAt; // when the basin runs out
    private int hearts; // that were planned
    private int boxes;

    /// <summary>
    /// Seconds of food left, negative once the basin is empty: with emptyAt 7200 and now 7500 it is
    /// -300.
    /// </summary>
    private int FoodClock => emptyAt - now;

    private static int Credited => Yard.appearCats.Sum(cat => cat.likable);

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    public void Every_visit_is_credited_once_however_the_player_comes_and_goes(int seed)
    {
        World.Seed(seed);
        var random = new Random(seed);
        // Without a limit no heart is cut off, which would look like a lost visit.
        Records.CatEditData!.datas.ForEach(cat => cat.likeLimit = int.MaxValue);
        int before = Credited, visits = 0;
        while (now < 10 * Day)
        {
            // Of eight draws one skips 20 hours, one 5 hours, one sets the clock back half an
            // hour, one waits 20 seconds, and four wait up to about an hour.
            now += random.Next(8) switch { 0 => 20 * 3600, 1 => 5 * 3600, 2 => -1800, 3 => 20, _ => random.Next(60, 4000) };
            if (random.Next(4) == 0)
                Reopen();
            if (random.Next(3) == 0)
                Fill(random.Next(2) == 0 ? Food : RareFood, random.Next(1, 7));
            if (random.Next(5) == 0)
                Plan(() => Cat.ReCalculateCatAppearenceOfToy($"{random.Next(1, 7)}"));

            visits += LookIn();
        }

        // A day after the food has run out all planned hearts have fallen due. Cats still standing
        // there are credited only when harvested, so that comes before the sums.
        now = emptyAt + Day;
        LookIn();
        Yard.places.ForEach(Harvest);
        Reopen();
        // Keeps the test from passing on a run in which hardly anybody came.
        Assert.True(visits > 50, $"only {visits} visits");
        Assert.Equal(hearts, Credited - before);
        Assert.Equal(boxes, Player.bag.boxNum);
    }

    private void Fill(string food, int portions)
    {
        portions = Math.Min(portions, Cat.CountAvailablePutFoodNumber(FoodClock));
        if (portions < 1)
            return;

        // Food in the basin is extended, but an empty one starts from now: with emptyAt 1000, now
        // 5000 and two portions it becomes 12200.
        emptyAt = Math.Max(emptyAt, now) + (portions * 3600);
        Plan(() => Feed(food, portions));
    }

    private void Plan(Action plan)
    {
        // Books only the difference, since a plan may also replace hearts that were queued: 10
        // before and 34 after add 24.
        hearts -= Planned();
        plan();
        hearts += Planned();

        static int Planned() => Queue.Sum(point => point.Value.catPoints.Sum(cat => cat.catLikeHeart));
    }

    /// <summary>Shows whoever came. Those who stood there go, and some of the new ones bring a box.</summary>
    private int LookIn()
    {
        int visits = 0;
        List<TimePointInfo>? appeared = null;
        if (Queue.Count == 0)
            Cat.CheckAutoCollect(FoodClock, out appeared);

        // One call may not bring everything that is due, so it is repeated until it gives neither
        // a visit nor a list.
        while (Cat.CheckRefreshCatAppearence(FoodClock, out appeared) is var due && (due != null || appeared is { Count: > 0 }))
        {
            List<TimePointInfo> arrivals = [.. appeared ?? [], .. due == null ? [] : new[] { due }];
            // Those who stand there must be credited before CheckNoOneCatOnUI sets the new cats in
            // their places, or their hearts would be gone.
            foreach (string place in arrivals.Select(visit => visit.id).Distinct())
                Harvest(Place(place));

            Cat.CheckNoOneCatOnUI(due, appeared);

            // Finds the places whose cats are the very list of an arrival, so that only newcomers
            // get a box, and each only once.
            foreach (var place in Yard.places.Where(place => arrivals.Exists(visit => visit.catPoints == place.cats)))
            {
                if (place.cats is not [{ showPop_box: true } cat])
                    continue;

                place.cats[0] = cat with { boxNum = 1 };
                boxes++;
            }

            visits += arrivals.Count;
        }

        // Saved after every look, because the next turn may reopen the game.
        Records.SavePlayerCatRefreshData();
        Records.SavePlayerCatData();
        return visits;
    }

    private static void Harvest(CatPlaceInfo place) => Cat.PickAndSendHarvestUI([new(0, new() { id = place.id, catPoints = place.cats })]);
}
