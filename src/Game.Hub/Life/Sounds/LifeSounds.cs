using System.Numerics;
using Engine;
using QVFW;

namespace Davo3VScene;

/// <summary>
/// Lets the life in cafe and yard be heard: softly, from where it happens, and one thing after another. What would have to wait too long
/// for its turn stays silent, so a full cafe isn't louder than a quiet one. Only its murmur grows; see <see cref="LifeBeds"/>.
/// </summary>
public sealed class LifeSounds : Component
{
    internal const string Folder = "Life";

    /// <summary>Seconds of silence after each sound, and until the same kind is heard again.</summary>
    private static readonly (float Least, float Most) breath = (0.2f, 1.2f), again = (3, 8);

    /// <summary>Seconds between two cats, and between two birds, that are heard without a cause.</summary>
    private static readonly (float Least, float Most) untilCat = (8, 20), untilBird = (3, 11);

    /// <summary>How many seconds after its cause something may be heard.</summary>
    private const double Patience = 0.9;

    /// <summary>Seconds until a cat or bird tries again that was in the way of another sound, or that wasn't there.</summary>
    private const double Retry = 1;

    /// <summary>How far beside the screen's middle something is still heard, in halves of its width.</summary>
    private const float Earshot = 2.4f;

    /// <summary>How far to both sides of the camera birds sit.</summary>
    private const float Gardens = 10;

    /// <summary>The chance that a cat which sits purrs and doesn't meow.</summary>
    private const float Contentment = 0.7f;

    /// <summary>The share by which pitch and volume of a clip vary.</summary>
    private const float Detuning = 0.035f, Unevenness = 0.3f;

    private readonly Dictionary<LifeSound, List<string>> clips = [];
    private readonly Dictionary<LifeSound, double> silentUntil = [];
    private readonly Dictionary<LifeSound, string> last = [];
    private Dice dice;
    private double busyUntil;
    private (LifeSound Sound, SceneObject At, double Until)? waiting;
    private double nextCat;
    private double nextBird;
    private SceneObject perch = null!;

    private static Camera? Ear => MainView.sceneViewHolder.camera3D;

    private static AudioMgr Settings => AudioMgr.GetInstance();

    /// <summary>Whether the player sees cafe or yard with nothing before it.</summary>
    internal static bool IsNear => Ear is { Object.Active: true }
        && UIManager.GetInstance() is { FrontPopup: null } forms && forms.GetForm(Define.UI.YardUI) is MainView { IsAtHome: true };

    internal static bool IsInYard => Ear is { } ear && ear.Object.Position.X > CatGround.WallX;

    /// <summary>Lets something be heard that happens at an object, unless it is too far away or was heard a moment ago.</summary>
    public void Hear(LifeSound sound, SceneObject at)
    {
        if (Play(sound, at) || World.Time.Now >= busyUntil)
            return;

        waiting ??= (sound, at, World.Time.Now + Patience);
    }

    protected override void Created()
    {
        dice = Dice.New(World);
        foreach (var sound in Enum.GetValues<LifeSound>())
            clips[sound] = [.. World.Sounds.List(Folder).Where(name => name.StartsWith($"{sound}", StringComparison.Ordinal))];

        Object.GetOrAdd<LifeBeds>();
        Object.GetOrAdd<PlaceTunes>();
        perch = new SceneObject("perch", Object);
    }

    protected override void Tick()
    {
        double now = World.Time.Now;
        if (waiting is var (sound, at, until) && (now > until || at.IsDestroyed || Play(sound, at)))
            waiting = null;
        if (now > nextCat)
            nextCat = now + (HearCat() ? Draw(untilCat) : Retry);
        if (now > nextBird)
            nextBird = now + (IsInYard && HearBird() ? Draw(untilBird) : Retry);
    }

    private static bool IsInEarshot(Vector3 place) =>
        Ear!.WorldToViewport(place) is { Z: > 0 } seen && MathF.Abs((seen.X * 2) - 1) < Earshot;

    private static bool IsInSight(Vector3 place) => Ear?.WorldToViewport(place) is { X: > 0 and < 1, Y: > 0 and < 1 };

    /// <param name="voice">Gives always the same clip for the same number, as each cat has a voice of its own; 0 for any clip.</param>
    /// <returns>Whether it is heard.</returns>
    private bool Play(LifeSound sound, SceneObject at, int voice = 0)
    {
        double now = World.Time.Now;
        if (!Settings.SoundOn || now < busyUntil || now < silentUntil.GetValueOrDefault(sound))
            return false;
        if (!IsNear || !IsInEarshot(at.Position))
            return false;
        if (World.Sounds.Find($"{Folder}/{Choose(sound, voice)}") is not { } clip)
            return false;

        float volume = Settings.SoundVolume * (1 - dice.Between(0, Unevenness));
        World.PlaySound(clip, at, volume).Pitch = 1 + dice.Between(-Detuning, Detuning);
        busyUntil = now + clip.Length + Draw(breath);
        silentUntil[sound] = now + Draw(again);
        return true;
    }

    private float Draw((float Least, float Most) range) => dice.Between(range.Least, range.Most);

    /// <summary>Never the same clip twice running, unless a voice asks for it.</summary>
    private string Choose(LifeSound sound, int voice)
    {
        var all = clips[sound];
        if (voice > 0)
            return all[voice % all.Count];

        int before = all.IndexOf(last.GetValueOrDefault(sound, ""));
        int chosen = (int)(dice.Share() * (before < 0 ? all.Count : all.Count - 1));
        if (before >= 0 && chosen >= before)
            chosen++;

        last[sound] = all[chosen];
        return all[chosen];
    }

    /// <summary>One of the cats in sight purrs or meows. Only a cat at rest purrs, and one that sleeps does nothing else.</summary>
    private bool HearCat()
    {
        if (CustomerCyc3D.cyc3D is not { IsCleared: false } cats)
            return false;

        YardCat3D? heard = null;
        int seen = 0;
        foreach (var entry in cats.cat_list)
        {
            if (entry.Cat is not { } cat || !IsInSight(cat.Object.Position))
                continue;

            // The second replaces the first in one of two cases, the third the one before in one of three: so all are equally likely.
            seen++;
            if (dice.Share() * seen < 1)
                heard = cat;
        }

        if (heard == null)
            return false;

        bool purrs = heard.action == CatAct.Sleep || (heard.action == CatAct.Sit && dice.Share() < Contentment);
        return purrs ? Play(LifeSound.Purr, heard.Object) : Play(LifeSound.Meow, heard.Object, heard.catID);
    }

    /// <summary>A bird calls from somewhere in the gardens behind the yard.</summary>
    private bool HearBird()
    {
        perch.Position = new Vector3(Ear!.Object.Position.X + dice.Between(-Gardens, Gardens), 10, 30);
        return Play(LifeSound.Bird, perch);
    }
}
