namespace Engine;

public sealed partial class World
{
    /// <summary>The machine that the game runs on. Without one given, nothing outlives the world.</summary>
    public PlatformServices Platform
    {
        get => field ??= PlatformServices.Headless(() => (long)(Time.Real * 1000));
        init;
    }

    public SoundLibrary Sounds => field ??= new SoundLibrary(Content);

    public SoundMixer Mixer => field ??= new SoundMixer(Platform.Workers);

    private void SoundStep()
    {
        if (!Mixer.Heard)
            Mixer.Skip(Clock.Step);
    }
}
