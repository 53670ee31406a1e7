using Engine;
using KVX.Rule;

namespace Davo3VScene;

/// <summary>The small games in the list of the game machine.</summary>
public sealed class GameScrollAdapter : KVX.Adapter<GameItemViewData>
{
    /// <summary>The index of a game's row, which carries its red dot; -1 when the game isn't listed.</summary>
    public int SetGameReddot(string gameId) => dataList?.FindIndex(game => game.id == gameId) ?? -1;

    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var game = dataList![position];
        bool isLocked = game.shopLevel < game.unlockLevel;
        itemView.Name = "item" + position;
        itemView.Need<Image>("screen").Source = game.screenSource;
        itemView.Need<Image>("picture").Picture = game.imgSprite;
        itemView.Need<Text>("name").Text = game.name;
        itemView.Need("lock").ActiveSelf = isLocked;
        itemView.Need<Text>("lock/Text").Text = $"{game.unlockLevel}级解锁";
        itemView.Need("chosen").ActiveSelf = game.isClick;
        itemView.Need("new").ActiveSelf = game.isNew;
        itemView.Need("reddot").ActiveSelf = CheckDot.IsGameHaveReward(game.id);
        SelfFunction.AddClickListener(itemView.Need<Button>("touchArea"), () =>
        {
            if (isLocked)
                GameUIFormMediator.PopMessage($"哎呀，这款游戏还没有被解锁，快去把店铺提升到{game.unlockLevel}级吧");
            else
                SendCommand(Define.Notify.Game_ClickItem, game.id);
        });
        return itemView;
    }
}
