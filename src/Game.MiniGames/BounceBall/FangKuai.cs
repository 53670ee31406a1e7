/*
 * Keeps a numbered block's points, label and colour in step, from Init to its breaking. Ball
 * contacts and other callers lead to beHit, which tells the prop, takes the points and breaks the
 * block at 0. Tick plays the flinch after a hit, and the end of a round thaws frost and informs
 * the prop.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace BounceBallScene;

/// <summary>A numbered square or triangle. Each hit takes a point, and its colour shows how many are left.</summary>
public sealed class FangKuai : Kuai, IContactHandler
{
    private const int PointsPerColour = 10;
    private const int FlinchTicks = 6;
    private static readonly SKColor struck = new(0xff, 0xe2, 0xc4);
    private static readonly string[] squares = ColoursOf("1");
    private static readonly string[] triangles = ColoursOf("2");
    /// <summary>
    /// Ready-made texts for 0 to 199; ShowPoints builds larger ones when needed.
    /// </summary>
    private static readonly string[] labels = [.. Enumerable.Range(0, 200).Select(number => $"{number}")];

    /// <summary>
    /// Stops further hits while the prop's end runs, since a blast may reach back to this block.
    /// </summary>
    private bool isBreaking;
    private int flinch;

    [NotASetting]
    public int KuaiNum
    {
        get => kuaiNum;
        set
        {
            // Points changed in play must go through here, or the label and colour fall behind.
            kuaiNum = value;
            ShowPoints();
        }
    }

    public SceneObject KuaiObj => Object;

    public Sprite spr => field ??= Get<Sprite>()!;

    private static SpriteAtlas SprAtlas => Main.GetKuaiSpriteAtlas;

    private WorldText textMesh => field ??= Object.Children[0].Get<WorldText>()!;

    public override void Init(KuaiType kind, int shape, int number, int column, int row)
    {
        base.Init(kind, shape, number, column, row);
        // The label is mirrored as well, which cancels the block's mirroring and keeps the number
        // readable.
        if (kind == KuaiType.SANJIAO && shape % 2 == 1)
            Object.LocalScale = textMesh.Object.LocalScale = new Vector3(-1, 1, 1);

        if (kind == KuaiType.None)
        {
            spr.Source = SprAtlas.GetSprite("0");
            textMesh.Text = "";
        }
        else if (!IsNumbered)
        {
            Log.Info($"没找到类型:{(int)kind}");
        }

        // The base sets the points' field directly, so they are first shown here.
        ShowPoints();
    }

    public void InitProp(int code)
    {
        if (code == 0)
            return;

        // A code of 23 makes a prop of type 3; Init gets the whole code, whose tens are the
        // variant.
        Prop = PropFactory.Instance.CreatProp((PropType)(code % 10));
        Prop.Init(this, code);
    }

    public void ContactEntered(in Contact contact)
    {
        // CanHit holds off balls only; a direct call of beHit still counts.
        if (CanHit && contact.Other.Layer == Field.BallLayer)
            beHit(1);
    }

    public void beHit(int points)
    {
        if (isBreaking)
            return;

        Prop?.OnBeHit(points);
        KuaiNum = Math.Max(0, kuaiNum - points);
        flinch = FlinchTicks;
        if (kuaiNum < 1 && Object.ActiveSelf)
            destroyKuai();
    }

    protected override void Tick()
    {
        if (flinch == 0)
            return;

        flinch--;
        // Shrinks from 1.25 to 1 over six ticks. The block's own X scale keeps a mirrored label
        // mirrored.
        float scale = 1 + 0.05f * flinch;
        textMesh.Object.LocalScale = new Vector3(scale * Object.LocalScale.X, scale, 1);
        spr.Tint = flinch > FlinchTicks / 2 ? struck : SKColors.White;
    }

    protected override void EndOfRound()
    {
        // The frost's picture goes with its last round; until then CanDown holds the block in
        // place.
        if (frozen > 0 && --frozen == 0)
            Object.Find(SnowProp.Frost)?.Destroy();

        Prop?.RoundEnd();
    }

    private static string[] ColoursOf(string name) =>
        [SprAtlas.GetSprite(name), .. Enumerable.Range(1, 5).Select(tier => SprAtlas.GetSprite($"{name}-{tier}"))];

    private void ShowPoints()
    {
        if (!IsNumbered)
            return;

        textMesh.Text = kuaiNum < labels.Length ? labels[kuaiNum] : $"{kuaiNum}";
        string[] colours = kuaiType == KuaiType.SANJIAO ? triangles : squares;
        // 37 points take colour 3, and 50 or more take the last, 5.
        spr.Source = colours[Math.Clamp(kuaiNum / PointsPerColour, 0, colours.Length - 1)];
    }

    private void destroyKuai()
    {
        isBreaking = true;
        // The prop acts first, while the block is still in place.
        Prop?.KuaiEnd();
        MapMgr.Instance.Crumble(Object.Position);
        Vanish();
    }
}
