using System.Numerics;
using ClientDefine;
using Engine;
using KVX;

namespace Review;

// The additions for levels of the match: how the room has played the level, and sometimes a free try for an advert.
public sealed partial class CatSelectionDialog3
{
    private bool isRankingOut;

    private static ADManager Adverts => ADManager.Instance;

    /// <summary>Lets the pictures of empty seats fade in and out.</summary>
    private void AinimCatShowHidden()
    {
        foreach (int index in (int[])[CatChoice.SkillSlot, CatChoice.TalentSlot])
        {
            var empty = Seat(index).Need<Image>("img");
            empty.Picture = ResourceManager.GameStore.LoadCatSelectionBg(isNew: true);
            empty.FadeTo(0.3f, 0.5f).Loop(mode: LoopMode.PingPong);
        }
    }

    private void InitMatchRankPanel()
    {
        var panel = Ui.Need("MatchSingleRanking");
        panel.ActiveSelf = true;
        panel.Need<Button>("btn_show").AddClickMethod(() => PullMatchRankPanel(panel.Need("btn_show/arrow")));
        var ranking = MatchDialog.RankLevel(Definition.Global.g_zodizi_match_level);
        panel.Need("rankingPanel/empty").ActiveSelf = ranking.Count == 0;
        panel.Need<ListView>("rankingPanel/ScrollView").Show(ranking.Count, row =>
            row.Get<MatchSingleRankingItemController>()!.InitData(ranking[row.Index], row.Index, MatchRoom.ProfileOf(ranking[row.Index])));
    }

    private void PullMatchRankPanel(SceneObject arrow)
    {
        if (World.Tweens.IsRunning(Ui))
            return;

        isRankingOut = !isRankingOut;
        arrow.TurnTo(new Vector3(0, 0, isRankingOut ? 180 : 0), 0.3f);
        Ui.MoveYTo(isRankingOut ? Object.Need("Mask/UI_end").LocalPosition.Y : 0, 0.7f).Ease(Ease.OutQuart);
    }

    /// <summary>Offers a free try for an advert, at most once an hour. Returns whether it did.</summary>
    private bool OfferAdvert()
    {
        var record = Records.PlayerCatData4!;
        if (!Adverts.HasVideoAD(AdPlace.Match) || !GameRule.Time.IsNewHour(record.adMatchLastShowTimestamp))
            return false;

        record.adMatchLastShowTimestamp = GameRule.Time.currentStamp;
        ClientDefineFunction.Save(record);

        var offer = Popups.PopupAdMessageDialog("系统奖励您一次观看广告不扣除体力进行游戏的机会！");
        offer.Offer(AdPlace.Match, () => CommonClick(usePower: false));
        offer.OnCallCloseButtonClick(() =>
        {
            offer.Dismiss();
            CommonClick(usePower: true);
        });
        return true;
    }
}
