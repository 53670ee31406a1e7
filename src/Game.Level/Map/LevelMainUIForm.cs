/*
 * Draws a city's map as the single row of a list and passes clicks on to the actions that its
 * mediator fills in. A toggle that goes on raises MapItemSelectedAction; the commands then build
 * the chapters, which come back through UpdateView and are kept in itemData for ShowMap to hand to
 * the LevelMapItem. Clicks on chapters arrive as messages, not as direct calls. InitForm registers
 * the commands, the mediator and the proxy that this circuit needs.
 */
using System.Collections;
using System.Numerics;
using Dialog3D;
using Engine;
using KVX;
using QVFW;
using static LevelScene.ProConst.Notify;
using ItemSelectAction = Gloabal.ProConst.ItemSelectAction;

namespace LevelScene;

/// <summary>The map of a city with its chapters, and the toggles that lead to the other cities.</summary>
public sealed class LevelMainUIForm : PowerForm
{
    private const string TogglePrefix = "Map";

    private LevelMainData? itemData;

    public Action? NavigationReturnButtonAction { get; set; }

    public Action? BuyPowerAction { get; set; }

    public Action? HelpButtonAction { get; set; }

    public ItemSelectAction? BigLevelSelectedAction { get; set; }

    public ItemSelectAction? MapItemSelectedAction { get; set; }

    private SceneObject toggleButton => Part("Buttons");

    private List<Toggle> mapButtonArray => toggleButton.GetAllBelow<Toggle>();

    private RowsView mLoopGridView => Part("GridView_TopLeftToBottomRight").Get<RowsView>()!;

    public void UpdateView(LevelMainData data)
    {
        // Must come before Show, as ShowMap reads the field without a check for null.
        itemData = data;

        // The list's templates stand in the order of the maps.
        mLoopGridView.Show(1, ShowMap, _ => data.map - 1);

        mLoopGridView.ScrollToEnd();
        int chapters = data.bigLevelList.Count;
        // The later the chapter, the nearer its offset comes to 0, so the early half can stay at
        // the end of the list. With 10 chapters, a Length of 2000 and a Range.Y of 1500, chapter 6
        // gives a height of 1200 and scrolls to 300; chapter 8 gives 1600, and the negative rest
        // is held at 0. Chapter 5 isn't above 10 / 2 and scrolls nowhere.
        if (data.newBigLevel > chapters / 2)
        {
            float height = mLoopGridView.Length * data.newBigLevel / chapters;
            After(0.1f, () => mLoopGridView.ScrollTo(new Vector2(0, MathF.Max(0, mLoopGridView.Range.Y - height)), atOnce: false));
        }
    }

    /// <summary>Reads the pictures of a map one by one, as all at once would hold up the picture in which the map appears.</summary>
    public IEnumerator ReadPictures(int map)
    {
        if (World.Templates.Get($"LevelScene/UIPrefabs/Map{map}Item") is not { } template)
            yield break;

        foreach (string source in template.GetAllBelow<Image>().Select(image => image.Source).Where(source => source.Length > 0))
        {
            if (World.Pictures.IsRead(source))
                continue;

            // Waits before each picture that must be read; those already read are passed over
            // without a pause.
            yield return null;
            World.Pictures.Find(source);
        }
    }

    public void ShowView(MapSelectData data)
    {
        toggleButton.ActiveSelf = data.mapList.Count > 1;
        foreach (var toggle in mapButtonArray)
        {
            // A toggle without a map in the list is hidden. Closed maps keep theirs, since isOpen
            // isn't asked here: SelectMapCommand answers a click on them with a tip.
            var map = data.mapList.Find(map => map.map == MapOf(toggle));
            toggle.Object.ActiveSelf = map != null;
            toggle.Object.Write("Label", map?.mapName ?? "");
            toggle.Object.Show("RedDotImage", map?.isShowRetDot ?? false);
        }

        // Switching a toggle on selects its map, which is how the first chapters come to be drawn.
        mapButtonArray.Find(toggle => MapOf(toggle) == data.selectMap)?.Checked = true;
    }

    public override void OnReturnEvent() => NavigationReturnButtonAction?.Invoke();

    protected override void InitForm()
    {
        StandAsPage(UIFormLucenyType.Lucency, growsIn: false);
        Broadcast.Send(DialogBroadcast.ShowSceneCamera, false);
        AtEnd(() => Broadcast.Send(DialogBroadcast.ShowSceneCamera, true));
        Listen<int>(ProConst.MessageName.MESSAGE_BigLevel, chapter => BigLevelSelectedAction?.Invoke(chapter));
        Listen<Vector2>(
            ProConst.MessageName.MESSAGE_ResizeLevelMainUI,
            size => mLoopGridView.Content.Rect!.SizeDelta = size,
            ProConst.MessageType.MESSAGE_Resize);
        Own<ShowMainLevelCommand>(COMMAND_ShowLevelMain);
        Own<SelectMapCommand>(COMMAND_UpdateSelectMap);
        Own<ShowLevelListCommand2>(COMMAND_ShowLevelList);
        Own(new LevelMainUIFormMediator(this));
        Own(new MapSelectDataProxy());
    }

    protected override void RegisterComponent()
    {
        OnClick("BackButton", CloseSound, OnReturnEvent);
        OnClick("Title", OpenSound, () => HelpButtonAction?.Invoke());
        OnClick("PowerButton", OpenSound, () => BuyPowerAction?.Invoke());

        foreach (var toggle in mapButtonArray)
        {
            toggle.Changed.Add(isOn =>
            {
                // The toggle that goes off reports its change too, and must not select its map.
                if (!isOn)
                    return;

                AudioComponent.PlayClipAtPoint(OpenSound);
                MapItemSelectedAction?.Invoke(MapOf(toggle));
            });
        }
    }

    /// <summary>
    /// Takes the map's number from the object's name, so "Map3" gives 3. Renaming a toggle
    /// therefore changes which map it selects.
    /// </summary>
    private static int MapOf(Toggle toggle) => Cell.Number(toggle.Name[TogglePrefix.Length..]);

    private void ShowMap(ListRow row)
    {
        var map = row.Get<LevelMapItem>()!;
        // Slots and click handlers are made once for each row; a second time would add them twice.
        // The states below are written at every showing.
        if (row.IsNew)
            map.InitItemData(itemData!.bigLevelList);

        map.SetItemData(itemData!.bigLevelList);
    }
}
