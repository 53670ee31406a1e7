using System.Reflection;
using System.Runtime;
using Desktop;
using Engine;
using Modules;

const int Width = 720, Height = 1280;
const int Failed = 1;

if (args is [BoxWindow.Call, var title, var text, .. var answers])
    return BoxWindow.Show(title, text, answers);

string folder = DesktopServices.DataFolder;
// An exception of any thread ends the program.
AppDomain.CurrentDomain.UnhandledException += (_, ending) =>
{
    Farewell.Crashed(ending.ExceptionObject, folder);
    Environment.Exit(Failed);
};

var answer = DoorBell.Answer.None;
using var alone = FolderLock.TakePatiently(folder, isInUse: () => (answer = DoorBell.Ring(folder)) != DoorBell.Answer.None);
if (alone == null)
{
    Farewell.AlreadyRunning(isInFront: answer == DoorBell.Answer.InFront);
    return 2;
}

// Opening the window takes about as long as preparing the game, so both are done at the same time.
var preparing = Task.Run(PrepareGame);
var place = WindowPlace.Read(folder);
GraphicsContext drawing;
try
{
    drawing = new GraphicsContext("猫咪小馆", Width, Height, place: place,
        flags: SDL.SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL.SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
}
catch (NoGraphicsException missing)
{
    Farewell.NoGraphics(missing, folder);
    return Failed;
}

using var graphics = drawing;
World? world = null;
while (world == null)
{
    try
    {
        world = preparing.GetAwaiter().GetResult();
    }
    catch (PlayerFilesException held)
    {
        if (Farewell.GivesUp(held, folder))
            return Failed;

        preparing = Task.Run(PrepareGame);
    }
    catch (Exception broken) when (broken is FormatException or IOException or UnauthorizedAccessException)
    {
        Farewell.BrokenContent(broken, folder);
        return Failed;
    }
}

if (!Directory.Exists(world.Content.Folder))
{
    Farewell.NoContent(world.Content.Folder);
    return Failed;
}

// It goes last, and then writes what a full disk hasn't taken so far.
using var server = world.Platform.Network;
using var window = new GameWindow(world, graphics);
if (place != null)
    window.Place = place;
EndSignals.Watch(graphics);
InputMethodGuard.Watch(graphics);
using var bell = new DoorBell(folder, window);
using var sound = new SdlSoundDevice();
window.World.Mixer.HearThrough(sound);
window.MayClose = UnsavedQuestion.MayClose;
if (Fonts.Missing("猫") != null)
    Farewell.NoFont();
var scenes = window.World.Scenes;
StartWatch? start = null;
if (args is [var tool] && scenes.Exists(tool))
{
    // No other scene leads to the developers' tools, and much of their output goes only to the log.
    DesktopServices.PrintLog();
    scenes.Load(tool);
}
else
{
    // The older generation has a start of its own.
    start = new StartWatch(world);
    scenes.Load(args is ["hall"] ? "HallStartScene" : "BootScene");
}

// A full collection that holds up the game would cost a late picture. Between two scenes memory is tidied up anyway.
GCSettings.LatencyMode = GCLatencyMode.SustainedLowLatency;
window.Run();
if (start?.Fault is { } fault)
{
    Farewell.BrokenContent(fault, folder);
    return Failed;
}

window.Place?.Write(folder);
return 0;

// With the machine's clock and the player's files.
static World PrepareGame()
{
    string games = typeof(Farewell).Assembly.GetCustomAttributes<AssemblyMetadataAttribute>().First(data => data.Key == "Games").Value!;
    if (Array.Find(games.Split(';'), file => !File.Exists(Path.Combine(AppContext.BaseDirectory, file))) is { } missing)
        throw new FileNotFoundException(missing);

    GameModule.LoadAll();
    var content = ContentIndex.Locate();
    var clock = new SystemClock();
    _ = Task.Run(() => ReadAhead.ReadFirstPictures(content));
    return new World(content, clock) { Platform = DesktopServices.Create(content, clock) };
}
