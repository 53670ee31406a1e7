/*
 * Passes outside calls on to the parts of the board that do the work: Coming for new materials,
 * Refill for laying them, Places, Covers and Materials for reactions, Tools for swaps and
 * upgrades. Results, out values and enumerators come back as the part gives them, so the rules
 * have to be changed there. Some members do a little more themselves, such as waiting before a
 * bomb's blast or turning the cause of a loss into a yes or no. The one value stored here is the
 * switch userAddCellOptimization, which OnAddCellMethodChanged sets.
 */
using System.Collections;
using System.Numerics;
using Engine;
using GameScene;

// More of what the board's parts do, for others. The game itself asks the parts.
public sealed partial class HexGrid
{
    /// <inheritdoc cref="BoardHints.TimerId"/>
    [PublicAPI]
    [NotASetting]
    public uint HelpTimerId
    {
        // Both accessors use the same property of Hints, so an id set here is set for the board
        // itself.
        get => Hints.TimerId;
        set => Hints.TimerId = value;
    }

    /// <summary>A switch of the developers' panel. Nothing asks for it.</summary>
    [PublicAPI]
    [NotASetting]
    public bool userAddCellOptimization { get; set; }

    /// <inheritdoc cref="ComingMaterials.Types"/>
    [PublicAPI]
    [NotASetting]
    public string OriginalAddNewCellTypes => Coming.Types;

    /// <inheritdoc cref="ComingMaterials.Levels"/>
    [PublicAPI]
    [NotASetting]
    public string OriginalAddNewCellLevels => Coming.Levels;

    /// <inheritdoc cref="ComingMaterials.Drawn"/>
    [PublicAPI]
    [NotASetting]
    public List<CellInfo> AddNewCellList => Coming.Drawn;

    /// <inheritdoc cref="ComingMaterials.Extras"/>
    [PublicAPI]
    [NotASetting]
    public List<EffectCellInfo> AddNewEffectCellList => Coming.Extras;

    /// <inheritdoc cref="ComingMaterials.Next"/>
    [PublicAPI]
    [NotASetting]
    public List<EffectCellInfo> nextStepAddMaterials => Coming.Next;

    /// <inheritdoc cref="ComingMaterials.PieceRates"/>
    [PublicAPI]
    [NotASetting]
    public List<MapAddCellInfo> mapAddCellInfos => Coming.PieceRates;

    /// <inheritdoc cref="ComingMaterials.CoverRates"/>
    [PublicAPI]
    [NotASetting]
    public List<MapAddCellAdditionalInfo> mapAddCellAdditionalInfos => Coming.CoverRates;

    /// <inheritdoc cref="ComingMaterials.Groups"/>
    [PublicAPI]
    [NotASetting]
    public List<List<EffectCellInfo>> nextStepAddMaterialsList => Coming.Groups;

    /// <inheritdoc cref="ComingMaterials.NextGroup"/>
    [PublicAPI]
    [NotASetting]
    public int AddNewIndex
    {
        // A number set here goes straight into Coming and is not compared with the number of
        // groups on the way.
        get => Coming.NextGroup;
        set => Coming.NextGroup = value;
    }

    /// <inheritdoc cref="ComingMaterials.IsChallenge"/>
    [PublicAPI]
    [NotASetting]
    public bool isChallenge => Coming.IsChallenge;

    /// <summary>
    /// While isChallenge is false, GetCurrentAddNewCount answers with NextStepAddCellCount,
    /// whatever index it is given.
    /// </summary>
    [PublicAPI]
    public void LoadNormalAddNewInfo(LevelMapData data) => Coming.ReadWeights(data);

    /// <summary>
    /// While isChallenge is true, GetCurrentAddNewCount takes the size of a group from
    /// nextStepAddMaterialsList and gives 0 for an index past its end.
    /// </summary>
    [PublicAPI]
    public void LoadChallengeAddNewInfo(LevelMapData data) => Coming.ReadGroups(data);

    [PublicAPI]
    public void AddHexCellMap(int index) => Layout.TurnIntoPlace(index);

    /// <summary>
    /// Act and CountDown both call RemoveAll on the place before they come here, so that no
    /// material is left on a hole. New callers should keep that order.
    /// </summary>
    [PublicAPI]
    public void DeleteHexCellMap(int index) => Layout.TurnIntoHole(index);

    [PublicAPI]
    public void InitAddNewCells(int totalStep, bool init) => Coming.Draw(totalStep, init);

    [PublicAPI]
    public void InitAddNewEffectCells() => Coming.FindExtras();

    /// <summary>
    /// Makes the same call as InitAddNewEffectCells, so the first search and a later one do not
    /// differ.
    /// </summary>
    [PublicAPI]
    public void UpdateAddNewEffectCell() => Coming.FindExtras();

    [PublicAPI]
    public void UpdateAddNewCellList(int addCount) => Coming.RemoveLaid(addCount);

    [PublicAPI]
    public void SyncNextStepAddMaterial(bool upset) => Coming.ShowNext(upset);

    /// <param name="isRandom">Is not used: <see cref="Refill.HelpRate"/> decides it.</param>
    [PublicAPI]
    public List<HexCell> SetNextStepAddNewCell(int count, bool isReplace, bool isRandom) => Refill.Place(count, isReplace);

    [PublicAPI]
    public List<HexCell> AddNewCell() => Refill.LayNext();

    [PublicAPI]
    public IEnumerator AddSpriteAsyncMethod() => Refill.BringStep();

    [PublicAPI]
    public IEnumerator AddCellIfAllCellsNoMovingAsync(float time) => Refill.FillWhileStuck(time);

    /// <summary>
    /// A needed material that already lies somewhere on the board is not laid again, so a second
    /// call adds nothing while the first one's material is there.
    /// </summary>
    [PublicAPI]
    public void AddEffectIfZodiziNeeded() => Needed.LayMissing();

    /// <summary>
    /// The indices are tried in the order given. If none of these places is empty, no cube is laid.
    /// </summary>
    [PublicAPI]
    public void AddIceCube(int[][] rings) => Needed.LayIceCube(rings);

    /// <summary>
    /// Looks for an empty place with more than two neighbours. If the rings offer none, any free
    /// place will do, so the foam can also lie outside the rings.
    /// </summary>
    [PublicAPI]
    public void AddMilkFoam(int[][] rings) => Needed.LayMilkFoam(rings);

    [PublicAPI]
    public int TranlateScreenPointToCellIndex(Vector2 screenPosition) => Taps.PlaceAt(screenPosition);

    [PublicAPI]
    public void DoubleTap(int index) => Taps.DoubleTap(index);

    [PublicAPI]
    public int PutMaterial2Zodizi(HexCell cell) => Cup.Put(cell);

    [PublicAPI]
    public int AutoPutMaterial2Zodizi(out int putSum) => Cup.PutAllNeeded(out putSum);

    [PublicAPI]
    public IEnumerator AddCellIfNoMoving4PutCupAsync(bool isMaking) => Cup.FillBoard(isMaking);

    [PublicAPI]
    public IEnumerator InitHexGridCurrentStateAsync(float time) => Steps.Prepare(time);

    [PublicAPI]
    public IEnumerator OnMoveStepAsync(bool isAddNewCell, int step) => Steps.OnMoveStepAsync(isAddNewCell, step);

    [PublicAPI]
    public IEnumerator UpdateCells4MoveStepBeforAddAsync(bool isAddNewCell) => Steps.LetBoardAct(isAddNewCell);

    /// <summary>No material acts after the new ones have come. This only ends the lock that they have set.</summary>
    [PublicAPI]
    public IEnumerator UpdateCells4MoveStepAfterAddAsync(bool isAddNewCell) => ClearMatchesAsync([], 0);

    /// <summary>
    /// For caramel, isUpdateBySelf reverses what happens: true hardens it, false softens it or
    /// takes it away, as in ChangeCaramel.
    /// </summary>
    [PublicAPI]
    public List<HexCell> GetAndUpdateCells4Clear(List<HexCell>? cellList, MaterialEnum type, bool isUpdateBySelf) =>
        Materials.Act(cellList, type, isUpdateBySelf);

    /// <summary>
    /// A cover that still has layers loses one, and its cell is not returned. In Uncover a cover of
    /// level 2 goes to 1, then to 0, and the third reaction frees the cell.
    /// </summary>
    [PublicAPI]
    public List<HexCell> GetAndUpdateCellEffectCells4Clear(List<HexCell> cellList, NegativeEffectEnum effect) =>
        Covers.React(cellList, effect);

    /// <summary>Spreads a cover to the materials beside a place. Only ice does that.</summary>
    [PublicAPI]
    public void SetEffect(HexCell cell, NegativeEffectEnum effect)
    {
        // Other effects are ignored without an error.
        if (effect == NegativeEffectEnum.IceCubeAround)
            Covers.SpreadIce(cell);
    }

    /// <summary>
    /// A Fountain shows the difference that startDoing makes: it counts down only on false and
    /// pours only on true.
    /// </summary>
    [PublicAPI]
    public List<HexCell> GetAndUpdateMapEffectCells4Clear(List<HexCell>? cellList, MapNegativeEffectEnum effect, bool startDoing) =>
        Places.Act(cellList, effect, startDoing);

    /// <summary>
    /// UpdateCells4MoveStepBeforAddAsync waits for updateTime before it goes on, but only if the
    /// returned list is not empty.
    /// </summary>
    [PublicAPI]
    public List<HexCell> GetAndUpdateCells4Fan(List<HexCell> cellList, out float updateTime) => Wind.Blow(cellList, out updateTime);

    [PublicAPI]
    public float MoveAllCellsOneTime(List<UpdateCellInfo> needUpdateCells) => Wind.Carry(needUpdateCells);

    [PublicAPI]
    public IEnumerator WindMoveEnd(UpdateCellInfo info, float time) => Wind.Settle(info, time);

    /// <summary>
    /// Explode lowers its count of blasts when this enumerator has ended, and ComposeBlastedAsync
    /// waits for that count to reach 0. The raising must therefore be done before the end.
    /// </summary>
    [PublicAPI]
    public IEnumerator StartBombByPetSkillAsync(List<HexCell> list, HexCell cell, float time)
    {
        // The list is handed over only after the wait, so changes made to it in the meantime still
        // count.
        yield return Wait.Seconds(time);
        StartBombByPetSkill(list, cell);
    }

    [PublicAPI]
    public void StartBombByPetSkill(List<HexCell> list, HexCell cell) => Bombs.Raise(list, cell);

    /// <param name="failedCause">As <see cref="LossCheck"/> numbers the causes; 0 for none.</param>
    [PublicAPI]
    public bool IsFailedState(out int failedCause)
    {
        // The cause is set in both cases: 0 gives false, any other number, such as 2, gives true.
        failedCause = Loss.FindCause();
        return failedCause != 0;
    }

    [PublicAPI]
    public void ShowNoStepFailed4NormalLevel() => Loss.OfferSteps();

    [PublicAPI]
    public void RemoveHelpTimer() => Hints.RemoveHelpTimer();

    [PublicAPI]
    public bool IsCanClick4GameGuide(int index, int operate) => BoardLesson.IsOpenFor(index, operate);

    [PublicAPI]
    public bool ClickProperty(HexCell cell) => Tools.Use(cell);

    [PublicAPI]
    public void PropertyInvalid(HexCell cell) => Tools.ExplainRefusal(cell);

    [PublicAPI]
    public IEnumerator Clear1Cell(HexCell cell) => Tools.Clear(cell);

    [PublicAPI]
    public IEnumerator Upgrade1Level(HexCell cell) => Tools.Upgrade(cell);

    /// <summary>
    /// SwapCellEnd gets only the second cell, so this must be called before it with the first.
    /// </summary>
    [PublicAPI]
    public void SwapCellBegin(HexCell cell) => Tools.ChooseFirst(cell);

    [PublicAPI]
    public IEnumerator SwapCellEnd(HexCell cell) => Tools.ChooseSecond(cell);

    /// <summary>
    /// Gets both cells as arguments, unlike SwapCellEnd.
    /// </summary>
    [PublicAPI]
    public IEnumerator SwapCellEndAsync(HexCell cell1, HexCell cell2, float time) => Tools.Exchange(cell1, cell2, time);
}
