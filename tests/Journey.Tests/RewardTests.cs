using System.Reflection;
using Davo3VScene;
using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using QVFW;
using static Gloabal.ProConst.GameScene;
using Log = Engine.Log;

namespace Game.Tests;

/// <summary>
/// Pays one of each kind of reward at each step in which the game opens, and compares what the player has then with what the same reward
/// brings in the open cafe. A step is whatever the game writes into its log.
/// </summary>
public sealed class RewardTests
{
    private const int FewestPairs = 5000;

    private static readonly FieldInfo[] cards =
        [.. typeof(UserData).GetFields().Where(field => field.Name.StartsWith("ownedVipCard_", StringComparison.Ordinal))];

    private readonly Dictionary<BigRewardOutput, Dictionary<string, long>> worths = [];
    private readonly HashSet<string> steps = [];
    private readonly List<string> faults = [];
    private Dictionary<string, long> last = [];
    private bool isPaying;

    private static BagProxy Bag => ProxyCollection.bagProxy;
    private static UserData User => ProxyCollection.userProxy.data;
    private static IncomeData Income => Facade.GetInstance().InstanceProxy<IncomeDataProxy>().data;

    [Fact]
    public void A_reward_is_worth_the_same_at_each_step_of_the_way_into_the_game()
    {
        var files = new MemoryPlayerFiles();
        using (var hub = new HubStage(files: files, online: true))
            AskOpenCafe(hub.World);

        Log.AddSink(PayAll);
        try
        {
            using (var world = Start(files, "BootScene"))
            {
                world.Tap("checkbutton", 0.5);
                world.Tap("ChannelStartGameButton", 6);
                foreach (string scene in (string[])[SCENE_LEVEL, SCENE_YARD, SCENE_StallMatch])
                {
                    var way = new SwitchSceneData { nextSceneName = scene };
                    Facade.GetInstance().SendDisposableCommand<SwitchSceneCommand>(way, SwitchSceneCommand.SwitchToScene);
                    world.Advance(4);
                    Assert.Equal(scene, world.Scenes.Active.Name);
                }
            }

            using (var world = Start(files, "HallStartScene"))
            {
                world.Tap("btnGuestLogin", 8);
                Assert.Equal("ZodiziHouseScene", world.Scenes.Active.Name);
            }
        }
        finally
        {
            Log.RemoveSink(PayAll);
        }

        Assert.True(faults.Count == 0, string.Join('\n', faults.Take(20)));
        Assert.InRange(steps.Count * worths.Count, FewestPairs, int.MaxValue);
    }

    private static World Start(MemoryPlayerFiles files, string scene)
    {
        var world = LoginStage.Boot(files, new ManualClock(), scene: scene);
        world.Advance(1);

        // The start has set it by the player's settings.
        Log.Level = LogLevel.Info;
        return world;
    }

    /// <summary>
    /// Notes what each kind of reward is worth to a player who has one of everything. All that can be given is asked. Rewards that bring
    /// the same things are of one kind.
    /// </summary>
    private void AskOpenCafe(World world)
    {
        var all = Enum.GetValues<GoodsBigType>().SelectMany(type =>
            ProxyCollection.GetDatas(type).Select(row => new BigRewardOutput { type = type, id = row.id, num = 1 })).ToList();
        BigRewardCommand.GetReward(all);
        world.Advance(1);
        foreach (var kind in all.Select(reward => (Reward: reward, Worth: Pay(reward)))
            .DistinctBy(paid => $"{paid.Reward.type} {string.Join(' ', paid.Worth.Keys)}"))
        {
            worths.Add(kind.Reward, kind.Worth);
        }
    }

    private void PayAll(LogLevel level, string line)
    {
        if (isPaying || Bag.data == null || !steps.Add($"{World.Current.Scenes.Active.Name} {line}"))
            return;

        isPaying = true;
        string step = $"{World.Current.Scenes.Active.Name}, \"{line.Split('\n')[0]}\"";
        var now = Count();
        faults.AddRange(last.Where(had => now[had.Key] < had.Value).Select(had => $"{step}: {had.Value - now[had.Key]} {had.Key} lost"));
        foreach (var (reward, worth) in worths)
        {
            var paid = Pay(reward);
            if (!worth.Keys.Union(paid.Keys).All(thing => IsSame(thing, worth.GetValueOrDefault(thing), paid.GetValueOrDefault(thing))))
                faults.Add($"{step}: {reward.type} {reward.id} brings {Tell(paid)} in place of {Tell(worth)}");
        }

        last = Count();
        isPaying = false;
    }

    /// <summary>Coins are shared among the tables, and what can't be shared is left out.</summary>
    private static bool IsSame(string thing, long worth, long paid) =>
        Math.Abs(worth - paid) <= (thing == nameof(IncomeData.TableIncomes) ? Income.TableIncomes.Count : 0);

    private static string Tell(Dictionary<string, long> paid) => string.Join(", ", paid.Select(thing => $"{thing.Value} {thing.Key}"));

    /// <summary>Pays a reward, and returns what it has brought. What the player can have only once is taken away before.</summary>
    private static Dictionary<string, long> Pay(BigRewardOutput reward)
    {
        var owned = Bag.data.All.FirstOrDefault(owned => owned.bigType == reward.type);
        if (owned != null && Gift.IsOwned(reward.type, reward.id))
            owned.RemoveAt(owned.GetIndex(reward.id));

        Array.ForEach(cards, card => card.SetValue(User, false));
        User.specialCardList.Clear();

        var before = Count();
        BigRewardCommand.GetReward(reward);
        return Count().Where(thing => thing.Value != before[thing.Key])
            .ToDictionary(thing => thing.Key, thing => thing.Value - before[thing.Key]);
    }

    /// <summary>All that a reward can change.</summary>
    private static Dictionary<string, long> Count()
    {
        var things = Bag.data.All.ToDictionary(owned => $"{owned.bigType}", owned =>
            Enumerable.Range(0, owned.Count).Sum(place => Bag.CountPieces(owned.bigType, owned[place].id)));
        foreach (var money in Enum.GetValues<MoneyType>())
            things[$"{money}"] = Bag.GetMoney(money);

        foreach (var card in cards)
            things[card.Name] = (bool)card.GetValue(User)! ? 1 : 0;

        things[nameof(User.specialCardList)] = User.specialCardList.Count(card => card.isOwned);
        things[nameof(Income.TableIncomes)] = Income.TableIncomes.Sum(table => table.income);
        things[nameof(SceneNews.CountPower)] = SceneNews.CountPower();
        return things;
    }
}
