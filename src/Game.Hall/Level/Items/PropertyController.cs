using System.Globalization;
using ClientDefine;
using ClientDefine.Editor;
using Engine;
using GameScene;
using KVX;
using QVFW;
using static CertificationTool;
using static ClientDefine.Store;
using static GameTypeEnum;

/// <summary>The bar of items below the board. The player picks one, which then waits for a tap on the board or for its button.</summary>
public sealed partial class PropertyController : SingletonMonoScene<PropertyController>, IBoardItems
{
    private const int Item = 0; // the kind of goods that the bar shows
    private const int Fitting = 5, UsesOne = 1, MarksSeen = 2, CheatStock = 9;
    private const float TouchRest = 1;
    private const string ItemIntroduction = "3";

    private static readonly PerWorld<PropertyEnum> picked = new(() => PropertyEnum.None);

    private bool isStartTimer;

    /// <summary>The new items that are still to be explained.</summary>
    private List<int> m_ShowIntroPropertyQuene = [];

    private static ResourceManager Records => ResourceManager.Instance;
    private static GameController Level => GameController.Instance;
    private static GameCanvasController Hud => GameCanvasController.Instance;
    private static DialogManager Popups => DialogManager.Instance;

    /// <summary>The item that the player has picked.</summary>
    public static PropertyEnum CurrentProperty
    {
        get => picked.Value;
        set => picked.Value = value;
    }

    public ListView? mLoopListView { get; set; }

    [NotASetting]
    public List<PropertyItemData> datas { get; private set; } = [];

    private static PlayerBag Bag => Records.PlayerData!.bag;

    private static PropertyDataSource? Source => PropertyDataSource.Get;

    private static IEnumerable<GoodsProperty> ItemRows
    {
        get
        {
            if (Records.GoodsEditData == null)
                Records.LoadGoods();

            return Records.GoodsEditData!.datas.Where(row => row.type == Item);
        }
    }

    /// <summary>Whether the level is played without items, as lessons, takeouts and matches are.</summary>
    private static bool IsWithoutItems => Level.GetGameType() is CookingLevel or GameAdvancedLevel or GameMatchLevel
        || (Level.GetGameType() == NormalLevel && GuideController.IsGameGuideLevel());

    /// <summary>The player's items, in the order of the table.</summary>
    public static List<PropertyItemData> LoadData() => [.. ItemRows.Select(row => Cell.Number(row.id)).Select(id => new PropertyItemData
    {
        mId = id,
        mIcon = id.ToString(CultureInfo.InvariantCulture),
        count = Bag.ownedGoods.FindLast(owned => Cell.Number(owned.id) == id)?.count ?? 0,
        limiteCount = Bag.ownedTemporaryGoods.FindLast(owned => Cell.Number(owned.id) == id)?.count ?? 0,
    })];

    /// <summary>Unpicks the item, before a new level begins.</summary>
    public static void InitStaticParam() => CurrentProperty = PropertyEnum.None;

    public void InitView()
    {
        LoadAnew();
        if (mLoopListView is not { } list)
            return;

        // A list that fits in as a whole can't be dragged.
        list.Elastic = datas.Count > Fitting;
        list.Show(datas.Count, OnGetItemByIndex);
    }

    /// <summary>Fills a row of the list.</summary>
    public void OnGetItemByIndex(ListRow row)
    {
        if (Source?.GetItemDataByIndex(row.Index) is not { } item || row.Object.Get<PropertyItem>() is not { } view)
            return;

        if (row.IsNew)
            view.Init(nameof(OnPropertyItemSelected), Object);

        view.SetItemData(item, row.Index);
    }

    /// <summary>Updates an item's count. Returns its place in the list, or -1.</summary>
    public int ReloadItemById(int id)
    {
        int index = datas.FindIndex(item => item.mId == id);
        if (index >= 0)
            ReloadItemByIndex(index);

        return index;
    }

    public void ReloadItemByIndex(int index) => mLoopListView?.RefreshRow(index);

    /// <param name="time">The seconds until the limited items are gone, or -1 without any.</param>
    public void UpdateLimiteTime(int time)
    {
        if (!isStartTimer || mLoopListView?.Count != datas.Count)
            return;

        if (time < 0)
        {
            var gone = datas.FindAll(item => item.limiteCount > 0);
            LoadAnew();
            foreach (var item in gone)
                ReloadItemById(item.mId);
            if (Source?.GetItemDataById((int)CurrentProperty) is { IsInStock: false })
                OnCancelButtonClicked();

            return;
        }

        string text = TimeHelper.GetSecondString(time);
        foreach (var row in mLoopListView.Shown)
            row.Object.Get<PropertyItem>()?.UpdateLimiteTime(text);
    }

    /// <summary>Called when the player taps an item.</summary>
    public void OnPropertyItemSelected(int index)
    {
        var board = Board;
        if (board.IsMapLocked())
            return;

        board.SetAllCellsNoHightLight(true);
        board.SetAllCellsHideHelp(false);
        UICommomMethod.__createEmptyMaskTouchCanvas(TouchRest);
        if (Source?.GetItemDataByIndex(index) is not { } item)
            return;

        if (item.IsInStock)
            PickOrPutBack(item, index);
        else if (SysConfig.CheatOn)
        {
            foreach (var owned in Bag.ownedGoods.FindAll(owned => Cell.Number(owned.id) == item.mId))
                owned.count = CheatStock;

            Records.SavePlayerData();
            ShowStock(index);
        }
        else
            Sell(item, index);
    }

    /// <summary>Takes one item from the bag, or records that the item was explained to the player.</summary>
    /// <param name="param">1 to use an item, beginning with those for a limited time; 2 to record the explanation.</param>
    public static void DoProperty(PropertyEnum property, int param)
    {
        var limited = Bag.ownedTemporaryGoods.Find(IsIt);
        var lasting = Bag.ownedGoods.Find(IsIt);
        if (param == MarksSeen)
        {
            limited?.isNew = false;
            lasting?.isNew = false;
        }
        else if (param == UsesOne)
        {
            if (limited?.count > 0)
                limited.count--;
            else if (lasting?.count > 0)
                lasting.count--;
        }

        Records.SavePlayerData();

        bool IsIt(GoodsOwnedInfo owned) => Cell.Number(owned.id) == (int)property;
    }

    public void OnReturnGame()
    {
        InitStaticParam();
        StopRoutines();
    }

    public void OnEnterGame() => InitStaticParam();

    protected override void Enabled()
    {
        GameCanvasController.OnExistGameEventHandler += OnReturnGame;
        GameCanvasController.OnEnterGameEventHandler += OnEnterGame;
    }

    protected override void Started()
    {
        // Outside a level this object is made on demand, and has no list.
        if (mLoopListView == null)
            return;

        if (IsWithoutItems)
        {
            Object.ActiveSelf = false;
            return;
        }

        InitView();
        Level.TemporaryGoodsTimer.OnUpdateRemainTime(UpdateLimiteTime);
        isStartTimer = true;
    }

    protected override void Disabled()
    {
        GameCanvasController.OnExistGameEventHandler -= OnReturnGame;
        GameCanvasController.OnEnterGameEventHandler -= OnEnterGame;
        if (isStartTimer)
            Level.TemporaryGoodsTimer.OnUpdateRemainTime(null);

        isStartTimer = false;
    }

    private void LoadAnew()
    {
        datas = LoadData();
        Source?.SetDatas(datas);
    }

    private void ShowStock(int index)
    {
        LoadAnew();
        ReloadItemByIndex(index);
    }

    private void Sell(PropertyItemData item, int index)
    {
        Hud.AddDialog(DialogManager.GAMESHOP_POPUP_NAME);
        var shop = Popups.ShowPropShopDialog();
        shop.InitData(EmailRewardType.Goods, item.mIcon);
        shop.OnDismiss(() =>
        {
            if (this.Alive() == null)
                return;

            Hud.RemoveDialog(DialogManager.GAMESHOP_POPUP_NAME);
            ShowStock(index);
            Board.StartHelpTimer();
        });
    }

    /// <summary>Explains new items, one after another, that the player has got since the last level.</summary>
    public void ShowIntroductionDialogIfNeeded()
    {
        if (IsWithoutItems)
            return;

        var known = ItemRows.Select(row => row.id).ToHashSet();
        var owned = Bag.ownedTemporaryGoods.Concat(Bag.ownedGoods).Where(goods => known.Contains(goods.id)).ToList();

        // A kind of item that the player had before needs no explanation.
        m_ShowIntroPropertyQuene = [.. owned.Where(goods => goods.isNew && goods.count > 0).Select(goods => Cell.Number(goods.id))
            .Except(owned.Where(goods => !goods.isNew).Select(goods => Cell.Number(goods.id)))];
        ShowIntroductionDialog();
    }

    /// <summary>Explains the next item. After the last one, checks whether a minor's time to play is over.</summary>
    public void ShowIntroductionDialog()
    {
        if (m_ShowIntroPropertyQuene is not [var next, ..])
        {
            Check(CheckPoint.Scene);
            return;
        }

        Popups.ShowIntroductionDialog("", ItemIntroduction,
            next.ToString(CultureInfo.InvariantCulture), OnIntroCloseBtnClicked);
        Hud.AddDialog(DialogManager.INTRODUCTION_POPUP_NAME);
    }

    public void OnIntroCloseBtnClicked()
    {
        GameSceneBaseDialog.ClosePopup(DialogManager.INTRODUCTION_POPUP_NAME);
        if (m_ShowIntroPropertyQuene is [var seen, ..])
        {
            DoProperty((PropertyEnum)seen, MarksSeen);
            m_ShowIntroPropertyQuene.RemoveAt(0);
        }

        ShowIntroductionDialog();
    }
}
