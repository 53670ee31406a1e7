using System.Numerics;
using Engine;
using QVFW;

namespace CookingScene.Coffee;

public enum LatteTool
{
    None = 0,
    Chocolate = 1,
    Foam = 2,
    Needle = 3,
    Caramel = 4,
}

/// <summary>The four latte tools in the player's hand: choosing one, aiming, strokes, undoing and clearing.</summary>
public sealed class LatteBrush(cooking_zodizi game)
{
    private const float AimingTime = 1;
    private const float ButtonY = 199.5f;

    /// <summary>Below this height the tools' panel covers the tip, and nothing is to stick out above it.</summary>
    private const float PanelTop = -7;

    private const string FreehandHint = "粗细要像图上：画慢些粗，画快些细，不动是圆点";
    private const string AimingHint = "按住别动，等准星收拢，再移动手指画线";

    private static readonly string[] toolPictures = ["", "巧克力", "奶泡", "雕花针", "焦糖"];

    private LattePour pour = null!;
    private AudioComponent? sound;
    private bool isPressed;
    private bool isDrawing;

    private float size;
    private double restingSince;
    private Vector2 pointer;
    private Vector2 aimedAt;
    private Vector2 carvedTo;

    /// <summary>There from the view from above on.</summary>
    public LatteBoard Board { get; private set; } = null!;

    public LatteTool Toolid { get; private set; }

    /// <summary>A stroke begins at once under the pointer. Otherwise it begins above it, once the pointer has rested.</summary>
    public bool EasyMode { get; private set; } = true;

    /// <summary>The strokes of this run.</summary>
    public int clickCount { get; private set; }

    /// <summary>The length of the last stroke.</summary>
    public float AllDistance { get; internal set; }

    internal Slider Size => game.Slot(CoffeeSlot.BrushSize).Get<Slider>()!;

    private SceneObject Probe => game.Object;

    private Timeline AimingMark => Probe.Need<Timeline>("拉花准星");

    /// <summary>The tip of the tool on the screen. Whoever aims sees it above the finger.</summary>
    private Vector2 Tip
    {
        get
        {
            var finger = game.camera_main.WorldToScreen(new Vector3(pointer, 0)).AsVector2();
            if (EasyMode)
                return finger;

            return finger + new Vector2(0, Toolid == LatteTool.Needle ? 150 : 200);
        }
    }

    /// <summary>Lays the board on the coffee, and shows the pattern that is asked for from above as well.</summary>
    internal void Start()
    {
        Board = new LatteBoard();
        pour = new LattePour(Board);
        game.CupObj.Show(Board.m_texture);
        if (game.World.Pictures.Find($"Cooking/cookingimg/俯视/{game.Finish.Pattern}") is { } pattern)
            game.Steps.ShowPattern(pattern);
    }

    public void SelectTool(LatteTool id)
    {
        Engine.Log.Debug($"clickCount= {clickCount}");
        if (id == Toolid || game.TouchOff)
            return;

        game.Play("Zodizi_Select");
        Hold(id);
        Size.Object.ActiveSelf = true;
        Size.Value = 2;
        var undo = game.Slot(CoffeeSlot.Undo);
        undo.ActiveSelf = false;
        undo.LocalPosition = undo.LocalPosition with { X = game.UIObj[(int)id].LocalPosition.X };
    }

    private void Hold(LatteTool held)
    {
        Toolid = held;
        for (int tool = 1; tool < toolPictures.Length; tool++)
        {
            bool isChosen = tool == (int)held;
            game.UIObj[tool].MoveYTo(ButtonY + (isChosen ? 40 : 0), 0.3f).Ease(Ease.OutBack);
            game.UIObj[tool].Need("chosen").ActiveSelf = Probe.Need(toolPictures[tool]).ActiveSelf = isChosen;
        }
    }

    /// <summary>Leaves the player without a tool, as before the first was chosen.</summary>
    internal void PutAway() => Hold(LatteTool.None);

    public void Editmode()
    {
        EasyMode = !EasyMode;
        var button = game.Slot(CoffeeSlot.AimingMode);
        button.Need<Text>("Text").Text = EasyMode ? "精准" : "手动";
        button.Need("img1").ActiveSelf = EasyMode;
        button.Need("img2").ActiveSelf = !EasyMode;

        var hint = game.Slot(CoffeeSlot.BrushHint);
        hint.ActiveSelf = true;
        hint.Get<Text>()!.Text = EasyMode ? FreehandHint : AimingHint;
    }

    internal void Begin(Vector2 at)
    {
        if (game.World.Physics.FirstAt(at) == null)
            return;

        if (Toolid == LatteTool.None)
        {
            game.Say("先在下面选一样工具吧");
            return;
        }

        isPressed = true;
        pointer = at;
        size = Size.Value;
        Probe.LocalScale = Vector3.One;
        AimingMark.Object.ActiveSelf = !EasyMode;
        RestartAiming();
    }

    private void RestartAiming()
    {
        restingSince = game.World.Time.Now;
        aimedAt = Tip;
        AimingMark.Time = 0;
    }

    internal void Continue(Vector2 at)
    {
        if (!isPressed)
            return;

        pointer = at;
        MoveCube(Tip);

        if (!isDrawing)
        {
            if (Vector2.Distance(aimedAt, Tip) > 10)
                RestartAiming();

            bool hasAimed = EasyMode || game.World.Time.Now > restingSince + AimingTime;
            if (!hasAimed)
                return;

            BeginDrawing();
        }

        if (Toolid == LatteTool.Needle)
            Carve();
        else
            AllDistance += pour.Towards(OnBoard(Tip));
    }

    private void MoveCube(Vector2 screenPoint)
    {
        Probe.Position = game.camera_main.ScreenToWorld(screenPoint) with { Z = ToolScript.HeldZ };
        Probe.LocalScale = Probe.Position.Y > PanelTop ? Vector3.One : Vector3.Zero;
    }

    private void BeginDrawing()
    {
        isDrawing = true;
        AllDistance = 0;
        carvedTo = Tip;
        AimingMark.Object.ActiveSelf = false;
        clickCount++;
        game.Finish.HideAdvice();
        Board.CaptureScreenshot();
        game.Lesson.BeginStroke();
        EditPlay(true);

        // One stroke is enough for the step, and can be erased.
        if (!game.Lesson.CompelHelp)
            game.Steps.EditStep(RecipeProgress.LatteArt);

        Offer(CoffeeSlot.Clear);
        Offer(CoffeeSlot.Undo);
    }

    /// <summary>Starts or stops the tool and its sound.</summary>
    private void EditPlay(bool isplay)
    {
        sound?.Stop();
        sound = null;
        if (!isplay)
            return;

        sound = game.Play(Toolid == LatteTool.Needle ? "Latte_Needle" : "Latte_Pour", AudioLoopEnum.Loop);
        if (Toolid != LatteTool.Needle)
            pour.LzPlayOne(Toolid, size, OnBoard(Tip));
    }

    private void Offer(CoffeeSlot slot)
    {
        var button = game.Slot(slot);
        if (!button.ActiveSelf)
            button.PopIn().Ease(Ease.OutBack);
    }

    private void Carve()
    {
        // The needle closes 0.4 of the gap. Behind a quick pointer it goes on in steps of 17.6 pixels, which still drag the colours along.
        float distance = Vector2.Distance(carvedTo, Tip);
        float share = distance * 0.4f <= 45 ? 0.4f : 0.4f * 44 / distance;
        var target = Vector2.Lerp(carvedTo, Tip, share);
        if (Vector2.Distance(carvedTo, target) > 10)
        {
            var from = OnBoard(carvedTo);
            var to = OnBoard(target);
            if (Board.draw(from, to, size))
                AllDistance += Vector2.Distance(from, to);

            carvedTo = target;
        }

        MoveCube(target);
    }

    private Vector2 OnBoard(Vector2 screenPoint)
    {
        var beside = game.camera_main.ScreenToWorld(screenPoint).AsVector2() - game.CupObj.DrawingBoard.Object.Position.AsVector2();
        return LatteBoard.Middle + (beside * LatteBoard.PixelsPerUnit);
    }

    internal void End()
    {
        isPressed = false;
        isDrawing = false;
        Probe.LocalScale = Vector3.Zero;
        EditPlay(false);
    }

    public void Revoke()
    {
        if (game.TouchOff)
            return;

        if (game.Lesson.CompelHelp)
        {
            game.Say("剧情中，无法撤销操作");
            return;
        }

        Erase(Board.Undo);
        game.Lesson.UndoStroke();
    }

    private void Erase(Action erase)
    {
        game.Slot(CoffeeSlot.Undo).ActiveSelf = false;
        game.Finish.HideAdvice();
        erase();
    }

    public void DoAgain()
    {
        if (game.TouchOff)
            return;

        if (game.Lesson.CompelHelp)
        {
            game.Say("剧情中，无法清除拉花");
            return;
        }

        Erase(Board.Clear);
        game.Lesson.ClearArt();
    }
}
