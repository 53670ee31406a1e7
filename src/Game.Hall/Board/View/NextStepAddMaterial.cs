using System.Collections;
using System.Globalization;
using System.Numerics;
using Engine;
using GameScene;
using KVX;

/// <summary>The row above the board that shows what the next move will bring.</summary>
public sealed class NextStepAddMaterial : SingletonMonoScene<NextStepAddMaterial>
{
    public const int MaxCount = 8;
    public const float ItemWidth = 0.99f;

    private const int LastPlain = (int)MaterialEnum.WhiteEgg;
    private const float Gone = 0.3f;

    // The size of an icon, of which the picture is as wide as this. Where many stand in the row, they are smaller.
    private const float LargestIcon = 0.78f, PictureWidth = 1.3f;

    // More icons need the whole row.
    private const int MostBesideLabel = 4;

    /// <summary>The extra space between the icons, by their number.</summary>
    public static readonly float[] Spaces = [0.5f, 0.4f, 0.3f, 0.2f, 0.1f, 0, -0.1f, -0.2f];

    /// <summary>Where the row begins, by the number of its icons.</summary>
    public static readonly float[] Position = [-1.4f, -2.2f, -2.8f, -3.28f, -3.64f, -3.94f, -4.14f, -4.24f];

    private readonly List<SceneObject> shown = [];
    private readonly Stack<SceneObject> idle = [];
    private List<EffectCellInfo> materials = [];
    private Routine? showing;
    private Routine? building;

    /// <summary>The template of an icon.</summary>
    public Template? MaterialPrefab { get; set; }

    /// <summary>The sign for a move that brings nothing.</summary>
    public SceneObject? noMaterial { get; set; }

    /// <summary>Says what the row is, where it leaves room.</summary>
    public SceneObject? Label { get; set; }

    [NotASetting]
    public Dictionary<string, Picture> MaterialsLevelDict { get; } = [];

    [NotASetting]
    public Dictionary<string, Picture> MaterialsTypeDict { get; } = [];

    [NotASetting]
    public Dictionary<string, Picture> MaterialShadowsDict { get; } = [];

    [NotASetting]
    public Dictionary<string, Picture> MaterialMasksDict { get; } = [];

    /// <summary>Shows the given materials in place of the last ones, also of those that are still on their way.</summary>
    public void SetNextStep(List<EffectCellInfo>? materialList)
    {
        materials = materialList ?? [];
        showing?.Stop();
        building?.Stop();
        showing = Run(SetNextStepAsync(materialList));
    }

    /// <summary>Where in the row a material is shown; the default if it isn't.</summary>
    public Vector3 PlaceOf(EffectCellInfo material)
    {
        int place = materials.IndexOf(material);
        return place >= 0 && place < shown.Count ? shown[place].Position : default;
    }

    protected override void Created()
    {
        LoadResources();
        if (noMaterial == null)
            return;

        noMaterial.Find("Text")?.Get<WorldText>()?.Text = "不会出现新材料";
        noMaterial.ActiveSelf = false;
    }

    private void LoadResources()
    {
        Load(MaterialsTypeDict, PlayGameResourceAsset.NextStepAddMaterial_Type_Path);
        Load(MaterialsLevelDict, PlayGameResourceAsset.NextStepAddMaterial_Level_Path);
        Load(MaterialShadowsDict, PlayGameResourceAsset.NextStepAddMaterial_Shadow_Path);
        Load(MaterialMasksDict, PlayGameResourceAsset.NextStepAddMaterial_Mask_Path);
    }

    // Named by the files of this folder, as a picture keeps only the first name under which it was loaded.
    private void Load(Dictionary<string, Picture> into, string folder)
    {
        into.Clear();
        foreach (string name in World.Pictures.List(folder))
            into[name[(name.LastIndexOf('/') + 1)..]] = World.Pictures.Load(name);
    }

    private IEnumerator SetNextStepAsync(List<EffectCellInfo>? materialList)
    {
        yield return ClearItemsAsync();
        building = Run(CreateItemsAsync(materialList, 0));
    }

    private IEnumerator ClearItemsAsync()
    {
        foreach (var icon in shown.ToArray())
        {
            if (!shown.Remove(icon))
                continue;

            ClearItem(icon);
            After(Gone, () => GiveBack(icon));
            yield return Wait.Seconds(0.05f);
        }
    }

    private static void ClearItem(SceneObject icon)
    {
        ClearItemAnimate(icon.Need("Material"));
        if (icon.Find("Shadow") is not { } shadow)
            return;

        shadow.StopTweens();
        shadow.FadeTo(0, Gone).Ease(Ease.Linear);
        shadow.ScaleTo(new Vector3(1.3f, 1.3f, 1), Gone).Ease(Ease.Linear);
    }

    private static void ClearItemAnimate(SceneObject material)
    {
        material.MoveYTo(1, 0.2f).Relative().Ease(Ease.InQuad);
        material.FadeTo(0, 0.2f).Ease(Ease.InQuad);
    }

    private IEnumerator CreateItemsAsync(List<EffectCellInfo>? materialList, float time)
    {
        yield return Wait.Seconds(time);
        noMaterial?.ActiveSelf = materialList is not { Count: > 0 };
        Label?.ActiveSelf = materialList is { Count: > 0 and <= MostBesideLabel };
        if (materialList is not { Count: > 0 })
            yield break;

        int count = Math.Min(MaxCount, materialList.Count);
        BeginAt(Position[count - 1]);
        float pitch = ItemWidth + Spaces[count - 1];
        float size = MathF.Min(LargestIcon, pitch / PictureWidth);

        for (int i = 0; i < count; i++)
        {
            yield return Wait.Seconds(0.1f);

            // The board may have changed the list meanwhile.
            if (i >= materialList.Count)
                yield break;

            var icon = CreateItem(materialList[i]);
            icon.LocalPosition = new Vector3(i * pitch, 0, 0);
            icon.LocalScale = new Vector3(size, size, 1);
            AddItem(icon);
        }
    }

    /// <summary>Moves the beginning of the row. Icons of the last one that still fade away stay where they are.</summary>
    private void BeginAt(float x)
    {
        var way = new Vector3(x - Object.Position.X, 0, 0);
        Object.Position = Object.Position with { X = x };
        foreach (var icon in Object.Children.Where(icon => icon.ActiveSelf && !shown.Contains(icon)))
            icon.Position -= way;
    }

    private SceneObject CreateItem(EffectCellInfo material)
    {
        var icon = Take();
        int type = material.cellInfo.type;
        int level = material.cellInfo.level;
        int effect = material.effetType;
        bool isPlain = type <= LastPlain;
        string typeKey = Key("Type_", type) + (!isPlain && effect > 0 ? Key("_", effect) : "");
        bool hasOwnShadow = type is (int)MaterialEnum.Cookie or (int)MaterialEnum.Cheese;
        icon.Find("Shadow")?.Get<Sprite>()?.Picture =
            MaterialShadowsDict.GetValueOrDefault(hasOwnShadow ? Key("Shadow_", type) : "Shadow_123");
        bool hasLevel = HexCellCommonMethod.IsBasic((MaterialEnum)type);
        icon.Find("Material/Type")?.Get<Sprite>()?.Picture = hasLevel && level > 0
            ? World.Pictures.Load(CellContent.PictureOf(type, level))
            : MaterialsTypeDict.GetValueOrDefault(typeKey);

        Show(icon.Find("Material/Level"), hasLevel ? MaterialsLevelDict.GetValueOrDefault(Key("", level)) : null);
        Show(icon.Find("Material/Mask"), isPlain && effect >= 1 ? MaterialMasksDict.GetValueOrDefault("Mask") : null);
        return icon;
    }

    private static string Key(string name, int number) => string.Create(CultureInfo.InvariantCulture, $"{name}{number}");

    private static void Show(SceneObject? part, Picture? picture)
    {
        part?.ActiveSelf = picture != null;
        part?.Get<Sprite>()?.Picture = picture;
    }

    private static void AddItem(SceneObject icon)
    {
        if (icon.Find("Shadow") is { } shadow)
        {
            shadow.StopTweens();
            shadow.FadeTo(1, 0.3f).Ease(Ease.Linear);
            shadow.LocalScale = new Vector3(0.001f, 0.001f, 1);
            shadow.ScaleTo(1, 0.1f).Ease(Ease.OutElastic);
        }

        AddItemAnimate(icon.Need("Material"));
    }

    private static void AddItemAnimate(SceneObject material)
    {
        material.StopTweens();
        material.LocalPosition = default;
        material.MoveYTo(0, 0.1f).Ease(Ease.InQuad);
        material.FadeTo(1, 0.3f).Ease(Ease.InQuad);
    }

    // Takes an icon that isn't used any more, or makes a new one.
    private SceneObject Take()
    {
        var icon = idle.TryPop(out var old) ? old : MaterialPrefab!.Make(Object);
        icon.ActiveSelf = true;
        shown.Add(icon);
        return icon;
    }

    private void GiveBack(SceneObject icon)
    {
        icon.ActiveSelf = false;
        idle.Push(icon);
    }
}
