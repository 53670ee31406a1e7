namespace LevelScene;

public sealed partial class RewardChildItem
{
    [PublicAPI]
    public void SetItemDataNoLabel(RewardInfo reward, int index) => Fill(reward, index, null, isDoubled: false);
}
