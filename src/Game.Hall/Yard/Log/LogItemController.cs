/*
 * Shows one diary entry by switching on the message panel that belongs to its type and switching
 * off the others. InitData chooses the panel by name, and SetPicture then fills it for crops, cats
 * and installations. Panels of other types keep the content they already have.
 */
using ClientDefine;
using Engine;
using KVX;
using Review;
using static KVX.ResourceManager;

/// <summary>An entry in the diary of the hall's yard.</summary>
public sealed class LogItemController : Component
{
    public void InitData(Store.LogItemInfo entry)
    {
        Object.Write("timePanel/txt_time", Stamp.Since(entry.timestamp));
        // The number is appended to the name, so food gives "messagePanel4". A type not listed
        // gives "messagePanel0", and if no child has that name, all panels are hidden.
        string name = "messagePanel" + entry.type switch
        {
            CatLogType.tv => 1,
            CatLogType.vegetable => 2,
            CatLogType.cat => 3,
            CatLogType.food => 4,
            CatLogType.shit => 5,
            CatLogType.installation => 6,
            _ => 0,
        };
        foreach (var panel in Object.Need("messagePanel").Children)
        {
            panel.ActiveSelf = panel.Name == name;
            if (panel.ActiveSelf)
                SetPicture(panel, entry);
        }
    }

    private static void SetPicture(SceneObject panel, Store.LogItemInfo entry)
    {
        if (entry.type == CatLogType.vegetable)
        {
            panel.Draw("img_type", GameStore.LoadLogVegetableTypePicture(entry.param1));
            panel.Write("Panel/txt_1", Ware.Crop.NameOf(entry.param1));
        }
        else if (entry.type is CatLogType.cat or CatLogType.installation)
        {
            panel.Draw("img_type", GameStore.LoadCatHeadPicture2(entry.param1));
            panel.Write("Panel/txt_1", GameRule.Cat.GetCatName(entry.param1));
            // For a cat, param2 is the text itself. For an installation it is an id, looked up in
            // the toy data, and the text stays empty when nothing is found.
            panel.Need<Text>("Panel/txt_3").Text =
                entry.type == CatLogType.cat
                    ? entry.param2
                    : Util.GetListDataById(entry.param2, Instance.CatToyEditData4?.datas)?.name ?? "";
        }
    }
}
