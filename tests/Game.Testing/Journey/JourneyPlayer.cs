using System.Numerics;
using Engine;
using Gloabal;
using QVFW;

namespace Game.Testing;

/// <summary>A test player who can do only what a person can: look, tap, drag, wait, close the game and come back.</summary>
public sealed class JourneyPlayer : IDisposable
{
    private const string HubScene = "Davo3V", EndOfAdvert = "Card/btn_close";
    private const float PixelsPerTick = 25;

    /// <summary>How many ticks pass as one while the player only looks on.</summary>
    private const int LingeringTicks = 6;

    private static readonly Vector2 middle = World.Screen / 2;
    private static readonly string[] waysOut =
        [
            "btn_center", "closeButton", "cancelButton", "btn_close", "btn_ok", "btn_confirm", "CloseButton", "ButtonClose", "OKButton",
            "btnClose"
        ];

    /// <summary>Dialogs that can open one after another while the player only looks on.</summary>
    private static readonly string[] unasked =
        [
            Dialog3D.Define.UIName.ChangeNickName, Davo3VScene.Define.UI.SignInDialog, Dialog3D.Define.UIName.GiftTip,
            Dialog3D.Define.UIName.Hangup
        ];

    private static readonly string[] waysToHub = ["exitButton", "返回", "BtnBack", "Bottom/btn_left"];

    /// <summary>Questions don't hear the back key. This is the button that declines.</summary>
    private static readonly string[] waysOutOfQuestions = ["PopuMessageUIForm(Clone)/Frame/Bottom/btn_left"];

    private readonly PlayerFiles? files;
    private readonly Func<HttpMessageHandler, HttpMessageHandler>? network;
    private readonly List<Habit> habits = [];
    private int starts;
    private Sittings sittings = Sittings.FourADay;
    private TimeSpan playedBefore, sittingEnds, unattended;
    private TimeSpan habitsEnd = TimeSpan.MaxValue;
    private bool areHabitsDue, isSavingUp;

    /// <summary>Starts the game for the first time.</summary>
    public JourneyPlayer() : this(new MemoryPlayerFiles(), new ManualClock().Now)
    {
    }

    /// <summary>Goes on where an earlier player stopped.</summary>
    /// <param name="network">Stands between the game and the local server.</param>
    public JourneyPlayer(PlayerFiles files, DateTimeOffset now, TimeSpan played = default,
        Func<HttpMessageHandler, HttpMessageHandler>? network = null)
    {
        this.files = files;
        playedBefore = played;
        this.network = network;
        World = null!;
        Start(now);
    }

    /// <summary>Takes over a game that a test has prepared, to try one step. Time away then passes with the game open.</summary>
    public JourneyPlayer(World world) => World = world;

    public World World { get; private set; }

    /// <summary>Takes every advert and free offer instead of a few, and leaves the cafe open between its sittings.</summary>
    public bool IsGreedy { get; init; }

    /// <summary>Does the shop's tasks before all else, and follows its habits only while a task makes it wait.</summary>
    public bool IsEager { get; init; }

    /// <summary>What the player does in its sittings. Empty until they begin.</summary>
    public Diary? Diary { get; private set; }

    /// <summary>What the player has read of the guides.</summary>
    public GuideReader Guides { get; } = new();

    /// <summary>Hears of each later sitting before the player has done anything in it.</summary>
    public Action SittingBegins { get; set; } = () => { };

    /// <summary>Time with the game open, over all starts.</summary>
    public TimeSpan Played => playedBefore + TimeSpan.FromSeconds(World.Time.Real) - unattended;

    public bool IsInHub => World.Scenes.Active.Name == HubScene;

    /// <summary>All that can be read on the screen, but for the guests' gossip.</summary>
    public string Words => string.Join(" | ", World.FindAll<Text>()
        .Where(text => text.Object.Active && text.Text.Length > 0 && text.Object.Root.Name != "blockCanvas").Select(text => text.Text));

    /// <summary>The forms and popups above the hub's own.</summary>
    public string[] Dialogs =>
    [
        .. UIManager.GetInstance().GetAllForms().Where(form => form is not (Davo3VScene.Define.UI.YardUI or ProConst.UIForm.ChatUIForm)),
        .. World.FindAll<Zodizi.BaseDialog>().Select(popup => popup.Name),
    ];

    public void Dispose() => World.Dispose();

    public void Wait(double seconds)
    {
        World.Advance(seconds);
        Guides.Look(World);
    }

    /// <summary>
    /// Lets the cafe's life go on in longer ticks, as months of play take too long otherwise. Only for times in which the player does
    /// nothing: what a tap starts may count ticks.
    /// </summary>
    public void Linger(double seconds)
    {
        var clock = (ManualClock)World.Time.Host;
        World.Time.Scale = LingeringTicks;
        for (int ticks = (int)Math.Round(seconds * World.TicksPerSecond / LingeringTicks); ticks > 0; ticks--)
        {
            clock.Pass((LingeringTicks - 1.0) / World.TicksPerSecond);
            World.Tick();
        }

        World.Time.Scale = 1;
    }

    public void WaitUntil(Func<bool> happened, string what, double seconds = 30)
    {
        for (double end = World.Time.Real + seconds; !happened(); Wait(0.1))
        {
            if (World.Time.Real > end)
                throw Stuck($"waited in vain for {what}");
        }
    }

    /// <summary>
    /// From now on plays in sittings, the first of which has begun with the first start of the game, and starts each later one with
    /// these habits.
    /// </summary>
    public void PlayInSittings(Sittings sittings, IEnumerable<Habit> habits)
    {
        this.habits.AddRange(habits);
        this.sittings = sittings;
        World.Renderer.IsBlind = true;
        sittingEnds = sittings.First;
        Diary = new Diary(this);
    }

    /// <summary>Does something that the diary tells by itself, if one is kept.</summary>
    public void During(string occupation, Action work)
    {
        if (Diary is { } diary)
            diary.During(occupation, work);
        else
            work();
    }

    /// <summary>
    /// Closes the game, and comes back to a hub without dialogs. Who plays in sittings uses up this one and comes back for a later one.
    /// </summary>
    public void ComeBackAfter(TimeSpan absence)
    {
        if (files == null)
        {
            ((ManualClock)World.Time.Host).Pass(absence.TotalSeconds);
            Wait(2);
            Settle();
            return;
        }

        if (sittingEnds > Played)
        {
            Settle();
            if (areHabitsDue)
                FollowHabits();

            while (sittingEnds > Played)
                Shopkeeping.Work(this);
        }

        Restart(World.Time.Date + absence);
    }

    /// <summary>Ends the sitting when its time is over. Only from the hub.</summary>
    public void RestWhenTired()
    {
        if (habits.Count > 0 && Played >= sittingEnds)
            Restart(World.Time.Date);
    }

    private void Restart(DateTimeOffset then)
    {
        TakeLeave();
        if (IsGreedy)
            LeaveOpen();
        if (then < World.Time.Date)
            then = World.Time.Date;

        playedBefore = Played;
        unattended = TimeSpan.Zero;
        World.SetFocus(false);
        World.Dispose();
        Start(habits.Count > 0 ? sittings.NextAfter(then) : then);
        Settle();
        if (habits.Count == 0)
            return;

        sittingEnds = Played + sittings.Usual;
        areHabitsDue = true;
        SittingBegins();
        if (!IsEager)
            FollowHabits();
    }

    /// <summary>Follows the habits of this sitting, if that is still to be done and half of it is over.</summary>
    public void CatchUpOnHabits()
    {
        if (areHabitsDue && Played > sittingEnds - (sittings.Usual / 2))
            FollowHabits();
    }

    /// <summary>
    /// Nobody spends a whole sitting on what comes every day. What doesn't fit into a part of it comes first next time.
    /// </summary>
    private void FollowHabits()
    {
        const double Share = 0.6;
        areHabitsDue = false;
        habitsEnd = Played + (sittings.Usual * Share);
        for (int left = habits.Count; left > 0 && Played < habitsEnd; left--)
        {
            var habit = habits[0];
            habits.RemoveAt(0);
            habits.Add(habit);
            Follow(habit, habit.Indulge);
        }

        if (isSavingUp)
            EarnGold();
    }

    /// <summary>Whether a habit may go on for so long.</summary>
    public bool HasTimeFor(TimeSpan more) => Played < habitsEnd - more;

    /// <summary>Earns gold until there is enough for the shop's next level, in this sitting and the following ones.</summary>
    public void SaveUp(Func<bool> hasEnough)
    {
        isSavingUp = true;
        if (areHabitsDue)
            FollowHabits();
        else
            EarnGold();

        Shopkeeping.EarnUntil(this, hasEnough, "the shop's next level");
        isSavingUp = false;
    }

    private void EarnGold() => habits.ForEach(habit => Follow(habit, habit.EarnGold));

    private void TakeLeave() => habits.ForEach(habit => Follow(habit, habit.TakeLeave));

    private void Follow(Habit habit, Action<JourneyPlayer> way) => During(habit.GetType().Name, () =>
    {
        way(this);
        if (!IsInHub || Dialogs.Length > 0)
            Settle();
    });

    /// <summary>
    /// Goes away from the open cafe. It stops earning when nobody takes the coins for some minutes, so the rest of a night needn't be
    /// played.
    /// </summary>
    private void LeaveOpen()
    {
        var asleep = TimeSpan.FromMinutes(40);
        Linger(asleep.TotalSeconds);
        unattended += asleep;
    }

    /// <summary>The last shown thing whose path ends like this; of several dialogs that is the upper one.</summary>
    public SceneObject? Seen(string path) => AllSeen(path).LastOrDefault();

    /// <summary>The same, also in the drawers of the hub, where entrances wait that matter less today.</summary>
    public SceneObject? LookFor(string path)
    {
        if (Seen(path) is { } seen)
            return seen;

        foreach (var drawer in World.FindAll<EntranceDrawer>())
        {
            var hidden = drawer.Object.GetAllBelow<Component>().Select(part => part.Object)
                .FirstOrDefault(thing => thing.ActiveSelf && ("/" + thing.FullPath).EndsWith("/" + path, StringComparison.Ordinal));
            if (hidden == null)
                continue;

            World.OpenDrawerOf(hidden);
            return Seen(path);
        }

        return null;
    }

    public Vector2 PlaceOf(SceneObject thing) => World.DrawOrder.CenterOnScreen(thing) ?? throw Stuck($"{thing.FullPath} is out of sight");

    public void Tap(string path, double wait = 0.7) => Tap(LookFor(path) ?? throw Stuck($"found no {path} to tap"), wait);

    public bool TryTap(string path, double wait = 0.7)
    {
        if (AllSeen(path).LastOrDefault(IsInSight) is not { } thing)
            return false;

        Tap(thing, wait);
        return true;
    }

    /// <summary>Takes what a button gives for an advert. False when there is nothing to take now.</summary>
    public bool TryAdvert(string button) => AllSeen(button).LastOrDefault(IsInSight) is { } offer && TryAdvert(offer);

    /// <inheritdoc cref="TryAdvert(string)"/>
    public bool TryAdvert(SceneObject button)
    {
        const double AdvertTime = 5.5;
        Tap(button, 1);
        if (!TryTap("btn_play", 1))
            return false;

        // What the advert would bring may have come by itself meanwhile. Then the offer only closes.
        if (Seen(EndOfAdvert) == null)
            return false;

        Wait(AdvertTime);
        Tap(EndOfAdvert, 2);
        return true;
    }

    public void Tap(SceneObject thing, double wait = 0.7)
    {
        for (int left = unasked.Length; left > 0 && IsBehindUnasked(thing); left--)
            PressBack();

        World.LetCatsPass(thing);
        Tap(PlaceOf(thing), wait);
    }

    public void Tap(Vector2 at, double wait = 0.7)
    {
        Hold(at, 0);
        Wait(wait);
    }

    public void Hold(Vector2 at, double seconds)
    {
        World.Input.Press(at.X, at.Y);
        World.Tick();

        if (seconds > 3)
            Linger(seconds);
        else
            Wait(seconds);

        World.Input.Release(at.X, at.Y);
        World.Tick();
    }

    /// <summary>Presses at the first point, moves along the others, and lets go when the pointer has come to rest.</summary>
    public void Drag(params Vector2[] points)
    {
        World.Input.Press(points[0].X, points[0].Y);
        World.Tick();

        foreach (var (from, to) in points.Zip(points.Skip(1)))
        {
            int ticks = (int)MathF.Ceiling(Vector2.Distance(from, to) / PixelsPerTick);
            for (int i = 1; i <= ticks; i++)
            {
                var at = Vector2.Lerp(from, to, (float)i / ticks);
                World.Input.Move(at.X, at.Y);
                World.Tick();
            }
        }

        Wait(0.2);
        World.Input.Release(points[^1].X, points[^1].Y);
        World.Tick();
    }

    public void PressBack()
    {
        World.Input.Add(new InputEvent.KeyDown(Key.Escape));
        World.Input.Add(new InputEvent.KeyUp(Key.Escape));
        Wait(0.7);
    }

    /// <summary>Drags the hub until a thing of the cafe or the yard is clear of the buttons at the sides, or the view ends.</summary>
    public void LookAt(SceneObject thing)
    {
        const float FreeHalf = 280, LongestDrag = 500, Sky = 520;
        var camera = Davo3VScene.MainView.sceneViewHolder.camera3D!;
        for (int drags = 0; drags < 12; drags++)
        {
            float way = middle.X - camera.WorldToScreen(thing.Position).X;
            if (MathF.Abs(way) < FreeHalf)
                return;

            var half = new Vector2(Math.Clamp(way, -LongestDrag, LongestDrag) / 2, 0);
            Drag(middle with { Y = Sky } - half, middle with { Y = Sky } + half);
            Wait(1);
        }
    }

    /// <summary>Lets the first main task lead to where it is done.</summary>
    public void GoToTask()
    {
        if (!TryGoToTask())
            throw Stuck("the task leads nowhere");
    }

    /// <summary>False where the task has been done at this moment, as by a guest's meal.</summary>
    public bool TryGoToTask()
    {
        Tap("btn_task", 1);
        bool leads = TryTap("go", 3);
        TurnDownOffer();
        return leads;
    }

    /// <summary>Some screens are covered by an offer now and then.</summary>
    public void TurnDownOffer()
    {
        if (Dialogs.Contains(Dialog3D.Define.UIName.GiftTip))
            PressBack();
    }

    /// <summary>Follows guides and closes dialogs until the hub has been free for a moment.</summary>
    public void Settle()
    {
        for (int round = 0, calm = 0; calm < 2; round++)
        {
            if (round > 200)
                throw Stuck("could not get back to the hub");

            bool isGuided = GuideCommand.GetCurrentGuide() != GuideType.None;
            calm = !isGuided && IsInHub && Dialogs.Length == 0 ? calm + 1 : 0;
            if (calm > 0)
                Wait(0.5);
            // A kitchen's lesson asks for more than taps.
            else if (isGuided && round > 100 && TryTap("btn_skip"))
                Wait(1);
            else if (isGuided && (IsInHub || Dialogs.Contains(nameof(GuideUIForm))))
                FollowGuide();
            else
                Leave(round);
        }
    }

    /// <summary>What to throw when the player can't go on. It says what is on the screen.</summary>
    public InvalidOperationException Stuck(string reason) => new(
        $"Stuck {(IsInHub ? $"at level {KVX.Rule.ShopUnlock.Level}, task {KVX.Rule.Task.GetFirstMainTask().id}" : "outside the hub")}: "
        + $"{reason}.\n"
        + $"Scene {World.Scenes.Active.Name}, guide {GuideCommand.GetCurrentGuide()}, dialogs [{string.Join(", ", Dialogs)}]\n{Words}");

    private static bool IsBehindUnasked(SceneObject thing) => UIManager.GetInstance().FrontPopup is { } popup
        && unasked.Contains(popup.FormName) && !thing.FullPath.StartsWith(popup.Object.FullPath, StringComparison.Ordinal);

    private IEnumerable<SceneObject> AllSeen(string path) => World.FindAll<Component>().Select(component => component.Object)
        .Where(thing => thing.Active && path.EndsWith(thing.Name, StringComparison.Ordinal)
            && ("/" + thing.FullPath).EndsWith("/" + path, StringComparison.Ordinal));

    /// <summary>Neither outside the screen nor cut off by the list in which it stands.</summary>
    private bool IsInSight(SceneObject thing)
    {
        if (World.DrawOrder.CenterOnScreen(thing) == null)
            return false;
        if (thing.Rect == null || thing.GetAbove<ScrollView>()?.Viewport is not { } window)
            return true;

        var at = window.ToLocal(thing.ToWorld(new Vector3(thing.Rect.Center, 0)));
        return window.Rect!.Contains(new Vector2(at.X, at.Y));
    }

    private void Start(DateTimeOffset now)
    {
        var clock = new ManualClock { Now = now };
        World = LoginStage.Boot(files!, clock, network?.Invoke(new LocalServer.GameServer(GameContent.Index, files!, clock)));
        World.Seed(++starts);
        World.Renderer.IsBlind = habits.Count > 0;
        Enter();
    }

    /// <summary>From the title into the hub.</summary>
    public void Enter()
    {
        Wait(1);

        // Also asked of who has cancelled their account.
        if (!ProxyCollection.userProxy.data.checkedUserAgreement)
            Tap("checkbutton");

        // Some days begin with a notice.
        while (Dialogs.Contains("HelpUIForm") && Array.Exists(waysOut, name => TryTap(name)))
        { }

        Tap("ChannelStartGameButton");
        WaitUntil(() => IsInHub, "the hub");
        Wait(2);
    }

    /// <summary>Not every dialog hears the back key or has a button to close it, so the player tries them in turns.</summary>
    private void Leave(int round)
    {
        if (round % 3 == 0 && Array.Exists(waysOut, TryWayOut))
            return;
        if (round % 3 == 1 && Array.Exists(IsInHub ? waysOutOfQuestions : waysToHub, name => TryTap(name, 2)))
            return;

        if (round % 3 == 2)
            Tap(middle with { Y = World.Screen.Y - 20 });
        else
            PressBack();
    }

    private bool TryWayOut(string button)
    {
        if (AllSeen(button).LastOrDefault(IsInSight) is not { } way || !World.IsOnTop(way, PlaceOf(way)))
            return false;

        Tap(way);
        return true;
    }

    /// <summary>Does what the running guide asks for in its current step.</summary>
    public void FollowGuide()
    {
        Wait(1);
        if (World.FindAny<GuideShade>() is not { Object.Active: true } shade)
        {
            if (GuideCommand.GetCurrentGuide() != GuideType.None)
                Array.Exists(waysOut, name => TryTap(name));

            return;
        }

        if (!shade.Object.GetAbove<Group>()!.Interactive)
        {
            // The guide waits for a dialog to be answered.
            if (!Array.Exists(waysOut, name => TryTap(name)))
                PressBack();

            return;
        }

        var camera = shade.Object.GetAbove<Canvas>()?.Camera ?? World.DrawOrder.Overlay;
        var hole = camera.WorldToScreen(shade.Object.ToWorld(new Vector3(shade.Hole.MidX, shade.Hole.MidY, 0)));
        Hold(new Vector2(hole.X, hole.Y), shade.IsOpen ? 2 : 0);
    }
}
