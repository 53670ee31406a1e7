using Gallery;
using GameRuleSpace;

namespace Game.Tests.Hall;

/// <summary>A shop that has learned every drink of its level, and has its days planned.</summary>
public abstract class DayStage : PopupStage
{
    protected DayStage()
    {
        HallPlayer.Make();
        GameRule.Common.CountStoryLine(sex: 0);
        Learn(Player.shopLevel);
        World.Seed(7);
    }

    protected static void Learn(int shopLevel)
    {
        Player.shopLevel = shopLevel;
        Player.bag.ownedZodizi = [.. Records.ZodiziMenuEditData!.datas.Where(drink => drink.unlockLevel <= shopLevel)
            .Select(drink => new ClientDefine.Store.ZodiziOwnedInfo { id = drink.id, count = 1, isNew = false, isNeverUsed = false })];
    }

    /// <summary>Sets how much each guest likes the shop. Lines of stories wait until some of them do.</summary>
    protected static void SetLikes(IEnumerable<(string Guest, int Like)> likes) => KVX.ResourceManager.WritePersistentFileWithLit(
        "GameData/customer.json",
        likes.Select(like => new GameScene.CustomerData { customerId = like.Guest, likeValue = like.Like }).ToList());

    protected static VisitInfo Plan(GameTypeEnum type, int day) => GameRule_VisitCustomer.CalculateVisitInfo6((int)type, day);

    /// <summary>Everybody who orders gets a whole order of a drink from the menu, and says so in words that are filled in.</summary>
    protected static void AssertWhole(VisitInfo visit)
    {
        Assert.Equal(visit.orders.Count, visit.customers.Count);
        Assert.Equal(visit.orders.Count * 2, visit.firstWords.Count);

        for (int i = 0; i < visit.orders.Count; i++)
        {
            if (visit.orders[i] is not { } order)
            {
                Assert.Equal(["null", "null"], visit.firstWords[(2 * i)..(2 * i + 2)]);
                continue;
            }

            Assert.Equal(visit.customers[i].role!.id, order.customerID);
            Assert.InRange(order.zodiziCup.Count, 1, 2);
            Assert.All(order.zodiziCup, cup =>
            {
                Assert.Contains(Records.ZodiziMenuEditData!.datas, drink => drink.id == cup.zodiziName && drink.formula.Length > 0);
                Assert.True(cup.cupSize > 0);
                Assert.Equal(1, Math.Sign(cup.strawNum + cup.stickNum + cup.spoonNum));
            });
            string[] said = visit.firstWords[2 * i].Split('@');
            Assert.Equal(3, said.Length);
            Assert.DoesNotMatch(@"[XYABS(]|\.\.\.\.|^$", said[0].Replace("阿May", "", StringComparison.Ordinal));
            Assert.Matches(@"^$|^[^XYAB.]+@\d-\d$", visit.firstWords[(2 * i) + 1]);
        }
    }
}
