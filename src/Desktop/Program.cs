using Desktop;
using Modules;

const int Width = 720, Height = 1280;

var folder = DesktopServices.DataFolder;
// An exception of any thread ends the program.
AppDomain.CurrentDomain.UnhandledException += (_, ending) =>
{
    Farewell.Crashed(ending.ExceptionObject, folder);
    Environment.Exit(1);
};

using var alone = FolderLock.Take(folder);
if (alone == null)
{
    Farewell.AlreadyRunning();
    return 2;
}

GameModule.LoadAll();
using var graphics = new GraphicsContext(
    "猫咪小馆", Width, Height, flags: SDL.SDL_WindowFlags.SDL_WINDOW_RESIZABLE | SDL.SDL_WindowFlags.SDL_WINDOW_HIGH_PIXEL_DENSITY);
using var window = GameWindow.Open(graphics);
using var sound = new SdlSoundDevice();
window.World.Mixer.HearThrough(sound);
var scenes = window.World.Scenes;
if (args is [var tool] && scenes.Exists(tool))
{
    // No other scene leads to the developers' tools, and much of what they tell stands in the log alone.
    DesktopServices.PrintLog();
    scenes.Load(tool);
}
else
{
    // The older generation has a start of its own.
    scenes.Load(args is ["hall"] ? "HallStartScene" : "BootScene");
}
window.Run();
return 0;
