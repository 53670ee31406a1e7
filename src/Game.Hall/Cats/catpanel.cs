using System.Collections;
using System.Numerics;
using Engine;
using KVX;

#pragma warning disable CS8981 // Templates name it so.
/// <summary>
/// Shows one cat at close range, and how it is fed, stroked and bathed. It only plays animations: the dialog decides what is eaten and
/// earned. The template is "Prefabs/Yard/CatPanel", and the cat sits on its pivot.
/// </summary>
public sealed class catpanel : Component
{
    private const string Stroked = "lu";
    private const float SnackFlight = 1.4f;
    private const float SoundLingers = 0.3f;

    private static readonly Vector3 mouth = new(0, 340, 0);
    private static readonly Vector3 propPlace = new(280, 420, 0);
    private static readonly Vector3 combScale = new(0.8f, 0.8f, 1);
    private static readonly Vector2 screenCorner = new(90, -100);

    private cat_ac? cat;
    private Routine? silence;
    private bool isSounding;

    private static AudioManager Audio => AudioManager.Instance;

    public SceneObject snackPfb { get; set; } = null!;

    public SceneObject boxPfb { get; set; } = null!;

    /// <summary>The foam of a bath; its first child blows the bubbles.</summary>
    public Particles BatheLz { get; set; } = null!;

    /// <summary>The picture for a snack that has none of its own.</summary>
    public string testimg { get; set; } = "";

    public SceneObject Guide { get; set; } = null!;

    public SceneObject Comb { get; set; } = null!;

    public SceneObject Lotion { get; set; } = null!;

    public SceneObject? catobj => cat?.Object;

    /// <summary>Shows a cat. For an unknown number the panel stays empty.</summary>
    public void init(int CatID, int layer)
    {
        catobj?.Destroy();
        cat = World.Templates.Get($"du/mao/Cat{CatID}")?.Clone(Object.Need("seat")).Get<cat_ac>();
        if (cat == null)
            return;

        cat.CatID = CatID;
        VantorFunction.ResetAllLayer(Object, layer);
        Audio.PlaySoundAsync(GameScene.Rule.GetCatComeSound(CatID));
    }

    /// <summary>A snack hops up from a place in the world and flies into the cat's mouth.</summary>
    /// <param name="box">The cat gives a box for it.</param>
    public void eat(Picture? img, Vector3 position, int exp, bool box)
    {
        var snack = Copy(snackPfb, Object.ToLocal(position) with { Z = 0 });
        snack.Get<Image>()!.Picture = img ?? World.Pictures.Load(testimg);
        Toss(snack);
        Run(eat2(snack, exp, box));
    }

    /// <summary>For developers: feeds a snack without a picture.</summary>
    public void test() => Try(120, box: false);

    /// <summary>For developers: feeds a snack without a picture, for which the cat gives a box.</summary>
    public void test2() => Try(55, box: true);

    public void heart(int exp) => cat?.heart(exp, 0);

    public void Sad() => cat?.lose();

    public void ShakeHead() => cat?.ShakeHead();

    /// <param name="type">0 for the hand, any other for the comb.</param>
    public void PlayStroke(int type) => Enjoy(type == 0 ? SoundAudioEnum.Cat_SnoreSound : SoundAudioEnum.Cat_CombSound);

    public void StopStroke()
    {
        if (cat != null)
            Play(cat.acname1);

        silence?.Stop();
        silence = After(SoundLingers, StopSound);
    }

    public void PlayBathe()
    {
        Enjoy(SoundAudioEnum.Cat_BathSound);
        BatheLz.Object.GetAllBelow<Particles>().ForEach(foam => foam.Play());
    }

    public void StopBathe()
    {
        StopStroke();
        BatheLz.Object.GetAllBelow<Particles>().ForEach(foam => foam.Stop());
    }

    public void ShowGuide() => Guide.ActiveSelf = true;

    public void HideGuide() => Guide.ActiveSelf = false;

    public SceneObject ShowComb() => PopIn(Comb, combScale);

    /// <summary>Stops the comb's movement and leaves it where the finger has put it.</summary>
    public void HoldComb()
    {
        Comb.StopTweens();
        Comb.LocalScale = combScale;
    }

    public void HideComb() => Comb.ActiveSelf = false;

    public void ShowLotion() => PopIn(Lotion, new Vector3(-1, 1, 1));

    public void HideLotion() => Lotion.ActiveSelf = false;

    protected override void Created() => Object.Need("guang").FadeTo(1, 2).From(0.5f).Ease(Ease.Linear).Loop(-1, LoopMode.PingPong);

    // The purring must not outlast a dialog that is closed in the middle of a stroke.
    protected override void Destroyed() => StopSound();

    private static SceneObject PopIn(SceneObject prop, Vector3 scale)
    {
        prop.StopTweens();
        prop.ActiveSelf = true;
        prop.LocalScale = Vector3.Zero;
        prop.LocalPosition = propPlace;
        prop.ScaleTo(scale, 0.75f).Ease(Ease.OutElastic);
        prop.MoveYTo(propPlace.Y + 40, 2).Ease(Ease.Linear).Loop(-1, LoopMode.PingPong);
        return prop;
    }

    private static void Toss(SceneObject snack)
    {
        const float hop = 0.7f;
        var start = snack.LocalPosition;
        var aside = new Vector3((start.X > 0 ? 1 : -1) * Function.GetRandomNum(100, 199), mouth.Y + 200, 0);
        snack.MoveYTo(start.Y + 120, hop).Ease(Ease.OutCubic);
        snack.ScaleTo(1, hop).From(0.6f).Ease(Ease.OutElastic);
        snack.TurnTo(new Vector3(0, 0, 20), 0.2f).Ease(Ease.Linear)
            .Then(() => snack.TurnTo(new Vector3(0, 0, -40), 0.1f).Relative().Ease(Ease.Linear).Loop(8, LoopMode.PingPong));
        snack.MoveAlong([aside, mouth], 1, curved: true).After(hop);
        snack.ScaleTo(0.5f, 1).After(hop);
        snack.FadeTo(0, 0.6f).Ease(Ease.Linear).After(1.2f);
    }

    private void Try(int exp, bool box) => eat(null, Object.ToWorld(new Vector3(-241, 36, 0)), exp, box);

    private IEnumerator eat2(SceneObject snack, int exp, bool hasBox)
    {
        Play("gaoxing");
        yield return Wait.Seconds(SnackFlight);
        snack.Destroy();
        cat?.heart(exp, 1);
        if (!hasBox)
            yield break;

        var box = Copy(boxPfb, new Vector3(-190, 60, 0));
        box.ScaleTo(0.8f, 0.4f).From(0).Ease(Ease.OutBack);
        yield return Wait.Seconds(2);
        SendToStore(box);
        box.Destroy(2);
    }

    private void SendToStore(SceneObject box)
    {
        var store = Davo3VScene.MainView.sceneViewHolder.storeTrans.Alive();
        var goal = (store == null ? null : World.DrawOrder.CenterOnScreen(store)) ?? screenCorner;
        var end = box.LocalPosition + new Vector3(goal - (World.DrawOrder.CenterOnScreen(box) ?? goal), 0);
        box.MoveAlong([new Vector3(end.X + 80, box.LocalPosition.Y + 120, 0), end], 1, curved: true);
        box.ScaleTo(1.2f, 0.3f).Then(() => box.ScaleTo(0, 1));
        box.TurnTo(new Vector3(0, 0, 20), 0.2f).Ease(Ease.Linear);
        box.TurnTo(Vector3.Zero, 0.5f).Ease(Ease.Linear).After(0.3f);
    }

    private SceneObject Copy(SceneObject original, Vector3 place)
    {
        var copy = original.Clone(Object);
        copy.ActiveSelf = true;
        copy.LocalPosition = place;
        return copy;
    }

    private void Enjoy(string sound)
    {
        Play(Stroked);
        silence?.Stop();
        isSounding = true;
        Audio.PlaySoundAsync(sound, isPlayOneAtSametime: true, loop: true);
    }

    private void Play(string clip) => cat?.Run(cat.Ac(clip, loop: true, 0, 1));

    private void StopSound()
    {
        if (isSounding)
            Audio.StopSound();

        isSounding = false;
    }
}
