/*
 * Plays clips either on a SoundSource that the component keeps for its object, or as one-off
 * sounds that it doesn't hold on to. The static methods find a clip by its id through AudioMgr,
 * and the instance method PlayAudio sets up the source and its fade. From Created to Destroyed the
 * component listens for changed settings, and the type of its last clip decides which of them it
 * follows. Music is handed to LoadingTune when the component is disabled, so that it can sound on
 * through a switch of scenes.
 */
using Engine;

namespace QVFW;

/// <summary>
/// How a clip is played: with a volume that moves, on a source of its own, or once without one. The two moving ones do the same.
/// </summary>
public enum AudioAnimateEnum
{
    None = 0,
    AudioTo = 1,
    AudioFrom = 2,
    PlayWithAudioSource = 3,
    PlayWithoutAudioSource = 4,
}

/// <summary>Plays the sounds of one object and follows the player's settings.</summary>
public sealed partial class AudioComponent : Component
{
    private SoundSource? source;
    /// <summary>
    /// Null until PlayAudio first gets past the player's switch. Stop leaves it as it is.
    /// </summary>
    private SoundTypeEnum? playing;
    private Tween? fade;

    private static AudioMgr Settings => AudioMgr.GetInstance();

    /// <summary>Plays a sound on an object; none when the name is empty.</summary>
    public static AudioComponent? PlayAudio(SceneObject sceneObject, string audioName, AudioLoopEnum loop = AudioLoopEnum.None)
    {
        if (string.IsNullOrEmpty(audioName))
            return null;

        // The component is added even when the id has no clip, so a name that isn't empty always
        // gets a player back.
        var player = sceneObject.GetOrAdd<AudioComponent>();
        if (Settings.GetAudio(audioName) is { } clip)
            player.PlayAudio(SoundTypeEnum.Sound, clip, loop, AudioAnimateEnum.PlayWithAudioSource);

        return player;
    }

    /// <summary>Plays a sound once, as the interface does.</summary>
    public static void PlayClipAtPoint(string? audioName, SoundTypeEnum soundType = SoundTypeEnum.Sound)
    {
        // The switch is asked here because PlayOnce doesn't ask it. Music passes whatever the
        // switches say.
        if (string.IsNullOrEmpty(audioName) || (soundType == SoundTypeEnum.Sound && !Settings.SoundOn))
            return;

        Log.ShowDebugLog("PlayClipAtPoint " + audioName, DebugLevel.Info);

        if (Settings.GetAudio(audioName) is { } clip)
            Settings.PlayOnce(clip);
        else
            Log.ShowDebugLog("no button sound mp3:" + audioName, DebugLevel.Error);
    }

    /// <summary>Plays a sound once from where an object is.</summary>
    public static void PlayClipAtPoint(SceneObject sceneObject, string? audioName, SoundTypeEnum soundType = SoundTypeEnum.Sound)
    {
        if ((soundType == SoundTypeEnum.Music || Settings.SoundOn) && Settings.GetAudio(audioName) is { } clip)
            sceneObject.World.PlaySound(clip, sceneObject, Settings.SoundVolume);
    }

    /// <param name="fromVolume">Where a moving volume begins; it ends at the player's setting.</param>
    public void PlayAudio(SoundTypeEnum soundType, SoundClip clip, AudioLoopEnum loop = AudioLoopEnum.None,
        AudioAnimateEnum animateType = AudioAnimateEnum.PlayWithoutAudioSource,
        float delay = 0, float duration = 0, float? fromVolume = null)
    {
        if (!Settings.IsOn(soundType))
            return;

        playing = soundType;
        // An old fade would go on moving the volume of the source, which is used again below.
        fade?.Stop();
        float volume = Settings.VolumeOf(soundType);
        if (animateType == AudioAnimateEnum.PlayWithoutAudioSource)
        {
            // The volume is the one at the time of the call, not after the delay. The source isn't
            // touched, so Stop, Pause and later settings don't reach this sound.
            After(delay, () => World.PlaySound(clip, volume: volume));
            return;
        }

        source = source.Alive() ?? Object.Add<SoundSource>();
        source.Stop();
        source.Loop = loop == AudioLoopEnum.Loop;
        source.Clip = clip;
        // HandOver also silences the loading tune, and returns the place where this clip was heard
        // last.
        if (soundType == SoundTypeEnum.Music)
            source.Time = SceneManager.Tune.HandOver(clip);

        source.Volume = fromVolume ?? volume;
        source.Play();

        // The clip is already playing; delay holds back only the fade. With a setting of 0.6 and a
        // fromVolume of 0 the volume rises from 0 to 0.6, while without fromVolume it starts at
        // 0.6 and stays there.
        if (animateType is AudioAnimateEnum.AudioTo or AudioAnimateEnum.AudioFrom)
        {
            source.Pitch = 1;
            Engine.Log.Debug("start :5");
            fade = source.VolumeTo(volume, duration).After(delay).Ease(Ease.InOutExpo)
                .OnStep(_ => Engine.Log.Debug("update :True")).Then(() => Engine.Log.Debug("end : end"));
            // The fade has a loop of its own, apart from that of the clip, which source.Loop sets
            // for Loop alone.
            if (loop != AudioLoopEnum.None)
                fade.Loop(mode: loop == AudioLoopEnum.PingPong ? LoopMode.PingPong : LoopMode.Restart);
        }
    }

    public void Stop()
    {
        fade?.Stop();
        source?.Stop();
        source?.Destroy();
        // Makes the next PlayAudio add a new source.
        source = null;
    }

    public void Pause()
    {
        source?.Pause();
        fade?.IsPaused = true;
    }

    public void UnPause()
    {
        source?.Resume();
        fade?.IsPaused = false;
    }

    public void SetVolume(float volume) => source?.Volume = volume;

    protected override void Created() => MessageCenter.AddMsgListener(AudioMgr.ModifyAudio, Follow);

    protected override void Disabled()
    {
        // The tune and its place are read from the source, which Destroyed takes away.
        if (playing == SoundTypeEnum.Music && source.Alive() is { } music)
            LoadingTune.LeaveScene(music);
    }

    protected override void Destroyed()
    {
        MessageCenter.RemoveMsgListener(AudioMgr.ModifyAudio, Follow);
        Stop();
    }

    private void Follow(KeyValuesUpdate change)
    {
        // Any key but the two for music counts as one for sounds. Before the first clip playing is
        // null and matches neither.
        var about = change.Key is AudioMgr.ModifyMusicVolume or AudioMgr.ModifyMusicOnOff ? SoundTypeEnum.Music : SoundTypeEnum.Sound;
        if (about != playing)
            return;

        // The type of the value tells a volume from a switch.
        switch (change.Values)
        {
            case float volume:
                SetVolume(volume);
                break;
            case true:
                UnPause();
                break;
            case false:
                Pause();
                break;
        }
    }
}
