using System.Globalization;
using System.Numerics;
using Engine;
using GameScene;
using SkiaSharp;

/// <summary>
/// Shows a material of the board, and keeps its values: first it gets its figure and lands on its place, then the mark of its level and
/// its cover are laid over it. All these parts are made from the templates of one folder.
/// </summary>
public sealed partial class kScript : Component, ICellView
{
    private const string Templates = "GameScene/Prefabs/Board/", CellName = "Hex Cell(Clone)";
    private const string Highlight = "hex", Ring = "hexpg", Open = "open", Barring = "barring", Closed = "closed", Landed = "landed";
    private const string FullBox = "Hex/Board/1026", ShutGlow = "Hex/Board/Glow/shut";
    private const float MarkScale = 0.985f, MarkDepth = -0.01f;
    private const float DropTime = 0.2f, LongestFlight = 0.45f, FlightSpeed = 18, TimeToSee = 1.2f;

    private static readonly SKColor plain = SKColors.White;

    /// <summary>The figure of the material, and the part of it that moves most when it is pushed.</summary>
    private SceneObject? body, lid;

    /// <summary>Glows over a material that is selected or has the same kind and level as the selected one.</summary>
    private SceneObject? highlight;

    /// <summary>The mark of the level, and the one that takes its place when the level rises.</summary>
    private SceneObject levelMark = null!, nextMark = null!;

    private MaterialCover cover = null!;
    private SceneObject explosion = null!;

    /// <summary>Shows that the machine would take the material. It lies on the figure and goes with it.</summary>
    private SceneObject? orderSign;
    private OrderMark orderMark;
    private bool isSelected;

    /// <summary>The speed of movements and pushes, in steps a second.</summary>
    public float s { get; set; } = 90;

    /// <summary>A factor for the length of a composition.</summary>
    public float speed { get; set; } = 1;

    /// <summary>The size of a material at rest.</summary>
    public float kScale { get; set; } = 0.95f;

    /// <summary>The pictures of the level marks, from level 1 on.</summary>
    public string[] sprites { get; set; } = [];

    /// <summary>The pictures of the covers: first those without a material, then the others in the order of the covers' numbers.</summary>
    public string[] debuffImgs { get; set; } = [];

    /// <summary>The pictures that show how strong a cover is, or how long something lasts, from level 1 on.</summary>
    public string[] debuffLVImgs { get; set; } = [];

    [NotASetting]
    public HexCell? Cell { get; set; }

    public CellContent Content { get; } = new();

    private SceneObject Board => Object.Parent?.Parent ?? Object.Root;

    private MaterialEnum Type => (MaterialEnum)Content.Type;

    private bool IsBasic => HexCellCommonMethod.IsBasic(Type);

    private bool IsShut => (NegativeEffectEnum)Content.Effect is not (NegativeEffectEnum.None or NegativeEffectEnum.ClearSame);

    protected override void Created()
    {
        levelMark = Object.Need("ss");
        nextMark = Object.Need("st");
        cover = new MaterialCover(this, Object.Need("bf"), Object.Need("bflv"));
        explosion = Object.Need("skin");
    }

    /// <summary>Shows a new material on this place, or none. It flies here from where it was seen before, or drops.</summary>
    public void initk(int type, int level, int debuff, int debuffLevel, bool isNew, Vector3 from) =>
        Lay(type, level, debuff, debuffLevel, () => ComeFrom(from));

    /// <summary>Shows a new material that another place sends: a copy of its own material, or a part of it.</summary>
    public void InitCellWithMapEffect(Vector3 from, int mapEffect, int type, int level, int effect, int effectLevel)
    {
        var sender = (MapNegativeEffectEnum)mapEffect;
        if (sender == MapNegativeEffectEnum.RoundFountain)
            Lay(type, level, effect, effectLevel, GrowHere);
        if (sender is MapNegativeEffectEnum.SplitMaterial or MapNegativeEffectEnum.RoundSplitMaterial)
            Lay(type, level, effect, effectLevel, () => ComeFrom(from));
    }

    private void Lay(int type, int level, int cover, int layers, Action appear)
    {
        Content.IsPlaying = false;
        Object.LocalPosition = default;
        SetType(type);
        if (IsOnBoard)
            appear();

        SetCellLevel(level);
        SetCellDebuff(cover);
        SetCellDebuffLevel(layers);
    }

    public void SetCellType(int type, bool isAnimated, Vector3 from)
    {
        SetType(type);
        if (isAnimated && IsOnBoard)
            ComeFrom(from);
    }

    private bool IsOnBoard => body != null && Object.Parent?.Name == CellName;

    private void SetType(int type)
    {
        if (type != Content.Type)
        {
            body?.DestroyNow();
            body = null;
            lid = null;
            Content.SetType(type);
            MakeFigure();
            cover.ShowNumber();
        }

        if (type == 0)
        {
            StopRoutines();
            HightLight(false);

            // The last material may have been shrunk or turned when it was removed.
            Object.LocalScale = Vector3.One;
            Object.LocalAngles = default;
        }

        ShowTrail(true);
    }

    private void MakeFigure()
    {
        if (TemplateOf(Type) is not { } template)
            return;

        body = Make(template, Object, Object.Position);
        lid = body.Need("gai");
        body.LocalScale = IsBasic ? new Vector3(kScale, kScale, 1) : Vector3.One;
        CloseFullBox();
        ShowRichness();
    }

    /// <summary>Lets a material look as good as its level is: each one fills a larger vessel than the last, or has more on top.</summary>
    private void ShowRichness()
    {
        if (IsBasic && Content.Level > 0)
            lid?.Get<Sprite>()?.Source = CellContent.PictureOf(Content.Type, Content.Level);
    }

    private static string? TemplateOf(MaterialEnum type) => type switch
    {
        MaterialEnum.Zodizi => "kc",
        MaterialEnum.Water => "kw",
        MaterialEnum.Milk => "km",
        MaterialEnum.IceCube => "kIce",
        MaterialEnum.MilkFoam => "kMilkFoam",
        MaterialEnum.Tea => "kTea",
        MaterialEnum.WhiteEgg => "kCheese2",
        MaterialEnum.Universal => "wn",
        MaterialEnum.Bomb => "kl",
        MaterialEnum.Cookie => "kBiscuits",
        MaterialEnum.Cheese => "kCheese",
        MaterialEnum.StorageBoxFull => "k1025",
        >= MaterialEnum.RotatingOrgan and <= MaterialEnum.LevelUniversal => string.Create(CultureInfo.InvariantCulture, $"k{(int)type}"),
        _ => null,
    };

    private void CloseFullBox()
    {
        if (Type == MaterialEnum.StorageBoxFull)
            lid?.Get<Sprite>()?.Source = FullBox;
    }

    /// <summary>Makes an object from a template of the board's folder, on the same layer as this material.</summary>
    internal SceneObject Make(string template, SceneObject under, Vector3 at)
    {
        var made = World.Templates.Make(template.Contains('/') ? template : Templates + template, under);
        KVX.VantorFunction.ResetAllLayer(made, Object.Layer);
        made.Position = at;
        return made;
    }

    private void ShowTrail(bool isShown)
    {
        if (body != null)
            FindHideChildGameObject(body, "Trail")?.ActiveSelf = isShown;
    }

    private void ComeFrom(Vector3 from)
    {
        PutUpright();

        // What comes flying is seen on its way, the other things come one after the other.
        float delay = from == default ? DelayOfPlace : 0;
        if (Type == MaterialEnum.Universal)
        {
            Grow(body!, 0.001f, 0.3f);
            return;
        }

        Land(from, delay);
        LandShadow(delay);
    }

    private void GrowHere()
    {
        PutUpright();
        Grow(Object, 0.8f, DelayOfPlace);
    }

    private void PutUpright()
    {
        Object.StopTweens();
        Object.LocalScale = Vector3.One;
        Object.LocalAngles = default;
    }

    /// <summary>The lower the place, the later something comes there.</summary>
    private float DelayOfPlace => MathF.Max(0, -Object.Position.Y / 20);

    private void Grow(SceneObject grown, float fromSize, float delay)
    {
        grown.LocalScale = new Vector3(fromSize, fromSize, 1);
        grown.ScaleTo(new Vector3(kScale, kScale, 1), 0.9f).After(delay).Ease(Ease.OutElastic);
    }

    /// <summary>
    /// Lets the material fly here from where it was seen before, or drop from close above. Where it has flown to shines for a moment.
    /// </summary>
    private void Land(Vector3 from, float delay)
    {
        float sizeAtStart, sizeInFlight, flight = DropTime;
        if (from != default)
        {
            flight = Math.Clamp(Vector3.Distance(from, Object.Position) / FlightSpeed, DropTime, LongestFlight);
            ShineAfter(flight);
            Object.Position = from;
            Object.LocalPosition = Object.LocalPosition with { Z = -2 };
            sizeAtStart = 0.5f;
            sizeInFlight = 1.2f;
        }
        else
        {
            Object.LocalPosition = new Vector3(-0.3f, 0.3f, Object.LocalPosition.Z);
            sizeAtStart = 1.2f;
            sizeInFlight = 0.8f;
        }

        // Seen from its edge, the material is invisible until it sets out.
        Object.LocalAngles = new Vector3(90, 0, 0);
        Object.TurnTo(default, 0.01f).After(delay).Ease(Ease.InQuad);

        Object.LocalScale = new Vector3(sizeAtStart, sizeAtStart, 1);
        Object.ScaleTo(new Vector3(sizeInFlight, sizeInFlight, 1), flight).After(delay).Ease(Ease.InQuad);
        Object.MoveLocalTo(default, flight).After(delay).Ease(Ease.InQuad);
        Object.ScaleTo(1, 0.75f).After(delay + flight + 0.03f).Ease(Ease.OutElastic);
    }

    private void ShineAfter(float flight)
    {
        if (Object.Parent is not { } cell)
            return;

        cell.Find(Landed)?.DestroyNow();
        var shine = Make(Ring, cell, cell.Position with { Z = 0.3f });
        shine.Name = Landed;
        var light = PictureOf(shine);
        light.Tint = plain.WithAlpha(0);
        light.FadeTo(1, 0.1f).After(flight).Then(() => light.FadeTo(0, 0.6f).After(TimeToSee).Then(() => shine.Destroy()));
    }

    private void LandShadow(float delay)
    {
        if (FindHideChildGameObject(body, "KShadow") is not { } shadow)
            return;

        shadow.StopTweens();
        shadow.LocalPosition = new Vector3(0.6f, -0.6f, 0.1f);
        shadow.SlideLocalTo(new Vector2(0.044f, -0.09f), 0.3f).After(delay).Ease(Ease.Linear);
        shadow.FadeTo(1, 0.2f).From(0.4f).After(delay + 0.03f).Ease(Ease.Linear);
    }

    public void SetCellLevel(int level)
    {
        Content.SetLevel(level);
        levelMark.LocalScale = new Vector3(MarkScale, MarkScale, 1);
        PictureOf(levelMark).Tint = plain;
        if (Type == MaterialEnum.None || IsBasic)
        {
            ShowRichness();
            Show(levelMark, sprites, Content.Level);
            levelMark.LocalPosition = new Vector3(0, 0, MarkDepth);
        }
        // Other materials keep the mark that their composition has given them.
        else if (level == 0 || Type is MaterialEnum.WhiteEgg or MaterialEnum.ColorBall or MaterialEnum.Universal)
        {
            Show(levelMark, sprites, 0);
        }

        cover.ShowNumber();
    }

    /// <summary>Shows the picture for a level. Level 0 has none.</summary>
    private static void Show(SceneObject at, string[] pictures, int level) =>
        PictureOf(at).Source = pictures.ElementAtOrDefault(level - 1) ?? "";

    private static Sprite PictureOf(SceneObject at) => at.Get<Sprite>()!;

    public void SetCellDebuff(int debuff)
    {
        if (debuff == 0)
        {
            DelCellDebuff();
            return;
        }

        if (debuff <= CellContent.LastWithoutMaterial)
        {
            SetCellType(0, isAnimated: true, default);
            SetCellLevel(0);
        }

        Content.SetEffect(debuff);
        cover.Show();
    }

    public void DelCellDebuff()
    {
        Content.SetEffect(0);
        cover.Hide();
    }

    public void SetCellDebuffLevel(int level)
    {
        Content.EffectLevel = level;
        if (Content.Effect == (int)NegativeEffectEnum.IceCubeAround)
            cover.Show();

        cover.ShowNumber();
    }

    public void DelCellDebuffLevel()
    {
        Content.RemoveEffectLevel();
        cover.ShowNumber();
    }

    public void ShowMark(OrderMark mark)
    {
        bool isThere = orderSign.Alive() != null;
        if (mark == orderMark && isThere == (mark != OrderMark.None))
            return;

        orderMark = mark;
        if (isThere)
            orderSign!.DestroyNow();

        orderSign = null;
        if (mark == OrderMark.None || body == null)
            return;

        orderSign = World.Templates.Make(Templates + (mark == OrderMark.Better ? "betterMark" : "takenMark"), body);
        KVX.VantorFunction.ResetAllLayer(orderSign, Object.Layer);
        orderSign.ScaleTo(1, 0.3f).From(0.2f).Ease(Ease.OutBack);
    }

    public void HightLight(bool isOn)
    {
        isSelected = isOn;
        if (isOn)
        {
            Glow();
            return;
        }

        DelFloating();
        Object.Parent?.Find(Open)?.DestroyNow();
        Reopen();
        if (highlight == null)
            return;

        Object.StopTweens();
        levelMark.StopTweens();
        Object.LocalScale = Vector3.One;
        levelMark.LocalScale = new Vector3(MarkScale, MarkScale, 1);
        highlight.DestroyNow();
        highlight = null;
        RemoveRing();
    }

    private void Glow()
    {
        if (highlight != null || !IsBasic || Content.Effect == (int)NegativeEffectEnum.EggSkin)
            return;

        highlight = Make(GlowOf(Type), Object, Object.Position);
        highlight.Name = Highlight;
        highlight.LocalPosition = new Vector3(0, 0, -0.03f);
        if (IsShut)
            PictureOf(highlight).Source = ShutGlow; // it is alike, but doesn't go with the others yet

        highlight.FadeTo(1, 1).From(0.5f).Ease(Ease.Linear).Loop(mode: LoopMode.PingPong);
        if (body != null && Content.Effect == 0)
            answering.PlayCalmly(body, kScale);
    }

    private static string GlowOf(MaterialEnum type) => type switch
    {
        MaterialEnum.Zodizi => "gaoguang_pfb1",
        MaterialEnum.Water => "gaoguang_pfb2",
        MaterialEnum.Bomb => "gaoguang_pfb4",
        _ => "gaoguang_pfb3",
    };

    private void RemoveRing() => Object.Parent?.Find(Ring)?.DestroyNow();

    public void CancelClick()
    {
        StopRoutines();
        HightLight(false);
    }

    /// <summary>Ends all animations, and puts the material into the middle of its place.</summary>
    public void PlayDefault()
    {
        StopRoutines();
        DelFloating();
        foreach (var moved in (ReadOnlySpan<SceneObject?>)[levelMark, nextMark, Object, body])
            moved?.StopTweens();

        body?.LocalScale = new Vector3(kScale, kScale, 1);
        Show(nextMark, sprites, 0);
        Object.LocalScale = Vector3.One;
        Object.LocalPosition = default;
        Object.LocalAngles = default;

        foreach (var mark in (ReadOnlySpan<SceneObject>)[levelMark, nextMark])
        {
            PictureOf(mark).Tint = plain;
            mark.LocalPosition = new Vector3(0, 0, MarkDepth);
            mark.LocalScale = new Vector3(MarkScale, MarkScale, 1);
        }
    }

    public int GetCellType() => Content.Type;

    public int GetCellLevel() => Content.Level;

    /// <summary>Finds the first object with a name, the parent itself or one below it, hidden ones included.</summary>
    public static SceneObject? FindHideChildGameObject(SceneObject? parent, string name) =>
        parent == null ? null : people.FindHideChildGameObject(parent, name);

    /// <summary>Lets sprite masks hide an object and everything below it.</summary>
    public static void SetChildMask(SceneObject shown)
    {
        foreach (var visual in shown.GetAllBelow<Visual>())
            visual.Masking = Masking.Outside;
    }

    public static void EditAlpha(SceneObject shown, SKColor colour) => shown.Get<Visual>()?.Tint = colour;
}
