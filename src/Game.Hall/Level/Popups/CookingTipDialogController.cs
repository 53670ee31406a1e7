/*
 * Shows two texts, the order and the special wishes, and fades both sections in whenever
 * InitDialog is called.
 */
using Engine;

/// <summary>Shows the visitor's order and special wishes again.</summary>
public sealed class CookingTipDialogController : GameSceneBaseDialog
{
    public SceneObject order { get; set; } = null!;

    public Text orderText { get; set; } = null!;

    public SceneObject cooking { get; set; } = null!;

    public Text cookingText { get; set; } = null!;

    public void InitDialog(string orderString, string cookingString)
    {
        orderText.Text = orderString;
        cookingText.Text = cookingString;
        // Without wishes the whole section is hidden, not just its text.
        cooking.ActiveSelf = cookingString.Length > 0;
        FadeIn(order);
        FadeIn(cooking);
    }

    public override void OnReturn() => ClosePopup(DialogManager.COOKINGTIP_POPUP_NAME);

    private static void FadeIn(SceneObject section)
    {
        // Starting from zero lets the fade run in full even if the section was already visible.
        section.GetOrAdd<Group>().Alpha = 0;
        section.FadeTo(1, 1).Ease(Ease.Linear);
    }
}
