using Engine;

/// <summary>Slides an object to fixed places, and hides the panel of buttons that it lies in.</summary>
public sealed class Camertest : Component
{
    private const float Duration = 10;

    public SceneObject? Mobj { get; set; }

    /// <summary>The panel, once it has been hidden.</summary>
    [NotASetting]
    public SceneObject? pobj { get; set; }

    /// <summary>Hides the panel or shows it again. This object leaves it, so that it stays to be seen.</summary>
    public void DelUi()
    {
        if (pobj == null && Object.Parent is { } panel)
        {
            pobj = panel;
            Object.SetParent(panel.Parent, keepPlace: true);
        }

        pobj?.ActiveSelf = !pobj.ActiveSelf;
    }

    public void move1() => Move(-86);

    public void move2() => Move(-37.5f);

    public void move3() => Move(-19);

    public void move4() => Move(22);

    protected override void Created()
    {
        Get<Button>()?.Clicked.Add(DelUi);
        (string Name, Action Move)[] buttons = [("move1", move1), ("move2", move2), ("move3", move3), ("move4", move4)];
        foreach (var (name, move) in buttons)
            Object.Parent?.FindDeep(name)?.Get<Button>()?.Clicked.Add(move);
    }

    private void Move(float x)
    {
        if (Mobj.Alive() is not { } moved)
            return;

        World.Tweens.Stop(moved);
        moved.MoveXTo(x, Duration).Ease(Ease.Linear);
    }
}
