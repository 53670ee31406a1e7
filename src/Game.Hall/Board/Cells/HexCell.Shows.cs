/*
 * Hands the shows on to the material's view, kuaiChild, after starting the sound through Grid
 * where there is one. Without a view the timed methods return 0, so a caller has nothing to wait
 * for. The marks of a hint work apart from the view: PutMark hangs prefabs under the place's scene
 * object, and Marks finds them again by name.
 */
using System.Numerics;
using Engine;

namespace GameScene;

// The animations of items, organs, bombs and hints on a place. Those that return a number return their length in seconds.
public sealed partial class HexCell
{
    private const string Guide = "guide", PutGuide = "PutGuide", GuideFolder = "Prefabs/Cat/";
    private const float GuideFade = 0.2f, GuideFadeTime = 0.5f;

    /// <summary>
    /// PutMark gives its objects these same names. A mark under another name would never be found,
    /// and so never removed.
    /// </summary>
    private static readonly string[] hintMarks = [Guide, PutGuide];

    /// <summary>The marks of a hint on this place.</summary>
    internal IEnumerable<SceneObject> Marks => hintMarks.Select(name => Object?.Find(name)).OfType<SceneObject>();

    /// <summary>
    /// Only plays the wiping. The material's values stay until the board removes them.
    /// </summary>
    public float ClearWithProperty()
    {
        Grid.PlaySound(SoundAudioEnum.Property_ClearCellSound);
        return kuaiChild?.Tool_clean() ?? 0;
    }

    /// <summary>
    /// The view raises the level itself, from 2 to 3 for example, so the caller must not add
    /// another.
    /// </summary>
    public float UpgradeWithProperty()
    {
        Grid.PlaySound(SoundAudioEnum.Property_Upgrade1LevelSound);
        return kuaiChild?.Tool_upgrade() ?? 0;
    }

    public void SwapBeginProperty()
    {
        Grid.PlaySound(SoundAudioEnum.Property_Swap2CellBeginSound);
        kuaiChild?.click_swap();
    }

    /// <summary>
    /// Exchanges no values between the places; that is left to the caller, as in
    /// HexCellCommonMethod.SwapSprite.
    /// </summary>
    public float SwapEndWithProperty(ICellView? obj)
    {
        Grid.PlaySound(SoundAudioEnum.Property_Swap2CellEndSound);
        return kuaiChild?.Tool_swap(obj) ?? 0;
    }

    public void SwapCancelProperty() => kuaiChild?.click_swap_del();

    public float ClickPauseOrgan() => kuaiChild?.click_Pause(Grid.GetHexGridCenter()) ?? 0;

    /// <summary>
    /// Places without a view are left out of the list that the view gets.
    /// </summary>
    public float StartBomb(List<HexCell> cells) => kuaiChild?.pop(ViewsOf(cells)) ?? 0;

    public float BombColorBall() => kuaiChild?.blast() ?? 0;

    /// <summary>
    /// Kposition is the centre of the burst, from which this material is pushed away.
    /// </summary>
    public void ColoredBallShake(Vector3 Kposition)
    {
        Grid.PlaySound(SoundAudioEnum.Material_ColorBallBombSound);
        kuaiChild?.BlastShake(Kposition);
    }

    /// <summary>Changes the type of the material, while <see cref="SetCellType"/> also exchanges its figure.</summary>
    public void ChangeCellType(int type) => kuaiChild?.Edit_type(type);

    public void ClearMaterialEffectAnimate(int material)
    {
        if (material == (int)MaterialEnum.Cookie)
            kuaiChild?.AC_Biscuits();
    }

    public void BreakCover() => kuaiChild?.BreakCover();

    /// <summary>Shows or removes the marks of a hint.</summary>
    /// <param name="isShowPut">Marks the place to which the hint moves a material.</param>
    public void ShowHelp(bool isShow, bool isShowPut)
    {
        // Plain cells, on which moves are only calculated, have no scene object to carry marks.
        if (Object == null)
            return;

        if (!isShow)
        {
            // Marks finds at most one object for each name, so a hint shown twice without hiding
            // it between would leave a mark behind. BoardHints removes the old marks first.
            foreach (var mark in Marks)
                mark.DestroyNow();

            return;
        }

        if (PutMark(Guide, default) is { } hand)
        {
            hand.LocalScale = Vector3.One;
            // Pulses without end between 0.2 and full opacity, half a second each way, until the
            // mark is destroyed.
            hand.FadeTo(1, GuideFadeTime).From(GuideFade).Ease(Ease.Linear).Loop(mode: LoopMode.PingPong);
        }

        if (isShowPut)
            PutMark(PutGuide, -Vector3.UnitZ);
    }

    /// <summary>
    /// Acts on the given cell, not on this one, and does nothing if its object has no AutoDestroy.
    /// </summary>
    public void DestoryCell(HexCell cell, float time) => cell.Object?.Get<QVFW.AutoDestroy>()?.DestroyGameObject(time);

    private static List<ICellView> ViewsOf(List<HexCell> cells) => [.. cells.Select(cell => cell.kuaiChild).OfType<ICellView>()];

    /// <summary>
    /// Returns null when the prefab can't be loaded; the hint then goes without that mark.
    /// </summary>
    private SceneObject? PutMark(string name, Vector3 at)
    {
        if (PlayGameFactory.GetAssetFactory().LoadPrefabResource(GuideFolder, name) is not { } mark)
            return null;

        // The parent comes first, as the position set below is relative to it.
        mark.SetParent(Object, keepPlace: false);
        mark.Name = name;
        mark.LocalPosition = at;
        return mark;
    }
}
