using System.Numerics;

namespace Engine.Tests;

/// <summary>A world with one canvas, and the things that a player does to it.</summary>
internal sealed class Stage : IDisposable
{
    public Stage(ContentIndex? content = null)
    {
        World = new World(content) { Strict = true };
        Canvas = new SceneObject("Canvas");
        Canvas.Add<Canvas>();
    }

    public World World { get; }

    public SceneObject Canvas { get; }

    public void Dispose() => World.Dispose();

    /// <summary>An object whose lower left corner and size are given, on the screen or in its parent.</summary>
    public SceneObject Box(string name, float x, float y, float width, float height, SceneObject? under = null)
    {
        var made = new SceneObject(name, under ?? Canvas);
        var rect = made.MakeRect();
        rect.Pivot = Vector2.Zero;
        rect.SetAnchors(Vector2.Zero, Vector2.Zero);
        rect.SizeDelta = new Vector2(width, height);
        rect.Offset = new Vector2(x, y);
        made.Add<Image>();
        return made;
    }

    public void Tap(float x, float y)
    {
        World.Input.Press(x, y);
        World.Tick();
        World.Input.Release(x, y);
        World.Tick();
    }

    public void Drag(Vector2 from, Vector2 to, int ticks = 10)
    {
        World.Input.Press(from.X, from.Y);
        World.Tick();

        for (int i = 1; i <= ticks; i++)
        {
            var at = Vector2.Lerp(from, to, (float)i / ticks);
            World.Input.Move(at.X, at.Y);
            World.Tick();
        }

        World.Input.Release(to.X, to.Y);
        World.Tick();
    }
}
