using System.Collections;
using Engine;
using Gloabal;
using KVX;
using QVFW;

/// <summary>
/// The hall's music and sounds by name, from the folders of the present scene, of the one before and of the system.
/// The player's switches and volumes are those of <see cref="AudioMgr"/>.
/// </summary>
public sealed partial class AudioManager : SingletonMonoScene<AudioManager>
{
    /// <summary>Stands for the volume of the player's settings.</summary>
    private const float StoredVolume = -1;
    private const string NothingToPlay = "音效设置未打开或音频文件为空";

    private string scene = "";
    private string sceneBefore = "";
    private string currentMusic = "";
    private SoundSource music = null!;
    private SoundSource sound = null!;
    private Routine? fade;

    private static AudioMgr Settings => AudioMgr.GetInstance();
    private static UserProxy User => ProxyCollection.userProxy;
    private static ResourceManager Records => ResourceManager.Instance;

    [NotASetting]
    public bool MusicOn
    {
        get => Settings.MusicOn;
        set
        {
            User.UpdateMusicOn(value);
            KeepSwitches();
        }
    }

    [NotASetting]
    public bool SoundOn
    {
        get => Settings.SoundOn;
        set
        {
            User.UpdateSoundOn(value);
            KeepSwitches();
        }
    }

    [NotASetting]
    public float MusicVolume
    {
        get => Settings.MusicVolume;
        set
        {
            User.UpdateMusicVolume(value);
            KeepSwitches();
        }
    }

    [NotASetting]
    public float SoundVolume
    {
        get => Settings.SoundVolume;
        set
        {
            User.UpdateSoundVolume(value);
            KeepSwitches();
        }
    }

    /// <summary>Makes the sounds of a scene known. The music that plays goes on.</summary>
    /// <param name="isClearOldResource">Forgets the sounds of the scene before.</param>
    public void LoadAudioResourceAsync(string sceneName, bool isClearOldResource, Action? callback = null)
    {
        string before = scene;
        LoadAudio(sceneName);
        sceneBefore = isClearOldResource ? "" : before;
        After(0, callback ?? (() => { }));
    }

    /// <summary>Makes the sounds of a scene known, in place of the present one's.</summary>
    public void LoadAudio(string sceneName) => scene = sceneName;

    public void PlayMusicAsync(string musicName, bool isContinue = true, float volume = StoredVolume, float delayTime = 0) =>
        After(delayTime, () => PlayMusic(musicName, isContinue, volume));

    /// <param name="isContinue">Lets the music go on when it plays already, and else where it was heard last.</param>
    public void PlayMusic(string musicName, bool isContinue = true, float volume = StoredVolume)
    {
        bool isPlaying = musicName == currentMusic && music.IsPlaying;
        if (isPlaying)
        {
            Log.Info("正在播放该音频文件");
        }
        else
        {
            if (Find("Music", musicName) is not { } clip)
                return;

            StopMusic();
            music.Clip = clip;
            music.Loop = true;
            float place = QVFW.SceneManager.Tune.HandOver(clip);
            music.Time = isContinue ? place : 0;
            currentMusic = musicName;
            Log.Info("PlayMusic - " + musicName);
        }

        fade?.Stop();
        music.Volume = volume < 0 ? Settings.MusicVolume : volume;

        bool goesOn = isPlaying && isContinue;
        if (Settings.MusicOn && !goesOn)
            music.Play();
    }

    /// <summary>Stops the music until the player switches music on again.</summary>
    public void StopMusic()
    {
        LoadingTune.Leave(music);
        music.Stop();
    }

    /// <summary>Pauses the music, for good or for some seconds.</summary>
    public void PauseMusic(float pauseTime = 0)
    {
        music.Pause();
        if (pauseTime > 0)
            After(pauseTime, UnPauseMusic);
    }

    public void UnPauseMusic() => music.Resume();

    public float GetMusicVolume() => music.Volume;

    /// <summary>Lets the volume of the music fall from one value to another, so much in so many seconds. At 0 the music stops.</summary>
    public void MusicFadeOut(float m_initVolume, float finallyVolume, float m_volumeAdd, float m_durationTime) =>
        Fade(m_initVolume, finallyVolume, -m_volumeAdd / m_durationTime);

    public void PlaySoundAsync(string soundName, bool isPlayOneAtSametime = false, bool loop = false, float volume = StoredVolume,
        float playStartTime = 0, float delayTime = 0) =>
        After(delayTime, () => PlaySound(soundName, isPlayOneAtSametime, loop, volume, playStartTime));

    /// <param name="isPlayOneAtSametime">
    /// Ends the last sound that was played so; only such a one can loop, stop and have its own volume.
    /// </param>
    public void PlaySound(string soundName, bool isPlayOneAtSametime = false,
        bool loop = false, float volume = StoredVolume, float playStartTime = 0)
    {
        if (!Settings.SoundOn)
        {
            Log.Info(NothingToPlay);
            return;
        }

        if (Find("Sound", soundName) is not { } clip)
            return;

        if (!isPlayOneAtSametime)
        {
            Settings.PlayOnce(clip);
            return;
        }

        sound.Stop();
        sound.Clip = clip;
        sound.Loop = loop;
        sound.Volume = volume < 0 ? Settings.SoundVolume : volume;
        sound.Time = playStartTime;
        sound.Play();
    }

    public void StopSound() => sound.Stop();

    protected override void Created()
    {
        music = Object.Add<SoundSource>();
        sound = Object.Add<SoundSource>();
        QVFW.MessageCenter.AddMsgListener(AudioMgr.ModifyAudio, Follow);
    }

    /// <summary>The hall's house has its music from the first moment. Other scenes choose theirs themselves.</summary>
    protected override void Started()
    {
        const string House = MusicAudioEnum.ZodiziHouseSceneMusic;
        if (World.Scenes.Active.Name == House)
            LoadAudioResourceAsync(House, isClearOldResource: true, () => PlayMusic(House));
    }

    protected override void Disabled() => LoadingTune.LeaveScene(music);

    protected override void Destroyed() => QVFW.MessageCenter.RemoveMsgListener(AudioMgr.ModifyAudio, Follow);

    /// <summary>The hall's save has the switches, too.</summary>
    private void KeepSwitches()
    {
        if (Records.PlayerData is not { } player)
            return;

        player.music = MusicOn ? 1 : 0;
        player.sound = SoundOn ? 1 : 0;
        player.musicVolume = MusicVolume;
        player.soundVolume = SoundVolume;
        Records.SavePlayerData();
    }

    private void Follow(KeyValuesUpdate change)
    {
        switch (change)
        {
            case { Key: AudioMgr.ModifyMusicVolume, Values: float volume }:
                music.Volume = volume;
                break;
            case { Key: AudioMgr.ModifyMusicOnOff, Values: true }:
                PlayMusic(currentMusic);
                break;
            case { Key: AudioMgr.ModifyMusicOnOff, Values: false }:
                StopMusic();
                break;
            case { Key: AudioMgr.ModifySoundVolume, Values: float volume }:
                sound.Volume = volume;
                break;
        }
    }

    private void Fade(float from, float to, float change)
    {
        fade?.Stop();
        if (Settings.MusicOn)
            fade = Run(Steps());
        else
            LogEnd();

        IEnumerator Steps()
        {
            if (!music.IsPlaying)
                music.Play();

            for (float volume = from; change > 0 ? volume < to : volume > to; volume += change * World.Time.Delta)
            {
                music.Volume = volume;
                yield return null;
            }

            music.Volume = to;
            if (to <= 0)
                StopMusic();

            LogEnd();
        }

        // "Done", in Chinese.
        void LogEnd()
        {
            if (change < 0)
                Log.Info("wanle");
        }
    }

    private SoundClip? Find(string kind, string name)
    {
        if (string.IsNullOrEmpty(name))
        {
            Log.Info(NothingToPlay);
            return null;
        }

        foreach (string folder in (string[])[scene, sceneBefore, "System"])
        {
            if (World.Sounds.Find($"Audio/{kind}/{folder}/{name}") is { } clip)
                return clip;
        }

        Log.Info($"没有音频文件 {name}");
        return null;
    }
}
