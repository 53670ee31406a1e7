/*
 * Lays out up to six requirement tags in a bubble, with lines between the pairs. Init puts the row
 * back to its full layout, and Adjust closes it up around the tags that are still active.
 * SetZeroAnimation fades a finished tag, deactivates it and only then calls Adjust, which goes by
 * ActiveSelf and not by needIdx. Apart from that, Tick flashes tags whose time in playtime has
 * come and rewrites their counts from the board.
 */
using System.Numerics;
using Engine;
using LevelScene;
using SkiaSharp;

/// <summary>Six tags in three pairs inside a bubble. A finished tag leaves, and the row closes up.</summary>
public sealed partial class RequreTagMgr : Component
{
    private const int Tags = 6;
    private const float Height = 2.1f;

    public SceneObject[] needsUI { get; private set; } = [];

    public SceneObject[] line { get; private set; } = [];

    public Sprite bg { get; private set; } = null!;

    /// <summary>The tags that haven't been removed.</summary>
    public List<int> needIdx { get; private set; } = [.. Enumerable.Range(0, Tags)];

    /// <summary>
    /// In world units, and kept by Resize so that the next animation can start from the present
    /// width.
    /// </summary>
    public float bgWidth { get; private set; }

    /// <summary>The distance of two tags within a pair.</summary>
    public float smallOffSite { get; set; } = 1.24f;

    /// <summary>The distance of two tags of different pairs.</summary>
    public float bigOffSite { get; set; } = 1.66f;

    /// <summary>The x of each tag while all six are there.</summary>
    public float[] defPos { get; set; } = [1.04f, 2.28f, 3.94f, 5.18f, 6.84f, 8.08f];

    public float fPosY { get; set; } = -0.1289978f;

    public float fPosZ { get; set; }

    public Match3? node { get; set; }

    /// <summary>For each tag the real time of its next highlight, or -1.</summary>
    public float[] playtime { get; } = [.. Enumerable.Repeat(-1f, Tags)];

    public int ActiveCount => Active.Count;

    private List<int> Active => [.. Enumerable.Range(0, Tags).Where(i => needsUI[i].ActiveSelf)];

    /// <summary>
    /// Resets place, scale and colour, but doesn't activate tags. Those that are to show must be
    /// active before the call, as Adjust leaves out the others.
    /// </summary>
    public void Init()
    {
        for (int i = 0; i < Tags; i++)
        {
            var tag = needsUI[i];
            tag.LocalPosition = new Vector3(defPos[i], fPosY, -2.617016f);
            tag.LocalScale = Vector3.One;
            tag.Need<Sprite>("标签").Tint = tag.Need<Sprite>("img").Tint = SKColors.White;
            var text = tag.Need<WorldText>("text");
            // Only the alpha is restored, which the removal fades to 0; the text keeps its own
            // colour.
            text.Tint = text.Tint.WithAlpha(255);
        }

        needIdx = [.. Enumerable.Range(0, Tags)];
        Resize(9.05f);
        Adjust(false);
    }

    /// <summary>Closes the gaps between the active tags and fits the bubble around them.</summary>
    public void Adjust(bool needAnimation)
    {
        var active = Active;
        // With all six there is no gap to close, so places, width and lines stay as they are.
        if (active.Count == Tags)
            return;

        float x = 0;
        for (int i = 0; i < active.Count; i++)
        {
            // With tags 0, 2 and 3 active, x runs 1.04, then 2.70 (another pair, +1.66), then 3.94
            // (same pair, +1.24). The bubble becomes 3.94 + 1.04 = 4.98 wide, with the same margin
            // on both sides.
            x += i == 0 ? defPos[0]
                : PairOf(active[i]) == PairOf(active[i - 1]) ? smallOffSite
                : bigOffSite;
            Place(needsUI[active[i]], x, needAnimation);
        }

        if (needAnimation)
        {
            if (active.Count <= 1)
                HideLines();

            // The bubble is done after 0.7 seconds, the moving tags after 0.8. Each end calls
            // SetLine, so the last call finds the tags in their final places.
            World.Tweens.Value(bgWidth, x + defPos[0], 0.5f, Resize, Object).After(0.2f).Then(SetLine);
        }
        else
        {
            Resize(x + defPos[0]);
            SetLine();
        }
    }

    /// <summary>Puts a line between neighbours of different pairs.</summary>
    public void SetLine()
    {
        // Hiding all lines first makes it harmless to call this repeatedly.
        HideLines();
        var active = Active;
        // Compares each active tag with the next one. Three pairs have at most two borders, which
        // matches the two lines.
        var borders = active.Zip(active.Skip(1)).Where(tags => PairOf(tags.First) != PairOf(tags.Second));
        foreach (var ((left, right), shown) in borders.Zip(line))
        {
            shown.ActiveSelf = true;
            shown.LocalPosition = new Vector3((needsUI[left].LocalPosition.X + needsUI[right].LocalPosition.X) / 2, 0, 0);
        }
    }

    protected override void Created()
    {
        needsUI = [.. Enumerable.Range(1, Tags).Select(number => Object.Part($"{number}"))];
        for (int i = 0; i < Tags; i++)
            needsUI[i].LocalPosition = new Vector3(defPos[i], fPosY, fPosZ);

        line = [Object.Part("分割1"), Object.Part("分割2")];
        bg = Object.Part("气泡").Get<Sprite>()!;
        // Bounds are in pixels here and Resize multiplies by the same factor, so widths are
        // divided once on the way in.
        bgWidth = bg.Bounds.Width / World.PixelsPerUnit;
    }

    protected override void Tick()
    {
        for (int i = 0; i < Tags; i++)
        {
            if (!TagEffects.TakeIfDue(ref playtime[i], World.Time.Real))
                continue;

            TagEffects.Flash(needsUI[i], rest: 0.5f, dip: 0.35f, widest: 1.2f);
            // Tag i shows need i of the board. Without a board only the X is written.
            needsUI[i].Need<WorldText>("text").Text = $"X{node?.need[i]}";
        }
    }

    /// <summary>
    /// Tags 0 and 1 give pair 0, 2 and 3 give 1, 4 and 5 give 2.
    /// </summary>
    private static int PairOf(int tag) => tag / 2;

    private void Place(SceneObject tag, float x, bool moves)
    {
        if (!moves)
        {
            tag.LocalPosition = new Vector3(x, fPosY, fPosZ);
        }
        else if (MathF.Abs(tag.LocalPosition.X - x) > 0.001f)
        {
            // Lines would stand in the wrong place during the move, so they are hidden until it
            // ends. A tag already at its x starts no move.
            HideLines();
            tag.MoveXTo(x, 0.8f).Then(SetLine);
        }
    }

    private void Resize(float width)
    {
        bgWidth = width;
        bg.Size = new Vector2(width, Height) * World.PixelsPerUnit;
    }

    private void HideLines() => Array.ForEach(line, shown => shown.ActiveSelf = false);
}
