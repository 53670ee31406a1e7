using System.Collections;
using System.Numerics;
using ClientDefine;
using Engine;

namespace GameScene;

// Moves by taps: the player taps a material to select it, and then the place to which it moves. There it is composed, and the step ends.
public sealed partial class HexCell
{
    private const float ColourBallTime = 0.3f;

    private static readonly PerWorld<Busy> busy = new(() => new Busy());

    /// <summary>Whether a composition is under way anywhere on the board.</summary>
    public static bool g_Composing
    {
        get => busy.Value.Composing;
        set => busy.Value.Composing = value;
    }

    /// <summary>Whether a material is on its way anywhere on the board.</summary>
    public static bool g_Moving
    {
        get => busy.Value.Moving;
        set => busy.Value.Moving = value;
    }

    /// <summary>The selected place.</summary>
    public static HexCell? previousSelected
    {
        get => busy.Value.Selected;
        set => busy.Value.Selected = value;
    }

    private ILevelCats Cats => Grid.Cats;

    public static bool IsAnyCellMoving() => g_Moving;

    public static bool IsAnyCellComposing() => g_Composing;

    /// <summary>Forgets the selected place and all moves under way. Called on entering and on leaving a level.</summary>
    public static void InitStaticParam() => busy.Value = new Busy();

    public void OnEnterGame() => InitStaticParam();

    public void OnReturnGame()
    {
        InitStaticParam();
        if (Object != null)
            StopRoutines();
    }

    public void OnClicked()
    {
        var selected = previousSelected;
        if (GetCellType(0) == 0 && selected == null)
            return;
        if (isHoldOn4Clear || isContinuity || isSwap || IsPlaying() || isHoldOn4Move)
            return;

        if (isSelected && selected != null)
            Deselect(false);
        else if (selected == null)
            SelectIfAllowed();
        else if (selected.IsPlaying() || selected.GetCellType(0) == 0)
            Deselect(false);
        else
            BringHere(selected);
    }

    private void SelectIfAllowed()
    {
        if (HexCellCommonMethod.IsCellCanSelect(this))
            Selected();
    }

    public void Selected()
    {
        if (GetCellType(0) == 0)
            return;

        isSelected = true;
        previousSelected = this;

        if (!Cats.IsCanStartSkill(PetSkillEnum.Leap))
        {
            Grid.PlaySound(HexCellCommonMethod.TypeOf(this) switch
            {
                MaterialEnum.Cookie => SoundAudioEnum.Material_CookieTapSound,
                MaterialEnum.Cheese => SoundAudioEnum.Material_CheeseTapSound,
                _ => SoundAudioEnum.Material_TapSound,
            });
        }

        ChildSelect();
        Grid.SetCellHighLight4SameSprite(this, true);
        Grid.Hints.ShowFittingMarks();
    }

    public void ChildSelect() => kuaiChild?.click();

    /// <param name="isClearLastClick">Is not used.</param>
    public void Deselect(bool isClearLastClick)
    {
        previousSelected?.ChildDeselect();
        previousSelected?.isSelected = false;
        isSelected = false;
        if (previousSelected != null)
        {
            previousSelected = null;
            Grid.Hints.ShowFittingMarks();
        }

        Grid.SetAllCellsNoHightLight(false);
    }

    public void ChildDeselect() => kuaiChild?.CancelClick();

    public void HightLight(bool isHighLight) => kuaiChild?.HightLight(isHighLight);

    /// <summary>
    /// Lets the selected material move to this place, or leap here by a cat's skill. If it can't, the one that lies here is selected.
    /// </summary>
    private void BringHere(HexCell from)
    {
        bool hasSwapSkill = Cats.IsCanStartSkill(PetSkillEnum.Swap);
        bool swaps = hasSwapSkill || HexCellCommonMethod.TypeOf(this) == MaterialEnum.SwapBall;
        var start = from.coordinates;
        var end = coordinates;
        var path = HexGridCommonMethod.GetPath(Grid.cells, start.x, start.y, end.x, end.y, swaps);
        bool canGo = IsCanMove(swaps) && path.Count > 0;
        bool canLeap = !canGo && IsCanMove(false) && Cats.IsCanStartSkill(PetSkillEnum.Leap);
        if ((canGo || canLeap) && Grid.Supply.KeepsBack(from, this))
            return;

        if (canGo)
        {
            float time = from.MoveCell(path);
            if (swaps && GetCellType(0) != 0)
            {
                MoveCell([.. Enumerable.Reverse(path)]);
                if (hasSwapSkill)
                    Cats.UpdatePetSkillCountInfo(PetSkillEnum.Swap);
            }

            Await(from, time);
        }
        else if (canLeap)
        {
            float time = from.FloatingMove(Place);
            Cats.UpdatePetSkillCountInfo(PetSkillEnum.Leap);
            Grid.CountForTasks(AchievementType.Count_Game_Skill_2);
            Await(from, time);
        }
        else
        {
            from.UnMove(this);
            if (HexCellCommonMethod.IsCellCanSelect(this))
            {
                from.Deselect(false);
                Selected();
            }
        }
    }

    /// <summary>Whether the selected material may move to this place. No cover lets it go, except cheese of several layers.</summary>
    /// <param name="isSwap">Whether it can exchange places with the material here.</param>
    public bool IsCanMove(bool isSwap) => HexCellCommonMethod.IsCellActive(this) && (isSwap || GetCellType(0) == 0)
        && previousSelected is { } from && HexCellCommonMethod.TypeOf(from) != MaterialEnum.SwapBall
        && (from.GetCellEffectType() == 0
            || (from.GetCellEffectType() == (int)NegativeEffectEnum.CheeseAround && from.GetCellEffectfLevel() >= 1));

    public float MoveCell(List<Vector3> paths) => kuaiChild?.movek(paths) ?? 0;

    public float FloatingMove(Vector3 position) => kuaiChild?.FloatingMove(position) ?? 0;

    public void UnMove(HexCell cell)
    {
        if (cell.GetCellType(0) != 0)
            return;

        Grid.PlaySound(SoundAudioEnum.Material_UnMoveSound);
        kuaiChild?.Unmove(cell.Place);
        foreach (var refusedBefore in Grid.cells)
            refusedBefore.kuaiChild?.Reopen();

        cell.kuaiChild?.Close();
        foreach (var blocking in HexGridCommonMethod.Blocking(Grid.cells, this, cell))
            blocking.kuaiChild?.BarTheWay();
        foreach (var open in HexGridCommonMethod.WithinReach(Grid.cells, this).Where(open => open.IsCanMove(false)))
            open.kuaiChild?.LightUp(Place);
    }

    private void Await(HexCell from, float time)
    {
        g_Moving = true;
        isSwap = true;
        from.isHoldOn4Move = false;
        isHoldOn4Move = true;
        Grid.Run(this, SwapAsync(time, from));
    }

    /// <summary>Receives the material that is moving here from another place, and composes it.</summary>
    public IEnumerator SwapAsync(float time, HexCell moveCell)
    {
        Grid.SetAllCellsHideHelp(true);
        yield return Wait.Seconds(time);

        if (previousSelected is { } from)
        {
            HexCellCommonMethod.SwapSprite(this, from, resetPosition: false);
            Grid.SetAllCellsNoHightLight(false);
            Grid.SetAllCellsHideHelp(false);
            from.Deselect(false);
            Grid.Places.Act([from], MapNegativeEffectEnum.HPUnAddMaterial, isStep: true);

            var boxed = UpdateCells4MoveMapEffect();
            if (boxed.Count == 0)
            {
                yield return ComposeMoved();
                bool isFree = Cats.IsCanStartSkill(PetSkillEnum.StopTime);
                SwapEnd();
                Cats.UpdateTalentValue(PetTalentEnum.NoUseStepIfClear, isComposed4Swap ? -1 : 0);
                if (isFree)
                    Grid.Begin(Grid.Steps.EndFreeMove());
            }
        }

        moveCell.isHoldOn4Move = false;
        isHoldOn4Move = false;
        isComposed4Swap = false;
        isSwap = false;
        g_Moving = false;
    }

    /// <summary>
    /// Lets this place store the material that has moved here, with all like it, if it has a storage box. Returns the changed places. When
    /// there are any, nothing is composed, and no step is taken.
    /// </summary>
    public List<HexCell> UpdateCells4MoveMapEffect() =>
        [.. Grid.Places.Act([this], MapNegativeEffectEnum.StorageBox, isStep: false).Distinct()];

    /// <summary>Composes the material that has moved here, unless a skill has paused the board.</summary>
    private IEnumerator ComposeMoved()
    {
        Cats.UpdatePetSkillRoundValue(PetSkillEnum.PauseOrgan, -1, needMatchCat: false);
        if (Grid.Pause.Lasts)
        {
            Grid.Pause.Remember(this);
            yield break;
        }

        var coloured = Grid.ColourBalls.BurstAll();
        if (coloured.Count > 0)
            yield return Wait.Seconds(ColourBallTime);

        yield return ClearFromHere();
        yield return Grid.ClearMatchesAsync(coloured, 0);
    }

    /// <summary>Begins the composition at this place, in the way that its material and cover ask for.</summary>
    internal IEnumerator ClearFromHere()
    {
        if (GetCellEffectType() != (int)NegativeEffectEnum.ClearSame)
            return DoClearByKindAsync(0);

        RemoveCellEffect();
        return DoClearAllSameLevelsAsync(0);
    }

    /// <summary>Ends a move: the step counts, unless a skill of a cat makes it free.</summary>
    public void SwapEnd()
    {
        if (Cats.IsCanStartSkill(PetSkillEnum.StopTime))
            Cats.UpdatePetSkillCountInfo(PetSkillEnum.StopTime);
        else
            Grid.OnMoveStep(isAddNewCell: !isComposed4Swap, step: 1);
    }

    private sealed class Busy
    {
        public bool Composing { get; set; }

        public bool Moving { get; set; }

        public HexCell? Selected { get; set; }
    }
}
