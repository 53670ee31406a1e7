using System.Numerics;
using Engine;
using QVFW;

namespace Davo3VScene;

/// <summary>
/// Lets the life in cafe and yard be heard: softly, from where it happens, and one thing after another. What happens while something else
/// is heard stays silent, so that a full cafe isn't louder than a quiet one; only the guests' <see cref="LifeBeds"/> grows.
/// </summary>
public sealed class LifeSounds : Component
{
    internal const string Folder = "Life";

    /// <summary>Seconds of silence after each sound, and until the same kind is heard again.</summary>
    private static readonly (float Least, float Most) breath = (0.3f, 1.8f), again = (6, 14);

    /// <summary>Seconds between two cats, and between two birds, that are heard without a cause.</summary>
    private static readonly (float Least, float Most) untilCat = (9, 26), untilBird = (3, 11);

    /// <summary>How far beside the screen's middle something is still heard, in halves of its width.</summary>
    private const float Earshot = 2.4f;

    /// <summary>How far to both sides of the camera birds sit.</summary>
    private const float Gardens = 14;

    /// <summary>The share by which pitch and volume of a clip vary.</summary>
    private const float Detuning = 0.035f, Unevenness = 0.3f;

    private readonly Dictionary<LifeSound, List<string>> clips = [];
    private readonly Dictionary<LifeSound, double> silentUntil = [];
    private readonly Dictionary<LifeSound, string> last = [];
    private Dice dice;
    private double busyUntil;
    private double nextCat;
    private double nextBird;
    private SceneObject perch = null!;

    private static Camera? Ear => MainView.sceneViewHolder.camera3D;

    private static AudioMgr Settings => AudioMgr.GetInstance();

    /// <summary>Whether the player sees cafe or yard with nothing before it.</summary>
    internal static bool IsNear => Ear is { Object.Active: true }
        && UIManager.GetInstance() is { FrontPopup: null } forms && forms.GetForm(Define.UI.YardUI) is MainView { IsAtHome: true };

    internal static bool IsInYard => Ear is { } ear && ear.Object.Position.X > CatGround.WallX;

    /// <summary>Plays something that happens at an object, unless it is too far away or something else is heard just now.</summary>
    /// <param name="voice">Gives always the same clip for the same number, as each cat has a voice of its own; 0 for any clip.</param>
    public void Hear(LifeSound sound, SceneObject at, int voice = 0)
    {
        double now = World.Time.Now;
        if (!Settings.SoundOn || now < busyUntil || now < silentUntil.GetValueOrDefault(sound) || !IsNear || !IsInEarshot(at.Position)) return;
        if (World.Sounds.Find($"{Folder}/{Choose(sound, voice)}") is not { } clip) return;

        float volume = Settings.SoundVolume * (1 - dice.Between(0, Unevenness));
        World.PlaySound(clip, at, volume).Pitch = 1 + dice.Between(-Detuning, Detuning);
        busyUntil = now + clip.Length + Draw(breath);
        silentUntil[sound] = now + Draw(again);
    }

    protected override void Created()
    {
        dice = Dice.New(World);
        foreach (var sound in Enum.GetValues<LifeSound>())
        {
            clips[sound] = [.. World.Sounds.List(Folder).Where(name => name.StartsWith($"{sound}", StringComparison.Ordinal))];
        }
        Object.GetOrAdd<LifeBeds>();
        perch = new SceneObject("perch", Object);
    }

    protected override void Tick()
    {
        double now = World.Time.Now;
        if (now > nextCat)
        {
            nextCat = now + Draw(untilCat);
            HearCat();
        }
        if (now > nextBird)
        {
            nextBird = now + Draw(untilBird);
            if (IsInYard) HearBird();
        }
    }

    private static bool IsInEarshot(Vector3 place) =>
        Ear!.WorldToViewport(place) is { Z: > 0 } seen && MathF.Abs((seen.X * 2) - 1) < Earshot;

    private static bool IsAtRest(YardCat3D cat) => cat.action == CatAct.Sleep || cat.actionState == CatState.PlayWithCust2;

    private float Draw((float Least, float Most) range) => dice.Between(range.Least, range.Most);

    /// <summary>Never the same clip twice running, unless a voice asks for it.</summary>
    private string Choose(LifeSound sound, int voice)
    {
        var all = clips[sound];
        if (voice > 0) return all[voice % all.Count];
        int before = all.IndexOf(last.GetValueOrDefault(sound, ""));
        int chosen = (int)(dice.Share() * (before < 0 ? all.Count : all.Count - 1));
        if (before >= 0 && chosen >= before) chosen++;
        return last[sound] = all[chosen];
    }

    /// <summary>One of the cats in sight purrs if it rests, else it meows.</summary>
    private void HearCat()
    {
        if (CustomerCyc3D.cyc3D is not { OpenUI: false } cats || Ear is not { } ear) return;
        var seen = cats.Cats.Where(cat => ear.WorldToViewport(cat.Object.Position) is { X: > 0 and < 1, Y: > 0 and < 1 }).ToList();
        if (seen.Count == 0) return;
        var heard = seen[(int)(dice.Share() * seen.Count)];
        if (IsAtRest(heard)) Hear(LifeSound.Purr, heard.Object);
        else Hear(LifeSound.Meow, heard.Object, heard.catID);
    }

    /// <summary>A bird calls from somewhere in the gardens behind the yard.</summary>
    private void HearBird()
    {
        perch.Position = new Vector3(Ear!.Object.Position.X + dice.Between(-Gardens, Gardens), 10, 30);
        Hear(LifeSound.Bird, perch);
    }
}
