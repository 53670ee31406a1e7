/*
 * Turns a tool held over the cup into a timed routine that moves the tool, runs its particles and
 * updates both the cup's contents and its picture. Add picks the routine by tool id, while
 * espresso starts at Add200 and uses the machine's own particles. Liquids go through Pour and
 * Fill, sauces in the bottom through Squeeze, and cream and its drizzle through Pipe. The routines
 * that Add starts finish in Return, which records the recipe step and then calls EndPour. They
 * share the tool field, so one pour has to end before the next begins.
 */
using System.Collections;
using System.Numerics;
using Engine;
using QVFW;
using SkiaSharp;

namespace CookingScene.Coffee;

/// <summary>How each ingredient gets into the cup. The routines are numbered by their tools, and hold the pointer off.</summary>
internal sealed class Ingredients(cooking_zodizi game)
{
    /// <summary>Seconds of the filling timeline that one liquid takes.</summary>
    private const float Half = 1.7f;
    private const float SplashRate = 100;

    /// <summary>
    /// World position for the water and milk tools; ice and the sauces bring their own.
    /// </summary>
    private static readonly Vector2 overCup = new(0.5f, -2.7f);
    /// <summary>
    /// Shared by both chocolate routines, as the same tool goes back after either.
    /// </summary>
    private static readonly Vector2 chocolateHome = new(0.62f, 3.9f);
    /// <summary>
    /// A point in the local space of toolobj; follow converts it to world space on every tick, so
    /// tilting the tool is allowed for.
    /// </summary>
    private static readonly Vector3 nozzle = new(0, 1.2f, 0);

    /// <summary>
    /// Set by Add and read by the routines while they run. Add200 must not touch it, as no tool
    /// need have been held by then.
    /// </summary>
    private ToolScript tool = null!;

    private CoffeeCup Cup => game.CupObj;

    private CupContents Contents => game.Contents;

    private Particles Stream => tool.Object.GetBelow<Particles>()!;

    /// <summary>Pours from a tool that is held over the cup.</summary>
    public void Add(ToolScript held)
    {
        // An iterator's body starts only when it is driven, and it reads this field then, so the
        // field is set before the routine is run.
        tool = held;
        var pour = (BenchTool)held.toolid switch
        {
            BenchTool.IceScoop => Add201(),
            BenchTool.Kettle => Add202(),
            BenchTool.MilkJug => Add203(),
            BenchTool.Chocolate => Contents.HasCream ? Add2040() : Add204(),
            BenchTool.Caramel => Add205(),
            BenchTool.Cream => Add206(),
            _ => null,
        };
        // Leaves before TouchOff is set; with no routine to follow, nothing here would lead to its
        // release.
        if (pour == null)
            return;

        game.TouchOff = true;
        game.Run(pour);
    }

    /// <summary>Espresso, into a cup that stands under the machine.</summary>
    public IEnumerator Add200()
    {
        // Add is not involved here, so this routine switches the pointer off and on by itself.
        game.TouchOff = game.ZodiziMaker.ActiveSelf = true;
        yield return Pour(Liquid.Espresso, game.ZodiziMaker.Need<Particles>("粒子"), new SKColor(89, 33, 0, 77), dryBefore: 0.3f);
        game.Steps.EditStep(CoffeeHelp.CupStep);
        yield return Wait.Seconds(0.2f);
        game.TouchOff = game.ZodiziMaker.ActiveSelf = false;

        // Only then the step is done, as a second shot may follow.
        if (!game.Lesson.CompelHelp)
            game.Say(game.LostStep is { } lost ? StepWords.TooLate(lost) : "浓缩咖啡好啦，把杯子端回吧台中间");
    }

    /// <summary>Ice.</summary>
    private IEnumerator Add201()
    {
        Contents.AddIce();
        Aim(new Vector2(0.5f, -3), degrees: 40);
        yield return Wait.Seconds(0.15f);
        Stream.Play();
        game.Play(Contents.IsEmpty ? "Zodizi_Ice" : "Zodizi_Ice2");
        yield return Wait.Seconds(0.5f);
        Cup.Part("冰").ActiveSelf = true;
        // AddIce leaves IsEmpty unchanged, so this still tells whether there is liquid to splash.
        yield return Fill(Cup.Part<Timeline>("冰"), Stream, dry: 1.3f, end: Half, splashes: !Contents.IsEmpty);
        yield return Return(new Vector2(-3.5f, tool.Object.Position.Y), "冰块");
    }

    /// <summary>Water.</summary>
    private IEnumerator Add202()
    {
        AimAtRim(degrees: 60);
        yield return Pour(Liquid.Water, Stream, new SKColor(201, 242, 237, 51), dryBefore: 0.5f);
        yield return Return(new Vector2(0.9f, 1.6f), "纯净水");
    }

    /// <summary>Milk.</summary>
    private IEnumerator Add203()
    {
        AimAtRim(degrees: 45);
        yield return Pour(Liquid.Milk, Stream, new SKColor(255, 255, 255, 77), dryBefore: 0.5f);
        yield return Return(new Vector2(2.9f, 0.6f), "牛奶");
    }

    /// <summary>Chocolate, at the bottom of the cup.</summary>
    private IEnumerator Add204()
    {
        // Without cream this only sets add204. In Add2040 the same call also adds 1000 to
        // CupAddId, for example 131 to 1131.
        Contents.AddChocolate();
        yield return Squeeze("巧克力", new Vector2(0.64f, -1.6f));
        yield return Return(chocolateHome, "巧克力酱");
    }

    /// <summary>Caramel.</summary>
    private IEnumerator Add205()
    {
        Contents.AddCaramel();
        yield return Squeeze("焦糖", new Vector2(0.4f, -2));
        yield return Return(new Vector2(2, 3.9f), "焦糖");
    }

    /// <summary>Chocolate, drizzled over the cream.</summary>
    private IEnumerator Add2040()
    {
        Contents.AddChocolate();
        yield return Pipe("巧克力顶", "Zodizi_Squeeze");
        // The # keeps this step apart from the chocolate under the drink.
        yield return Return(chocolateHome, "巧克力酱#");
    }

    /// <summary>Cream.</summary>
    private IEnumerator Add206()
    {
        Contents.AddCream();
        yield return Pipe("奶油", "Cream");
        yield return Return(new Vector2(2, 3.9f), "奶油");
    }

    /// <summary>Brings the tool over the cup, where it drifts a little while it pours.</summary>
    private void Aim(Vector2 place, float? degrees = null)
    {
        tool.Object.GlideInWorld(place, 0.2f);
        if (degrees is { } tilt)
            tool.toolobj.TiltTo(tilt, 0.2f);

        // Both drifts wait 0.22 seconds, so that they start after the 0.2 second glide has ended.
        tool.Object.Glide(new Vector2(-0.2f, 0.5f), 2).Relative().After(0.22f);
        tool.shadow.Glide(new Vector2(-0.2f, -0.5f), 2).Relative().After(0.22f);
    }

    /// <summary>Brings the spout just above the cup. The tool's shadow stays on the counter behind it.</summary>
    private void AimAtRim(float degrees)
    {
        Aim(overCup, degrees);
        tool.shadow.Glide(new Vector2(0, 0.7f), 0.2f).Relative();
    }

    private IEnumerator Pour(Liquid liquid, Particles stream, SKColor splash, float dryBefore)
    {
        // Has to be read before Contents.Pour, which ends IsEmpty. The first liquid fills to 1.7
        // seconds, a later one to 3.4; with dryBefore 0.5 the stream stops at 1.2 or 2.9.
        float end = Contents.IsEmpty ? Half : 2 * Half;
        game.Play(Contents.IsEmpty ? "Zodizi_Pour" : "Zodizi_Pour2");

        // Also comes before Contents.Pour: Only still names the first liquid here, and turns to
        // None once a second is in. For a cup that is full already, Mix gets None.
        if (Contents.IsEmpty)
            Cup.Colour(liquid);
        else
            Cup.Mix(Contents.Only, liquid);

        Contents.Pour(liquid);
        yield return Wait.Seconds(0.25f);
        stream.Play();
        yield return Wait.Seconds(0.1f);
        Cup.DissolveSauces();
        yield return Wait.Seconds(0.3f);
        Cup.Splash.Tint = splash;
        yield return Fill(Cup.Filling, stream, end - dryBefore, end, splashes: true);
    }

    /// <summary>Plays a timeline on from where the last pour left it.</summary>
    private IEnumerator Fill(Timeline filling, Particles stream, float dry, float end, bool splashes)
    {
        Cup.Splash.Rate = splashes ? SplashRate : 0;
        Cup.Huang(() => game.TouchOff);
        // Espresso into a full cup finds the timeline already past 3.4, so it isn't started, both
        // waits end at once and the level stays.
        if (filling.Time < end)
            filling.Play();

        // IsPlaying is checked as well, or a timeline that stops before the mark would hold the
        // routine forever.
        yield return Wait.While(() => filling.IsPlaying && filling.Time <= dry);
        stream.Stop();
        yield return Wait.While(() => filling.IsPlaying && filling.Time <= end);
        filling.Pause();
        Cup.Splash.Rate = 0;
    }

    private IEnumerator Squeeze(string sauce, Vector2 place)
    {
        game.Play("Zodizi_Squeeze");
        Aim(place);
        yield return Wait.Seconds(0.25f);
        Stream.Play();
        yield return Wait.Seconds(0.3f);
        // Grows from 0.55 to 2.05 seconds, so the sauce has its full size before the routine ends
        // at 2.35.
        Cup.Part(sauce).Grow(0.3f, 1.5f);
        yield return Wait.Seconds(1.3f);
        Stream.Stop();
        yield return Wait.Seconds(0.5f);
    }

    /// <summary>Leads the tool along the path that the timeline of a topping draws.</summary>
    private IEnumerator Pipe(string topping, string sound)
    {
        // The sound loops, so it has to be stopped by hand once the drawing is done.
        var musicAC = game.Play(sound, AudioLoopEnum.Loop);
        var drawing = Cup.Part<Timeline>(topping);
        var path = Cup.Part(topping + "/路径");
        drawing.Object.ActiveSelf = true;
        tool.toolobj.GlideY(0, 0.2f);
        tool.toolobj.TiltTo(150, 0.2f);
        // Puts the path at its start, so that the nozzle approaches the point where the drawing
        // begins.
        drawing.Time = 0;
        // Each tick leaves three quarters of the distance, so after 16 ticks about 1% remains and
        // the next follow starts without a visible jump.
        yield return follow(path, 0.25f, 16);
        drawing.Play();
        // A share of 1 puts the nozzle right on the path each tick, for as many ticks as the
        // drawing lasts.
        yield return follow(path, 1, (int)(drawing.Duration * World.TicksPerSecond));
        musicAC?.Stop();
        tool.toolobj.GlideY(1, 0.2f);
        yield return Wait.Seconds(0.35f);
    }

    /// <summary>For some ticks, moves the nozzle a share of the way to an object.</summary>
    private IEnumerator follow(SceneObject path, float share, int ticks)
    {
        for (int i = 0; i < ticks; i++)
        {
            yield return null;
            // Measured from the nozzle but applied to the whole tool. Z is left out, so the tool
            // keeps its depth.
            var way = path.Position - tool.toolobj.ToWorld(nozzle);
            tool.Object.Position += way with { Z = 0 } * share;
        }
    }

    private IEnumerator Return(Vector2 place, string step)
    {
        tool.Object.GlideInWorld(place, 0.4f);
        tool.toolobj.TiltTo(tool.ToolStartRotate.Z, 0.4f);
        game.Steps.EditStep(step);
        // As long as the glide, so the tool is back in place before EndPour.
        yield return Wait.Seconds(0.4f);
        game.Bench.EndPour();
    }
}
