/*
 * Draws the result of a duel and reports its closing to the mediator. InitForm brings the data
 * proxy and the mediator; a result put into the proxy reaches ShowView through the mediator. The
 * confirm button and the return event share one path, OnReturnEvent.
 */
using Engine;
using LevelScene;

namespace StallMatchScene;

/// <summary>The result of a duel, with the gold that was won.</summary>
public sealed class StallMatchFinishUIForm : LevelForm
{
    public Action? FinishOKButtonAction { get; set; }

    public void ShowView(StallMatchFinishData data)
    {
        // Any state but Win counts as a failure.
        bool isWon = data.finishLevelState == FinishLevelState.Win;
        Object.Show("Win", isWon);
        Object.Show("Failed", !isWon);

        if (isWon)
        {
            Object.Write("Win/GoldText", $"x{data.gold}");
            return;
        }

        ShowSide(Part("Failed/PlayerHead"), data.playerInfo);
        ShowSide(Part("Failed/UserHead"), data.userInfo);
    }

    /// <summary>
    /// The action is read before the form closes, so clearing the property in OnRemove doesn't lose
    /// it.
    /// </summary>
    public override void OnReturnEvent() => CloseAnd(FinishOKButtonAction);

    protected override void InitForm()
    {
        StandAsPage();
        Own(new StallMatchFinishDataProxy());
        Own(new StallMatchFinishUIFormMediator(this));
        OnClick("ConfirmButton", CloseSound, OnReturnEvent);
    }

    private static void ShowSide(SceneObject side, StallPlayerInfo player)
    {
        side.Part("Viewport/Image").Get<PlayerHeadImage>()!.SetItemData(player);
        side.Write("Score", $"{player.score}");
    }
}
