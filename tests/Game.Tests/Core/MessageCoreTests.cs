/*
 * Checks the order, lifetime and cost of messages sent through the facade. Each test gets a new
 * world and disposes it at the end. Nested helper classes append what happens to them to one
 * static log, which the assertions then compare entry by entry. That log outlives a test, so the
 * constructor empties it, and tests with several rounds clear it between sends. Running these
 * tests in parallel with one another would mix their entries.
 */
using Engine;

namespace Game.Tests.Core;

public sealed class MessageCoreTests : IDisposable
{
    /// <summary>
    /// Static because the nested mediators, commands and proxies write to it without holding a
    /// reference to the test instance.
    /// </summary>
    private static readonly List<string> log = [];

    private readonly World world = new();

    public MessageCoreTests() => log.Clear();

    private static Facade Game => Facade.GetInstance();

    public void Dispose() => world.Dispose();

    [Fact]
    public void Mediators_hear_interests_first_then_handlers_and_may_leave_while_a_message_travels()
    {
        // The view component doubles as the mediator's name in the log. The extra argument in the
        // second call selects the OnRegister overload that takes data.
        var first = Game.RegisterMediator<ShopMediator>("first");
        var second = Game.RegisterMediator<ShopMediator>("second", "data");
        Assert.Equal(["first registered", "second registered with data"], log);
        Assert.NotEqual(first.SerializationID, second.SerializationID);

        log.Clear();
        Game.SendNotification("Sold");
        // Delivery goes by phase, not by mediator: both HandleNotification calls come before
        // either delegate from ListNotification.
        Assert.Equal(["first interest", "second interest", "handler", "handler"], log);

        log.Clear();
        // While handling this, the second mediator removes its whole type. Both mediators are gone
        // before the handler phase, so neither "handler" entry appears.
        Game.SendNotification("Sold", "close");
        Assert.Equal(["first interest", "second interest", "first removed", "second removed"], log);

        log.Clear();
        Game.SendNotification("Sold");
        Assert.Empty(log);
        Assert.Null(Game.RetrieveMediator<ShopMediator>());
    }

    [Fact]
    public void Removing_a_type_leaves_the_type_whose_name_only_begins_alike()
    {
        // The name PageMediator is a prefix of PageMediator2, so removal that matched by the
        // beginning of a name would take both. Each mediator owns a StockProxy, which shows whose
        // belongings were dropped.
        var view = Game.RegisterMediator<PageMediator>(null);
        var longer = Game.RegisterMediator<PageMediator2>(null);
        Game.RegisterProxy<StockProxy>(view);
        Game.RegisterProxy<StockProxy>(longer);

        Game.RemoveMediator<PageMediator>();
        Game.SendCommand("Page");

        Assert.Null(Game.RetrieveMediator<PageMediator>());
        Assert.Same(longer, Game.RetrieveMediator<PageMediator2>());
        // One proxy went with its mediator, and the one "page command" comes from the longer type,
        // which inherits ListCommand.
        Assert.Equal(["stock removed", "page command"], log);
        Game.RemoveMediator<PageMediator2>();
        Assert.Null(Game.RetrieveProxy<StockProxy>());
    }

    [Fact]
    public void A_command_runs_once_for_each_pair_of_regions_that_hold_it()
    {
        var mediator = new Mediator();
        // Throws if it is ever run, which proves that the next registration under the same name
        // and region replaces it.
        Game.RegisterCommand("Bake", () => throw new InvalidOperationException("replaced"));
        Game.RegisterCommand<CountingCommand>("Bake");
        Game.SendCommand("Bake");
        Assert.Equal(["run 1"], log);

        log.Clear();
        Game.RegisterCommand<CountingCommand>("Bake", mediator);
        Game.SendCommand("Bake");
        // Two regions now hold "Bake", the common one and the mediator's, giving 2 x 2 = 4 runs.
        // Counts of 1, 1, 1 and 2 mean that three instances were used, one of them twice. Sorting
        // leaves the order of the runs open.
        Assert.Equal(["run 1", "run 1", "run 1", "run 2"], log.Order());

        log.Clear();
        // The mediator was handed to RegisterCommand alone, yet removing its type also drops the
        // command it held. The common region's command still runs once, until RemoveCommand
        // silences the name.
        Game.RemoveMediator<Mediator>();
        Game.SendCommand("Bake");
        Game.RemoveCommand("Bake");
        Game.SendCommand("Bake");
        Assert.Equal(["run 1"], log);
    }

    [Fact]
    public void A_command_that_closes_its_dialog_runs_the_others_no_second_time()
    {
        var mediator = new Mediator();
        // This command removes the region of the second one while "Leave" is still being carried
        // out. Without that removal, two regions would again give four runs; here the remaining
        // ones must be dropped.
        Game.RegisterCommand("Leave", () => new ActionCommand(() =>
        {
            log.Add("left");
            Game.RemoveMediator<Mediator>();
        }));
        Game.RegisterCommand<CountingCommand>("Leave", mediator);

        Game.SendCommand("Leave");

        Assert.Equal(["left"], log);
    }

    [Fact]
    public void Proxies_are_found_by_name_by_type_and_by_mediator()
    {
        var named = new StockProxy("Stock");
        Game.RegisterProxy(named);
        Assert.Same(named, Game.RetrieveProxy("Stock"));
        Assert.Same(named, Game.InstanceProxy<StockProxy>());
        // A proxy registered under its own name is found by that name and by InstanceProxy, but
        // HasProxy and the typed RetrieveProxy do not report it.
        Assert.False(Game.HasProxy("Stock"));
        Assert.Null(Game.RetrieveProxy<StockProxy>());

        Assert.Same(named, Game.RemoveProxy<StockProxy>());
        Assert.Null(Game.RetrieveProxy("Stock"));
        // After the removal InstanceProxy supplies another object instead of returning null.
        Assert.NotSame(named, Game.InstanceProxy<StockProxy>());
    }

    [Fact]
    public void Instance_and_disposable_commands_run_under_their_type_name()
    {
        string name = typeof(CountingCommand).FullName!;
        Game.SendDisposableCommand<CountingCommand>();
        // A disposable command leaves no registration behind, whereas SendInstanceCommand keeps
        // one under the full type name.
        Assert.False(Game.HasCommand(name));
        Game.SendInstanceCommand<CountingCommand>("type", "body");
        Game.SendInstanceCommand<CountingCommand>();
        Assert.True(Game.HasCommand(name));
        Assert.Equal(["run 1", "run 1", "run 1"], log);
    }

    [Fact]
    public void A_message_to_a_hundred_receivers_allocates_nothing_but_itself()
    {
        var receivers = Enumerable.Range(0, 100).Select(_ => new QuietMediator()).ToList();
        receivers.ForEach(Game.RegisterMediator);
        var command = new ActionCommand(() => { });
        // Returns the same command every time, so creating commands cannot distort the
        // measurement.
        Game.RegisterCommand("Quiet", () => command);

        // The baseline: a message without receivers costs its own allocation. The other two sends
        // must cost exactly as much.
        long none = Allocated(() => Game.SendNotification("NobodyListens"));
        long notification = Allocated(() => Game.SendNotification("Quiet"));
        long logic = Allocated(() => Game.SendCommand("Quiet"));

        // Allocated sends 100 times to warm up and 100 times to measure, making 200. SendCommand
        // adds nothing, so it does not reach the mediators.
        Assert.All(receivers, receiver => Assert.Equal(200, receiver.Received));
        Assert.Equal(none, notification);
        Assert.Equal(none, logic);
    }

    private static long Allocated(Action send)
    {
        // Warm-up, so that what is allocated on first use stays out of the figure.
        for (int i = 0; i < 100; i++)
        {
            send();
        }

        // Counts the calling thread alone, so work done on another thread would go unnoticed.
        long before = GC.GetAllocatedBytesForCurrentThread();

        for (int i = 0; i < 100; i++)
        {
            send();
        }

        return GC.GetAllocatedBytesForCurrentThread() - before;
    }

    private sealed class ShopMediator : Mediator
    {
        public override IList<string> ListNotificationInterests() => ["Sold"];

        public override Dictionary<string, Action<INotification>> ListNotification() => new() { ["Sold"] = _ => log.Add("handler") };

        public override void HandleNotification(INotification notification)
        {
            log.Add(ViewComponent + " interest");
            if (notification.Body is "close" && ViewComponent is "second")
            {
                Game.RemoveMediator<ShopMediator>();
            }
        }

        public override void OnRegister() => log.Add(ViewComponent + " registered");

        public override void OnRegister(object data) => log.Add($"{ViewComponent} registered with {data}");

        public override void OnRemove() => log.Add(ViewComponent + " removed");
    }

    private class PageMediator : QVFW.BaseViewMediator<string>
    {
        public override Dictionary<string, Type> ListCommand() => new() { ["Page"] = typeof(PageCommand) };
    }

    private sealed class PageMediator2 : PageMediator;

    private sealed class QuietMediator : Mediator
    {
        public int Received { get; private set; }

        public override IList<string> ListNotificationInterests() => ["Quiet"];

        public override void HandleNotification(INotification notification) => Received++;
    }

    private sealed class PageCommand : SimpleCommand
    {
        public override void Execute(INotification notification) => log.Add("page command");
    }

    private sealed class CountingCommand : SimpleCommand
    {
        /// <summary>
        /// Kept per instance: "run 2" in the log means that one object was executed twice.
        /// </summary>
        private int runs;

        public override void Execute(INotification notification) => log.Add("run " + ++runs);
    }

    private sealed class ActionCommand(Action action) : SimpleCommand
    {
        public override void Execute(INotification notification) => action();
    }

    private sealed class StockProxy(string? name) : Proxy(name)
    {
        /// <summary>
        /// Lets a proxy be created from its type alone, as InstanceProxy needs.
        /// </summary>
        public StockProxy() : this(null)
        {
        }

        public override void OnRemove() => log.Add("stock removed");
    }
}
