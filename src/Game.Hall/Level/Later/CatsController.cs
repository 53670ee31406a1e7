using GameScene;

// What the level's session asks of the cats that have come along.
public sealed partial class CatsController
{
    public List<CatInfo>? GetCatsInfoArhiving() => null;

    /// <summary>"0" without a cat.</summary>
    public string GetCurrentSkillCatId() => "0";

    public string GetCurrentTalentCatId() => "0";

    public int GetSkill(string catId) => 0;

    public int GetTalent(string catId) => 0;

    public Engine.SceneObject? GetSkillCatGameObject() => null;

    public Engine.SceneObject? GetTalentCatGameObject() => null;
}
