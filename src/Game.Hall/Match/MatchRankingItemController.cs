using Engine;
using static ClientDefine.Store;
using static KVX.ResourceManager;

namespace Review;

/// <summary>A row of the room's ranking: the player's score, the grade to which it leads, and the box that it earns.</summary>
public sealed class MatchRankingItemController : MatchPlayerRow
{
    private const long FirstRobot = 1_000_000_000;

    private CallShowGiftPanel? showGift;
    private MatchRankReward? band;

    public delegate void CallShowGiftPanel(string prizes);

    public void SetCallShowGiftPanel(CallShowGiftPanel callback) => showGift = callback;

    /// <param name="pUpdownFlg">1 when the place rises by a grade, -1 when it falls.</param>
    /// <param name="pRankingIdx">The place, counted from 0.</param>
    public void InitData(UserMatchLevelInfo pUserMatchLevelInfo, int pRankingIdx,
        int pUpdownFlg, MatchRankReward? pMatchRankReward, UserFriend? playerInfo)
    {
        ShowPlayer(pUserMatchLevelInfo, pRankingIdx, playerInfo);
        Panel.Write("masterPanel/bg/num", $"{pUserMatchLevelInfo.allScore}");
        ShowMovement(Panel.Need("masterPanel/lvl"), pUpdownFlg);
        band = pMatchRankReward;
        Panel.Need("masterPanel/Button").ActiveSelf = band != null;
        if (band != null)
            Panel.Draw("masterPanel/Button/Image", GameStore.LoadMatchRankingBoxPicture(band.imgid));
    }

    /// <summary>Robots are shown by their own number.</summary>
    protected override string IdOf(UserMatchLevelInfo entry) =>
        long.TryParse(entry.id, out long id) && id > FirstRobot ? $"{id - FirstRobot}" : entry.id;

    protected override void Created() => Panel.Need<Button>("masterPanel/Button")
        .AddClickMethod(() => showGift?.Invoke(band!.prizes), system: false, SoundAudioEnum.ZodiziHouse_CommonButtonSound);

    private static void ShowMovement(SceneObject grade, int movement)
    {
        // After the reward is taken, the player's grade has changed and isn't that of the room any more.
        grade.ActiveSelf = MatchRoom.IsCurrent || MatchRoom.Record.IsNeedShowReward();
        grade.Draw("bg", GameStore.LoadMatchGradeIcon((int)MatchRoom.GradeAfter(movement)));
        grade.Need("arrow").ActiveSelf = movement != 0;
        grade.Draw("arrow", GameStore.LoadMatchRankingArrowPicture(movement > 0 ? 1 : 2));
    }
}
