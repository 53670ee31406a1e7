using System.Collections;
using Engine;
using Gloabal;
using QVFW;

/// <summary>
/// Lets a button go on with what a tap does for as long as it is held, a little faster each time. It ends when nothing is left to do, the
/// finger leaves the button, or a window opens above it.
/// </summary>
public sealed class HeldButton : Component, IPointerHandler
{
    private const float UntilHeld = 0.5f;
    private const float FirstPause = 0.6f;
    private const float ShortestPause = 0.2f;
    private const float Quicker = 0.85f;

    /// <summary>Whoever taps again within these seconds may not know that the button can be held.</summary>
    private const double TapsInARow = 5;

    private const float HintDelay = 0.2f;

    private static readonly PerWorld<HashSet<string>> explained = new(() => []);

    private Action act = () => { };
    private Func<bool> hasMore = () => false;
    private Action? ended;
    private string hint = "";
    private Routine? going;
    private double? lastTap;

    /// <summary>Whether the button has been held long enough to go on by itself.</summary>
    public bool IsGoing { get; private set; }

    PointerKinds IPointerHandler.Wants => PointerKinds.Down | PointerKinds.Up;

    private BaseUIForm? Form => Object.GetAbove<BaseUIForm>();

    private bool IsUnderFinger
    {
        get
        {
            var hits = World.Pointer.Hits;
            return hits.Count > 0 && hits[0].Object.GetAbove<BaseUIForm>() == Form
                && hits.Any(hit => hit.Object == Object || hit.Object.IsBelow(Object));
        }
    }

    /// <param name="act">What a tap does, too.</param>
    /// <param name="hasMore">Whether it can be done once more. The first time isn't asked for, as a refusal explains itself.</param>
    /// <param name="ended">Called when the button has gone on and ends.</param>
    /// <param name="hint">Tells whoever taps again and again what holding does.</param>
    public static HeldButton Listen(
        Button button, Action act, Func<bool> hasMore, Action? ended = null, string hint = "按住不放，就会接着升级")
    {
        var held = button.Object.GetOrAdd<HeldButton>();
        held.act = act;
        held.hasMore = hasMore;
        held.ended = ended;
        held.hint = hint;
        return held;
    }

    void IPointerHandler.Handle(PointerEvent happening)
    {
        switch (happening.Kind)
        {
            case PointerKinds.Down:
                End();

                // A button alone would forget it: some pages are put away for a moment while their form is filled anew.
                going = Form?.Run(GoOn());
                break;
            case PointerKinds.Up:
                if (!IsGoing)
                    CountTap();

                End();
                break;
        }
    }

    private IEnumerator GoOn()
    {
        yield return Wait.Seconds(UntilHeld);
        if (!IsUnderFinger || Get<Button>() is not { Answers: true })
            yield break;

        World.Pointer.CancelClick();
        IsGoing = true;
        float pause = FirstPause;

        do
        {
            act();
            yield return Wait.Seconds(pause);
            pause = MathF.Max(ShortestPause, pause * Quicker);
        }
        while (IsUnderFinger && hasMore());

        End();
    }

    private void End()
    {
        going?.Stop();
        going = null;
        if (!IsGoing)
            return;

        IsGoing = false;
        ended?.Invoke();
    }

    private void CountTap()
    {
        bool isInARow = World.Time.Now - lastTap < TapsInARow;
        lastTap = World.Time.Now;
        if (isInARow && !explained.Value.Contains(hint) && hasMore())
            Form?.After(HintDelay, Explain);
    }

    /// <summary>Tells whoever taps again and again that there is no need to, unless the tap itself has something to say.</summary>
    public void Explain()
    {
        var forms = UIManager.GetInstance();
        if (explained.Value.Contains(hint) || forms.FrontPopup != Form || forms.GetForm(nameof(TipUIForm)) is { Object.Active: true })
            return;

        explained.Value.Add(hint);
        ShowTipCommand.Show(hint);
    }
}
