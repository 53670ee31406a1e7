using System.Numerics;
using Engine;

namespace Game.Testing;

/// <summary>
/// What a player's hand and machine do unasked: the window is put away for a while, the machine sleeps or stops for some seconds, a
/// release gets lost or goes to another window, a drag leaves the screen, a second button or the wheel joins in.
/// </summary>
public sealed class Mishaps(Func<JourneyPlayer> player, Random random)
{
    /// <summary>A window is put away for up to four days.</summary>
    private const double LongestRest = 4 * 24 * 3600;
    private const double LongestStop = 20;
    private const int MostNotches = 12;

    private static readonly Key[] keys = Enum.GetValues<Key>();

    /// <summary>How much time has passed without any play.</summary>
    public TimeSpan Away { get; private set; }

    private World World => player().World;

    public (string Name, Action<Vector2> Happen) Next() => random.Next(10) switch
    {
        0 => ("put the window away", _ => PutAway()),
        1 => ("put the window away while pressing", PutAwayPressed),
        2 => ("the machine sleeps", _ => Pass(Math.Pow(LongestRest, random.NextDouble()))),
        3 => ("the machine stops for a moment", StopWhilePressing),
        4 => ("lose a release", LoseRelease),
        5 => ("press the other button, too", PressBoth),
        6 => ("turn the wheel", TurnWheel),
        7 => ("drag out of the screen", DragOut),
        8 => ("release over another window", ReleaseElsewhere),
        _ => ("hold keys", _ => HoldKeys()),
    };

    private void PutAway()
    {
        World.SetFocus(false);
        Pass(Math.Pow(LongestRest, random.NextDouble()));
        World.SetFocus(true);
        player().Wait(1);
    }

    private void PutAwayPressed(Vector2 at)
    {
        World.Input.Press(at.X, at.Y);
        player().Wait(random.NextDouble());
        World.SetFocus(false);
        Pass(Math.Pow(LongestRest, random.NextDouble()));
        World.SetFocus(true);
        World.Input.Release(at.X, at.Y);
        player().Wait(1);
    }

    private void StopWhilePressing(Vector2 at)
    {
        World.Input.Press(at.X, at.Y);
        World.Tick();
        Pass(random.NextDouble() * LongestStop);
        World.Input.Release(at.X, at.Y);
        player().Wait(0.5);
    }

    /// <summary>The next press comes without a release of this one.</summary>
    private void LoseRelease(Vector2 at)
    {
        World.Input.Press(at.X, at.Y);
        player().Wait(random.NextDouble());
        World.Input.Move(-World.Screen.X, at.Y);
        player().Wait(random.NextDouble());
    }

    /// <summary>A wide window goes on beside the screen.</summary>
    private void DragOut(Vector2 at)
    {
        var outside = new Vector2(random.Next(2) == 0 ? -World.Screen.X : 2 * World.Screen.X, at.Y);
        player().Drag(at, at + new Vector2(random.Next(-100, 100), 0), outside);
        player().Wait(0.5);
    }

    private void ReleaseElsewhere(Vector2 at)
    {
        World.Input.Press(at.X, at.Y);
        player().Wait(random.NextDouble());
        World.Input.Add(new InputEvent.Release(at) { IsElsewhere = true });
        player().Wait(0.5);
    }

    private void PressBoth(Vector2 at)
    {
        World.Input.Press(at.X, at.Y);
        player().Wait(0.1);
        World.Input.Add(new InputEvent.Secondary(at));
        player().Wait(random.NextDouble());
        World.Input.Release(at.X, at.Y);
        player().Wait(0.5);
    }

    private void TurnWheel(Vector2 at)
    {
        World.Input.Move(at.X, at.Y);
        for (int notch = random.Next(MostNotches); notch >= 0; notch--)
        {
            World.Input.Add(new InputEvent.Scroll(new Vector2(random.Next(3) - 1, (random.NextSingle() * 4) - 2)));
            World.Tick();
        }

        player().Wait(0.5);
    }

    private void HoldKeys()
    {
        var key = keys[random.Next(keys.Length)];
        for (int i = 0; i < 10; i++)
        {
            World.Input.Add(new InputEvent.KeyDown(key, IsRepeat: i > 0));
            World.Tick();
        }

        World.Input.Add(new InputEvent.KeyUp(key));
        player().Wait(0.5);
    }

    private void Pass(double seconds)
    {
        ((ManualClock)World.Time.Host).Pass(seconds);
        Away += TimeSpan.FromSeconds(seconds);
    }
}
