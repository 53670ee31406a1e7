using Engine;

namespace QVFW;

public enum SoundTypeEnum
{
    Music = 1,
    Sound = 2,
}

/// <summary>The player's switches and volumes, and the sounds of the current scene by id.</summary>
public sealed class AudioMgr
{
    /// <summary>The message type that announces a changed setting to all sounds. Its keys follow.</summary>
    public const string ModifyAudio = "ModifyAudio";
    public const string ModifyMusicVolume = "ModifyMusicVolume";
    public const string ModifySoundVolume = "ModifySoundVolume";
    public const string ModifyMusicOnOff = "ModifyMusicOnOff";
    public const string ModifySoundOnOff = "ModifySoundOnOff";

    /// <summary>The longest pause within a row of equal sounds, such as those of coins that are picked up. In seconds.</summary>
    private const double PauseInRow = 0.3;

    private static readonly PerWorld<AudioMgr> known = new(() => new AudioMgr());

    /// <summary>The notes of such a row, in half-tones above the sound's own.</summary>
    private static readonly int[] scale = [0, 2, 4, 7, 9, 12, 9, 7, 4, 2];

    private readonly HashSet<string> begun = [];
    private readonly NoteRun notes = new(PauseInRow, scale);
    private Dictionary<string, string> clips = [];
    private long tickOfBegun;

    public bool MusicOn { get; set; } = true;

    public bool SoundOn { get; set; } = true;

    public float MusicVolume { get; set; }

    public float SoundVolume { get; set; }

    public static AudioMgr GetInstance() => known.Value;

    public void InitAudioMgr(string gameScene)
    {
        var config = new ConfigManagerByJson();
        config.Load(gameScene + SysDefine.SYS_PATH_SPLIT + SysDefine.SYS_PATH_CONFIG + SysDefine.SYS_PATH_AUDIO_CONFIG_INFO);
        clips = config.AppSetting;
    }

    public void UnInitAudioMgr() => clips = [];

    public SoundClip? GetAudio(string? audioID) => GetAudio(audioID, UIManager.GetInstance().CurrentScene);

    /// <summary>The clip for an id, from the scene's own folder or from the top.</summary>
    public SoundClip? GetAudio(string? audioID, string gameScene)
    {
        if (string.IsNullOrEmpty(audioID))
            return null;

        var sounds = World.Current.Sounds;
        string name = clips.GetValueOrDefault(audioID, "");
        var clip = name.Length == 0 ? null : sounds.Find(gameScene + SysDefine.SYS_PATH_SPLIT + name) ?? sounds.Find(name);
        if (clip == null)
            Log.Warn($"{GetType()}/GetAudio()/ Query is Null!  Parameter audioID: {audioID}  path = {name}");

        return clip;
    }

    /// <summary>Plays a clip once, as the player's switch and volume for sounds allow.</summary>
    public void PlayEffect(SoundClip clip)
    {
        if (SoundOn)
            PlayOnce(clip);
    }

    /// <summary>
    /// Plays a clip at the player's volume for sounds, without asking their switch. Two callers in one tick, such as a button and the tab
    /// that it opens, are heard as one: together they would only be louder.
    /// </summary>
    internal void PlayOnce(SoundClip clip)
    {
        var world = World.Current;
        if (tickOfBegun != world.Time.Ticks)
            begun.Clear();

        tickOfBegun = world.Time.Ticks;
        if (begun.Add(clip.Name))
            world.PlaySound(clip, volume: SoundVolume).Pitch = NoteOf(clip);
    }

    /// <summary>The pitch of a clip that is played now: in a quick row each one lies higher than the one before.</summary>
    public float NoteOf(SoundClip clip) => notes.Next(clip.Name, World.Current.Time.Now);

    internal bool IsOn(SoundTypeEnum type) => type == SoundTypeEnum.Music ? MusicOn : SoundOn;

    internal float VolumeOf(SoundTypeEnum type) => type == SoundTypeEnum.Music ? MusicVolume : SoundVolume;
}
