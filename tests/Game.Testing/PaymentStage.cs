/*
 * Plays a purchase from order to reward against a GameServer in the same process, with every
 * request passing through Line, which can cut it or drop its answer. Pay opens and reports an
 * order, Deliver hands out the goods, and SignIn runs the follow-up that picks up open orders.
 * Game and server share one Clock but keep separate files, so a new stage over the same files acts
 * as a restart. The static members read the game's global proxies, not a particular stage.
 */
using Dialog3D;
using Engine;
using Gloabal;
using KVX.Rule;
using LocalServer;
using LoginScene;
using Modules;
using QVFW;

namespace Game.Testing;

/// <summary>A player with a purse, and a server that keeps its own files and so outlives the game.</summary>
public sealed class PaymentStage : IDisposable
{
    private static readonly ContentIndex content = GameContent.Index;

    public PaymentStage(PlayerFiles player, PlayerFiles server)
    {
        GameModule.LoadAll();
        // Must come before the World, whose platform takes this handler. The Clock already exists
        // here, since property initializers run before the constructor's body.
        Network = new Line(new GameServer(content, server, Clock));
        World = new World(content, Clock)
        {
            Strict = true,
            Platform = new PlatformServices(player, new Device(player, () => (long)(Clock.Elapsed * 1000)))
            {
                Workers = new WorkerPool(run => run()),
                Network = Network,
            },
        };
        SysConfig.NetOn = true;
        Logon.LoadPresetResource();
        Logon.LoadResource();
        // The same id as the uid of the order in Pay.
        ProxyCollection.userProxy.data.userId = "7";
    }

    public ManualClock Clock { get; } = new();

    public World World { get; }

    public Line Network { get; }

    public static OrderProxy Orders => ProxyCollection.orderProxy;

    public static long Diamonds => ProxyCollection.bagProxy.GetMoney(MoneyType.Diamond);

    public static PayData SixtyDiamonds => new()
    {
        id = "101",
        name = "60喵星石",
        price = 600,
        goods = [new BigRewardOutput { type = GoodsBigType.Money, id = "1", num = 60 }],
        extraData = "0",
    };

    public void Dispose() => World.Dispose();

    /// <summary>Opens an order and lets the channel take the money.</summary>
    public OrderTradeData Pay()
    {
        var wanted = new OrderTradeData { uid = "7", price = 600, productID = 101, payData = SixtyDiamonds };
        OrderTradeData? order = null;
        // The callback fills order during the Tick below. If no reply has come by then, as when
        // the line is cut, order is still null and the next use of it throws.
        OrderManager.Instance.Request_CreateOrder(wanted, reply => order = ObjectJson.Read<OrderTradeData>(reply!), null);
        World.Tick();
        // The order was parsed from the server's reply, so it takes the goods from the request;
        // Deliver relies on payData being set.
        order!.payData = wanted.payData;
        Orders.data.currentOrderId = order.id;
        Orders.AddOrder(order);
        // Saved before the payment is reported, so the player's files know the order even if the
        // report is lost.
        Orders.Save();
        OrderManager.ReportPayment(ObjectJson.Write(order), () => { });
        World.Tick();
        return order;
    }

    /// <summary>What the payment dialog does when the channel reports a success.</summary>
    public static void Deliver(OrderTradeData order)
    {
        // The state is saved as paid before the goods are given and as rewarded after, so a stop
        // in between leaves an order that is marked paid but not yet rewarded.
        Orders.SetOrderState(order, OrderStatus.PaySuccess, true);
        KVX.Rule.Pay.TreatPaySuccess(order.payData!);
        Orders.SetOrderState(order, OrderStatus.RewardOver, true);
        KVX.Rule.Pay.AddSendingOrderComplete(order.id);
        KVX.Rule.Pay.UploadRecord();
    }

    /// <summary>What login and hub do about orders.</summary>
    public void SignIn()
    {
        World.Routines.Run(new FollowUpRequests().OtherRequest());
        // Gives the follow-up requests a second of game time, so that their answers are in before
        // the orders are checked; the second wait does the same for what the check sends.
        World.Advance(1);
        KVX.Rule.Pay.CheckAllOrderComplete();
        World.Advance(1);
    }

    /// <summary>The way to the server, which may be cut, and notes what was asked.</summary>
    public sealed class Line(HttpMessageHandler server) : HttpMessageHandler
    {
        /// <summary>
        /// SendAsync of a handler is protected, so another handler can call it only through an
        /// invoker.
        /// </summary>
        private readonly HttpMessageInvoker invoker = new(server);

        public Func<string, bool> IsBroken { get; set; } = _ => false;

        /// <summary>The server hears these requests, but its answer is lost.</summary>
        public Func<string, bool> LosesAnswer { get; set; } = _ => false;

        public List<string> Asked { get; } = [];

        protected override async Task<HttpResponseMessage> SendAsync(HttpRequestMessage request, CancellationToken cancellation)
        {
            string path = request.RequestUri!.AbsolutePath;
            // Keeps only the last part of the path, so "/a/b" is noted as "b", while IsBroken and
            // LosesAnswer get the whole path. Requests that are then cut are noted too.
            Asked.Add(path[(path.LastIndexOf('/') + 1)..]);
            if (IsBroken(path))
                throw new HttpRequestException("The line is cut");

            // The server has done its work by the time the answer is dropped, so its files may
            // have changed although the game sees a failure.
            var answer = await invoker.SendAsync(request, cancellation);
            return LosesAnswer(path) ? throw new HttpRequestException("The answer is lost") : answer;
        }
    }
}
