using ClientDefine.Editor;
using Engine;
using KVX;
using QVFW;

namespace Review;

/// <summary>Shows all facts about a cat, owned or not, on a copy of "Prefabs/Yard/CatInfo/CatSheet".</summary>
public sealed class CatSheet : Component
{
    private static readonly string[] skillKinds = ["主动技", "被动技", "经营技能"];

    public void Show(string catId)
    {
        ShowFame(ShowFacts(catId));
        ShowLevels(catId);
    }

    /// <summary>Shows the cat's popularity with the customers.</summary>
    public void ShowFame(CatProperty cat)
    {
        Object.Draw("Head/img", ResourceManager.GameStore.LoadCatGroupPicture(cat.id, isBg: false));
        Object.Write("CatPanel/favor/Panel/txt_favor", $"{cat.popular}");
    }

    /// <summary>Shows the facts that all dialogs about cats have in common: name, nature and skill.</summary>
    public CatProperty ShowFacts(string catId)
    {
        var cat = GameRule.Cat.GetCatRow(catId) ?? throw new ArgumentException($"There is no cat {catId}");
        ShowCatName(catId);
        Object.Write("CatPanel/kind/txt_kind", cat.typename);
        Object.Write("CatPanel/age/txt_age", $"{cat.age}");
        Object.Write("CatPanel/character/txt_c", cat.character);
        Object.Write("SkillPanel/content/name", cat.skillName);
        Object.Write("SkillPanel/content/text", cat.skillDescript);

        if (skillKinds.ElementAtOrDefault(cat.petType - 1) is { } kind)
        {
            Object.Write("SkillPanel/content/Image/Text", kind);
            Object.Draw("SkillPanel/content/Image", ResourceManager.GameStore.LoadSkillBgPicture(cat.petType));
        }

        return cat;
    }

    /// <summary>The cat's level, or 0 when the player doesn't have this cat.</summary>
    public static int GetCurrentLevel(string catId) =>
        GameRule.Cat.GetOwnedCat(catId) is { } owned ? Cell.Number(ClientDefineFunction.GetLevelInfo(owned).level?.id ?? "0") : 0;

    public void ShowCatName(string catId) => Object.Write("name/Text", GameRule.Cat.GetCatName(catId));

    private void ShowLevels(string catId)
    {
        int current = GetCurrentLevel(catId);
        var levels = GameRule.Cat.GetLevels(catId).FindAll(level => Cell.Number(level.id) >= LevelItem.FirstEarnedLevel);
        var strip = Object.Need<GridView>("LevelPanel/ScrollView");
        strip.Show(levels.Count, cell => cell.Get<LevelItem>()!.SetItemData(levels[cell.Index], current));
        var pager = strip.Get<ScrollViewListener>()!;
        pager.totalCount = levels.Count;
        pager.pageTo(current - LevelItem.FirstEarnedLevel);
    }
}
