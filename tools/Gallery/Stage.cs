using System.Diagnostics;
using System.Globalization;
using System.Numerics;
using Desktop;
using Engine;
using Modules;
using QVFW;
using SkiaSharp;

namespace Gallery;

/// <summary>Plays a scene or template without a display and takes its picture, or shows it in a window to be played.</summary>
internal sealed class Stage : IDisposable
{
    private const string ThreadStatistics = "/proc/thread-self/schedstat";

    private readonly GraphicsContext graphics;
    private readonly GameWindow window;
    private readonly World world;
    private readonly Hand hand;
    private int pictures;
    private bool isMeasured;
    private TimeSpan loadingTime;
    private double openingWork;

    private static UIManager Forms => UIManager.GetInstance();

    public Stage(int width, int height, bool isPlayed, bool isFine)
    {
        graphics = isPlayed
            ? new GraphicsContext("gallery", width, height, flags: SDL.SDL_WindowFlags.SDL_WINDOW_RESIZABLE)
            : new GraphicsContext("gallery", width, height, offscreen: true);
        GameModule.LoadAll();
        var content = ContentIndex.Locate();
        var clock = new ManualClock();
        var files = new MemoryPlayerFiles();
        world = new World(content, clock)
        {
            Platform = new PlatformServices(files, new Device(files, () => (long)(clock.Elapsed * 1000)))
            {
                Workers = new WorkerPool(RunAside),
                Network = new LocalServer.GameServer(content, files, clock),
                NoticeBox = isPlayed ? DesktopServices.Notices : new MemoryNoticeBox(),
            },
        };
        world.Templates.RemembersPlaces = isPlayed;
        world.Content.ProblemFound += problem => Console.Error.WriteLine(problem);
        world.Failed += (where, failure) => Console.Error.WriteLine($"{where}: {failure}");
        window = new GameWindow(world, graphics, isFine ? DrawingLevel.Full : null);
        while (window.Rehearse())
        { }

        hand = new Hand(world);
    }

    public IEnumerable<string> Names =>
        world.Content.All(ContentKind.Scene).Concat(world.Templates.All)
            .Where(name => !name.StartsWith("Pictures/", StringComparison.Ordinal) && !name.StartsWith("Looks/", StringComparison.Ordinal))
            .Order(NaturalOrder.Instance);

    public bool Show(Arguments wanted)
    {
        isMeasured = wanted.Speed;
        if (wanted.Level == 0 && Samples.ScenesOf(world).Contains(wanted.Name))
            Samples.MakePlayer();
        else if (wanted.Level > 0 || wanted.Furnish > 0 || wanted.Crowd || wanted.Name == "Davo3V")
            Samples.MakePlayer(Math.Max(wanted.Level, 1));
        if (wanted.Level > 0)
            Samples.CatchUp();

        if (wanted.Shop > 0)
            Samples.OpenShop(wanted.Shop);
        if (wanted.Furnish > 0)
            CafePlayer.Furnish(wanted.Furnish);
        if (wanted.Crowd)
            CafePlayer.Invite();
        if (world.Scenes.Exists(wanted.Name))
            Samples.SwitchGuides(wanted.Guide == "Welcome");
        if (wanted.Preparations.Find(method => !Samples.Run(method)) is { } missing)
            return Fail($"There is no method \"{missing}\"");

        // Making a player lets only warnings through.
        if (wanted.Log)
            DesktopServices.PrintLog();
        if (!Open(wanted))
            return Fail($"There is no scene, template or sample \"{wanted.Name}\"; --list tells what there is");
        if (!Arrange(wanted))
            return false;

        if (wanted.Speed)
            MeasureOpening(wanted.Seconds);
        else
            world.Advance(wanted.Seconds);

        if (wanted.Guide.Length > 0 && !Samples.BeginGuide(wanted.Guide))
            return Fail($"There is no guide \"{wanted.Guide}\"");

        if (wanted.Drag != 0)
            hand.Drag(wanted.Drag);

        foreach (var (kind, what, after) in wanted.Deeds)
        {
            if (!Perform(wanted, kind, what))
                return Fail($"{kind}: there is no \"{what}\"");

            if (wanted.Speed && kind == Deed.Wait)
                MeasureLongest("longest while waiting", (int)(after * 60), 0);
            else
                world.Advance(after);
        }

        if (wanted.Speed && wanted.Scroll != 0)
            MeasureScrolling(wanted.Scroll);
        if (wanted.Speed)
            Measure();

        if (wanted.Play)
            Play();
        else
            Save(wanted, wanted.File);

        return true;
    }

    public void Dispose()
    {
        window.Dispose();
        graphics.Dispose();
    }

    private bool Perform(Arguments wanted, Deed kind, string what)
    {
        switch (kind)
        {
            case Deed.Tap or Deed.Hold or Deed.Press:
                return hand.Press(what, kind);
            case Deed.Call:
                return Samples.Run(what);
            case Deed.Do:
                Do(what);
                break;
            case Deed.Shot:
                Save(wanted, what.Length > 0 ? what : $"{Path.ChangeExtension(wanted.File, null)}-{++pictures:00}.png");
                break;
            case Deed.Pull or Deed.Stroke:
                hand.Pull(Arguments.ReadNumbers(what));
                break;
            case Deed.Back:
                hand.PressBack();
                break;
        }

        if (kind is Deed.Stroke or Deed.Release)
            hand.Release();

        return true;
    }

    private void Play()
    {
        using var sound = new SdlSoundDevice();
        world.Mixer.HearThrough(sound);
        new Finder(world).Listen();
        window.Run();
    }

    private bool Open(Arguments wanted)
    {
        string name = wanted.Name;
        if (world.Scenes.Exists(name))
        {
            // In the game the loading scene comes before, whose forms show what a sample's requests ask for.
            Forms.InitUIManager(SceneManager.LoadingScene);
            if (Samples.NamesOf(world, name).Count > 0 && !Samples.Open(world, name, wanted.Sample))
                return false;

            long start = Stopwatch.GetTimestamp();
            world.Scenes.LoadNow(name);
            loadingTime = Stopwatch.GetElapsedTime(start);
            return true;
        }

        if (!world.Templates.Exists(name))
            return false;

        var template = world.Templates.Get(name)!;
        if (template.Get<BaseUIForm>() != null || Samples.NamesOf(world, name).Count > 0)
            return OpenForm(wanted);

        if (template.Rect == null)
        {
            AddCamera();
            world.Templates.Make(name);
            return true;
        }

        var canvas = new SceneObject("canvas", null, world);
        canvas.Add<Canvas>();
        AddBackground(canvas);
        world.Templates.Make(name, canvas);
        return true;
    }

    /// <summary>
    /// Pictures come out the same when nothing runs beside them. But what the game gives to other threads takes no picture's time.
    /// </summary>
    private void RunAside(Action work)
    {
        if (isMeasured)
            Task.Run(work).Wait();
        else
            work();
    }

    /// <summary>Opens a form as the game does, over a scene.</summary>
    private bool OpenForm(Arguments wanted)
    {
        string name = wanted.Name;
        if (wanted.Level == 0)
            Samples.MakePlayer();
        if (isMeasured)
            VisitHub();

        world.Scenes.LoadNow("CafeCorner");
        world.Find("hud")?.ActiveSelf = false;
        string scene = name[..name.IndexOf('/')];
        Forms.InitUIManager(world.Scenes.Exists(scene) ? scene : "Davo3V");
        if (isMeasured)
            WarmUp();
        if (Samples.Prepare(world, name, wanted.Sample) is not { } open)
            return false;

        double start = Work();
        Samples.Prepared += () =>
        {
            ZRK_Files.Flush();
            start = Work();
        };
        open();
        openingWork = Work() - start;
        return true;
    }

    /// <summary>Every dialog is opened by somebody who has been in the hub, whose rules have run by then.</summary>
    private void VisitHub()
    {
        Samples.SwitchGuides(false);
        world.Scenes.LoadNow("Davo3V");
        world.Advance(2);
    }

    /// <summary>What every player has seen before must not count.</summary>
    private void WarmUp()
    {
        var ahead = new ReadAhead(world);
        while (ahead.Step())
            Thread.Yield();

        ahead.Reading.Wait();

        // Who opens a dialog has logged in and tapped a button.
        _ = HttpManager.URL_ZODIZI_HOST;
        AudioComponent.PlayClipAtPoint(SoundAudio3DEnum.System_ClickSound);
        Samples.Open(world, "Dialog/Prefabs/PopuMessageUIForm");

        // And has watched the cat of the loading screen.
        new SceneObject("cat", Forms.GetForm("PopuMessageUIForm")!.Object).Add<ModelPreview>().Model = "Models/Cat";

        for (int i = 0; i < 60; i++)
        {
            world.Tick();
            window.Draw();
        }

        Forms.DestroyAllDialog();
        world.Tick();
        window.Draw();
    }

    private bool Arrange(Arguments wanted)
    {
        foreach (var (name, isShown) in wanted.Switches)
        {
            if (world.Find(name) is not { } o)
                return Fail($"There is no \"{name}\"");

            o.ActiveSelf = isShown;
        }

        if (wanted.View is not [var x, var y, var z, var pitch, var opening])
            return true;
        if (DeepCamera is not { } camera)
            return Fail("There is no camera with depth");

        camera.Object.Position = new Vector3(x, y, z);
        camera.Object.Angles = new Vector3(pitch, 0, 0);
        camera.FieldOfView = opening;
        return true;
    }

    private Camera? DeepCamera => world.FindAll<Camera>().Find(camera => !camera.Orthographic);

    /// <summary>Prints how long a frame takes while the camera rests and while it moves.</summary>
    private void Measure()
    {
        Console.WriteLine($"loaded in {loadingTime.TotalMilliseconds:0} ms; "
            + $"a picture at rest takes {Time(0)}, one while moving {Time(.05f)}, a tick {Time(null)}");
        var models = world.FindAll<ModelView>().Where(view => view.Instance != null).GroupBy(view => view.Model.Split(' ')[0])
            .Select(group => (Name: group.Key, Count: group.Count(),
                Triangles: group.Sum(v => v.Instance!.Model.Surfaces.Sum(s => s.Mesh.TriangleCount))));
        foreach (var (name, count, triangles) in models.OrderByDescending(m => m.Triangles).Take(12))
            Console.WriteLine($"{triangles,8} triangles in {count} of {name}");
    }

    /// <summary>
    /// Prints the longest frames at the start, when things are read and drawn for the first time; the first one opens the form.
    /// </summary>
    private void MeasureOpening(double seconds) => MeasureLongest("longest", (int)(seconds * 60), openingWork);

    /// <summary>Goes through a long list from its end to its start, and back.</summary>
    private void MeasureScrolling(float way)
    {
        const int Pictures = 600;
        var list = world.FindAll<RowsView>().MaxBy(rows => rows.Length)!;
        float top = list.Length - list.Viewport.Rect!.Height;
        float at = 0f;
        MeasureLongest($"longest while {list.Count} rows scroll", Pictures, 0,
            () => list.Scrolled = new Vector2(0, MathF.Abs((at += way) % (2 * top) - top)));
    }

    private void MeasureLongest(string what, int pictures, double workBefore, Action? step = null)
    {
        var times = new List<(double Tick, double Draw)>();
        while (times.Count < pictures)
        {
            double start = Work();
            step?.Invoke();
            world.Tick();
            double ticked = Work();
            window.Draw();
            graphics.Finish();
            times.Add((ticked - start + (times.Count == 0 ? workBefore : 0), Work() - ticked));
        }

        var longest = times.Index().OrderByDescending(p => p.Item.Tick + p.Item.Draw).Take(4);
        Console.WriteLine($"{what}: " + string.Join(", ", longest.Select(p => $"no. {p.Index} {p.Item.Tick:0} + {p.Item.Draw:0} ms")));
    }

    /// <summary>
    /// The milliseconds that this thread has worked, which other programs don't lengthen; elsewhere than on Linux the clock's.
    /// </summary>
    private static double Work() => File.Exists(ThreadStatistics)
        ? long.Parse(File.ReadAllText(ThreadStatistics).Split(' ')[0], CultureInfo.InvariantCulture) / 1e6
        : Stopwatch.GetTimestamp() * 1000.0 / Stopwatch.Frequency;

    /// <summary>On a busy machine, or where the processor draws, the processor time of all cores says more than the clock.</summary>
    private string Time(float? step)
    {
        const int Pictures = 60;
        var before = Environment.CpuUsage.TotalTime;
        long start = Stopwatch.GetTimestamp();

        for (int i = 0; i < Pictures; i++)
        {
            if (step is { } way && DeepCamera is { } camera)
                camera.Object.Position += new Vector3(way, 0, 0);

            world.Tick();
            if (step == null)
                continue;

            window.Draw();
            graphics.Finish();
        }

        double work = (Environment.CpuUsage.TotalTime - before).TotalMilliseconds / Pictures;
        return $"{Stopwatch.GetElapsedTime(start).TotalMilliseconds / Pictures:0.0} ms ({work:0.0} ms of work)";
    }

    private void AddBackground(SceneObject canvas)
    {
        var image = new SceneObject("background", canvas).Add<Image>();
        image.Tint = new SKColor(0xffb9a894);
        image.Object.Rect!.Stretch();
    }

    private void AddCamera()
    {
        var camera = new SceneObject("camera", null, world).Add<Camera>();
        camera.Orthographic = false;
        camera.FieldOfView = 20;
        camera.Background = new SKColor(0xfffbe6c8);
        camera.Object.Position = new Vector3(0, 14, -40);
        camera.Object.LookAt(new Vector3(0, 3, 0));
    }

    private void Do(string action)
    {
        if (action.Contains(':'))
            Gloabal.GuideCommand.RunTask(action);
        else
            typeof(CustomerCyc3D).GetMethod(action)!.Invoke(world.FindAll<CustomerCyc3D>()[0], []);
    }

    private void Save(Arguments wanted, string file)
    {
        window.Draw(mayDraft: false);
        if (wanted.Floors && DeepCamera is { } camera)
        {
            var canvas = graphics.Surface.Canvas;
            new FloorPlan(world, camera, canvas, canvas.DeviceClipBounds.Width / World.Screen.X).Draw(world.FindAny<CustomerCyc3D>()!);
        }

        using var picture = graphics.Snapshot();
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        using var stream = File.Create(file);
        data.SaveTo(stream);
    }

    private static bool Fail(string message)
    {
        Console.Error.WriteLine(message);
        return false;
    }
}
