using Engine;
using QVFW;

namespace Davo3VScene;

/// <summary>The snacks that the yard's stove can make.</summary>
public sealed class CookingSnackScrollAdapter(int panLevel) : KVX.Adapter<SnacksViewData>
{
    public override SceneObject GetView(int position, SceneObject itemView)
    {
        var card = dataList![position];
        bool isLocked = panLevel < card.lockLevel;
        itemView.Name = $"item{position}";
        itemView.Need<Image>("img").Picture = card.imgSprite;
        itemView.Need("selected").ActiveSelf = card.isChecked;
        itemView.Need("lock").ActiveSelf = isLocked;
        foreach (string part in (string[])["owned", "name", "exp", "touchArea"])
            itemView.Need(part).ActiveSelf = !isLocked;

        itemView.Need<Text>("lock/Text").Text = $"{card.lockLevel}级解锁";
        itemView.Need<Text>("owned/Text").Text = $"经验+{card.exp}";
        itemView.Need<Text>("name").Text = card.name;
        itemView.Need<Text>("exp").Text = $"拥有{card.ownedCount}";
        SelfFunction.AddClickListener(itemView.Need<Button>("touchArea"), Choose, SoundAudio3DEnum.System_ClickSound);
        return itemView;

        void Choose()
        {
            QVFW.Log.ShowDebugLog($"Click:{position}", DebugLevel.Info, GetType());
            SendCommand(Define.Notify.Cooking_ClickSnack, card);
        }
    }
}
