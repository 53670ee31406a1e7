using System.Collections;
using System.Numerics;
using Engine;
using GameScene;

// What the rest of the game asks of the board. Each call is passed on to the part that does it, and is explained there.
public sealed partial class HexGrid
{
    /// <inheritdoc cref="LevelLayout.LookShift"/>
    [NotASetting]
    public Vector3 LookShift => Layout.LookShift;

    /// <inheritdoc cref="ComingMaterials.CountOfStep"/>
    [NotASetting]
    public int NextStepAddCellCount
    {
        get => Coming.CountOfStep;
        set => Coming.CountOfStep = value;
    }

    /// <summary>Lays the level's board, or the saved one when the player continues a level.</summary>
    public void InitCells() => Layout.Lay(LevelLayout.ReadLevel(Level.Type, Level.Number));

    public List<MapInfo> LoadLevelInfo(int mapLevel) => LoadLevelInfo(LevelLayout.ReadLevel(Level.Type, mapLevel));

    public List<MapInfo> LoadLevelInfo(LevelMapData data) => Layout.LoadLevelInfo(data);

    public void LoadMapInfo(List<MapInfo>? places) => Layout.LoadMapInfo(places);

    public Map GetMapArchiving() => Layout.GetMapArchiving();

    public void InitHexGridNextStepAddMaterial(int totalStep, bool init) => Coming.InitHexGridNextStepAddMaterial(totalStep, init);

    /// <summary>Called when a visitor has come to the board.</summary>
    public void CheckHexGridStateAsync(float time) => Begin(Steps.Prepare(time));

    public void OnClicked(Vector2 screenPosition) => Taps.OnClicked(screenPosition);

    public void OnDoubleClicked(Vector2 screenPosition) => Taps.OnDoubleClicked(screenPosition);

    internal bool IsMove(Vector2 screenPosition) => Taps.IsMove(screenPosition);

    internal bool IsSelected(Vector2 screenPosition) => Taps.IsSelected(screenPosition);

    public void Tap(int index) => Taps.Tap(index);

    public void OnMoveStep(bool isAddNewCell, int step) => Begin(Steps.OnMoveStepAsync(isAddNewCell, step));

    /// <inheritdoc cref="MoveSteps.ClearMatchesAsync"/>
    public IEnumerator ClearMatchesAsync(List<HexCell> clearCells, float time) => Steps.ClearMatchesAsync(clearCells, time);

    public IEnumerator SetGameFailedIfNeededAsync(float time) => Loss.SetGameFailedIfNeededAsync(time);

    public void ShowHelp() => Hints.ShowHelp();

    public void StartHelpTimer() => Hints.StartHelpTimer();

    public void SetAllCellsShowHelp(List<int>? list) => Hints.SetAllCellsShowHelp(list);

    public void SetAllCellsHideHelp(bool onlyStopHelp) => Hints.SetAllCellsHideHelp(onlyStopHelp);

    public IEnumerator UpdateGuide(bool skipCurrentGameVisitor) => Lesson.UpdateGuide(skipCurrentGameVisitor);

    public IEnumerator UpdatePetsSkillAsync(float delaytime, bool isStartSkill) => Skills.UpdatePetsSkillAsync(delaytime, isStartSkill);

    public bool Clear1BadMaterial() => Talents.Clear1BadMaterial();

    public bool Add1GoodMaterial() => Talents.Add1GoodMaterial();

    public bool Add1CurrentAddMaterial(EffectCellInfo info) => Talents.Add1CurrentAddMaterial(info);

    public void AddProcessFactorySkill(Vector3 composePostion) => Factory.Run(composePostion);

    public IEnumerator UpdateCellsIfStartSpringBomb(HexCell cell, float time) => Organs.PushApart(cell, time);

    /// <summary>Shows a text in a bubble. Only one bubble is shown at a time.</summary>
    /// <param name="destroyTime">The seconds until the bubble disappears.</param>
    public void ShowBubbleTip(string text, float destroyTime)
    {
        if (IsPlain || BubbleTipPrefab == null || World.Find("GameCanvas2") is not { } canvas)
            return;

        HideBubbleTip();
        GameUtility.SetAllChildLayer(canvas, "Layer2");
        var made = BubbleTipPrefab.Make(canvas);
        made.Position = default;
        made.Get<BubbleTip>()?.SetText(text, destroyTime);
    }

    public void HideBubbleTip()
    {
        foreach (var shown in World.FindAll<BubbleTip>().Where(tip => tip.Object.Tag == "BubbleTip").ToList())
            shown.Object.DestroyNow();
    }
}
