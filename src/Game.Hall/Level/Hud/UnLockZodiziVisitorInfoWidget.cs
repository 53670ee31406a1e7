/*
 * Fills the places Material1 to Material3 with a picture and a name picture each.
 * InitVisitorInfomationBar hands every list entry to SetInfo, which gets both sprite names through
 * Choose.
 */
using Engine;
using GameScene;

/// <summary>The three materials of a drink with their names. Nothing changes its contents during a level.</summary>
[PublicAPI]
public sealed class UnLockZodiziVisitorInfoWidget : Component, INeedsRect
{
    public string waterSprite { get; set; } = "";

    public string milkSprite { get; set; } = "";

    public string zodiziSprite { get; set; } = "";

    public string waterTextSprite { get; set; } = "";

    public string milkTextSprite { get; set; } = "";

    public string zodiziTextSprite { get; set; } = "";

    public void InitVisitorInfomationBar(List<MaterialEnum> materialList)
    {
        // Any count but three leaves the images as they were.
        if (materialList.Count != 3)
            return;

        // The list counts from 0 and the places from 1, so entry 0 goes to Material1; a missing
        // place is skipped.
        foreach (var (i, material) in materialList.Index())
            if (Object.Find($"Material{i + 1}") is { } place)
                SetInfo(place, material);
    }

    public void SetInfo(SceneObject obj, MaterialEnum type)
    {
        obj.Get<Image>()?.Source = GetSprite(type);
        obj.Find("Name")?.Get<Image>()?.Source = GetTextSprite(type);
    }

    public string GetSprite(MaterialEnum type) => Choose(type, zodiziSprite, milkSprite, waterSprite);

    public string GetTextSprite(MaterialEnum type) => Choose(type, zodiziTextSprite, milkTextSprite, waterTextSprite);

    /// <summary>
    /// All three names are strings, so callers that mix up their order still compile. Other
    /// materials give an empty name.
    /// </summary>
    private static string Choose(MaterialEnum type, string coffee, string milk, string water) => type switch
    {
        MaterialEnum.Zodizi => coffee,
        MaterialEnum.Milk => milk,
        MaterialEnum.Water => water,
        _ => "",
    };
}
