using Desktop;
using Engine;
using Modules;

const int Width = 720, Height = 1280;

GameModule.LoadAll();
try
{
    using var graphics = new GraphicsContext("猫咪小馆", Width, Height, flags: SDL.SDL_WindowFlags.SDL_WINDOW_RESIZABLE);
    using var window = GameWindow.Open(graphics);
    using var sound = new SdlSoundDevice();
    window.World.Mixer.HearThrough(sound);
    window.World.Scenes.Load("BootScene");
    window.Run();
    return 0;
}
catch (InvalidOperationException e)
{
    Console.Error.WriteLine(e.Message);
    return 1;
}
