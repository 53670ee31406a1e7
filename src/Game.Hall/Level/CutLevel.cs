using KVX;
using static ClientDefine.Store;

/// <summary>
/// A level that can't be continued, and during which the game is closed: the house gives back what it has cost, once a day. That is
/// noted when it is paid, and forgotten as soon as the level has ended in any other way.
/// </summary>
internal static class CutLevel
{
    private static Player Player => ResourceManager.Instance.PlayerData!;

    /// <summary>What the level has cost, in words.</summary>
    private static string Price
    {
        get
        {
            var stake = Player.stake;
            return Name(stake.power, stake.freeOrders, stake.orderTickets, stake.items.Count + stake.limitedItems.Count);
        }
    }

    private static GameController Session => GameController.Instance;

    /// <summary>More often than once a day, closing the game would be cheaper than losing.</summary>
    private static bool ReturnsStake => GameRule.Time.IsNewDay(Player.stakeReturnTimestamp);

    /// <summary>Takes the price of a takeout.</summary>
    /// <param name="costsTicket">False when an advert has paid for it.</param>
    public static void PayForOrder(bool costsTicket)
    {
        bool isFree = !costsTicket || Player.takeoutFreeTicketCount > 0;
        Player.stake = new LevelStake
        {
            freeOrders = isFree ? 1 : 0,
            orderTickets = isFree ? 0 : Math.Min(1, Player.bag.ownedTakeoutTicket),
        };
        if (costsTicket)
            ResourceManager.GameStore.ConsumeTickoutTicket(1, pAutoSave: false);

        ClientDefineFunction.Save(Player);
    }

    /// <summary>Notes the power that a level takes, and the friend's call that is used up with it. The caller saves the record.</summary>
    public static void Note(int power, FriendMessage? call)
    {
        Player.stake = new LevelStake
        {
            power = GameRule.Common.IsPowerEndless ? 0 : power,
            call = call,
            lesson = GameController.IsTutorial && Session.GetGameType() == GameTypeEnum.NormalLevel ? Session.GetLevel() : 0,
        };
    }

    /// <summary>Notes an item that was used on the board. The caller saves the record.</summary>
    public static void NoteItem(string id, bool isLimited)
    {
        if (!Session.CanBeTakenUp)
            (isLimited ? Player.stake.limitedItems : Player.stake.items).Add(id);
    }

    public static void Forget()
    {
        if (Player.stake.IsNothing)
            return;

        Player.stake = new LevelStake();
        ClientDefineFunction.Save(Player);
    }

    /// <summary>What becomes of the price if the game is closed now, as a line of its own; "" when the level has cost nothing.</summary>
    public static string Promise()
    {
        var stake = Player.stake;
        if (stake.lesson > 0)
            return $"\n第{stake.lesson}天会从头开始";

        return Price.Length == 0 ? "" : $"\n{KVX.Rule.Base.PromiseOf(Price, ReturnsStake)}";
    }

    /// <summary>What is lost if the player leaves now, as a line of its own; "" when the level has cost nothing.</summary>
    public static string Loss() => Price.Length == 0 ? "" : $"\n花掉的{Price}也不会退回";

    /// <summary>Gives back what the level has cost. Returns what the player is to hear of it.</summary>
    public static string Return()
    {
        var stake = Player.stake;
        if (stake.IsNothing)
            return "";

        if (stake.lesson > 0)
        {
            Forget();
            return $"第{stake.lesson}天没打完，我们从头再来。";
        }

        if (!ReturnsStake)
        {
            Forget();
            return "上一局没打完。今天已经退过一次，这次就不退了。";
        }

        int power = Player.power;
        int freeOrders = Player.takeoutFreeTicketCount;
        Player.stake = new LevelStake();
        Player.stakeReturnTimestamp = GameRule.Time.currentStamp;
        Player.takeoutFreeTicketCount = Math.Min(freeOrders + stake.freeOrders, ClientDefine.Constant.TAKEOUT_FREE_MAX);
        Player.bag.ownedTakeoutTicket += stake.orderTickets;
        int items = GiveBack(stake.items, Player.bag.ownedGoods) + GiveBack(stake.limitedItems, Player.bag.ownedTemporaryGoods);
        ClientDefineFunction.AddPower(Player, stake.power, autosave: true);
        if (stake.call != null)
            FriendRobot.Instance.RepeatCallForHelp(stake.call);

        // Power may have come back by itself meanwhile, and a new day has its own free orders.
        string gained = Name(Player.power - power, Player.takeoutFreeTicketCount - freeOrders, stake.orderTickets, items);
        return gained.Length > 0 ? $"上一局没打完，{gained}还给你了。" : "";
    }

    /// <summary>Returns how many came back. Limited items may have expired meanwhile.</summary>
    private static int GiveBack<T>(List<string> used, List<T> owned) where T : ClientDefine.Editor.BaseOwnedProperty
    {
        int given = 0;
        foreach (string id in used)
        {
            if (owned.Find(item => item.id == id) is not { } item)
                continue;

            item.count++;
            given++;
        }

        return given;
    }

    private static string Name(int power, int freeOrders, int orderTickets, int items) => string.Join('、', new[]
    {
        power > 0 ? $"{power}点体力" : "",
        freeOrders > 0 ? "一次免费接单" : "",
        orderTickets > 0 ? "一张喵券" : "",
        items > 0 ? $"用掉的{items}件道具" : "",
    }.Where(part => part.Length > 0));
}
