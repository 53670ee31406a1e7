using System.Numerics;
using Engine;
using KVX;
using static Definition.Store;

namespace Review;

/// <summary>An achievement in the list, with a button that pays its reward.</summary>
public sealed class AchieveItemController : Component
{
    private const float Blink = 0.1f;

    private AchievementOutput achieveData = new();
    private CallRefresh? mCallRefresh;
    private CallCoinFlyRefresh? mCallCoinFlyRefresh;

    // True from the moment a reward is claimed until the achievement's next level is shown.
    private bool isClaimed;

    private static ResourceManager Records => ResourceManager.Instance;

    /// <param name="next">The next level; null when the achievement doesn't exist any more.</param>
    public delegate void CallRefresh(AchievementOutput? next);

    public delegate void CallCoinFlyRefresh(int coins, Vector3 from);

    private SceneObject Panel => Object.Need("mainPanel");

    private SceneObject Buttons => Panel.Need("buttonPanel");

    public void InitData(AchievementOutput level)
    {
        achieveData = level;
        isClaimed = false;

        bool isReached = level.currentNum >= level.needNum;
        Panel.Draw("iconPanel/icon", ResourceManager.GameStore.LoadAchieveTypePicture((int)level.type));
        Panel.Write("name", Zodizi.Notice.SplitLevel(level.name).Name);
        Panel.Write("levelPanel/Text", level.Badge);
        Panel.Write("content", level.description);
        Panel.Write("rewardPanel/count", $"x{level.reward}");
        Panel.ShowTaskProgress(level.isAllComplete ? level.needNum : level.currentNum, level.needNum);
        Buttons.Need("completed").ActiveSelf = level.isAllComplete;
        Buttons.Need("receive").ActiveSelf = !level.isAllComplete && isReached;
        Buttons.Need("incomplete").ActiveSelf = !level.isAllComplete && !isReached;
        if (Buttons.LocalScale.X < 1)
            Buttons.ScaleTo(1, 2 * Blink).Ease(Ease.OutBack);
    }

    /// <summary>Sets what runs when a level's reward was paid.</summary>
    public void SetCallRefresh(CallRefresh callback) => mCallRefresh = callback;

    /// <summary>Sets what lets the coins of a level fly to the purse.</summary>
    public void SetCallCoinFlyRefresh(CallCoinFlyRefresh callback) => mCallCoinFlyRefresh = callback;

    protected override void Created() => Buttons.Need<Button>("receive").Clicked.Add(Claim);

    private void Claim()
    {
        if (isClaimed)
            return;

        isClaimed = true;
        Buttons.ScaleTo(0, 2 * Blink).Ease(Ease.InBack);
        Panel.Need<Timeline>("levelPanel").Replay();
        ClientDefineFunction.AddCoin(Records.PlayerData!, achieveData.reward, autosave: true);
        var next = ClientDefineFunction.NextAchievement(Records.Task!, (int)achieveData.type);
        mCallCoinFlyRefresh?.Invoke(achieveData.reward, Panel.Need("rewardPanel/Image").Position);
        mCallRefresh?.Invoke(next);
    }
}
