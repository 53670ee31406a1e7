using System.Numerics;
using Dialog3D;
using Engine;
using KVX.Rule;
using MiniGames;

namespace Davo3VScene;

/// <summary>
/// The game machine: a page that lists the games, and one for the chosen game. The properties are the widgets of these names in the
/// template <c>GameUIForm.xml</c>, and are set when it is loaded.
/// </summary>
public sealed class GameUIForm : BaseDialog<GameUIFormMediator>
{
    public const float StartTime = 0.8f;

    public SceneObject listPanel { get; set; } = null!;

    public SceneObject detailPanel { get; set; } = null!;

    public SceneObject gameList { get; set; } = null!;

    public SceneObject rewardList { get; set; } = null!;

    public SceneObject Help { get; set; } = null!;

    public Image moneyIcon { get; set; } = null!;

    public Text ownedMoney { get; set; } = null!;

    public Image progressLine { get; set; } = null!;

    /// <summary>The counter of tickets at the top. The button does nothing, as tickets can't be exchanged.</summary>
    public Button btn_exchange { get; set; } = null!;

    public Button btn_close { get; set; } = null!;

    public Button btn_detail { get; set; } = null!;

    public Button btn_back { get; set; } = null!;

    public Button btn_reward { get; set; } = null!;

    public Button btn_rank { get; set; } = null!;

    public Button btn_start { get; set; } = null!;

    /// <summary>Shows the page of a game, or the list of games for null.</summary>
    public void ShowPage(GameItemViewData? game)
    {
        listPanel.ActiveSelf = game == null;
        detailPanel.ActiveSelf = game != null;
        if (game == null)
            return;

        detailPanel.Need<Image>("screen").Source = game.screenSource;
        var picture = detailPanel.Need<Image>("screen/picture");
        picture.Picture = game.imgSprite;
        picture.Object.ScaleTo(1, 0.35f).From(0.5f).Ease(Ease.OutBack);
        detailPanel.Need<Text>("screen/name").Text = game.name;
        detailPanel.Need<Text>("screen/progress").Text =
            game.recordType == GameItemViewData.ScoreGame ? "累计得分：" + game.totalScore : $"第{game.currentLevel}关";
        btn_start.Object.Need<Text>("cost").Text = $"{game.cost}";
        btn_rank.Object.ActiveSelf = MiniGame.WithId(game.id) is { RankType: > 0 };
        ShowRewardDot(game.id);
    }

    public void ShowRewardDot(string gameId) => btn_reward.Object.Need("reddot").ActiveSelf = CheckDot.IsGameHaveReward(gameId);

    /// <summary>A ticket grows over the start button and fades, within <see cref="StartTime"/>.</summary>
    public void ShowTicketGoingIn()
    {
        var ticket = btn_start.Object.Need("ticket");
        ticket.LocalScale = Vector3.Zero;
        ticket.ScaleTo(1, 0.6f).Ease(Ease.InOutBack);
        ticket.FadeTo(1, 0.6f).Ease(Ease.InOutCubic).Then(() => ticket.FadeTo(0, 0.2f).Ease(Ease.InCubic));
    }
}
