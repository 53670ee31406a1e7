/*
 * Fills a panel with the texts of the drink whose id it is given; an unknown id leaves the panel
 * unchanged.
 */
using Engine;
using KVX;
using static KVX.ResourceManager;

namespace Review;

/// <summary>A drink in the shop's list, by its name and description.</summary>
public class ChallengItemController : Component
{
    protected SceneObject Panel => Object.Need("Panel");

    public void InitData(string zodiziId)
    {
        if (Util.GetListDataById(zodiziId, Instance.ZodiziMenuEditData!.datas) is not { } drink)
            return;

        Panel.Write("name", drink.name);
        Panel.Write("message", drink.description);
        // A panel without this label, or without a Text on it, is accepted.
        Panel.Find("level")?.Get<Text>()?.Text = $"店铺Lv.{drink.unlockLevel}\n开放";
    }
}
