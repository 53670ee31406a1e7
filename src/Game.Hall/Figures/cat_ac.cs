using System.Collections;
using System.Numerics;
using Engine;
using KVX;

/// <summary>Plays what a cat at close range does: it rests, eats, is glad or sad, or refuses.</summary>
public sealed class cat_ac : Component
{
    private const string Happy = "gaoxing";
    private const string Eating = "zui";
    private const int TicksBetweenMeows = 60;

    private long nextMeow;
    private string? playing;

    private static AudioManager Audio => AudioManager.Instance;

    public int CatID { get; set; }

    /// <summary>The clip of the resting cat, which follows each reaction.</summary>
    public string acname1 { get; set; } = "zz2";

    /// <summary>Whether a reaction is being played. No other begins meanwhile.</summary>
    public bool isplay { get; private set; }

    /// <summary>A routine that plays a clip after some seconds.</summary>
    public IEnumerator Ac(string clip, bool loop, float delay, float timeScale)
    {
        if (delay > 0)
            yield return Wait.Seconds(delay);
        if (!IsDestroyed)
            Play(clip, loop, timeScale);
    }

    /// <param name="value">The liking that was gained; 0 shows no number.</param>
    /// <param name="kind">1 after a snack, 0 after a touch.</param>
    public void heart(int value, int kind)
    {
        Above("du/particle/heart", new Vector2(0, 560), seconds: 3);
        if (value != 0)
            ShowGain(value);

        if (!isplay)
            Run(kind == 1 ? React(Eating, 2, begin: 0, rest: 2.3f, end: 4.7f) : React(Happy, 1, begin: 0.2f, rest: 2, end: 2.1f));
        // The cat has been glad since the snack was thrown. Without a reaction nothing else would end that.
        else if (kind == 1 && playing == Happy)
            Play(acname1);
    }

    public void lose() => Run(Ac("sb", loop: true, 0.001f, 1));

    public void ShakeHead()
    {
        if (!isplay)
            Run(React("yt", 2, begin: 0, rest: 1.5f, end: 1.6f));
    }

    protected override void Started()
    {
        if (playing == null)
            Play(acname1);
    }

    protected override void Disabled() => isplay = false;

    private IEnumerator React(string clip, float timeScale, float begin, float rest, float end)
    {
        isplay = true;
        if (begin > 0)
            Play(acname1);

        yield return Ac(clip, loop: true, begin, timeScale);
        yield return Ac(acname1, loop: true, rest - begin, 1);
        yield return Wait.Seconds(end - rest);
        isplay = false;
    }

    private void Play(string clip, bool loop = true, float timeScale = 1)
    {
        playing = clip;
        Get<mao_d>()!.Play(clip, loop, timeScale);
        if (clip == Eating)
            Audio.PlaySoundAsync(SoundAudioEnum.Cat_EatSound);
        if (clip != Happy || World.Time.Ticks < nextMeow)
            return;

        nextMeow = World.Time.Ticks + TicksBetweenMeows;
        Audio.PlaySoundAsync(GameScene.Rule.GetCatHappySound(CatID));
    }

    private void ShowGain(int value)
    {
        var number = Above("du/CatNumber", new Vector2(310, 420), seconds: 4);
        number.Need<Text>("Text").Text = $"{value:+0;-0}";
        number.ScaleTo(1, 0.3f).From(0).Ease(Ease.OutBack);
        number.MoveYTo(number.LocalPosition.Y + 120, 2).Ease(Ease.OutQuad);
        number.FadeTo(0, 0.6f).After(1.6f);
    }

    private SceneObject Above(string template, Vector2 place, float seconds)
    {
        var made = World.Templates.Get(template)!.Clone(Object);
        made.LocalPosition = new Vector3(place, 0);
        VantorFunction.ResetAllLayer(made, Object.Layer);
        made.Destroy(seconds);
        return made;
    }
}
