using Engine;
using QVFW;

namespace Davo3VScene;

/// <summary>Gives the cafe and its yard a tune each. A player who only glances over the wall keeps the one that plays.</summary>
public sealed class PlaceTunes : Component
{
    private const string CafeTune = "Davo3V", YardTune = "YardScene";

    /// <summary>Seconds in the other place until its tune begins.</summary>
    private const float Glance = 1.5f;

    private bool playsYard;
    private float elsewhere;

    protected override void Tick()
    {
        elsewhere = LifeSounds.IsInYard == playsYard ? 0 : elsewhere + World.Time.Delta;
        if (elsewhere < Glance || GlobalAudioManager.Instance is not { IsPlaying: true } music)
            return;

        playsYard = !playsYard;
        if (World.Sounds.Find(playsYard ? YardTune : CafeTune) is { } tune)
            music.ChangeTune(tune);
    }
}
