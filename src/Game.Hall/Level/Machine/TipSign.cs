using Engine;

namespace GameScene;

/// <summary>
/// The sign over the machine. While the order lies ready, it says by how much better materials raise the day's tips, or that they would.
/// </summary>
public sealed class TipSign : Component
{
    private const float JumpHeight = 0.3f, JumpTime = 0.16f, FlyingDepth = -5;

    private float ground;
    private int shown;

    private static AudioManager Audio => AudioManager.Instance;

    /// <summary>Invites the player to make something better. Shown while nothing is raised yet.</summary>
    public SceneObject Invitation { get; set; } = null!;

    /// <summary>Says by how much the tips rise.</summary>
    public SceneObject Raise { get; set; } = null!;

    public WorldText Words { get; set; } = null!;

    /// <summary>Flies up when a drink that raises the tips is made; has a text "words".</summary>
    public Template Flying { get; set; } = null!;

    /// <param name="raise">By how many per cent the tips rise if the visitor is served now.</param>
    /// <param name="invites">Whether to say that a better material would raise them.</param>
    public void Show(int raise, bool invites)
    {
        OrderScreen.Switch(Invitation, raise <= 0 && invites);
        OrderScreen.Switch(Raise, raise > 0);
        if (raise > 0 && raise != shown)
            Words.Text = TextOf(raise);
        if (raise > shown)
            Jump();

        shown = raise;
    }

    /// <summary>Lets the raise that a served drink has brought fly up.</summary>
    public void Celebrate(int raise)
    {
        Show(0, invites: false);
        if (raise <= 0)
            return;

        var flying = Flying.Make();
        GameUtility.SetAllChildLayer(flying, "Layer2");
        flying.Position = Object.Position with { Z = FlyingDepth };
        flying.Need<WorldText>("words").Text = TextOf(raise);
        Audio.PlaySoundAsync(SoundAudioEnum.Visitor_GetIncomeSound);
    }

    protected override void Created() => ground = Object.LocalPosition.Y;

    private static string TextOf(int raise) => $"小费 +{raise}%";

    private void Jump()
    {
        Object.StopTweens();
        Object.MoveYTo(ground + JumpHeight, JumpTime).Ease(Ease.OutQuad);
        Object.MoveYTo(ground, JumpTime * 2).Ease(Ease.OutBounce).After(JumpTime);
        Audio.PlaySoundAsync(SoundAudioEnum.Material_ComposeContinueSound);
    }
}
