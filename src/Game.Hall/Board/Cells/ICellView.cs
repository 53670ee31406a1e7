using System.Numerics;

namespace GameScene;

/// <summary>
/// Shows the material of a place, and moves with the material from place to place. Animations return the seconds that they take, and the
/// board waits for them. Views without animations change at once.
/// </summary>
public interface ICellView
{
    CellContent Content { get; }

    /// <summary>The place on which the material lies.</summary>
    HexCell? Cell { get; set; }

    /// <summary>Shows a new material with its cover, or none.</summary>
    /// <param name="debuff">The cover, a <see cref="NegativeEffectEnum"/>.</param>
    /// <param name="isNew">Is not used.</param>
    /// <param name="from">The position in the world from which the material comes. The default lets it drop from close above.</param>
    void initk(int type, int level, int debuff, int debuffLevel, bool isNew, Vector3 from)
    {
        Content.IsPlaying = false;
        SetCellType(type, isAnimated: true, from);
        SetCellLevel(level);
        SetCellDebuff(debuff);
        SetCellDebuffLevel(debuffLevel);
    }

    void InitCellWithMapEffect(Vector3 from, int mapEffect, int type, int level, int effect, int effectLevel)
    {
        var sender = (MapNegativeEffectEnum)mapEffect;
        if (sender == MapNegativeEffectEnum.RoundFountain)
            initk(type, level, effect, effectLevel, isNew: false, default);
        if (sender is MapNegativeEffectEnum.SplitMaterial or MapNegativeEffectEnum.RoundSplitMaterial)
            initk(type, level, effect, effectLevel, isNew: false, from);
    }

    void SetCellType(int type, bool isAnimated, Vector3 from) => Content.SetType(type);

    void SetCellLevel(int level) => Content.SetLevel(level);

    void SetCellDebuff(int debuff) => Content.SetEffect(debuff);

    void DelCellDebuff() => Content.SetEffect(0);

    void SetCellDebuffLevel(int level) => Content.EffectLevel = level;

    void DelCellDebuffLevel() => Content.RemoveEffectLevel();

    /// <summary>Lets the layer of the cover that is taken off fly apart.</summary>
    void BreakCover() { }

    void HightLight(bool isOn) { }

    /// <summary>Shows at once that the material was touched.</summary>
    void GiveWay() { }

    /// <summary>Shows whether the machine would take the material now.</summary>
    void ShowMark(OrderMark mark) { }

    /// <summary>Lifts the material, as the player has selected it.</summary>
    void click() { }

    /// <summary>Puts the lifted material down again.</summary>
    void CancelClick() { }

    /// <summary>Carries the material along world positions.</summary>
    float movek(IReadOnlyList<Vector3> path) => 0;

    /// <summary>Shows that this material, which the player has selected, can't move to a place.</summary>
    /// <param name="target">The position of that place.</param>
    void Unmove(Vector3 target) { }

    /// <summary>Shows until the selection ends that the material lies in the selected one's way.</summary>
    void BarTheWay() { }

    /// <summary>Marks the empty place until the selection ends, as the selected material can't go there.</summary>
    void Close() { }

    /// <summary>Takes back <see cref="BarTheWay"/> and <see cref="Close"/>.</summary>
    void Reopen() { }

    /// <summary>Lights up the empty place, until the selection ends, as the selected material can go there.</summary>
    /// <param name="from">Where the selected material lies. The light spreads from there.</param>
    void LightUp(Vector3 from) { }

    /// <summary>Lets the material glide over the others to a position, by a cat's skill.</summary>
    float FloatingMove(Vector3 target) => 0;

    float WindMove(Vector3 target) => 0;

    /// <summary>Lets the wind blow the material off the board.</summary>
    float Wind_Del(HexCell? from) => 0;

    /// <summary>
    /// Merges other materials into this one, which rises to a level. The others' places are empty when the animation has ended.
    /// </summary>
    /// <param name="added">Is not used.</param>
    /// <param name="power">How much power the composition gives the skill cat.</param>
    float playh(IReadOnlyList<ICellView> merged, int level, IReadOnlyList<ICellView> added, int power)
    {
        SetCellLevel(level);
        foreach (var view in merged)
            view.Cell?.ClearCell(isCleaerEffect: false, isClearMapEffect: false);

        return 0;
    }

    /// <summary>Merges other materials into this one by a cat's skill.</summary>
    float playh2(IReadOnlyList<ICellView> merged, int level, IReadOnlyList<ICellView> added, int type, int power) =>
        playh(merged, level, added, power);

    /// <summary>Shows the burst of a bomb.</summary>
    float pop(IReadOnlyList<ICellView> cleared) => 0;

    /// <summary>Lets a colour ball burst.</summary>
    float blast() => 0;

    /// <summary>Pushes the material away from a colour ball that bursts.</summary>
    void BlastShake(Vector3 centre) { }

    /// <summary>Lets a cookie crumble.</summary>
    void AC_Biscuits() { }

    /// <summary>Lets a copied material grow in.</summary>
    void copy_ac() { }

    /// <summary>Raises the material's level by one.</summary>
    float Tool_upgrade()
    {
        SetCellLevel(Content.Level + 1);
        return 0;
    }

    /// <summary>Wipes the material away. The board removes it afterwards.</summary>
    float Tool_clean() => 0;

    /// <summary>Marks the first of two materials that an item will exchange.</summary>
    void click_swap() { }

    /// <summary>Removes that mark.</summary>
    void click_swap_del() { }

    float Tool_swap(ICellView? other) => 0;

    /// <summary>Moves the sign of a pause organ to the middle of the board.</summary>
    float click_Pause(Vector3 target) => 0;

    /// <summary>Changes the type, while the figure stays the same one.</summary>
    void Edit_type(int type) => Content.SetType(type);
}

/// <summary>A material without a picture, for boards on which moves are only calculated.</summary>
public sealed class PlainCellView : ICellView
{
    public CellContent Content { get; } = new();

    public HexCell? Cell { get; set; }
}
