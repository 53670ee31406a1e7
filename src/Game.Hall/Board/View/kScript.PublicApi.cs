/*
 * Lets callers play a material's clips and the steps of a composition, and read or write its
 * stored state. Many of the one-line methods only pass on to another method of the class or to
 * Content, so their behaviour is changed there. The setters here write to Content alone: unlike
 * SetCellDebuff, they redraw nothing.
 */
using System.Collections;
using System.Numerics;
using Engine;

public sealed partial class kScript
{
    /// <summary>Plays an animation clip, if the material is a basic one and has this clip.</summary>
    [PublicAPI]
    public void playac(string clip, bool clear, float timeScale)
    {
        if (body == null || !IsBasic)
            return;

        // Figure and lid may each carry a skeleton. Whichever lacks one gives null and is skipped,
        // so the other still plays.
        foreach (var figure in (ReadOnlySpan<Skeleton?>)[body.Get<Skeleton>(), lid?.Get<Skeleton>()])
        {
            if (figure == null)
                continue;

            figure.TimeScale = timeScale;
            if (clear)
                figure.Clear(0);

            figure.Play(0, clip, loop: false);
        }
    }

    [PublicAPI]
    public IEnumerator playac_delay(string clip, bool clear, float timeScale, float delay)
    {
        // The checks in playac run only after the wait, so if the material changes meanwhile, the
        // clip goes to the new figure, or to none.
        yield return Wait.Seconds(delay);
        playac(clip, clear, timeScale);
    }

    // The steps of a composition.
    [PublicAPI]
    public IEnumerator play_b(List<kScript> merged) => TakeInOneByOne(merged);

    [PublicAPI]
    public void play_d(SceneObject result, IReadOnlyList<Vector3> places) => GoInto(result, places);

    [PublicAPI]
    public IEnumerator play_d_ac(Vector2 target, float delay) => SendMark(target, delay);

    [PublicAPI]
    public void destroyk() => FreePlace();

    [PublicAPI]
    public void AC_Added(int count) => AnnounceExtraLevels(count);

    [PublicAPI]
    public void ps() => Sound(SoundAudioEnum.Material_ComposeContinueSound);

    [PublicAPI]
    public IEnumerator copy_ac_ie() => GrowAsCopy();

    [PublicAPI]
    public void DestroyAnimation(int cause) { }

    [PublicAPI]
    public int GetCellDebuff() => Content.Effect;

    [PublicAPI]
    public int GetCellDebuffLevel() => Content.EffectLevel;

    [PublicAPI]
    public bool GetIsPlay() => Content.IsPlaying;

    [PublicAPI]
    public void SetPlayState(bool isPlay) => Content.IsPlaying = isPlay;

    [PublicAPI]
    public string GetCellExtraInfo() => Content.ExtraInfo;

    [PublicAPI]
    public void SetCellExtraInfo(string info) => Content.ExtraInfo = info;
}
