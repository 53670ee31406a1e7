/*
 * Runs the scene in which materials are bought. On start it shows the player's coins, loads the
 * table of goods if needed and makes one item for each material on offer; every item gets a
 * callback that renews the coins. The back button and the escape action both lead through
 * OnclickBack to the hall.
 */
using ClientDefine.Editor;
using Engine;
using KVX;

/// <summary>The hall's shop for materials, which is a scene of its own.</summary>
public sealed class PurchaseController : BaseMonoBehaviour
{
    private const string Hall = "ZodiziHouseScene";
    private const string Rows = "Canvas/UI/Frame_bottom/Frame_material/";
    private const int Material = 1, FirstRow = 3, Shown = 5;

    private readonly List<SceneObject> mItemList = [];

    private static ResourceManager Records => ResourceManager.Instance;
    private static AudioManager Audio => AudioManager.Instance;

    public string itemTemplate { get; set; } = "";

    public void ShowIncome() =>
        World.Find("Canvas/UI/Frame_top/head/GoldCoin/Text")?.Get<Text>()?.Text = $"{Records.PlayerData!.allIncome}";

    /// <summary>
    /// The new item is appended first and then read back as the last entry, so the list must not
    /// change between these two steps.
    /// </summary>
    public void AddItem(SceneObject row, List<SceneObject> items, GoodsProperty goods)
    {
        items.Add(World.Templates.Make(itemTemplate, row));
        var item = items[^1].Get<MaterialItemController>()!;
        item.InitData(goods);
        item.SetRefreshIncome(_ => ShowIncome());
    }

    public void OnclickBack()
    {
        // The hall's music is started from the callback of the loading, while the change of scene
        // is requested without waiting for that callback.
        Audio.LoadAudioResourceAsync(Hall, isClearOldResource: true, () => Audio.PlayMusicAsync(Hall));
        GameManager.Instance.LoadScene(Hall, isShowLoading: false, sync: true, force: false, additive: false);
    }

    protected override void OnViewAwake()
    {
        ResolutionManager.Instance.AddCamera("Main Camera");
        ResolutionManager.Instance.AddCanvas("Canvas");
    }

    protected override void OnViewStart()
    {
        ShowIncome();
        World.Find("Canvas/UI/Frame_top/btn_back")!.Get<Button>()!.AddClickMethod(OnclickBack);
        // The table may already have been loaded elsewhere; the loop below relies on it being
        // there.
        if (Records.GoodsEditData == null)
            Records.LoadGoods();

        // Takes at most five goods of type 1 in table order. Indexes 0 to 2 go to
        // materialContent1, 3 and 4 to materialContent2.
        foreach (var (index, goods) in Records.GoodsEditData!.datas.Where(row => row.type == Material).Take(Shown).Index())
            AddItem(World.Find(Rows + (index < FirstRow ? "materialContent1" : "materialContent2"))!, mItemList, goods);
    }

    /// <summary>
    /// Only the escape action is handled and answered with true; all others return false.
    /// </summary>
    protected override bool OnSystemAction(int action, object? obj)
    {
        if (action != (int)Broadcast.Action.Input_Escape)
            return false;

        OnclickBack();
        return true;
    }
}
