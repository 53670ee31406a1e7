using Desktop;
using Engine;

namespace Game.Tests;

/// <summary>Draws worlds as the program does, without a display: some faults wait in the drawing of what a player has made.</summary>
internal sealed class Screen(int ticksPerPicture) : IDisposable
{
    private const int Width = 360, Height = 640;

    private readonly GraphicsContext graphics = new("random play", Width, Height, offscreen: true);

    /// <summary>Shows this world until it ends. A picture that fails would close the game; here it is an error in the log.</summary>
    public void Show(World world)
    {
        var models = new ModelRenderer(graphics);
        world.ModelRenderer = models;
        world.Disposing += models.Dispose;
        int ticks = 0;
        world.Ticked += () =>
        {
            if (++ticks % ticksPerPicture == 0)
                Draw(world);
        };
    }

    public void Dispose() => graphics.Dispose();

    private void Draw(World world)
    {
        var canvas = graphics.Surface.Canvas;
        try
        {
            canvas.ResetMatrix();
            canvas.Clear();
            world.Renderer.Draw(canvas, new(0, 0, Width, Height), mayDraft: true);
            graphics.Present();
        }
        catch (Exception failure)
        {
            Log.Error("A picture failed", failure);
        }
    }
}
