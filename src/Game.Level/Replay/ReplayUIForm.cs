/*
 * Lists the levels of the current city that can be replayed and starts the one that the player
 * picks. ShowView fetches the list from Replays when the form opens and again on each new day,
 * then ShowRow fills a row per level. A click on a row goes to Prepare, which selects the level
 * and sends the command to prepare it.
 */
using Engine;
using Gloabal;
using QVFW;

namespace LevelScene;

/// <summary>Guests of the shown city who would like to order once more. It opens over the map, and stays beneath the level.</summary>
public sealed class ReplayUIForm : PowerForm
{
    /// <summary>
    /// ShowRow looks its level up here by row index, so it has to be replaced before the rows are
    /// shown.
    /// </summary>
    private List<LevelSourceInfo> levels = [];

    public static void Open() => UIManager.GetInstance().ShowUIForms(ProConst.UIForm.REPLAY_FROMS);

    protected override void InitForm()
    {
        StandAsPage();
        PlayPhase.Register();
        AtEnd(PlayPhase.Remove);
        Own(new ReplayUIFormMediator(this));
        AtEachDay(ShowView);
        ShowView();
        // Runs last, when the mediator that listens for COMMAND_UpdatePower is already in place.
        PowerComponent.Announce();
    }

    protected override void RegisterComponent()
    {
        OnClick("CloseButton", CloseSound, () => CloseUIForm());
        OnClick("PowerButton", OpenSound, BuyPowerCommand.Open);
    }

    private void ShowView()
    {
        // The day number seeds the shuffle in Replays.ListFor, so reopening the form on the same
        // day with the same levels keeps their order.
        int today = DateOnly.FromDateTime(World.Time.Date.Date).DayNumber;
        levels = Replays.ListFor(LevelProxies.Need<LevelMainDataProxy>().LevelMain_Data.map, today);
        Part("Levels").Get<RowsView>()!.Show(levels.Count, ShowRow);
    }

    private void ShowRow(ListRow row)
    {
        var level = levels[row.Index];
        row.Object.Paint("Guest", Gloabal.Rule.LoadGoodsSpriteById(GoodsBigType.Customer, level.gameVisitor));
        row.Object.Write("Name", level.smallLevelName);
        row.Object.Write("Number", $"{level.bigLevel}-{level.smallLevel}");
        row.Object.Write("Play/Power/Text", $"-{level.userPower}");
        ShowRewards(row.Object.Part("Rewards"), level);
        // The click holds the level itself, not the row index, so it doesn't depend on what the
        // list contains later.
        SelfFunction.AddClickListener(row.Object.Part("Play").Get<Button>()!, () => Prepare(level), OpenSound);
    }

    private static void ShowRewards(SceneObject places, LevelSourceInfo level)
    {
        List<RewardInfo> rewards = [];
        Rule.GetRewardList(level.rewards, ref rewards, -1);
        // Taken between the two calls, this marks where the three-star rewards begin: with 2
        // normal ones, index 2 is the first for three stars.
        int forAnyWin = rewards.Count;
        Rule.GetRewardList(level.Star3Rewards, ref rewards, -1);

        // The scene has a fixed set of places. Spare ones are hidden, and rewards beyond the last
        // place aren't shown.
        foreach (var (index, place) in places.Children.Index())
        {
            place.ActiveSelf = index < rewards.Count;
            if (!place.ActiveSelf)
                continue;

            var card = place.Get<RewardChildItem>()!;
            Action<RewardInfo, int> fill = index < forAnyWin ? card.SetItemData : card.SetItemDataStar3;
            fill(rewards[index], index);
        }
    }

    private static void Prepare(LevelSourceInfo level)
    {
        // The command carries only the small level, so the chapter and the selection, which hold
        // the map and the big level, are set before it.
        LevelProxies.BindChapter(level.map, level.bigLevel);
        LevelProxies.Selection.UpdateLevelSelectData(
            new LevelSelectData { mapLv = level.map, bigLv = level.bigLevel, smallLv = level.smallLevel });
        Facade.GetInstance().SendCommand(
            ProConst.Notify.COMMAND_PrepareLevel, level.smallLevel, ProConst.NotifyType.COMMAND_InitPrepareLevel);
    }
}

public sealed class ReplayUIFormMediator(ReplayUIForm form) : LevelMediator<ReplayUIForm>(NAME, form)
{
    public new const string NAME = nameof(ReplayUIFormMediator);

    public override Dictionary<string, Action<INotification>> ListNotification() =>
        new() { [ProConst.Notify.COMMAND_UpdatePower] = Form.FollowPower };
}
