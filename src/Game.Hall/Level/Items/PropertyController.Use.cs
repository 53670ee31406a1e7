using System.Collections;
using System.Numerics;
using ClientDefine;
using Engine;
using GameScene;

// How an item is used: the player picks it, and everything is darkened except what it works on, while a bar at the foot of the screen says
// what to do. Then they tap the board or the bar's button, and the item is taken from the bag. Or they change their mind and put it back.
public sealed partial class PropertyController
{
    private const int NoIndex = -1, StepsOfItem = 5;
    private const float FadeTime = 0.3f, ListHidesIn = 0.2f, SkillDelay = 0.3f, Darkness = 0.8f;
    private const float RefusalTime = 3;
    private const string NobodyDrinks = "现在没有猫咪想喝它，先留着吧", HasPatience = "客人已经很有耐心了，先留着吧";

    private static readonly Vector3 maskPlace = new(0, -5, -7), openMask = new(20, 20, 1), closedMask = new(10, 10, 1);

    private static readonly Dictionary<PropertyEnum, (string Hint, AchievementType Deed)> items = new()
    {
        [PropertyEnum.AddStep] = ("使用后立即增加5步", AchievementType.Count_Game_Tool_1),
        [PropertyEnum.FullPower] = ("使用后立即补满当前猫咪能量条", AchievementType.Count_Game_Tool_5),
        [PropertyEnum.Upgrade1Level] = ("立即提升一个材料的等级-请选择想要升级的材料", AchievementType.Count_Game_Tool_2),
        [PropertyEnum.ClearCell] = ("擦除一个材料或障碍-请选择要擦除的材料或障碍", AchievementType.Count_Game_Tool_3),
        [PropertyEnum.Swap2Cell] = ("交换两个材料或障碍的位置-请选要交换的材料或障碍", AchievementType.Count_Game_Tool_4),
    };

    private int currentIndex = NoIndex;
    private SceneObject? TopMask, BottmomCancelbar;

    // Whether the cat has drunk the bottle of power, and now uses its skill.
    private bool isPowerAtWork;

    private static HexGrid Board => HexGrid.Instance;
    private static AudioManager Audio => AudioManager.Instance;
    private static VisitorsController Visitors => VisitorsController.Instance;

    /// <summary>The template of the mask that darkens the screen except for the visitor's steps, the skill cat, or the board.</summary>
    public Template? TopMaskPrefab { get; set; }

    public string mask1 { get; set; } = "";

    public string mask2 { get; set; } = "";

    public string mask3 { get; set; } = "";

    public Template? BottmomCancelbarPrefab { get; set; }

    /// <summary>The first of two places whose materials the player exchanges, or -1.</summary>
    [NotASetting]
    public int SwapCellIndex { get; set; } = NoIndex;

    PropertyEnum IBoardItems.Picked => CurrentProperty;

    /// <summary>A second tap on the picked item puts it back.</summary>
    private void PickOrPutBack(PropertyItemData item, int index)
    {
        var kind = (PropertyEnum)item.mId;
        if (CurrentProperty == kind)
        {
            PutBack();
            return;
        }

        bool isOtherPicked = CurrentProperty != PropertyEnum.None;
        if (isOtherPicked || !items.ContainsKey(kind) || (kind == PropertyEnum.ClearCell && item.isSelected))
            return;

        if (LocksBoard(kind))
            Board.SetMapLock(true);

        CurrentProperty = kind;
        currentIndex = index;
        ShowMask(true, index);
    }

    /// <summary>Whether an item keeps the board locked as soon as it is picked. It is used by a button, and not by a tap there.</summary>
    private static bool LocksBoard(PropertyEnum item) => item is PropertyEnum.AddStep or PropertyEnum.FullPower;

    /// <param name="index">Is not used.</param>
    public void ShowMask(bool show, int index)
    {
        if (!show)
        {
            SetMaskFadeHide(FadeTime);
            SetCancelbarFadeHide(FadeTime);
            SetListFadeShow(FadeTime);
            Hud.ShowTopbarWhenProperty(FadeTime);
            return;
        }

        TopMask = CreateMask(CurrentProperty);
        SetMaskFadeShow(FadeTime);
        BottmomCancelbar = CreateBottomBar(CurrentProperty);
        UpdateCancelBar(CurrentProperty);
        SetCancelbarFadeShow(FadeTime);
        SetListFadeHide(ListHidesIn);
        Hud.HideTopbarWhenProperty(FadeTime);
    }

    /// <summary>Makes only the mask over the board. <see cref="ShowMask"/> brings all that belongs to a picked item.</summary>
    public SceneObject? CreateMask(PropertyEnum prop)
    {
        if (TopMaskPrefab == null || World.Find("GameArae") is not { } area)
            return null;

        var mask = TopMaskPrefab.Make(area);
        mask.Position = LocksBoard(prop) ? maskPlace : maskPlace + Board.LookShift;
        mask.LocalScale = openMask;
        mask.Get<Sprite>()?.Source = prop switch { PropertyEnum.AddStep => mask1, PropertyEnum.FullPower => mask2, _ => mask3 };
        return mask;
    }

    public SceneObject? CreateBottomBar(PropertyEnum prop)
    {
        if (BottmomCancelbarPrefab == null || World.Find("GameCanvas2") is not { } canvas)
            return null;

        var bar = BottmomCancelbarPrefab.Make(canvas);
        bar.Get<BottomCancelBar>()?.InitBar(prop, OnCancelBarOKButtonClicked, OnCancelButtonClicked);
        return bar;
    }

    public void UpdateCancelBar(PropertyEnum prop)
    {
        bool hasChosenFirst = prop == PropertyEnum.Swap2Cell && SwapCellIndex != NoIndex;
        string hint = hasChosenFirst ? "请选择想要进行交换的材料" : items.GetValueOrDefault(prop).Hint ?? "";
        var icon = Source?.GetItemDataById((int)prop) is { } row ? Source?.GetSpriteByName(row.mIcon) : null;
        BottmomCancelbar.Alive()?.Get<BottomCancelBar>()?.UpdateCancelBar(icon, hint);
    }

    public void SetMaskFadeShow(float time)
    {
        TopMask?.ScaleTo(closedMask, time).Ease(Ease.OutQuad);
        TopMask?.FadeTo(Darkness, time).From(0).Ease(Ease.Linear);
    }

    public void SetCancelbarFadeShow(float time) => BottmomCancelbar?.FadeTo(1, time).From(0).Ease(Ease.Linear);

    public void SetListFadeHide(float time) => FadeList(0, false, time);

    public void SetMaskFadeHide(float time)
    {
        TopMask.Alive()?.ScaleTo(openMask, time).Ease(Ease.OutQuad);
        FadeAway(ref TopMask, time);
    }

    public void SetCancelbarFadeHide(float time) => FadeAway(ref BottmomCancelbar, time);

    public void SetListFadeShow(float time) => FadeList(1, true, time);

    private static void FadeAway(ref SceneObject? shown, float time)
    {
        if (shown.Alive() is { } gone)
        {
            gone.FadeTo(0, time).Ease(Ease.Linear);
            gone.Destroy(time);
        }

        shown = null;
    }

    private void FadeList(float alpha, bool isShown, float time)
    {
        if (mLoopListView is not { } list)
            return;

        list.Object.FadeTo(alpha, time).Ease(Ease.Linear);
        Run(SetActiveAsync(list.Object, isShown, time));
    }

    private static IEnumerator SetActiveAsync(SceneObject shown, bool active, float time)
    {
        yield return Wait.Seconds(time);
        shown.Alive()?.ActiveSelf = active;
    }

    public void OnCancelBarOKButtonClicked()
    {
        UICommomMethod.__createEmptyMaskTouchCanvas(TouchRest);
        Run(StartCatsSkillWithProperty());
    }

    /// <summary>Uses the picked item, if it is one that works without a tap on the board.</summary>
    public IEnumerator StartCatsSkillWithProperty()
    {
        Board.SetMapLock(true);

        if (CurrentProperty == PropertyEnum.FullPower)
            yield return GivePowerToCat();
        else if (CurrentProperty == PropertyEnum.AddStep)
            GiveStepsToVisitor();

        Board.SetMapLock(false);
        Board.StartHelpTimer();
    }

    private IEnumerator GivePowerToCat()
    {
        Audio.PlaySoundAsync(SoundAudioEnum.Property_FullPowerSound);
        bool isDrunk = Board.Cats.UpdatePower(0, PlaceOfPicked(), isProperty: true);
        if (!isDrunk)
        {
            // The first drink is learned without cats.
            Board.ShowBubbleTip(NobodyDrinks, RefusalTime);
            yield break;
        }

        isPowerAtWork = true;
        ShowMask(false, currentIndex);
        yield return Board.UpdatePetsSkillAsync(SkillDelay, isStartSkill: true);
        yield return Board.SetGameFailedIfNeededAsync(0);
        isPowerAtWork = false;
        UpdateProperty(PropertyEnum.FullPower);
    }

    private void GiveStepsToVisitor()
    {
        Audio.PlaySoundAsync(SoundAudioEnum.Property_AddStepSound);
        int added = Visitors.AddStep4CurrentVisitor(StepsOfItem, PlaceOfPicked());
        if (added > 0)
            UpdateProperty(PropertyEnum.AddStep);
        else
            Board.ShowBubbleTip(HasPatience, RefusalTime);
    }

    /// <summary>The position of the picked item in the bar, converted to the board's camera.</summary>
    private Vector3 PlaceOfPicked()
    {
        if (mLoopListView?.RowAt(currentIndex)?.Object.Find("obj/Button/Image") is not { } icon
            || World.DrawOrder.CenterOnScreen(icon) is not { } at)
            return default;

        return GameUtility.ScreenPoint2WorldPoint(new Vector3(at, 0)) with { Z = 0 };
    }

    /// <summary>Called when an item has done its work: takes it from the bag, records its use and hides the bar.</summary>
    public void UpdateProperty(PropertyEnum property)
    {
        UICommomMethod.__createEmptyMaskTouchCanvas(TouchRest);
        ShowMask(false, currentIndex);
        UpdateUIData(property);
        DoProperty(property, UsesOne);
        SaveArchiving(property);

        Level.SaveArchiving(ArchivingEnum.GameVisitor);
        Level.SaveArchiving(ArchivingEnum.Cat);
        Level.SaveArchiving(ArchivingEnum.Map);
        Level.SaveArchiving2Config(false);

        CurrentProperty = PropertyEnum.None;
        if (items.TryGetValue(property, out var item))
            GameRule.Task.MakeStatistics(item.Deed, 1);
    }

    public void UpdateUIData(PropertyEnum property)
    {
        if (datas.Find(row => row.mId == (int)property) is not { } item)
            return;

        item.isSelected = false;
        if (item.limiteCount >= 1)
            item.limiteCount--;
        else
            item.count--;

        Source?.SetDatas(datas);
        ReloadItemById(item.mId);
    }

    /// <summary>Counts a use of an item for the level's report.</summary>
    public static void SaveArchiving(PropertyEnum propertyId)
    {
        if (Level.g_archiving?.propertyUseInfo is not { } uses)
            return;

        if (uses.Find(use => use.id == (int)propertyId) is { } known)
            known.count++;
        else
            uses.Add(new PropertyUseInfo { id = (int)propertyId, count = 1 });
    }

    /// <summary>Puts the picked item back, and frees the board. Not while the board works, as the item may be in use already.</summary>
    public void OnCancelButtonClicked()
    {
        if (isPowerAtWork || (Board.isMapLocked && !LocksBoard(CurrentProperty)))
            return;

        // After a refused item the board is free already. Unselecting the material that moves there would keep it from arriving.
        if (!HexCell.IsAnyCellMoving())
        {
            Board.SetMapLock(false);
            Board.StartHelpTimer();
            Board.SetAllCellsNoHightLight(true);
        }

        UICommomMethod.__createEmptyMaskTouchCanvas(TouchRest);
        PutBack();
    }

    public void PutBack()
    {
        if (CurrentProperty == PropertyEnum.None)
            return;

        if (CurrentProperty == PropertyEnum.Swap2Cell)
            DropSwapCell();

        CurrentProperty = PropertyEnum.None;
        currentIndex = NoIndex;
        ShowMask(false, currentIndex);
    }

    private void DropSwapCell()
    {
        if (SwapCellIndex >= 0)
        {
            Board.GetCell(SwapCellIndex).SwapCancelProperty();
            Board.SetAllCellsNoHightLight(true);
        }

        SwapCellIndex = NoIndex;
    }
}
