namespace Engine;

/// <summary>What a world needs of the machine: its services, and its sound.</summary>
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

    /// <summary>Plays the sounds of timelines. A game with a volume setting of its own replaces it.</summary>
    public Action<SoundClip> PlayEffect { get => field ??= clip => PlaySound(clip); set; }

    /// <summary>Plays a clip once. An object is heard from its side of the screen, and softly when it is far outside.</summary>
    public SoundPlayback PlaySound(SoundClip clip, SceneObject? at = null, float volume = 1)
    {
        float aside = at == null ? 0 : Aside(at);
        float outside = Math.Max(0, MathF.Abs(aside) - 1);
        return Mixer.Play(clip, volume / (1 + outside * outside), pan: Math.Clamp(aside, -1, 1) * .5f);
    }

    /// <summary>-1 at the left edge of the screen, 1 at the right one.</summary>
    private float Aside(SceneObject heard)
    {
        var cameras = DrawOrder.SortedCameras;
        var canvas = heard.GetAbove<Canvas>();
        for (int i = cameras.Count - 1; i >= 0; i--)
        {
            if (DrawOrder.Belongs(heard, canvas, cameras[i]) && cameras[i].WorldToViewport(heard.Position) is { Z: > 0 } seen)
                return seen.X * 2 - 1;
        }

        return 0;
    }

    private void SoundStep()
    {
        if (!Mixer.Heard)
            Mixer.Skip(Clock.Step);
    }
}
