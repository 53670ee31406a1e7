using ClientDefine;
using KVX;
using QVFW;
using ZodiziHouseScene;

namespace Review;

/// <summary>What the cats have earned while the player was away.</summary>
/// <param name="Goods">How many of the temporary goods the cat at the desk has found.</param>
/// <param name="WereHungry">Whether the food lasted less than half of the time, and few cats came.</param>
internal sealed record IdleIncome(TimeSpan Away,
    List<(Store.CatOwnedInfo Cat, int Coins)> Earners, string GoodsId, int Goods, bool WereHungry)
{
    private const string LuckyCat = "27";
    private const int PercentWhenFed = 25;
    private const int FewCats = 5;
    private const int GoodsKinds = 5;

    public int Coins => Earners.Sum(earner => earner.Coins);

    private static Store.Player Player => ResourceManager.Instance.PlayerData!;

    /// <summary>Calculates and pays the income since the last payment.</summary>
    public static IdleIncome Collect()
    {
        long seconds = Math.Clamp(GameRule.Time.current - Cell.Long(Player.hungupTimestamp),
            0, CheckDataTool.MaxDotCount * CheckDataTool.Hour);
        var away = TimeSpan.FromSeconds(seconds);
        var earners = DrawEarners(away).ConvertAll(cat => (cat, CoinsOf(cat, away)));
        long fed = Math.Min(seconds, (long)Player.hangupCatFoodContinue);
        var income = new IdleIncome(away, earners, $"{Function.GetRandomNum(1, GoodsKinds)}",
            DrawGoods(), seconds > 2 * fed && earners.Count <= FewCats);
        Player.hungupTimestamp = GameRule.Time.currentStamp;
        GameRule.Cat.AddCatFoodContinueTime(-fed);

        if (income.Goods > 0)
        {
            Log.Warn("--HangUpDialog4 mHangupGoodsNum > 0 --");
            ResourceManager.GameStore.BuyTemporaryGoods(income.GoodsId, income.Goods, pAutoSave: false);
        }

        ClientDefineFunction.AddCoin(Player, income.Coins, autosave: true);
        return income;
    }

    /// <summary>
    /// Draws the cats that have earned something. The longer the food lasted, the more cats; without any, the one at the desk has worked
    /// alone.
    /// </summary>
    private static List<Store.CatOwnedInfo> DrawEarners(TimeSpan away)
    {
        float food = Player.hangupCatFoodContinue;
        int percent = (int)(Math.Min(food / away.TotalSeconds, 1) * PercentWhenFed);
        var cats = Player.bag.ownedCats.FindAll(cat =>
            food > 0 && cat.id != Player.hungupCat && (cat.id == LuckyCat || percent >= Function.GetRandomNum(1, 100)));
        return cats.Count > 0 ? cats : Player.bag.ownedCats.FindAll(cat => cat.id == Player.hungupCat);
    }

    private static int CoinsOf(Store.CatOwnedInfo cat, TimeSpan away) =>
        (int)(away.TotalHours * GameRule.Cat.CalculateCatPopular(cat)
            * (2 - 0.05 * Cell.Number(ClientDefineFunction.GetLevelInfo(cat).level?.id)));

    /// <summary>
    /// Draws how many temporary goods were found: about two a day, more for a player who keeps losing, fewer when many were found already.
    /// </summary>
    private static int DrawGoods()
    {
        if (GameRule.Time.IsNewDay(Player.hungupEachDayTimestamp))
            Player.hungupGoodsNumEachDay = 0;

        Player.hungupEachDayTimestamp = GameRule.Time.currentStamp;
        float comfort = Math.Max(0, -GameRule.Business.GetFailureTimes()) * 0.5f;
        float expected = (2 - Player.hungupGoodsNumEachDay + comfort) / 5;
        // What is left of a whole number is the chance of one more. The lot has to be below it, so the chance is a hundredth less.
        int count = (int)expected + (Function.GetRandomNum(1, 100) < (int)(expected % 1 * 100) ? 1 : 0);
        Player.hungupGoodsNumEachDay += count;
        return count;
    }
}
