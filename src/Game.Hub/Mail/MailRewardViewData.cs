using Engine;
using Gloabal;

namespace Davo3VScene;

/// <summary>A gift as its letter shows it.</summary>
public sealed class MailRewardViewData
{
    public string id = "";
    public GoodsBigType type;
    public string name = "";
    public Picture? sprite;
    public long count;

    public static MailRewardViewData Of(Dialog3D.BigRewardOutput reward)
    {
        var goods = Gloabal.Rule.GetGoodsDetailInfo((int)reward.type, reward.id);
        var icon = Gloabal.Rule.LoadGoodsIcon(reward.type, goods.spriteName);
        return new() { id = reward.id, type = reward.type, count = reward.num, name = goods.name, sprite = icon };
    }
}
